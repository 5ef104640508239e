/*
 * Turns the client's quest, task and challenge actions into messages for the server. The methods
 * send and return at once; outcomes arrive separately through the handlers that RouteQuests
 * registers, such as QuestResult or AchievementTask. Nearly all leave local state alone, so a
 * caller must not expect a change right after the call. RequestSyncTeamSetting and NotifyTaskRead
 * are the exceptions and update the local records themselves.
 */
namespace Morvex;

/// <summary>Requests about quests, tasks and challenges.</summary>
public sealed partial class Netware
{
    public void RequestBuyQuestSlot(bool usecoin) => this.Send(QuestMessages.BuyQuestSlot, usecoin);

    public void RequestUpgradeQuestSlot(int index) => this.Send(QuestMessages.UpgradeQuestSlot, index);

    /// <summary>
    /// The message carries power before heroIDs, unlike this parameter list, so keep the two orders
    /// apart when changing either.
    /// </summary>
    public void RequestTeamQuestStart(int questID, int slotIndex, List<int> heroIDs, int power, DateTime calltime) =>
        this.Send(QuestMessages.StartQuest, questID, slotIndex, power, heroIDs, calltime);

    public void RequestTeamQuestQuickEnd(int questID, int slotIndex, DateTime calltime) =>
        this.Send(QuestMessages.QuickDoneQuest, questID, slotIndex, calltime);

    public void RequestTeamQuestEnd(int questID, int slotIndex) => this.Send(QuestMessages.QuestIsDone, questID, slotIndex);

    public void RequestTaskAchievement(TaskInfo task) => this.Send(QuestMessages.RequireAchievementTask, task.GroupType, task.DataID);

    public void RequestGroupTaskAchievement(TaskGroup group) =>
        this.Send(QuestMessages.RequireAchievementGroupTask, new Packed<TaskGroup>(group));

    public void RequestDailyTaskToday() => this.Send(QuestMessages.GetDailyTaskToday);

    public void RequestDailyTaskOnPos(int index) => this.Send(QuestMessages.RenewOneDailyTask, index);

    public void RequestWeekTaskNew() => this.Send(QuestMessages.GetWeekTaskNew);

    public void RequestWeekTaskOnPos(int index) => this.Send(QuestMessages.RenewOneWeekTask, index);

    public void RequestWeekTaskRewardChange() => this.Send(QuestMessages.RenewWeekTaskReward);

    /// <summary>
    /// The argument is an assignment: it stores the list in the player's BriefData and sends that
    /// same list.
    /// </summary>
    public void RequestSyncTeamSetting(List<string> data) => this.Send(QuestMessages.syncteamsetting, Me.BriefData.TeamSettingData = data);

    public void RequestBuyTeamSettingSlot() => this.Send(QuestMessages.RequestBuyTeamSettingSlot);

    public void RequestWeekChallengeEnd() => this.Send(QuestMessages.WeekChallengeEnd);

    public void RequestDoneOneChallenge(int subindex) => this.Send(QuestMessages.DoneOneChallenge, subindex);

    public void RequestGetChallengeAllDoneReward() => this.Send(QuestMessages.GetChallengeAllDoneReward);

    public void RequestAchieveReward(int achieveID) => this.Send(QuestMessages.GetAchieveReward, achieveID);

    /// <summary>
    /// Marks the task as read locally without waiting for an answer, then sends just its DataID.
    /// </summary>
    public void NotifyTaskRead(TaskInfo task)
    {
        task.HaveRead = true;
        this.Send(QuestMessages.NotifyTaskRead, task.DataID);
    }
}
