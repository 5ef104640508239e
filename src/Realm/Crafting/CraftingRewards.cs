using Morvex.Lib;

namespace Morvex.Realm;

sealed class CraftingRewards : Area
{
    public CraftingRewards(GameServer server) : base(server)
    {
        Gives(GamerCommandType.Unlock_Blueprints, (player, reward, reason) => player.LearnBlueprint(reward.Value, reason));
        Gives(GamerCommandType.Unlock_Worker, (player, reward, _) =>
        {
            var workers = player.DetailData.WorkerInfos;
            if (workers.Exists(known => known.DataID == reward.Value) || PlayerRecords.Worker(reward.Value, hired: false) is not { } worker) return;
            workers.Add(worker);
            player.Send(CraftingMessages.RenewWorkerInfo, worker);
        });
    }
}
