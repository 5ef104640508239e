namespace Morvex;

/// Says which crafts and benches an item still needs.
[NotBuilt]
public sealed class CantBuildHelp : Component
{
    public static void Open(CraftSourceEntity[] missing, Action? onloaded, bool formachineworker) => NotBuilt.Tell<CantBuildHelp>();
    public static void Close() => UIManager.TryCloseWindow<CantBuildHelp>();
}
