namespace Morvex;

/// The production slots once more, for a window that covers those of the main screen.
public sealed class SlotStrip : Component
{
    public script_Template_CraftSlot TmpCell;

    readonly List<script_Template_CraftSlot> CellList = [];

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void Show()
    {
        ClientNotifier.Instance.Unbind(this);
        ClientNotifier.Instance.Bind(this);
        TmpCell.Object.Active = false;
        var slots = Gamer.Instance.GetAllProductSlots;
        foreach (var info in slots)
        {
            var cell = SystemUIHelper.GetObj(info.SlotIndex, CellList, TmpCell);
            cell.SlotIndex = info.SlotIndex;
            cell.InitSlot(info, forcontinue: true);
        }
        SystemUIHelper.HideOtherObj(slots.Count, CellList);
    }

    [Observer(GameLogType.ProduceEquipmentBegin), Observer(GameLogType.SyncProducingEquipment)]
    public void OnSlotChanged(GameEvent e)
    {
        if (e.getArgs() is not [_, _, true])
            CellList.ElementAtOrDefault(e.Get<int>(0))?.InitSlot(Gamer.Instance.GetProductSlot(e.Get<int>(0)), forcontinue: true);
    }

    [Observer(GameLogType.GatherProduceDoneEquipment)]
    public void OnGathered(GameEvent e)
    {
        if (!e.Get<bool>(1))
            CellList.ElementAtOrDefault(e.Get<int>(0))?.ProduceDone(e.Get<int>(2));
    }
}
