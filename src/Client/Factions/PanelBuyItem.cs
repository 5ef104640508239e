namespace Morvex;

/// Buys some of one thing.
[NotBuilt]
public sealed class PanelBuyItem : Component
{
    public static void Open(int singleprice, Action<PanelBuyItem>? onloaded = null) => NotBuilt.Tell<PanelBuyItem>();

    public static void Open(ItemSource item) => NotBuilt.Tell<PanelBuyItem>();

    public static void Close() => UIManager.TryCloseWindow<PanelBuyItem>();
}
