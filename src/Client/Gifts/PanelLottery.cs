namespace Morvex;

/// The lucky draw, a tab of the furniture window.
[NotBuilt]
public sealed class PanelLottery : Component;
