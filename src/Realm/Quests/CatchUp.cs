using Morvex.Lib;

namespace Morvex.Realm;

/// The part of the step to version 2 that needs the design tables. Since then a shop opens with all benches,
/// and the main tasks bring the workers, materials and first recipes. Nothing is taken away, and no coins are paid again.
static class CatchUp
{
    /// Both chains begin with these tasks.
    static readonly int[] opening = [1, 2, 3, 4, 5, 13, 14];

    /// Whoever was further goes on here, or he would miss what the new tasks bring. What he owns counts at once.
    const int FirstNewTask = 41;

    public static void Run(GameServer server, Store store)
    {
        foreach (int id in store.Rows("select owner from behind", row => row.GetInt32(0)))
            if (server.Find(id) is { } player)
            {
                Workshop(player);
                Tasks(player);
                player.UnlockByLevel(0);
            }
        store.Run("delete from behind");
    }

    static void Workshop(Player player)
    {
        var benches = player.DetailData.WorkBenchInfos;
        foreach (var first in PlayerRecords.FirstBenches())
            if (benches.Find(own => own.DataID == first.DataID) is { } own)
                own.Level = Math.Max(own.Level, first.Level);
            else
                benches.Add(first);
        player.Unlock(Feature.UnlockWorkerExp);
        foreach (var worker in player.DetailData.WorkerInfos)
            player.Teach(worker, 0); // spends the points that lay idle
    }

    static void Tasks(Player player)
    {
        if (player.DetailData.CurrentTask is not { } current)
            return;
        foreach (
            var done in opening
                .TakeWhile(id => id != current.DataID)
                .Select(id => ConfigCache.TaskSourceArray.GetBySourceID(id))
                .OfType<TaskSource>()
        )
            player.Give(
                done.RewardItems.Where(reward => reward.Type is GamerCommandType.Unlock_Blueprints or GamerCommandType.Unlock_Building),
                GainSource.TaskAchievement
            );
        if (!opening.Contains(current.DataID))
            player.DetailData.CurrentTask = new() { DataID = FirstNewTask, GroupType = TaskGroup.MainTask };
    }
}
