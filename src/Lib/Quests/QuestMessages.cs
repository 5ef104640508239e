namespace Morvex.Lib;

/// <summary>Quests, team presets, tasks, weekly challenges and achievements. Comments name the arguments that the types don't explain.</summary>
public static class QuestMessages
{
    // From the client
    public static readonly Request<bool> BuyQuestSlot = new(CSMsgID.BuyQuestSlot);  // with coins (else gems)
    public static readonly Request<int, int, int, List<int>, DateTime> StartQuest = new(CSMsgID.StartQuest);  // quest, slot, the team's power as the client calculates it, heroes, now
    public static readonly Request<int, int, DateTime> QuickDoneQuest = new(CSMsgID.QuickDoneQuest);  // quest, slot, now
    public static readonly Request<int, int> QuestIsDone = new(CSMsgID.QuestIsDone);  // quest, slot
    public static readonly Request<TaskGroup, int> RequireAchievementTask = new(CSMsgID.RequireAchievementTask);  // task
    public static readonly Request<Packed<TaskGroup>> RequireAchievementGroupTask = new(CSMsgID.RequireAchievementGroupTask);
    public static readonly Request<int> NotifyTaskRead = new(CSMsgID.NotifyTaskRead);  // task
    public static readonly Request GetDailyTaskToday = new(CSMsgID.GetDailyTaskToday);
    public static readonly Request<int> RenewOneDailyTask = new(CSMsgID.RenewOneDailyTask);  // index on the board
    public static readonly Request GetWeekTaskNew = new(CSMsgID.GetWeekTaskNew);
    public static readonly Request<int> RenewOneWeekTask = new(CSMsgID.RenewOneWeekTask);  // index on the board
    public static readonly Request RenewWeekTaskReward = new(CSMsgID.RenewWeekTaskReward);
    public static readonly Request<int> UpgradeQuestSlot = new(CSMsgID.UpgradeQuestSlot);  // slot
    public static readonly Request WeekChallengeEnd = new(CSMsgID.WeekChallengeEnd);
    public static readonly Request<int> RefreshNewChallenge = new(CSMsgID.RefreshNewChallenge);  // challenge
    public static readonly Request<int> DoneOneChallenge = new(CSMsgID.DoneOneChallenge);  // challenge
    public static readonly Request GetChallengeAllDoneReward = new(CSMsgID.GetChallengeAllDoneReward);
    public static readonly Request<int> GetAchieveReward = new(CSMsgID.GetAchieveReward);  // achievement
    public static readonly Request<List<string>> syncteamsetting = new(CSMsgID.syncteamsetting);  // one text per preset: hero ids joined with ","
    public static readonly Request RequestBuyTeamSettingSlot = new(CSMsgID.RequestBuyTeamSettingSlot);

    // From the server
    public static readonly Push<int, int, QuestRewardInfo> QuestResult = new(SCMsgID.QuestResult);  // quest, slot
    public static readonly Push<int, int, int, bool> TestQuestSpecResRewardCount = new(SCMsgID.TestQuestSpecResRewardCount);  // quest, slot, special resources to come, equipment to come
    public static readonly Push<TaskInfo> UpdateTaskProgress = new(SCMsgID.UpdateTaskProgress);
    public static readonly Push<TaskInfo> AchievementTask = new(SCMsgID.AchievementTask);
    public static readonly Push<Packed<TaskGroup>> AchievementGroupTask = new(SCMsgID.AchievementGroupTask);
    public static readonly Push<TaskInfo> GotNewTask = new(SCMsgID.GotNewTask);
    public static readonly Push<GroupTaskInfo> GotNewGroupTask = new(SCMsgID.GotNewGroupTask);
    public static readonly Push<TaskInfo> UnlockCurrentTask = new(SCMsgID.UnlockCurrentTask);
    public static readonly Push TownTaskOver = new(SCMsgID.TownTaskOver);
    public static readonly Push<int> ErrorTeamPower = new(SCMsgID.ErrorTeamPower);  // slot
    public static readonly Push<bool, int> UpgradeQuestSlotResult = new(SCMsgID.UpgradeQuestSlotResult);  // success, slot
    public static readonly Push<List<QuestOngoingInfo>> InitQuestSlots = new(SCMsgID.InitQuestSlots);
    public static readonly Push<List<AchieveInfo>> SyncAllGamerAchieve = new(SCMsgID.SyncAllGamerAchieve);
    public static readonly Push<AchieveInfo> UpdateAchieveInfo = new(SCMsgID.UpdateAchieveInfo);
    public static readonly Push<List<TaskInfo>, int, bool> SyncWeekChallengeData = new(SCMsgID.SyncWeekChallengeData);  // challenges, refreshes, final reward taken
    public static readonly Push<bool, TaskInfo?, int> RefreshedChallenge = new(SCMsgID.RefreshedChallenge);  // success, new challenge, refreshes
    public static readonly Push<bool> ChallengeAllDoneRewardState = new(SCMsgID.ChallengeAllDoneRewardState);  // taken
    public static readonly Push<int> BuyTeamsettingSlotRsl = new(SCMsgID.BuyTeamsettingSlotRsl);  // number of presets
}
