namespace Morvex;

public static partial class RouteTable
{
    static void RouteEvilWar(IMessageRoutes on)
    {
        on.On(SocialMessages.UpdateEvilWarInfo, war => Me.UpdateEvilWar(war));
        on.On(SocialMessages.UpdateEvilWarPersonalInfo, own => Me.UpdateEvilWarPersonalInfo(own));
        on.On(SocialMessages.UpdatePreparingStageProgress, (requirements, strength) =>
            Me.UpdateEvilWarPrepareProgress(requirements, strength)
        );
        on.On(SocialMessages.UpdateEvilwarContribution, (preparing, battle, total) =>
            Me.UpdateEvilwarContribution(preparing, battle, total)
        );
        on.On(SocialMessages.EvilWarBattleStarted, (started, own) =>
        {
            Me.UpdateEvilWarPersonalInfo(own);
            if (started && own.FightingTeam is { } team)
                StatisticsMgr.OnJoinEvilBattle(team.Level, team.HeroList.Count, team.TeamPower, team.WinBattle, team.SuccessContribution);
            Tell(started ? GameLogType.EvilWarBegin : GameLogType.EvilWarBeginFail);
        });
        on.On(SocialMessages.EvilWarBattleEnd, EndBattle);
        on.On(SocialMessages.EvilWarBattleEnd_TimeOver, EndBattle);
        on.On(SocialMessages.GetEvilwarTeamDataOutSide, (back, heroes) => Me.OnTeamOutside(back, heroes));

        // What these bring follows in messages of its own; they are there to be counted.
        on.On(SocialMessages.SubmitEvilWarMaterialsSucceed, StatisticsMgr.OnSubmitEvilWarMaterial);
        on.On(SocialMessages.GetEvilWarPrepareStageRewardSucceed, StatisticsMgr.OnGetEvilWarPrepareStageRewardSucceed);
        on.On(SocialMessages.GetEvilWarBattleStageRewardSucceed, StatisticsMgr.OnGetEvilWarBattleStageRewardSucceed);
        on.On(SocialMessages.GetEvilWarPrepareFinalRewardSucceed, StatisticsMgr.OnGetEvilWarPrepareFinalRewardSucceed);
        on.On(SocialMessages.GetEvilWarBattleFinalRewardSucceed, StatisticsMgr.OnGetEvilWarBattleFinalRewardSucceed);

        static void EndBattle(QuestRewardInfo result, EvilWarPersonalInfo own)
        {
            TeamQuickDone.Close();
            Me.UpdateEvilWarPersonalInfo(own);
            // Only that window shows the result, and without it the heroes would stay away.
            if (UIEvilWarBattleStep.GetInstance() == null)
            {
                result.TeamState.ForEach(Me.UpdateHeroInfo);
                Me.EndRaidFight(result.QuestState == QuestRewardInfo.Won);
            }
            Tell(GameLogType.EvilWarEnd, new(result));
        }
    }
}
