namespace Morvex;

/// The raid.
public sealed partial class Netware
{
    public void RequestEvilWarStart(int level, List<int> heroIDs, DateTime calltime) =>
        this.Send(SocialMessages.EvilWarBattleStart, level, heroIDs, calltime);

    public void RequestQuickDoneEvilWarBattle(DateTime calltime) => this.Send(SocialMessages.QuickDoneEvilWarBattle, calltime);

    public void RequestEvilWarBattleDone(DateTime calltime) => this.Send(SocialMessages.EvilWarBattleIsDone, calltime);

    public void RequestEvilWarBattleTimeOverDone(DateTime calltime) => this.Send(SocialMessages.EvilWarTimeUpDone, calltime);

    public void RequestSubmitPreparingRequireItem(int equipmentID) => this.Send(SocialMessages.EvilWarSubmitMaterials, equipmentID);

    public void RequestFetchEvilWarInfo() => AskAgain(SocialMessages.FetchEvilWarInfo);

    public void RequestFetchEvilWarPersonalInfo() => this.Send(SocialMessages.FetchEvilWarPersonalInfo);

    public void RequestGetPrepareStageReward(int stageRewardIndex) =>
        this.Send(SocialMessages.GetEvilWarPrepareStageReward, stageRewardIndex);

    public void RequestGetPrepareFinalReward() => this.Send(SocialMessages.GetEvilWarPrepareFinalReward);

    public void RequestGetBattleStageReward(int stageRewardIndex) =>
        this.Send(SocialMessages.GetEvilWarBattleStageReward, stageRewardIndex);

    public void RequestGetBattleFinalReward() => this.Send(SocialMessages.GetEvilWarBattleFinalReward);

    public void RequestPrepareStageProgress() => AskAgain(SocialMessages.QueryPrepareStageProgress);

    public void RequestEvilWarTeamOutSide() => this.Send(SocialMessages.CheckEvilWarOutSide);
}
