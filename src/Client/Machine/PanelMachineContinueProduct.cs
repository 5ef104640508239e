namespace Morvex;

/// The machine's queue over the list of recipes, while the player fills it.
public sealed class PanelMachineContinueProduct : SlotStrip
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_MachineContinueProduct.prefab";
    const float CellWidth = 94,
        Rim = 30;

    public TmpMachineSlot TmpCell;

    readonly List<TmpMachineSlot> CellList = [];

    protected override bool ForMachine => true;

    public static PanelMachineContinueProduct? GetInstance() => UIManager.TryGetWindow<PanelMachineContinueProduct>();

    public static void Open() => UIManager.Instance?.OpenWindow<PanelMachineContinueProduct>(PrefabFile, null, UIWindowInputType.Always);

    public static void Close() => UIManager.TryCloseWindow<PanelMachineContinueProduct>();

    protected override float ShowSlots()
    {
        TmpMachineSlot.ShowAll(CellList, TmpCell, forcontinue: true);
        return Me.MachineQueueCapacity * CellWidth + Rim;
    }

    protected override void ShowSlot(int index) =>
        CellList.ElementAtOrDefault(index)?.InitSlot(Me.GetMachineQueueSlot(index), forcontinue: true);

    protected override void ShowCollected(int index, int equipment) => CellList.ElementAtOrDefault(index)?.ProduceDone(equipment);

    /// What waits has moved up.
    [Observer(GameLogType.MachineWorkerSlotsInfoUpdated)]
    public void MachineWorkerSlotsInfoUpdated(GameEvent e) => InitWnd();
}
