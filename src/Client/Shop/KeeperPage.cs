namespace Morvex;

/// The page about the player and the shop.
[NotBuilt]
public sealed class KeeperPage : Component
{
    public static void Open() => NotBuilt.Tell<KeeperPage>();
    public static void OpenToDress() => NotBuilt.Tell<KeeperPage>();
    public static void Close() => UIManager.TryCloseWindow<KeeperPage>();
}
