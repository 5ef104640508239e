namespace Morvex;

/// A customer's order for the store.
[NotBuilt]
public sealed class PanelStoreOrder : Component
{
    public static void Open(StoreOrderInfo order) => NotBuilt.Tell<PanelStoreOrder>();

    public static void Close() => UIManager.TryCloseWindow<PanelStoreOrder>();
}
