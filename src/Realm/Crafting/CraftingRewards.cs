/*
 * Registers, in the constructor, what a player receives for five kinds of reward command. One
 * teaches a recipe, one adds a worker, and three alter a worker the player already has, through
 * the shared helper Change. Altered or added worker records go to the client straight away.
 */
namespace Morvex.Realm;

sealed class CraftingRewards : Area
{
    public CraftingRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Unlock_Blueprints, (player, reward, reason) => player.LearnBlueprint(reward.Value, reason));
        Gives(GamerCommandType.Unlock_Worker, (player, reward, _) =>
        {
            var detail = player.DetailData;
            // A worker already in the list, or an ID without a record, ends here, so a repeated
            // reward adds no second entry. The new worker arrives unhired.
            if (
                detail.WorkerInfos.Exists(known => known.DataID == reward.Value)
                || PlayerRecords.Worker(reward.Value, hired: false) is not { } worker
            )
                return;
            detail.WorkerInfos.Add(worker);
            player.Send(CraftingMessages.RenewWorkerInfo, worker);
        });
        Gives(GamerCommandType.Set_Worker_LevelLimit, (player, reward, _) => Change(player, reward.Target, worker =>
            {
                // The limit never falls: with a limit of 20, a reward of 15 leaves it at 20.
                worker.LevelLimit = Math.Max(worker.LevelLimit, reward.Value);
                // Experience gained at the old limit counts from now on.
                int held = worker.ExpHide;
                // Emptied before Study runs, so that the held experience isn't counted twice and
                // anything Study puts into ExpHide isn't erased.
                worker.ExpHide = 0;
                worker.Study(held);
            }));
        Gives(GamerCommandType.Set_Worker_Level, (player, reward, _) =>
            Change(player, reward.Target, worker => worker.Level = Math.Max(worker.Level, reward.Value))
        );
        Gives(GamerCommandType.Add_Worker_Exp, (player, reward, _) => Change(player, reward.Target, worker => worker.Study(reward.Value)));
    }

    /// <summary>
    /// Applies the change and then sends the record. If the player doesn't have the worker, nothing
    /// is changed or sent.
    /// </summary>
    static void Change(Player player, int id, Action<WorkerInfo> change)
    {
        if (player.DetailData.WorkerInfos.Find(known => known.DataID == id) is not { } worker)
            return;
        change(worker);
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }
}
