/*
 * Lets the player spread the machine's free points over its crafts and save, discard or reset
 * them. Unsaved points live only in the cells, and totals and button states are computed from
 * them. A save or a paid reset goes out as a request, and the new record that answers it clears
 * the preview.
 */
namespace Morvex;

// The machine's free points, tried out on its crafts before they are saved.
public sealed partial class PanelMachine
{
    public SceneObject CraftPTAssignGroup,
        CraftPTAssignFlag;
    public Text ExistPTNotSignLab;
    public Button CraftResetBtn,
        CraftSaveBtn;
    public MachineCraftGroup CraftGroup1,
        CraftGroup2,
        CraftGroup3;

    /// <summary>
    /// True from a paid reset's request until the next machine record, which then reports the reset
    /// if nothing is left to reset.
    /// </summary>
    bool ask_hardreset;

    MachineCraftGroup[] CraftGroups => [CraftGroup1, CraftGroup2, CraftGroup3];

    IEnumerable<machinecraftitem> Cells => CraftGroups.SelectMany(group => group.Cells);

    bool HasPreview => Cells.Any(cell => cell.getChangeValue > 0);

    /// <summary>
    /// With 5 free points and cells that add 2 and 1, this gives 2.
    /// </summary>
    public int ExistPTNotSign => Machine.CraftPtNotSign - Cells.Sum(cell => cell.getChangeValue);

    /// <summary>True while a button that adds or removes points is held. The others don't react then.</summary>
    public bool IsButtonHeld => Cells.Any(cell => cell.Held);

    /// <summary>
    /// The cells are cleared first, so the number shown is again the machine's full count of free
    /// points.
    /// </summary>
    void InitCraftSlots()
    {
        foreach (var cell in Cells)
            cell.LocalPtAssignReset();
        ShowPreview(ExistPTNotSign);
    }

    /// <summary>
    /// The event's first argument is the number of points left to show.
    /// </summary>
    [Observer(GameLogType.MachineworkerPTChange)]
    public void MachineworkerPTChange(GameEvent e) => ShowPreview(e.Get<int>(0));

    void ShowPreview(int left)
    {
        ExistPTNotSignLab.Value = $"{left}";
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
            SystemUIHelper.CreateWarning(
                Words("Worker_SkillPointUnsaved"),
                "",
                false,
                null,
                CloseAssign,
                onloaded: WindowWarning.AboutLoss
            );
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
        // HasPreview is tested first, because Begin would otherwise leave a request pending that
        // is never sent. Craft types must differ between the changed cells, or ToDictionary
        // throws.
        if (HasPreview && record.Begin())
            Netware.Instance.RequestSaveMachineCraftPTAssign(
                Cells.Where(cell => cell.getChangeValue > 0).ToDictionary(cell => cell.MyCraftType, cell => cell.getChangeValue)
            );
    }

    /// <summary>Discards unsaved points or, if there are none, offers to reset all points for gems.</summary>
    public void Btn_RestPtAssign()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (IsButtonHeld)
            return;
        // Unsaved points are dropped locally, without a request or a price.
        if (HasPreview)
        {
            InitCraftSlots();
            WindowFloatup.Add(Words("RobotProduct_ResetDone"));
            return;
        }
        // The price is that of the current level, not of the next one as for an upgrade.
        int price = QueueMachineInfo.Source.LevelInfo.GetByIndex(Machine.MyLevel).ResetCost;
        if (Me.MoneyEnough(0, price))
            SystemUIHelper.AskForGems(price, Words("RobotProduct_ResetPoint"), ResetAll);
        else
            SystemUIHelper.CreateWarning_NoCurrency();
    }

    void ResetAll()
    {
        // The flag takes the result of Begin, so it is set only when the request is really sent.
        if (ask_hardreset = record.Begin())
            Netware.Instance.RequestResetMachineCraftPTAssign();
    }
}
