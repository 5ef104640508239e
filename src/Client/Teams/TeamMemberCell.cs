/*
 * Shows one hero in the picker and turns a press into a change of the team. The cell keeps no
 * selection of its own: it asks the editor given to InitCell, which must therefore run before a
 * press. Rest is followed by a countdown and by the event that a hero has been healed.
 */
namespace Morvex;

/// <summary>A hero in the picker. A press adds them to the team or removes them. If they are resting, the player can first wake them for gems.</summary>
public sealed class TeamMemberCell : Component, IFlips
{
    public HeroHead Head;
    public SceneObject SelectedFrame,
        Suggest,
        RestGroup,
        HpGroup,
        Inteam;
    public Text HeroName,
        Power,
        Hp;
    public Countdown Rest;
    public GroupHeroSkill skillgroup;
    public TeachGuideUnit Marker;

    ITeamEditor editor;
    HeroInfo info;

    /// <summary>
    /// 0 until InitCell has run, since the cell can receive events as soon as it is enabled.
    /// </summary>
    public int HeroID => info?.DataID ?? 0;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void InitCell(ITeamEditor served, HeroInfo hero)
    {
        (editor, info) = (served, hero);
        bool dungeon = served.Usage == HeroUsage.SecretGame;
        Head.Show(hero.DataID);
        (HeroName.Value, Power.Value) = (MultiStringHelper.HeroName(HeroID), $"{Me.HeroPower(hero):N0}");
        (Inteam.Active, Suggest.Active, HpGroup.Active) = (Me.isInPreteam(HeroID), served.Recommends(HeroID), dungeon);
        if (dungeon)
            Hp.Value = $"{HitPoints(hero)}";
        CheckSelected();
        skillgroup.InitHeroSkill(HeroID, dungeon);
        ShowRest();
    }

    /// <summary>
    /// Adds the HP of the soul equipment's level and of the worn gear, then the sum of the
    /// self_hp_up percentages, rounded up. With 210 plain and 5%, the bonus is 10.5, so the result
    /// is 210 + 11 = 221.
    /// </summary>
    static int HitPoints(HeroInfo hero)
    {
        var soul = Me.GetSoulEquipInfo(hero.DataID);
        int plain = (soul?.CurrentLevelData?.ThisLevelHP ?? 0) + Me.GetHeroEquipped(hero).Sum(piece => piece.MyHP);
        float percent = (soul?.SkillIDs ?? [])
            .Select(ConfigCache.SoulEquipConfig.GetSkill)
            .Sum(skill => skill?.Type == "self_hp_up" ? skill.SkillEffectParam[0] : 0);
        return plain + (int)MathF.Ceiling(percent * plain / 100);
    }

    void ShowRest()
    {
        RestGroup.Active = info.IsResting();
        // Calls itself when the time is up, which hides the group once the hero no longer rests.
        if (RestGroup.Active)
            Rest.CountTo(info.StateEndTime, ShowRest);
    }

    public void CheckSelected() => SelectedFrame.Active = editor.HeroInTeam(HeroID);

    public void SelectMe()
    {
        if (info.IsResting())
        {
            HeroCure.Offer(info);
            return;
        }
        Me.DoGuideClick("SelectTeamMember");
        editor.SetHeroInTeam(this);
        // Reads the result back from the editor, so the frame shows what the team really holds.
        CheckSelected();
    }

    [Observer(GameLogType.OneHeroHealed)]
    public void OneHeroHealed(GameEvent e)
    {
        if (e.Get<int>(0) == HeroID)
            ShowRest();
    }
}
