/*
 * Connects the server's raid messages to the player's data, the statistics and the game's events.
 * Handlers with more than one step store the new data first and call Tell last, because the
 * windows that observe the event read that data at once.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteRaid(IMessageRoutes on)
    {
        on.On(RaidMessages.UpdateEvilWarInfo, war => Me.UpdateEvilWar(war));
        on.On(RaidMessages.UpdateEvilWarPersonalInfo, own => Me.UpdateEvilWarPersonalInfo(own));
        on.On(RaidMessages.UpdatePreparingStageProgress, (requirements, strength) =>
            Me.UpdateEvilWarPrepareProgress(requirements, strength)
        );
        on.On(RaidMessages.UpdateEvilwarContribution, (preparing, battle, total) => Me.UpdateEvilwarContribution(preparing, battle, total));
        // The personal info is stored even if the start failed. The statistics need both a start
        // and a team, while the event depends on `started` alone.
        on.On(RaidMessages.EvilWarBattleStarted, (started, own) =>
        {
            Me.UpdateEvilWarPersonalInfo(own);
            if (started && own.FightingTeam is { } team)
                StatisticsMgr.OnJoinEvilBattle(team.Level, team.HeroList.Count, team.TeamPower, team.WinBattle, team.SuccessContribution);
            Tell(started ? GameLogType.EvilWarBegin : GameLogType.EvilWarBeginFail);
        });
        // Both endings share one handler, so a team is settled alike whether it came back in time
        // or the battle ended around it.
        on.On(RaidMessages.EvilWarBattleEnd, EndBattle);
        on.On(RaidMessages.EvilWarBattleEnd_TimeOver, EndBattle);
        on.On(RaidMessages.GetEvilwarTeamDataOutSide, (back, heroes) => Me.OnTeamOutside(back, heroes));

        // These are only for the statistics. What they earn comes in messages of its own.
        on.On(RaidMessages.SubmitEvilWarMaterialsSucceed, StatisticsMgr.OnSubmitEvilWarMaterial);
        on.On(RaidMessages.GetEvilWarPrepareStageRewardSucceed, StatisticsMgr.OnGetEvilWarPrepareStageRewardSucceed);
        on.On(RaidMessages.GetEvilWarBattleStageRewardSucceed, StatisticsMgr.OnGetEvilWarBattleStageRewardSucceed);
        on.On(RaidMessages.GetEvilWarPrepareFinalRewardSucceed, StatisticsMgr.OnGetEvilWarPrepareFinalRewardSucceed);
        on.On(RaidMessages.GetEvilWarBattleFinalRewardSucceed, StatisticsMgr.OnGetEvilWarBattleFinalRewardSucceed);

        // Closes the quick-finish dialog first, since its fight is over. The result travels as the
        // event's first argument, where UIEvilWarBattleStep.EvilWarEnd picks it up.
        static void EndBattle(QuestRewardInfo result, EvilWarPersonalInfo own)
        {
            TeamQuickDone.Close();
            Me.UpdateEvilWarPersonalInfo(own);
            // Only that window shows the result and frees the heroes, so without it they are freed here.
            if (UIEvilWarBattleStep.GetInstance() == null)
            {
                result.TeamState.ForEach(Me.UpdateHeroInfo);
                Me.EndRaidFight(result.QuestState == QuestRewardInfo.Won);
            }
            Tell(GameLogType.EvilWarEnd, new(result));
        }
    }
}
