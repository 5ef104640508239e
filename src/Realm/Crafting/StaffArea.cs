using Morvex.Lib;

namespace Morvex.Realm;

/// Workers: hired, let go, and taught.
sealed class StaffArea : Area
{
    /// Each of these items gives room for one more worker.
    const int WorkerPlaceItem = 1001;

    public StaffArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.HireWorker, Hire);
        On(CraftingMessages.FireWorker, Fire);
        On(CraftingMessages.UpdateWorkerCraftAssign, Assign);
        On(CraftingMessages.AddWorkerSlot, AddPlace);
    }

    static WorkerInfo Find(Player player, int id) =>
        player.DetailData.WorkerInfos.Find(worker => worker.DataID == id) ?? throw new Refusal(ErrorType.NotExist);

    /// Tells the true record also when the answer is no: the client may have changed its own.
    static void Refuse(Player player, int id, ErrorType why) => throw new Refusal(why, () =>
        {
            player.Send(NetMessages.Error, why);
            player.Send(CraftingMessages.RenewWorkerInfo, Find(player, id));
        });

    static void Hire(Player player, int id)
    {
        var worker = Find(player, id);
        var detail = player.DetailData;
        int places = detail.CurrentWorkerHireCapacity + (player.Items.Find(item => item.SourceID == WorkerPlaceItem)?.Count ?? 0);
        if (worker.Hired)
            Refuse(player, id, ErrorType.RepeatOperation);
        if (detail.WorkerInfos.Count(other => other.Hired) >= places)
            Refuse(player, id, ErrorType.NoPlaces);
        player.Pay(GameCalculator.GetHireWorkerCost(worker), answer: why => player.Send(NetMessages.Error, why));
        worker.Hired = true;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    /// The last one stays, or nothing could be made any more.
    static void Fire(Player player, int id)
    {
        var worker = Find(player, id);
        if (!worker.Hired || player.DetailData.WorkerInfos.Count(other => other.Hired) < 2)
            Refuse(player, id, ErrorType.Forbid);
        worker.Hired = false;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    /// Points only grow, unless the player pays for beginning anew.
    static void Assign(Player player, int id, JoinedInts points, bool reset)
    {
        var worker = Find(player, id);
        if (reset)
        {
            player.Pay(gems: GameCalculator.GetResetCraftPointsCost(worker, player.BriefData));
            player.Unlock(Feature.UsedFreeCraftReset);
            worker.CraftPointsAssign = [.. new int[GlobalVar.CraftTypeCount]];
        }
        else
        {
            List<int> wanted = [.. points.Values];
            bool grows =
                wanted.Count == GlobalVar.CraftTypeCount
                && !wanted.Where((value, i) => value < worker.CraftPointsAssign.ElementAtOrDefault(i) || value > 100_000).Any();
            if (!grows || wanted.Sum() > (worker.Source?.GetWorkerTotalCraftPointsByLevel(worker.CurrentLevel) ?? 0))
                Refuse(player, id, ErrorType.Forbid);
            worker.CraftPointsAssign = wanted;
        }
        worker.NewPointsAssigned = worker.getWorkerSkillPointOverage() <= 0;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    static void AddPlace(Player player, bool withCoins)
    {
        if (ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(player.DetailData.CurrentWorkerHireCapacity + 1) is not { } row)
            throw new Refusal(ErrorType.CountLimit);
        if (withCoins && player.KeeperLevel() < row.NeedLevel)
            throw new Refusal(ErrorType.NoEnoughLevel);
        player.Pay(withCoins ? row.Coin : 0, withCoins ? 0 : row.Currency);
        player.DetailData.CurrentWorkerHireCapacity++;
    }
}
