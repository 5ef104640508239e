namespace Morvex;

/// The items that the player can make.
[NotBuilt]
public sealed class NewWindowProductList : Component
{
    public static NewWindowProductList? GetInstance() => UIManager.TryGetWindow<NewWindowProductList>();
    public static void Open(int slotindex, int type) => NotBuilt.Tell<NewWindowProductList>();
    public static void OpenForMachine() => NotBuilt.Tell<NewWindowProductList>();
    public static void Close() => UIManager.TryCloseWindow<NewWindowProductList>();
}
