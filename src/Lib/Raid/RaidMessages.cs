/*
 * Declares the raid messages, pairing each id with the types of its arguments, so that code using
 * a message takes both from one field. Requests carry CSMsgID values from the client, and pushes
 * carry SCMsgID values from the server. Arguments of equal type differ only by position, so their
 * order is part of the message. Where both directions share an id name, one field needs another
 * name, as EvilWarBattleStarted does, because a class can't hold two fields called
 * EvilWarBattleStart.
 */
namespace Morvex.Lib;

/// <summary>The raid. Comments name the arguments that the types don't explain.</summary>
public static class RaidMessages
{
    // From the client
    public static readonly Request<int, List<int>, DateTime> EvilWarBattleStart = new(CSMsgID.EvilWarBattleStart);  // level, heroes, now
    public static readonly Request<DateTime> QuickDoneEvilWarBattle = new(CSMsgID.QuickDoneEvilWarBattle);  // now
    public static readonly Request<DateTime> EvilWarBattleIsDone = new(CSMsgID.EvilWarBattleIsDone);  // now
    /// <summary>
    /// Has the same type as the two requests above, so the compiler doesn't notice if their ids are
    /// mixed up.
    /// </summary>
    public static readonly Request<DateTime> EvilWarTimeUpDone = new(CSMsgID.EvilWarTimeUpDone);  // now
    public static readonly Request<int> EvilWarSubmitMaterials = new(CSMsgID.EvilWarSubmitMaterials);  // equipment
    public static readonly Request FetchEvilWarInfo = new(CSMsgID.FetchEvilWarInfo);
    public static readonly Request FetchEvilWarPersonalInfo = new(CSMsgID.FetchEvilWarPersonalInfo);
    public static readonly Request<int> GetEvilWarPrepareStageReward = new(CSMsgID.GetEvilWarPrepareStageReward);  // reward
    public static readonly Request GetEvilWarPrepareFinalReward = new(CSMsgID.GetEvilWarPrepareFinalReward);
    /// <summary>
    /// Separate from the request for the preparing stage, because the number alone doesn't say
    /// which stage's reward is meant.
    /// </summary>
    public static readonly Request<int> GetEvilWarBattleStageReward = new(CSMsgID.GetEvilWarBattleStageReward);  // reward
    public static readonly Request GetEvilWarBattleFinalReward = new(CSMsgID.GetEvilWarBattleFinalReward);
    public static readonly Request QueryPrepareStageProgress = new(CSMsgID.QueryPrepareStageProgress);
    public static readonly Request CheckEvilWarOutSide = new(CSMsgID.CheckEvilWarOutSide);

    // From the server
    public static readonly Push<bool, EvilWarPersonalInfo> EvilWarBattleStarted = new(SCMsgID.EvilWarBattleStart);  // started
    /// <summary>
    /// QuestState in the result tells Won from Lost and can also be NotOver, so read it before
    /// treating the battle as decided.
    /// </summary>
    public static readonly Push<QuestRewardInfo, EvilWarPersonalInfo> EvilWarBattleEnd = new(SCMsgID.EvilWarBattleEnd);
    public static readonly Push<EvilWarInfo> UpdateEvilWarInfo = new(SCMsgID.UpdateEvilWarInfo);
    public static readonly Push<EvilWarPersonalInfo> UpdateEvilWarPersonalInfo = new(SCMsgID.UpdateEvilWarPersonalInfo);
    /// <summary>
    /// Carries the same types as EvilWarBattleEnd under its own id, so code that needs both kinds
    /// of result has to handle both pushes.
    /// </summary>
    public static readonly Push<QuestRewardInfo, EvilWarPersonalInfo> EvilWarBattleEnd_TimeOver = new(SCMsgID.EvilWarBattleEnd_TimeOver);
    public static readonly Push<List<RequireArmsInfo>, int> UpdatePreparingStageProgress = new(SCMsgID.UpdatePreparingStageProgress);  // strength of the factions
    public static readonly Push<DateTime, List<int>> GetEvilwarTeamDataOutSide = new(SCMsgID.GetEvilwarTeamDataOutSide);  // when the team returns, heroes who are already back
    public static readonly Push<int> SubmitEvilWarMaterialsSucceed = new(SCMsgID.SubmitEvilWarMaterialsSucceed);  // contribution gained
    public static readonly Push<int> GetEvilWarPrepareStageRewardSucceed = new(SCMsgID.GetEvilWarPrepareStageRewardSucceed);  // reward
    public static readonly Push<int> GetEvilWarBattleStageRewardSucceed = new(SCMsgID.GetEvilWarBattleStageRewardSucceed);  // reward
    public static readonly Push GetEvilWarPrepareFinalRewardSucceed = new(SCMsgID.GetEvilWarPrepareFinalRewardSucceed);
    public static readonly Push GetEvilWarBattleFinalRewardSucceed = new(SCMsgID.GetEvilWarBattleFinalRewardSucceed);
    /// <summary>
    /// With three ints in a row, swapping two of them still compiles but puts a contribution under
    /// the wrong heading.
    /// </summary>
    public static readonly Push<int, int, int> UpdateEvilwarContribution = new(SCMsgID.UpdateEvilwarContribution);  // preparing, battle, total
}
