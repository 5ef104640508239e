namespace Morvex;

/// <summary>Assembles the team for one fight of the raid. Only this window knows the fight's level until the team sets out.</summary>
public sealed class EvilWar_Battle : TeamWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/EvilWar_GO.prefab";

    public Text EnemyName,
        LegionProgress,
        KillCount,
        Contribution,
        EventBonus;

    readonly TickSlot stageEnd = new();
    EvilWarInfo MyQuestProgressInfo;
    EvilWarBattleLevel level;
    int killenemy;

    public override HeroUsage Usage => HeroUsage.Battle;
    protected override string TeamIsFull => Words("EvilwarTeamFull");

    EvilWarData Row => ConfigCache.EvilWarConfig.WarDatas[(int)level];

    public static EvilWar_Battle? GetInstance() => UIManager.TryGetWindow<EvilWar_Battle>();

    public static void Open(EvilWarBattleLevel level)
    {
        UIEvilWarBattleStep.Close();
        UIManager.Instance?.OpenWindow<EvilWar_Battle>(PrefabFile, root => root.Get<EvilWar_Battle>()!.Refresh(Me.EvilWar!, level));
    }

    public static void Close()
    {
        UIManager.TryCloseWindow<EvilWar_Battle>();
        UIEvilWarBattleStep.Open();
    }

    public override void OnWindowClose()
    {
        base.OnWindowClose();
        stageEnd.Stop();
        TeamOutBGBattle.Close();
    }

    void Refresh(EvilWarInfo war, EvilWarBattleLevel chosen)
    {
        (MyQuestProgressInfo, level) = (war, chosen);
        SystemUIHelper.UpdateSpriteAsync(Board.QuestBossImage, war.EvilSource?.Icon ?? "");
        Board.QuestName.Value = level switch
        {
            EvilWarBattleLevel.Easy => Words("EW_Easy"),
            EvilWarBattleLevel.Normal => Words("EW_Normal"),
            _ => Words("EW_Hard"),
        };
        (EnemyName.Value, Contribution.Value) = (MultiStringHelper.EnemyName(war.EvilID), $"+{Row.Contribution:N0}");
        LegionProgress.Value = $"{war.SupportedForces:N0}/{Math.Max(0, war.RealEnemyForces - war.SupportedForces):N0}";
        Begin(Row.TeamPower, Row.Exp);
        stageEnd.At(war.BattleEndTime, Close);
    }

    public override bool Recommends(int heroID) => MyQuestProgressInfo.Recommends(heroID);

    protected override int ExpOf(HeroInfo hero, int exp) => MyQuestProgressInfo.HeroExp(hero.DataID, exp);

    protected override int RunSeconds(List<HeroInfo> team, HeroInfo? leader)
    {
        killenemy = MyQuestProgressInfo.Kills(Row, Members);
        KillCount.Value = $"-{killenemy}";
        EventBonus.Value = Members.Count(Recommends) is > 0 and var favoured
            ? EvilWarInBattleObj.BonusText(MyQuestProgressInfo.BattleEvent!, favoured)
            : "";
        return MyQuestProgressInfo.FightSeconds(Row, leader, Members);
    }

    /// <summary>Sends the team out. The battle window shows it until the server's own record arrives.</summary>
    protected override void Depart()
    {
        var now = SystemClock.UtcNow;
        Me.GetEvilWarPersonalInfo()?.FightingTeam = new()
        {
            Level = level,
            HeroList = Members,
            EndTime = now.AddSeconds(questtime),
            FightSec = questtime,
            SuccessKillEnemy = killenemy,
            SuccessContribution = Row.Contribution,
        };
        Netware.Instance.RequestEvilWarStart((int)level, Members, now);
        Close();
        WindowFloatup.Add(Words("EW_TeamStartWar"));
    }

    public override void Close_BtnOnClick() => Close();
}
