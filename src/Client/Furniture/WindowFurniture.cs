namespace Morvex;

/// Sells and places furniture.
[NotBuilt]
public sealed class WindowFurniture : Component
{
    public static void Open() => NotBuilt.Tell<WindowFurniture>();
    public static void OpenLottery() => NotBuilt.Tell<WindowFurniture>();
    public static void Close() => UIManager.TryCloseWindow<WindowFurniture>();
}
