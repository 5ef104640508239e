namespace Morvex;

/// The guild.
[NotBuilt]
public sealed class WindowFirm : Component
{
    public static void Open() => NotBuilt.Tell<WindowFirm>();

    public static void Close() => UIManager.TryCloseWindow<WindowFirm>();
}
