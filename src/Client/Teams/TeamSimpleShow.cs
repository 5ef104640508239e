/*
 * Lists the presets that have at least one hero, one cell for each, and hands a press on to
 * PanelTeamSetting. Enabling the component registers it with Host and fills the list. After that
 * each cell watches the clock by itself and redraws when the next resting hero's time is over.
 */
namespace Morvex;

/// <summary>The presets at a glance, in a team window. A press takes one.</summary>
public sealed class TeamSimpleShow : Component
{
    public TeamSimpleShowCell TmpPreset;
    public SceneObject NoPresets;

    readonly List<TeamSimpleShowCell> cells = [];

    public static TeamSimpleShow? GetInstance() => Host.Find<TeamSimpleShow>().Live();

    protected override void OnEnable()
    {
        Host.Set(this);
        InitView();
    }

    protected override void OnDisable()
    {
        // Forgets the entry only if it still points here, so an instance registered later stays
        // registered.
        if (GetInstance() == this)
            Host.Forget<TeamSimpleShow>();
    }

    static List<HeroInfo> Members(int preset) => Me.GetHeros(PanelTeamSetting.GetTeam(preset));

    public void InitView()
    {
        // Presets count from 1, and empty ones are dropped. With 1 and 3 filled, the second cell
        // gets 3, so ClickSelect must use the stored number and not the cell's place.
        List<int> filled = [.. Enumerable.Range(1, Me.BriefData.TeamSettingSlotCount).Where(preset => Members(preset).Count > 0)];
        SystemUIHelper.FillCells(filled, cells, TmpPreset, (cell, preset) => cell.UpdateUI(preset, Members(preset)));
        NoPresets.Active = filled.Count == 0;
    }
}

/// <summary>The heads of one preset. Those who cannot go are grey.</summary>
public sealed class TeamSimpleShowCell : Component
{
    public Image TmpHead;
    public Text Number;

    readonly List<Image> heads = [];
    List<HeroInfo> members = [];
    DateTime? nextAwake;
    int index;

    protected override void OnUpdate(float seconds)
    {
        // With nobody resting nextAwake is null, the comparison is false and nothing is redrawn.
        if (nextAwake < SystemClock.UtcNow)
            UpdateUI(index, members);
    }

    public void UpdateUI(int preset, List<HeroInfo> team)
    {
        (index, members, Number.Value) = (preset, team, $"{preset}");
        SystemUIHelper.FillCells(team, heads, TmpHead, (head, hero) =>
        {
            SystemUIHelper.UpdateSpriteAsync(head, hero.GetListIcon(true));
            SystemUIHelper.SetGray(head, !hero.isNormal);
        });
        nextAwake = team.Where(hero => hero.IsResting()).MinBy(hero => hero.StateEndTime)?.StateEndTime;
    }

    public void ClickSelect()
    {
        TeamMemberSelect.Close();
        PanelTeamSetting.UseTeamClick(index);
    }
}
