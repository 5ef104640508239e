namespace Morvex;

/// The items that the player can make.
[NotBuilt]
public sealed class NewWindowProductList : Component
{
    public static NewWindowProductList? GetInstance() => UIManager.TryGetWindow<NewWindowProductList>();

    /// False when the request was dropped.
    public static bool Open(int slotindex, int type) => NotBuilt.Refuse<NewWindowProductList>();
    public static bool OpenForMachine() => NotBuilt.Refuse<NewWindowProductList>();

    public static void Close() => UIManager.TryCloseWindow<NewWindowProductList>();
}
