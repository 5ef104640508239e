using Morvex.Lib;

namespace Morvex.Realm;

/// The chain of main tasks: counts the present one, pays it when asked, opens what it opens, and hands out the next.
sealed class MainTaskArea : Area
{
    public MainTaskArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.RequireAchievementTask, (player, group, id) =>
        {
            if (group == TaskGroup.MainTask)
                Pay(player, id);
            else
                TaskSetArea.Claim(player, group, id);
        });
        On(QuestMessages.NotifyTaskRead, (player, id) =>
        {
            if (player.DetailData.CurrentTask is { } task && task.DataID == id)
                task.HaveRead = true;
        });
        Hears<Deed>(Count);
        Hears<LevelReached>(TellOpened);
    }

    void Pay(Player player, int id)
    {
        // Asked twice: it has been paid, and the next one is there already.
        if (player.DetailData.CurrentTask is not { HaveGetRewards: false, Source: { } row } task || task.DataID != id)
            return;
        player.IfRefused(_ => player.Send(QuestMessages.UpdateTaskProgress, player.DetailData.CurrentTask!));
        Refusal.Unless(!task.isLocked(player.KeeperLevel(), out _) && task.HaveAchievement);
        task.HaveGetRewards = true;
        player.Send(QuestMessages.AchievementTask, task);
        foreach (var reward in row.RewardItems)
            player.Give(reward, GainSource.TaskAchievement);
        player.Unlock(row.UnlockGameLockerID);
        if (ConfigCache.TaskSourceArray.GetBySourceID(row.NextID) is not { } next)
            return;
        player.DetailData.CurrentTask = new()
        {
            DataID = next.SourceID,
            GroupType = TaskGroup.MainTask,
            Progress = DoneBefore(player, next),
        };
        Moves(player, null);
        player.Send(QuestMessages.GotNewTask, player.DetailData.CurrentTask);
    }

    /// The next mission, fever, order or raid may be hours away, so an eager player's earlier ones count for the task that introduces them.
    static int DoneBefore(Player player, TaskSource task)
    {
        // A boss who was beaten early would be many long runs away again.
        if (task is { Type: TaskType.QuestKillBoss, TargetCount: 1 })
            return player.DetailData.QuestProgressInfos.Count(quest =>
                quest.DataID == task.Param1 && (quest.QuestStep > 0 || quest.BossFightDone)
            );
        AchieveIDs[] counted = (task.Type, task.TargetCount) switch
        {
            (TaskType.JoinFirmQuestNTimes, 1) => [AchieveIDs.FirmMissionSetHeroCount],
            (TaskType.EnterShopExciting, 1) => [AchieveIDs.SaleFeverTimes],
            (TaskType.DoneStoreOrder, 1) => [AchieveIDs.DoneStoreOrderCount],
            (TaskType.DoneLegionOrder, 1) => [AchieveIDs.DoneLegionOrderCount],
            (TaskType.GetFurnitureFromLottery, 1) => [AchieveIDs.GetItemByFurnitureLottery],
            (TaskType.ContributionEvilWar, _) => [AchieveIDs.EvilWarPrepareContribution, AchieveIDs.EvilWarBattleContribution],
            _ => [],
        };
        return Math.Min(
            task.TargetCount,
            player.Achievements.Where(held => counted.Contains((AchieveIDs)held.DataID)).Sum(held => held.CurProgress)
        );
    }

    void Count(Player player, Deed deed)
    {
        // He asks for the record itself only now: looked at and not moved, it need not be saved.
        if (Moves(player, deed))
            player.Send(QuestMessages.UpdateTaskProgress, player.DetailData.CurrentTask!);
    }

    bool Moves(Player player, Deed? deed) =>
        player.Read(me => me.DetailData.CurrentTask) is { HaveGetRewards: false } task
        && !task.isLocked(player.KeeperLevel(), out _)
        && Server.Goals.Advance(player, task, deed);

    /// A task that waited for a level begins to count.
    void TellOpened(Player player, LevelReached level)
    {
        if (player.DetailData.CurrentTask is not { } task || !task.isLocked(level.From, out _) || task.isLocked(level.To, out _))
            return;
        Moves(player, null);
        player.Send(QuestMessages.UnlockCurrentTask, task);
    }
}
