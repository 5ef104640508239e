using Morvex.Lib;

namespace Morvex.Realm;

/// The chain of main tasks: counts the present one, pays it when asked, opens what it opens, and hands out the next.
sealed class MainTaskArea : Area
{
    public MainTaskArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.RequireAchievementTask, Pay);
        On(QuestMessages.NotifyTaskRead, (player, id) =>
        {
            if (player.DetailData.CurrentTask is { } task && task.DataID == id)
                task.HaveRead = true;
        });
    }

    static void Pay(Player player, TaskGroup group, int id)
    {
        // Asked twice: it has been paid, and the next one is there already.
        if (
            group != TaskGroup.MainTask
            || player.DetailData.CurrentTask is not { HaveGetRewards: false, Source: { } row } task
            || task.DataID != id
        )
            return;
        player.CountOwned();
        if (task.isLocked(player.KeeperLevel(), out _) || !task.HaveAchievement)
            throw new Refusal(ErrorType.NotSatisfied, () => player.Send(QuestMessages.UpdateTaskProgress, player.DetailData.CurrentTask!));
        task.HaveGetRewards = true;
        player.Send(QuestMessages.AchievementTask, task);
        foreach (var reward in row.RewardItems)
            player.Give(reward, GainSource.TaskAchievement);
        player.Unlock(row.UnlockGameLockerID);
        if (ConfigCache.TaskSourceArray.GetBySourceID(row.NextID) is not { } next)
            return;
        player.DetailData.CurrentTask = new() { DataID = next.SourceID, GroupType = TaskGroup.MainTask };
        player.CountOwned();
        player.Send(QuestMessages.GotNewTask, player.DetailData.CurrentTask);
    }

    /// What is owned counts whichever way it came.
    public override void EverySecond()
    {
        foreach (var player in Server.Online)
            if (player.CountOwned())
                player.Send(QuestMessages.UpdateTaskProgress, player.DetailData.CurrentTask!);
    }
}
