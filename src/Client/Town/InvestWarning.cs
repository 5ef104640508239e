namespace Morvex;

/// Says why a building takes no further investment.
[NotBuilt]
public sealed class InvestWarning : Component
{
    public static void Open(int type, BuildingSource source, BuildingInfo info, Action? act, Action<InvestWarning>? onloaded = null) =>
        NotBuilt.Tell<InvestWarning>();

    public static void Close() => UIManager.TryCloseWindow<InvestWarning>();
}
