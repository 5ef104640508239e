/*
 * Connects the server's quest, task, challenge and achievement messages to the local player. Most
 * handlers pass the data straight to a Gamer method, which updates the records and notifies the
 * windows. The quest slot handlers do this work here: they check the slot, change it and then tell
 * the observers. Observers read the changed records, so the change has to come first.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteQuests(IMessageRoutes on)
    {
        on.On(QuestMessages.InitQuestSlots, slots => Me.InitQuestSlots(slots));
        on.On(QuestMessages.TestQuestSpecResRewardCount, (quest, index, specials, equipment) =>
        {
            // The answer may no longer fit the slot. If it names quest 5 while slot 2 holds quest
            // 7 or is missing, it is logged and nothing changes.
            if (Me.GetQuestSlot(index) is not { } slot || slot.QuestID != quest)
            {
                Log.Warning($"Quest {quest} does not run in slot {index}.");
                return;
            }
            (slot.SpecResRewardCount, slot.RewardEquip) = (specials, equipment);
            // Both events go out after the rewards are stored in the slot, which the first event
            // carries along.
            Tell(GameLogType.CreateQuestSuccess, new(slot));
            Tell(GameLogType.QuestBegin, new(index, quest));
        });
        on.On(QuestMessages.QuestResult, (quest, index, result) =>
        {
            TeamQuickDone.Close();
            // Uses Maybe with a null check, so a result that arrives while there is no player is
            // dropped.
            Gamer.Maybe?.OnQuestResult(quest, index, result);
        });
        on.On(QuestMessages.ErrorTeamPower, index =>
        {
            Me.OnQuestRefused(index);
            Tell(GameLogType.TeamPowerError);
        });
        on.On(QuestMessages.UpgradeQuestSlotResult, (done, index) =>
        {
            // A refusal or an unknown slot leaves level, sound and observers untouched.
            if (!done || Me.GetQuestSlot(index) is not { } slot)
                return;
            slot.Level = 1;
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
            Tell(GameLogType.QuestSlotUpgradeDone, new(index));
        });
        on.On(QuestMessages.BuyTeamsettingSlotRsl, count =>
        {
            Me.BriefData.TeamSettingSlotCount = count;
            PanelTeamSetting.Redraw();
        });

        on.On(QuestMessages.UpdateTaskProgress, task => Me.UpdateTaskProgress(task));
        // Challenges are kept apart from the other tasks: AchievementTask would look for them
        // among the held tasks, so they go to DoneChallenge.
        on.On(QuestMessages.AchievementTask, task =>
        {
            if (task.GroupType == TaskGroup.WeekChallenge)
                Me.DoneChallenge(task);
            else
                Me.AchievementTask(task);
        });
        on.On(QuestMessages.AchievementGroupTask, group => Me.AchievementGroupTask(group));
        on.On(QuestMessages.GotNewTask, task =>
        {
            Log.Info($"Get new Task： {task.GetTaskType()}");
            Me.AddNewTask(task);
        });
        // May arrive after the set's tasks, because AddNewGroupTask keeps those that the set
        // lists.
        on.On(QuestMessages.GotNewGroupTask, set => Me.AddNewGroupTask(set));
        on.On(QuestMessages.UnlockCurrentTask, task => Me.UnlockCurrentTask(task));
        on.On(QuestMessages.TownTaskOver, () => Me.EndTownTasks());

        on.On(QuestMessages.SyncWeekChallengeData, (challenges, refreshes, last) => Me.SyncWeekChallenges(challenges, refreshes, last));
        on.On(QuestMessages.RefreshedChallenge, (done, challenge, refreshes) =>
        {
            // A refused refresh, or one without a challenge, changes nothing, not even the refresh
            // count.
            if (done && challenge != null)
                Me.RenewOneChallenge(challenge, refreshes);
        });
        on.On(QuestMessages.ChallengeAllDoneRewardState, taken => Me.SetChallengeLastReward(taken));
        on.On(QuestMessages.SyncAllGamerAchieve, achievements => Me.SyncServerAchieves(achievements));
        on.On(QuestMessages.UpdateAchieveInfo, info => Me.UpdateAchieveData(info));
    }
}
