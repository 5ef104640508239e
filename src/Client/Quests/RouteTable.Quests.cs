namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteQuests(IMessageRoutes on)
    {
        on.On(QuestMessages.InitQuestSlots, slots => Gamer.Instance.InitQuestSlots(slots));
        on.On(QuestMessages.TestQuestSpecResRewardCount, (quest, index, specials, equipment) =>
        {
            if (Gamer.Instance.GetQuestSlot(index) is not { } slot || slot.QuestID != quest)
            {
                Log.Warning($"Quest {quest} does not run in slot {index}.");
                return;
            }
            (slot.SpecResRewardCount, slot.RewardEquip) = (specials, equipment);
            Tell(GameLogType.CreateQuestSuccess, new(slot));
            Tell(GameLogType.QuestBegin, new(index, quest));
        });
        on.On(QuestMessages.QuestResult, (quest, index, result) =>
        {
            TeamQuickDone.Close();
            Gamer.Maybe?.OnQuestResult(quest, index, result);
        });
        on.On(QuestMessages.ErrorTeamPower, index =>
        {
            Gamer.Instance.OnQuestRefused(index);
            Tell(GameLogType.TeamPowerError);
        });
        on.On(QuestMessages.UpgradeQuestSlotResult, (done, index) =>
        {
            if (!done || Gamer.Instance.GetQuestSlot(index) is not { } slot)
                return;
            slot.Level = 1;
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
            Tell(GameLogType.QuestSlotUpgradeDone, new(index));
        });
        on.On(QuestMessages.BuyTeamsettingSlotRsl, count =>
        {
            Gamer.Instance.BriefData.TeamSettingSlotCount = count;
            RefreshTeamSettings();
        });

        on.On(QuestMessages.UpdateTaskProgress, task => Gamer.Instance.UpdateTaskProgress(task));
        on.On(QuestMessages.AchievementTask, task =>
        {
            if (task.GroupType == TaskGroup.WeekChallenge)
                Gamer.Instance.DoneChallenge(task);
            else
                Gamer.Instance.AchievementTask(task);
        });
        on.On(QuestMessages.AchievementGroupTask, group => Gamer.Instance.AchievementGroupTask(group));
        on.On(QuestMessages.GotNewTask, task =>
        {
            Log.Info($"Get new Task： {task.GetTaskType()}");
            Gamer.Instance.AddNewTask(task);
        });
        on.On(QuestMessages.GotNewGroupTask, set => Gamer.Instance.AddNewGroupTask(set));
        on.On(QuestMessages.UnlockCurrentTask, task => Gamer.Instance.UnlockCurrentTask(task));
        on.On(QuestMessages.TownTaskOver, () => Gamer.Instance.EndTownTasks());

        on.On(QuestMessages.SyncWeekChallengeData, (challenges, refreshes, last) =>
            Gamer.Instance.SyncWeekChallenges(challenges, refreshes, last)
        );
        on.On(QuestMessages.RefreshedChallenge, (done, challenge, refreshes) =>
        {
            if (done && challenge != null)
                Gamer.Instance.RenewOneChallenge(challenge, refreshes);
        });
        on.On(QuestMessages.ChallengeAllDoneRewardState, taken => Gamer.Instance.SetChallengeLastReward(taken));
        on.On(QuestMessages.SyncAllGamerAchieve, achievements => Gamer.Instance.SyncServerAchieves(achievements));
        on.On(QuestMessages.UpdateAchieveInfo, info => Gamer.Instance.UpdateAchieveData(info));
    }

    static partial void RefreshTeamSettings();
}
