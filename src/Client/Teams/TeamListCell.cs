/*
 * Draws one preset as a row of positions with the team's total power. TeamListCell remembers its
 * preset number for its two buttons and fills a SimpleTeamMember for each position. While enabled,
 * these listen for changes to heroes and redraw their own state, so a row stays current without a
 * new InitCell.
 */
namespace Morvex;

/// <summary>One preset with its members and their power together.</summary>
public sealed class TeamListCell : Component
{
    public SimpleTeamMember cellTmp;
    public Text TeamPower,
        SlotinDex;
    public SceneObject UseTeamBtn;

    readonly List<SimpleTeamMember> celllist = [];
    int index;

    public void InitCell(int preset, List<int> ids, bool forUse)
    {
        index = preset;
        var team = Me.GetHeros(ids);
        UseTeamBtn.Active = forUse && team.Count > 0;
        SlotinDex.Value = $"{preset}";
        TeamPower.Value = $"{GameCalculator.getTeamPower(team, [.. team.Select(Me.GetHeroEquipped)], new int[team.Count]):N0}";
        int allowed = Me.GetQuestTeamMemberLimit();
        // Positions beyond the player's limit are drawn too, but locked. With a limit of 3, i = 3
        // is the first locked one, shown as position 4.
        SystemUIHelper.FillCells(Enumerable.Range(0, TeamSizes.Largest), celllist, cellTmp, (cell, i) =>
            cell.InitCell(i + 1, ids.Get(i), i >= allowed)
        );
    }

    public void OpenSelect() => PanelMemberSelect.Open(index);

    public void UseTeamClick() => PanelTeamSetting.UseTeamClick(index);
}

/// <summary>One position of a preset: the hero, and whether they are free to go.</summary>
public sealed class SimpleTeamMember : Component
{
    public SceneObject lockGroup,
        AddGroup,
        PowerGroup,
        StateGroup,
        QuickRest;
    public HeroHead Head;
    public HeroStateSign State;
    public Text HeroPower,
        UnlockInfo;
    public Countdown CoolDown;

    HeroInfo? hero;

    protected override void OnEnable() => Gamer.DelegateOnHeroInfoChanged.Add(OnHeroChanged);

    protected override void OnDisable() => Gamer.DelegateOnHeroInfoChanged.Remove(OnHeroChanged);

    /// <summary>Fills the cell. `position` counts from 1.</summary>
    public void InitCell(int position, int heroID, bool locked)
    {
        // A locked position forgets its hero, so it shows no head even if the preset names one.
        hero = locked ? null : Me.GetHero(heroID);
        (lockGroup.Active, AddGroup.Active, Head.Object.Active) = (locked, !locked && hero == null, hero != null);
        UnlockInfo.Value = MultiStringHelper.Format("Skill_UnlockAtHeroLevel", TeamSizes.LevelFor(position));
        if (hero != null)
        {
            Head.Show(heroID);
            HeroPower.Value = $"{Me.GetHeroPower(hero):N0}";
        }
        // Runs without a hero too, because a reused cell must hide the groups of the hero it
        // showed before.
        ShowState();
    }

    void OnHeroChanged(HeroInfo changed)
    {
        if (changed == hero)
            ShowState();
    }

    void ShowState()
    {
        (PowerGroup.Active, StateGroup.Active, QuickRest.Active) = (
            hero is { isNormal: true },
            hero is { isNormal: false },
            hero?.IsResting() == true
        );
        if (hero == null)
            return;
        State.Show(hero.State);
        // Ends a countdown left from an earlier state. Only a resting hero gets a new one, which
        // calls ShowState again when it runs out.
        CoolDown.Stop(Words("Team_Away"));
        if (hero.IsResting())
            CoolDown.CountTo(hero.StateEndTime, ShowState);
    }

    /// <summary>
    /// QuickRest is active only while a hero rests, so a press on it finds one.
    /// </summary>
    public void ClickQuickRest() => HeroCure.Offer(hero!);
}
