namespace Morvex;

/// Starts the making of one item and buys what it lacks.
[NotBuilt]
public sealed class NewLackBuildPanel : Component
{
    public static NewLackBuildPanel? GetInstance() => UIManager.TryGetWindow<NewLackBuildPanel>();
    public static void OpenLackBuildPanel(BlueprintsInfo blueprint, bool machineworker, Action<NewLackBuildPanel>? onloaded = null) => NotBuilt.Tell<NewLackBuildPanel>();
    public static void Close() => UIManager.TryCloseWindow<NewLackBuildPanel>();
}
