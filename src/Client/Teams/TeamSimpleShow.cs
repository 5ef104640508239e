namespace Morvex;

/// The presets at a glance, in a team window. A press takes one.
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
        if (GetInstance() == this) Host.Forget<TeamSimpleShow>();
    }

    static List<HeroInfo> Members(int preset) => Me.GetHeros(PanelTeamSetting.GetTeam(preset));

    public void InitView()
    {
        List<int> filled = [.. Enumerable.Range(1, Me.BriefData.TeamSettingSlotCount).Where(preset => Members(preset).Count > 0)];
        cells.ShowEach(TmpPreset, filled, (cell, preset) => cell.UpdateUI(preset, Members(preset)));
        NoPresets.Active = filled.Count == 0;
    }
}

/// The heads of one preset. Those who cannot go are grey.
public sealed class TeamSimpleShowCell : Component
{
    public Image TmpHead;
    public Text Number;

    readonly List<Image> heads = [];
    readonly TickSlot nextAwake = new();
    int index;

    protected override void OnDisable() => nextAwake.Stop();

    public void UpdateUI(int preset, List<HeroInfo> team)
    {
        (index, Number.Value) = (preset, $"{preset}");
        heads.ShowEach(TmpHead, team, (head, hero) =>
        {
            SystemUIHelper.UpdateSpriteAsync(head, hero.GetListIcon(true));
            SystemUIHelper.SetGray(head, !hero.isNormal);
        });
        nextAwake.Stop();
        if (team.Where(hero => hero.IsResting()).MinBy(hero => hero.StateEndTime) is { } first) nextAwake.At(first.StateEndTime.AddTicks(1), () => UpdateUI(preset, team));
    }

    public void ClickSelect()
    {
        TeamMemberSelect.Close();
        PanelTeamSetting.UseTeamClick(index);
    }
}
