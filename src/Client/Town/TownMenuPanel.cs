namespace Morvex;

/// The town's main screen.
[NotBuilt]
public sealed class TownMenuPanel : Component
{
    public static TownMenuPanel? Instance => UIManager.TryGetWindow<TownMenuPanel>();
}
