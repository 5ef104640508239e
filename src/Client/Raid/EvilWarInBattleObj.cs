namespace Morvex;

/// <summary>The three fights to choose from, or the team that is out.</summary>
public sealed class EvilWarInBattleObj : Component
{
    public SceneObject NoTeam,
        TeamOut,
        Completed,
        Fighting,
        BonusGroup;
    public EvilBattleBtn Battle_Easy,
        Battle_Normal,
        Battle_Hard;
    public Image HeadTMP;
    public Text Contribution,
        Enemies,
        Bonus;
    public Countdown TeamTime;

    readonly List<Image> heads = [];

    /// <summary>Describes the event's bonus for this number of favoured heroes. The experience bonus is the same for any number.</summary>
    public static string BonusText(EvilWarEventSource happening, int heroes) =>
        happening.Type switch
        {
            EvilWarEventType.Killing => MultiStringHelper.Format("EW_SpecialHero_EnemyKillBonus", happening._Param * heroes),
            EvilWarEventType.Timing => MultiStringHelper.Format("EW_SpecialHero_BattleTimeBonus", happening._Param * heroes),
            EvilWarEventType.Experience => MultiStringHelper.Format("EW_SpecialHero_EXPBonus", happening._Param),
            _ => "",
        };

    public void ShowLevels()
    {
        (NoTeam.Active, TeamOut.Active) = (true, false);
        foreach (
            var (button, level) in ((EvilBattleBtn[])[Battle_Easy, Battle_Normal, Battle_Hard]).Zip(ConfigCache.EvilWarConfig.WarDatas)
        )
            button.Show(level);
    }

    public void ShowTeam(EvilWarInfo war, EvilWarFightingTeam team)
    {
        (NoTeam.Active, TeamOut.Active) = (false, true);
        (Contribution.Value, Enemies.Value) = ($"+{team.SuccessContribution:N0}", $"-{team.SuccessKillEnemy:N0}");
        SystemUIHelper.FillCells(team.HeroList.Where(id => id > 0), heads, HeadTMP, (head, id) =>
            SystemUIHelper.UpdateSpriteAsync(head, HeroSource.GetBattleHeroListIcon(id))
        );
        int favoured = team.HeroList.Count(id => war.Recommends(id));
        BonusGroup.Active = favoured > 0;
        if (favoured > 0)
            Bonus.Value = BonusText(war.BattleEvent!, favoured);
        ShowDone(team.EndTime <= SystemClock.UtcNow);
        TeamTime.CountTo(team.EndTime, () => ShowDone(true));
    }

    void ShowDone(bool done) => (Completed.Active, Fighting.Active) = (done, !done);
}

/// <summary>What a fight of one level asks for and brings.</summary>
public sealed class EvilBattleBtn : Component
{
    public Text Power,
        EnemyCount,
        Contribution,
        CostTime;

    public void Show(EvilWarData level)
    {
        Power.Value = $"{level.TeamPower:N0}";
        EnemyCount.Value = $"-{level.EnemyCount:N0}";
        Contribution.Value = $"+{level.Contribution:N0}";
        CostTime.Value = TimeHelper.GetRemainTimeStrAuto(level.CostTime);
    }
}
