/*
 * Keeps a line-up of hero ids together with the six cells that show it, and works out power,
 * duration and preview from it. Begin sizes the list and serves the cells. Edits go through Place,
 * which changes id and cell together, and CalculatorTeam then brings the totals up to date.
 * Position 0 belongs to the leader. Derived windows supply the duration and the departure, which
 * is reached only through the checks in StartQuest_BtnOnClick.
 */
namespace Morvex;

/// <summary>Base of the windows that put together a team of up to six, for a quest or a raid battle.</summary>
public abstract class TeamWindow : Component, IWindow, ITeamEditor
{
    const int Positions = 6,
        Nobody = -1;

    public TeamBoard Board;

    readonly List<TeamSlotCell> TeamMemberList = [];
    int CurrentSelectedMemberSlotIndex;

    /// <summary>
    /// Has one entry for each open position, and edits keep its length. Empty positions hold
    /// Nobody: with a limit of 4 and only leader 12 it is 12, -1, -1, -1.
    /// </summary>
    protected List<int> HeroIDList { get; } = [];
    protected int CurrentRequirePower { get; private set; }
    protected int CurrentBaseExp { get; private set; }

    public int teampower { get; private set; }

    /// <summary>Duration of the run in seconds.</summary>
    public int questtime { get; private set; }

    public abstract HeroUsage Usage { get; }
    public List<int> TeamMember => HeroIDList;
    /// <summary>
    /// Counts the open positions, taken or not. It is 0 once OnWindowClose has cleared the list.
    /// </summary>
    public int MaxHeroCount => HeroIDList.Count;
    public IReadOnlyList<TeamSlotCell> Cells => TeamMemberList;

    /// <summary>The heroes' ids for a request, without empty positions.</summary>
    protected List<int> Members => HeroIDList.FindAll(id => id > 0);

    // ---- for derived windows

    /// <summary>Returns how long the run takes. Called after every change of the team, so that previews can be updated here, too.</summary>
    protected abstract int RunSeconds(List<HeroInfo> team, HeroInfo? leader);

    /// <summary>Starts the run. The team has a leader and is strong enough.</summary>
    protected abstract void Depart();

    public abstract void Close_BtnOnClick();

    /// <summary>
    /// Lets a derived window change the experience shown for a hero. CalculatorTeam passes in the
    /// hero's share.
    /// </summary>
    protected virtual int ExpOf(HeroInfo hero, int exp) => exp;

    protected virtual string TeamIsFull => Words("BattleTeamGetLimitMember");

    public virtual bool Recommends(int heroID) => false;

    public virtual void OnWindowOpen() { }

    public virtual void OnWindowClose() => HeroIDList.Clear();

    /// <summary>Sets the window up for a run. `team` is the line-up to start with.</summary>
    protected void Begin(int requirePower, int baseExp, IReadOnlyList<int>? team = null)
    {
        (CurrentRequirePower, CurrentBaseExp) = (requirePower, baseExp);
        Board.Show(this, requirePower);
        HeroIDList.Clear();
        HeroIDList.AddRange(Enumerable.Repeat(Nobody, Math.Min(Positions, Me.GetQuestTeamMemberLimit())));
        // Serves all six cells, since the cell itself decides whether it is open, locked or
        // hidden. It compares its position with MaxHeroCount, so HeroIDList must have its new
        // length by now. With a limit of 4, positions 0 to 3 are open, 4 is locked and 5 is
        // hidden.
        SystemUIHelper.FillCells(Enumerable.Range(0, Positions), TeamMemberList, Board.TmpCell, (cell, position) =>
            cell.Serve(this, position)
        );
        // A hero who cannot go leaves a gap here, so the others keep their positions, unlike in
        // SetHeroByList.
        for (int i = 0; i < Math.Min(team?.Count ?? 0, MaxHeroCount); i++)
            if (Me.GetHero(team![i]) is { isNormal: true } hero)
                Place(i, hero);
        CalculatorTeam();
    }

    /// <summary>
    /// Leaves the totals alone, so that several positions can change before one CalculatorTeam.
    /// </summary>
    void Place(int position, HeroInfo? hero)
    {
        HeroIDList[position] = hero?.DataID ?? Nobody;
        TeamMemberList[position].UpdateData(hero, CurrentBaseExp);
    }

    HeroInfo? HeroAt(int position) => HaveMemberInPos(position) ? Me.GetHero(HeroIDList[position]) : null;

    public void CalculatorTeam()
    {
        var team = Me.GetHeros(HeroIDList);
        // Heroes are matched to cells by id, because a hero's place in `team` need not be their
        // position when there are gaps.
        foreach (var (hero, share) in team.Zip(Me.Shares(team, CurrentBaseExp)))
        {
            var cell = TeamMemberList[HeroIDList.IndexOf(hero.DataID)];
            cell.UpdateExp(ExpOf(hero, share.Exp));
            cell.UpdateData_Power(share.Power);
        }
        // Set before RunSeconds is called, so an override can read the new teampower, while
        // questtime still has the old value.
        teampower = Me.TeamPower(team);
        questtime = RunSeconds(team, HeroAt(0));
        Board.Preview(teampower, team.Count, questtime, led: HaveMemberInPos(0));
        TeamMemberList[0].SetFace(HaveMemberInPos(0) ? TeamRules.Tier(teampower, CurrentRequirePower) : -1);
    }

    // ---- editing

    public void SetSelectedMemberIndex(int position) => CurrentSelectedMemberSlotIndex = position;

    public int GetSelectedMemberIndex() => CurrentSelectedMemberSlotIndex;

    public bool HeroInTeam(int heroID) => HeroIDList.Contains(heroID);

    public bool HaveMemberInPos(int position) => HeroIDList.Get(position) > 0;

    /// <summary>
    /// With `onlyRefresh` a hero who already has the selected position keeps it. A null hero
    /// empties the position in either case.
    /// </summary>
    public void SetHeroInfo(HeroInfo? hero, bool onlyRefresh)
    {
        if (hero == null || !(onlyRefresh && HaveMemberInPos(CurrentSelectedMemberSlotIndex)))
            Place(CurrentSelectedMemberSlotIndex, hero);
        CalculatorTeam();
    }

    /// <summary>
    /// Works as a switch: a hero in the team leaves it, another takes the first free position,
    /// which is the leader's if that is empty.
    /// </summary>
    public void SetHeroInTeam(TeamMemberCell cell)
    {
        if (HeroInTeam(cell.HeroID))
            SetHeroNull(cell.HeroID, true);
        else if (HeroIDList.IndexOf(Nobody) is >= 0 and var free)
        {
            SetSelectedMemberIndex(free);
            SetHeroInfo(Me.GetHero(cell.HeroID), false);
        }
        else
            WindowFloatup.Add(TeamIsFull);
        cell.CheckSelected();
    }

    /// <summary>
    /// Also selects the emptied position, so the next pick lands there. Pass false for
    /// `recalculate` only if CalculatorTeam follows later, or the totals still include the hero.
    /// </summary>
    public void SetHeroNull(int heroID, bool recalculate)
    {
        if (HeroIDList.IndexOf(heroID) is >= 0 and var position)
        {
            SetSelectedMemberIndex(position);
            Place(position, null);
        }
        if (recalculate)
            CalculatorTeam();
    }

    public void ChangeLeader(int position) => PosSwitcher(position, 0);

    public void PosSwitcher(int first, int second)
    {
        if (first == second)
            return;
        // Both are read before either is placed, as the first Place overwrites an id. One may be
        // null, which moves a hero to an empty position.
        var (one, other) = (HeroAt(first), HeroAt(second));
        Place(first, other);
        Place(second, one);
        CalculatorTeam();
    }

    public void PosXQuitTeam(int position) => TeamMemberList[position].Button?.btn_Remove();

    /// <summary>Fills the team with the free heroes of a preset, without gaps.</summary>
    public void SetHeroByList(IEnumerable<int> ids)
    {
        // Filtering comes before placing, so later heroes move up: from 5, 8, 8, 9 with 5 resting,
        // 8 becomes leader and 9 follows.
        var free = Me.GetHeros(ids.Distinct()).FindAll(hero => hero.isNormal);
        for (int i = 0; i < MaxHeroCount; i++)
            Place(i, free.Get(i));
        CalculatorTeam();
    }

    public void UpdateCellPower(int heroID)
    {
        if (HeroInTeam(heroID))
            CalculatorTeam();
    }

    public void OpenEquipPanel(HeroInfo hero) => ChangeEquipUI.Open(hero.DataID, Usage);

    public virtual void StartQuest_BtnOnClick()
    {
        if (!HaveMemberInPos(0))
            WindowWarning.Open(Words("Quest_NoTeamLeader"), "", true);
        else if (teampower < CurrentRequirePower)
            WindowWarning.Open(Words("Quest_LowPower"), "", true);
        else
            Depart();
    }
}
