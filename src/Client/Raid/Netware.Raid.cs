namespace Morvex;

/// <summary>Requests about the raid.</summary>
public sealed partial class Netware
{
    public void RequestEvilWarStart(int level, List<int> heroIDs, DateTime calltime) =>
        this.Send(RaidMessages.EvilWarBattleStart, level, heroIDs, calltime);

    public void RequestQuickDoneEvilWarBattle(DateTime calltime) => this.Send(RaidMessages.QuickDoneEvilWarBattle, calltime);

    public void RequestEvilWarBattleDone(DateTime calltime) => this.Send(RaidMessages.EvilWarBattleIsDone, calltime);

    public void RequestEvilWarBattleTimeOverDone(DateTime calltime) => this.Send(RaidMessages.EvilWarTimeUpDone, calltime);

    public void RequestSubmitPreparingRequireItem(int equipmentID) => this.Send(RaidMessages.EvilWarSubmitMaterials, equipmentID);

    public void RequestFetchEvilWarInfo() => AskAgain(RaidMessages.FetchEvilWarInfo);

    public void RequestFetchEvilWarPersonalInfo() => this.Send(RaidMessages.FetchEvilWarPersonalInfo);

    public void RequestGetPrepareStageReward(int stageRewardIndex) =>
        this.Send(RaidMessages.GetEvilWarPrepareStageReward, stageRewardIndex);

    public void RequestGetPrepareFinalReward() => this.Send(RaidMessages.GetEvilWarPrepareFinalReward);

    public void RequestGetBattleStageReward(int stageRewardIndex) => this.Send(RaidMessages.GetEvilWarBattleStageReward, stageRewardIndex);

    public void RequestGetBattleFinalReward() => this.Send(RaidMessages.GetEvilWarBattleFinalReward);

    public void RequestPrepareStageProgress() => AskAgain(RaidMessages.QueryPrepareStageProgress);

    public void RequestEvilWarTeamOutSide() => this.Send(RaidMessages.CheckEvilWarOutSide);
}
