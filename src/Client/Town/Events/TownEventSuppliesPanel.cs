/*
 * Shows a supplies event as a list of SuppliesCell, one for each progress record, and counts those
 * that are satisfied. The cells send their own hand-in requests, and the base class calls
 * UpdateShow when the progress changes. The crafting slots open with the event and close with the
 * window, under this class's name as key.
 */
namespace Morvex;

/// <summary>An event that asks for several items, handed in one by one. Also shows the crafting slots, for items still to be made.</summary>
public sealed class TownEventSuppliesPanel : TownEventPanel
{
    const string PrefabFile = "Assets/Prefabs/UI/TownEvent/TownEventSuppliesPanel.prefab";

    public SuppliesCell CellTmp;
    public Text MainProcessValue;

    readonly List<SuppliesCell> Cells = [];

    public static bool Open(TownEventInfo info) => Open<TownEventSuppliesPanel>(PrefabFile, info);

    public static void Close() => UIManager.TryCloseWindow<TownEventSuppliesPanel>();

    protected override void Begin(TownEventInfo info)
    {
        base.Begin(info);
        PanelContinueProduct.Open(nameof(TownEventSuppliesPanel), forceopen: true);
    }

    public override void OnWindowClose()
    {
        PanelContinueProduct.Close(nameof(TownEventSuppliesPanel));
        base.OnWindowClose();
    }

    protected override void UpdateShow()
    {
        var progresses = _townEventInfo.Progresses;
        // The index goes along because a cell's request names its objective by its position in
        // this list.
        SystemUIHelper.FillCells(progresses.Index(), Cells, CellTmp, (cell, each) =>
            cell.InitItem(each.Item, each.Index, _townEventInfo.TownEventSourceID)
        );
        MainProcessValue.Value = $"{progresses.Count(static progress => progress.IsSatisfied)}/{progresses.Count}";
        // The reward can be requested once the event as a whole is satisfied.
        GetRewardBtn.Interactable = _townEventInfo.IsSatify;
    }

    protected override void RequestReward(int eventID) => Netware.Instance.RequestDoneSupplyTownEvent(eventID);
}
