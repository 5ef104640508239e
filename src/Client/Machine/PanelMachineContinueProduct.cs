/*
 * Shows the machine's slots in a row with dividers between them. The base class SlotStrip receives
 * the width of the row from ShowSlots and the number of finished pieces from Finished. Single
 * slots are updated by index, while a change of the whole queue redraws the strip through InitWnd.
 */
namespace Morvex;

/// <summary>Shows the machine's queue over the list of recipes while the player fills it.</summary>
public sealed class PanelMachineContinueProduct : SlotStrip
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_MachineContinueProduct.prefab";
    const float CellWidth = 94,
        Divider = 20,
        Gap = 10,
        Rim = 40;

    public TmpMachineSlot TmpCell;
    public SceneObject SplitItem;

    readonly List<TmpMachineSlot> CellList = [];
    readonly List<SceneObject> SplitList = [];

    protected override bool ForMachine => true;

    /// <summary>
    /// Cells beyond the capacity are hidden but stay in the list with their old piece, so only
    /// active ones count.
    /// </summary>
    protected override int Finished => CellList.Count(static cell => cell is { Object.Active: true, isCraftDone: true });

    public static PanelMachineContinueProduct? GetInstance() => UIManager.TryGetWindow<PanelMachineContinueProduct>();

    public static void Open() => UIManager.Instance?.OpenWindow<PanelMachineContinueProduct>(PrefabFile, null, UIWindowInputType.Always);

    public static void Close() => UIManager.TryCloseWindow<PanelMachineContinueProduct>();

    protected override float ShowSlots()
    {
        TmpMachineSlot.ShowAll(CellList, TmpCell, forcontinue: true);
        int count = Me.MachineQueueCapacity;
        // Moving each slot and then its divider to the end gives the order slot, divider, slot,
        // divider. ShowAll must have created a cell for each index first.
        for (int i = 0; i < count; i++)
        {
            CellList[i].Object.MoveToLast();
            SystemUIHelper.GetObj(i, SplitList, SplitItem).MoveToLast();
        }
        // The loop makes one divider too many. With 4 slots, 3 remain visible; Max keeps the
        // number from going below zero with none.
        SystemUIHelper.HideOtherObj(Math.Max(0, count - 1), SplitList);
        return FrameWidth(count);
    }

    /// <summary>
    /// Three slots take 3 * 94 for cells, 2 * 40 for dividers with gaps and 40 for the rim, 402 in
    /// all.
    /// </summary>
    public static float FrameWidth(int slots) => slots * CellWidth + (slots - 1) * (Divider + 2 * Gap) + Rim;

    /// <summary>
    /// An index without a cell is ignored.
    /// </summary>
    protected override void ShowSlot(int index) =>
        CellList.ElementAtOrDefault(index)?.InitSlot(Me.GetMachineQueueSlot(index), forcontinue: true);

    protected override void ShowCollected(int index, int equipment) => CellList.ElementAtOrDefault(index)?.ProduceDone(equipment);

    /// <summary>Updates all slots, because waiting pieces have moved up.</summary>
    [Observer(GameLogType.MachineWorkerSlotsInfoUpdated)]
    public void MachineWorkerSlotsInfoUpdated(GameEvent e) => InitWnd();
}
