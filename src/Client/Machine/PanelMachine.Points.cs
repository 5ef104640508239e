namespace Morvex;

// The machine's free points, tried out on its crafts before they are saved.
public sealed partial class PanelMachine
{
    public SceneObject CraftPTAssignGroup,
        CraftPTAssignFlag;
    public Text ExistPTNotSignLab;
    public Button CraftResetBtn,
        CraftSaveBtn;
    public MachineCraftGroup[] CraftGroups = [];

    bool ask_hardreset;

    IEnumerable<MachineCraftItem> Cells => CraftGroups.SelectMany(group => group.Cells);

    bool HasPreview => Cells.Any(cell => cell.getChangeValue > 0);

    public int ExistPTNotSign => Machine.CraftPtNotSign - Cells.Sum(cell => cell.getChangeValue);

    /// While one is, no other button of the points reacts.
    public bool IsButtonHeld => Cells.Any(cell => cell.Held);

    void InitCraftSlots()
    {
        foreach (var cell in Cells)
            cell.LocalPtAssignReset();
        MachineworkerPTChange();
    }

    public void MachineworkerPTChange()
    {
        ExistPTNotSignLab.Value = $"{ExistPTNotSign}";
        (CraftSaveBtn.Interactable, CraftResetBtn.Interactable) = (HasPreview, HasPreview || Machine.CanReset);
        foreach (var cell in Cells)
            cell.UpdateView();
    }

    public void Btn_OpenAssign()
    {
        CraftPTAssignGroup.Active = true;
        WindowMotion.Open(CraftPTAssignGroup);
    }

    public void Btn_CloseAssign()
    {
        if (IsButtonHeld)
            return;
        if (HasPreview)
            SystemUIHelper.CreateWarning(Words("Worker_SkillPointUnsaved"), "", false, null, CloseAssign);
        else
            CloseAssign();
    }

    void CloseAssign()
    {
        InitCraftSlots();
        CraftPTAssignGroup.Active = false;
    }

    public void Btn_SavePT()
    {
        if (HasPreview && record.Begin())
            Netware.Instance.RequestSaveMachineCraftPTAssign(
                Cells.Where(cell => cell.getChangeValue > 0).ToDictionary(cell => cell.MyCraftType, cell => cell.getChangeValue)
            );
    }

    /// Takes back what is only tried out; else all, for gems.
    public void Btn_RestPtAssign()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (IsButtonHeld)
            return;
        if (HasPreview)
        {
            InitCraftSlots();
            WindowFloatup.Add(Words("RobotProduct_ResetDone"));
            return;
        }
        AskForGems(QueueMachineInfo.Source.LevelInfo.GetByIndex(Machine.MyLevel).ResetCost, Words("RobotProduct_ResetPoint"), () =>
        {
            if (ask_hardreset = record.Begin())
                Netware.Instance.RequestResetMachineCraftPTAssign();
        });
    }
}

/// The crafts of one workspace. The machine learns them when all its benches stand.
public sealed class MachineCraftGroup : Component
{
    public int WorkspaceID;
    public SceneObject CraftGroup,
        EmptyWarningGroup;
    public Text Title,
        EmptyWarningLab;
    public MachineCraftItem TmpCell;

    [NotCopied]
    public List<MachineCraftItem> Cells { get; } = [];

    public void Init(PanelMachine window)
    {
        var benches = ConfigCache.WorkspaceSourceArray.GetBySourceID(WorkspaceID)!.WorkbenchList;
        int owned = benches.Count(bench => Me.GetWorkbenchInfo(bench) != null),
            place = 0;
        (CraftGroup.Active, EmptyWarningGroup.Active) = (owned == benches.Length, owned < benches.Length);
        Title.Value = MultiStringHelper.WorkSpaceName(WorkspaceID);
        EmptyWarningLab.Value = MultiStringHelper.Format("RobotProduct_NewCraft", Title.Value, owned, benches.Length);
        foreach (int bench in benches)
            SystemUIHelper
                .GetObj(place++, Cells, TmpCell)
                .InitView(window, ConfigCache.WorkbenchSourceArray.GetBySourceID(bench)!.CraftType);
    }
}

/// One of the machine's crafts, with the buttons that give it points.
public sealed class MachineCraftItem : Component
{
    public Image Icon;
    public Text CraftName,
        craftvalue;
    public Button ubtn,
        dbtn;

    PanelMachine pNode;
    GrowingSteps steps;

    public CraftType MyCraftType { get; private set; }

    /// Added, and not saved yet.
    public int getChangeValue { get; private set; }

    public bool Held => steps is { Held: true };

    int Points => Me.Machine_CraftValue(MyCraftType) + getChangeValue;

    int Room =>
        Math.Min(
            pNode.ExistPTNotSign,
            (Array.Find(QueueMachineInfo.Source.Crafts, craft => craft.Type == MyCraftType)?.ValueForTime ?? 0) - Points
        );

    protected override void OnDisable() => steps?.Cancel();

    public void InitView(PanelMachine window, CraftType type)
    {
        (pNode, MyCraftType, steps) = (window, type, new(this));
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.getCraftTypeImagePath(type));
        CraftName.Value = MultiStringHelper.GetCraftName(type);
    }

    public void UpdateView()
    {
        (craftvalue.Value, craftvalue.Color) = ($"{Points}", getChangeValue > 0 ? SystemUIHelper.ColorGreen : CraftName.Color);
        (ubtn.Interactable, dbtn.Interactable) = (Room > 0, getChangeValue > 0);
    }

    public void LocalPtAssignReset() => getChangeValue = 0;

    public void u_click_down() => Press(AutoAdd);

    public void d_click_down() => Press(AutoSub);

    public void Release() => steps.Release();

    void Press(Func<int, bool> step)
    {
        if (pNode.IsButtonHeld)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        steps.Press(step);
    }

    public bool AutoAdd(int step) => Change(Math.Clamp(Room, 0, step)) && Room > 0;

    public bool AutoSub(int step) => Change(-Math.Min(getChangeValue, step)) && getChangeValue > 0;

    bool Change(int points)
    {
        getChangeValue += points;
        pNode.MachineworkerPTChange();
        return points != 0;
    }
}
