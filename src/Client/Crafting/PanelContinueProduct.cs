namespace Morvex;

/// <summary>Shows the production slots over a window that covers those of the main screen, so that items can be collected without leaving it.</summary>
public sealed class PanelContinueProduct : SlotStrip
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_ContinueProduct.prefab";
    const float CellWidth = 72,
        Gap = 5,
        Rim = 30;

    sealed class Openers
    {
        public readonly HashSet<string> Names = [];
    }

    public SceneObject TmpCell;

    readonly List<SceneObject> CellList = [];

    static HashSet<string> DicOpenName => Host.Get<Openers>().Names;

    protected override bool ForMachine => false;

    /// <summary>Always true, because every window that opens the strip makes items or asks for them.</summary>
    protected override bool Waits => true;

    protected override int Finished => Me.GetAllProductSlots.Count(static slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true });

    public static PanelContinueProduct? GetInstance() => UIManager.TryGetWindow<PanelContinueProduct>();

    /// <summary>Opens the strip for the window of this name. Without forceopen, only players who have switched it on get it.</summary>
    public static void Open(string OpenName, bool forceopen)
    {
        if (!forceopen && !LocalPlayer.ContinueProductON || UIManager.Instance is not { } windows)
            return;
        bool asked = windows.IsAsked(typeof(PanelContinueProduct));
        if (!asked)
            DicOpenName.Clear();
        if (!DicOpenName.Add(OpenName))
            return;
        if (asked)
            GetInstance()?.Object.MoveToLast();
        else
            windows.OpenWindow<PanelContinueProduct>(PrefabFile, null, UIWindowInputType.Always);
    }

    /// <summary>Closes the strip if the window of this name has asked for it, even if others have too.</summary>
    public static void Close(string CloseName)
    {
        if (!DicOpenName.Contains(CloseName))
            return;
        DicOpenName.Clear();
        UIManager.TryCloseWindow<PanelContinueProduct>();
    }

    public override void OnWindowClose()
    {
        base.OnWindowClose();
        DicOpenName.Clear();
    }

    protected override float ShowSlots()
    {
        int count = Me.ProductQueueCapacity;
        for (int index = 0; index < count; index++)
        {
            var cell = SystemUIHelper.GetObj(index, CellList, TmpCell).GetBelow<script_Template_CraftSlot>()!;
            cell.SlotIndex = index;
            cell.InitSlot(Me.GetProductSlot(index), forcontinue: true);
        }
        SystemUIHelper.HideOtherObj(count, CellList);
        return count * CellWidth + (count - 1) * Gap + Rim;
    }

    script_Template_CraftSlot? Cell(int index) => CellList.ElementAtOrDefault(index)?.GetBelow<script_Template_CraftSlot>();

    protected override void ShowSlot(int index)
    {
        if (Cell(index) is { } cell)
            cell.InitSlot(Me.GetProductSlot(index), forcontinue: true);
        else
            InitWnd();
    }

    protected override void ShowCollected(int index, int equipment) => Cell(index)?.ProduceDone(equipment);
}
