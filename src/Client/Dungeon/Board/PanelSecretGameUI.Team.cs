/*
 * Holds the team being edited and shows its health, food and attack. Each edit changes HeroIDList
 * and goes through ShowTeam, which redraws the slots, and CalcTeam, which copies the team to the
 * record and works out the attack. The hero picker reaches the same list through ITeamEditor, and
 * its closing sends the team to the server.
 */
using static Morvex.DungeonUi;

namespace Morvex;

// The team and its numbers. A removed hero leaves an empty slot until the server answers.
public sealed partial class PanelSecretGameUI : ITeamEditor
{
    const int Hole = -1;

    public List<SecretGameMemberCell> membercells = [];
    public Text HPLab,
        MPLab,
        AtkLab;
    public ProgressBar HpBar,
        MpBar;
    public SceneObject MpBarAddBtn,
        AtkPowerDescObj;

    /// <summary>What changes the attack: soul skills, a strengthening cell, a weakening cell and a reward.</summary>
    public AttackModifier GroupAtkBuffGroup,
        EvtAtkBuffGroup,
        EvtAtkDebuffGroup,
        CmdAtkBuffGroup;

    /// <summary>
    /// Hero IDs by slot: the position in the list is the slot's index. Hole marks a slot that was
    /// emptied, so code that counts heroes must test for IDs above 0.
    /// </summary>
    readonly List<int> HeroIDList = [];

    public int CurrentSelectedMemberSlotIndex { get; set; }

    HeroUsage ITeamEditor.Usage => HeroUsage.SecretGame;
    List<int> ITeamEditor.TeamMember => HeroIDList;

    int ITeamEditor.GetSelectedMemberIndex() => CurrentSelectedMemberSlotIndex;

    void ITeamEditor.UpdateCellPower(int heroID) => CalcTeam();

    void ITeamEditor.OnPickerClosed() => SyncTeam();

    void SoulChanged(SoulEquipInfo _) => CalcTeam();

    /// <summary>
    /// A hero may join only if it is normal or already in the dungeon, and has soul equipment info.
    /// An ID without a hero fails the first test.
    /// </summary>
    static bool invaildhero(int id) =>
        Me.GetHero(id) is not ({ isNormal: true } or { State: HeroState.SecretEnvironment }) || Me.GetSoulEquipInfo(id) == null;

    /// <summary>
    /// Reads the team back from the record. Holes aren't stored there, so heroes behind a gap move
    /// up.
    /// </summary>
    public void UpdateTeamView()
    {
        HeroIDList.Clear();
        HeroIDList.AddRange(Record.inSecretEnvironmentHeros.Where(id => !invaildhero(id)));
        ShowTeam();
    }

    /// <summary>
    /// Works as a switch: a hero already in the team is taken out, another one is put in if there
    /// is room.
    /// </summary>
    public void SetHeroInTeam(TeamMemberCell cell)
    {
        if (HeroIDList.Contains(cell.HeroID))
            RemoveHero(cell.HeroID);
        else if (HeroIDList.Count(id => id > 0) >= Me.GetQuestTeamMemberLimit())
            WindowFloatup.Add(Words("BattleTeamGetLimitMember"));
        else
        {
            // Replace needs a Hole to write to. With [5, -1, 7], hero 9 fills the gap and gives
            // [5, 9, 7]; with [5, 7], a Hole is added first and the result is [5, 7, 9].
            if (!HeroIDList.Contains(Hole))
                HeroIDList.Add(Hole);
            Replace(Hole, cell.HeroID);
        }
        cell.CheckSelected();
    }

    public void RemoveHero(int heroid)
    {
        if (HeroIDList.Contains(heroid))
            Replace(heroid, Hole);
    }

    /// <summary>
    /// The first ID must be in the list, because IndexOf would otherwise give -1 as the index. The
    /// changed slot also becomes the selected one.
    /// </summary>
    void Replace(int before, int after)
    {
        HeroIDList[CurrentSelectedMemberSlotIndex = HeroIDList.IndexOf(before)] = after;
        ShowTeam();
    }

    /// <summary>Sends the team to the server, unless the window is closed.</summary>
    public void SyncTeam()
    {
        // Closing the window empties HeroIDList, so a picker that closes later would send an empty
        // team.
        if (GetInstance() == this)
            Netware.Instance.RequestAskSyncSecretTeam(HeroIDList);
    }

    void ShowTeam()
    {
        // Slots past the end of the list get 0. UpdateCell treats that like a Hole, as empty.
        foreach (var cell in membercells)
            cell.UpdateCell(HeroIDList.ElementAtOrDefault(cell.index));
        CalcTeam();
    }

    // ---- numbers

    public void CalcTeam()
    {
        if (GameInfo is not { } map)
            return;
        // FindAll makes a new list, so later edits of HeroIDList reach the record only through
        // this method.
        Record.inSecretEnvironmentHeros = HeroIDList.FindAll(id => id > 0);
        if (BtnStartGame.Object.Active) // a team just beaten keeps its last numbers
            Me.SecretInitTeam(map.MapID);
        // Without a run on this map the team stands on no cell, so 0 is passed as the environment.
        UpdateLabUI(Me.SecretTeamAtk(Playing ? Me.CurSecretGameCell?.EnvironmentID ?? 0 : 0, map.MapID));
    }

    void UpdateLabUI(int atk)
    {
        if (InThrow)
            return; // otherwise the numbers would reveal the cell that the team hasn't reached yet
        UpdateHpMp();
        AtkLab.Value = $"{atk:N0}";
        // The call also fills the four displays of attack changes. Only the sign of its sum picks
        // the colour.
        AtkLab.Color = UpdateAtkDeatail() switch
        {
            < 0 => SystemUIHelper.ColorRed,
            > 0 => SystemUIHelper.ColorGreen,
            _ => Color.White,
        };
        ClickAtkCloseDetail();
    }

    void UpdateHpMp()
    {
        Show(HPLab, HpBar, Record.TeamHp, Record.TeamHpMax);
        Show(MPLab, MpBar, Record.SecretEnvironmentMP, Record.SecretEnvironmentMP_MAX);
        MpBarAddBtn.Active = Record.MissingFood() > 0;
        EquipmentLook.Offer(BtnStartGame.Object.Get<Button>()!, Record.SecretEnvironmentMP >= CurCostMPToStartGame);
        if (Playing)
            RollGroup.UpdateData();

        // A maximum of 0 gives an empty bar instead of a division by zero. For example, 30 of 40
        // gives 0.75.
        static void Show(Text label, ProgressBar bar, int now, int most) =>
            (label.Value, bar.Value) = ($"{now:N0}/{most:N0}", most > 0 ? (float)now / most : 0);
    }

    /// <summary>Shows what changes the attack. Returns the total change in percent.</summary>
    int UpdateAtkDeatail() =>
        GroupAtkBuffGroup.Show((int)Record.SkillAtkBuffValue, Record.SkillAtkBuffStep)
        + EvtAtkBuffGroup.Show(Table.GetEnvironment(CellEffect.Strengthen)?.Number(0), Record.CellPowerStep_buff)
        - EvtAtkDebuffGroup.Show(Table.GetEnvironment(CellEffect.Weaken)?.Number(0), Record.CellPowerStep_debuff)
        + CmdAtkBuffGroup.Show((int)Record.CommandAtkBuffValue, Record.CommandAtkBuffStep);

    /// <summary>
    /// Opens the details only if at least one change still has steps left. UpdateLabUI closes them
    /// again with each refresh.
    /// </summary>
    public void ClickAtkShowDetail() =>
        AtkPowerDescObj.Active =
            Record
                is { SkillAtkBuffStep: > 0 }
                    or { CellPowerStep_buff: > 0 }
                    or { CellPowerStep_debuff: > 0 }
                    or { CommandAtkBuffStep: > 0 };

    public void ClickAtkCloseDetail() => AtkPowerDescObj.Active = false;
}
