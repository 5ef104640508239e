namespace Morvex;

/// The guild window's tab for the members' appeals.
[NotBuilt]
public sealed class PanelDingdan : Component
{
    public void DoUpdateOrderList() { }

    public void OneCellSubmitValueChanged() { }
}
