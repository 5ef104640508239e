/*
 * Fills the cells that show one hero of a town event's team: being chosen, away or back. The base
 * types set the head, name and experience bar, and the sealed cells add what their situation
 * needs. TownEventHeroQuestPanel fills the cells, and clicks in a choosing cell go back to that
 * panel with the slot's index. The cell of a returned hero keeps the hero and the gain from
 * InitMe, because DoExpAnim needs both later.
 */
namespace Morvex;

/// <summary>A hero who is out for a town event.</summary>
public class DoingMemberCell : Component
{
    public HeroHead Head;
    public Text HeroProf;

    public void InitMe(int heroID)
    {
        Head.Show(heroID);
        HeroProf.Value = MultiStringHelper.HeroName(heroID);
    }
}

/// <summary>A hero with the experience that the event gives them.</summary>
public abstract class LearningMemberCell : DoingMemberCell
{
    public PredictionExpBar ExpBar;
    public Text Exp;

    protected void Show(HeroInfo hero, int gain)
    {
        InitMe(hero.DataID);
        Exp.Value = $"+{gain}";
        ExpBar.ShowLevel(hero.CurrentLevel);
        ExpBar.SetView(hero.Exp, gain, hero.LevelupExp);
    }
}

/// <summary>One slot of the team while the player chooses it.</summary>
public sealed class PrepareMemberCell : LearningMemberCell
{
    public SceneObject ExistHero,
        NullHero;
    public Text PowerInfo;

    HeroInfo? _info;
    int index;

    TownEventHeroQuestPanel pNode => Object.GetAbove<TownEventHeroQuestPanel>()!;

    public void UpdateMe(int place, int heroID, int gain)
    {
        (index, _info) = (place, Me.GetHero(heroID));
        (ExistHero.Active, NullHero.Active) = (_info != null, _info == null);
        if (_info == null)
            return;
        Show(_info, gain);
        PowerInfo.Value = $"{Me.HeroPower(_info):N0}";
    }

    public void ChangeHero()
    {
        // Set before the list opens, because the panel's SetHeroInfo writes the choice to
        // CurrentHeroPos.
        pNode.CurrentHeroPos = index;
        SystemUIHelper.OpenHeroList(HeroUsage.TownEvent, _info, todetail: false, null, closeall: true);
    }

    public void OpenEquipPanel() => ChangeEquipUI.Open(_info!.DataID, HeroUsage.TownEvent);

    public void RemovePosHero() => pNode.PosXQuitTeam(index);
}

/// <summary>A hero who is back from a town event.</summary>
public sealed class DoneMemberCell : LearningMemberCell
{
    public Text RestTime;

    HeroInfo? _info;
    int expvalue;

    public void InitMe(int heroID, int gain, TimeSpan rest)
    {
        (_info, expvalue) = (Me.GetHero(heroID), gain);
        if (_info != null)
            Show(_info, gain);
        RestTime.Object.Active = rest > TimeSpan.Zero && !Me.IsAutoHealHero(out _);
        // Rounds up, so that 0.4 seconds left count as 1 and not as 0.
        RestTime.Value = MultiStringHelper.Format("TownEvent_Rests", TimeHelper.GetRemainTimeStr3(MathF.Ceiling((float)rest.TotalSeconds)));
    }

    /// <summary>Animates the gained experience. Call before the hero's new record arrives.</summary>
    public void DoExpAnim()
    {
        if (_info?.Source is not { } row)
            return;
        int level = _info.CurrentLevel,
            exp = _info.Exp + expvalue;
        // Carries the gain over level by level: 80 + 50 = 130 experience with 100 needed gives one
        // level and leaves 30. Stops at the hero's level limit or at the last entry of LevelInfos,
        // which keeps the index inside the array.
        while (level < Math.Min(_info.LevelLimit, row.LevelInfos.Length - 1) && exp >= row.LevelInfos[level].LevelupExp)
            exp -= row.LevelInfos[level++].LevelupExp;
        ExpBar.UpdateShow(_info.CurrentLevel, level, _info.Exp, exp, _info.LevelupExp, row.LevelInfos[level].LevelupExp);
    }
}
