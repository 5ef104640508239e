/*
 * Changes the player's worker records on request: hiring, firing, assigning craft points and
 * widening the hiring capacity. The first three go through Find, which also arranges for the true
 * record to be sent if a later step refuses. They check first, then pay where there is a price,
 * then change the record and send it. AddPlace works on the capacity alone, which Hire later
 * reads.
 */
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

    /// From here on a refusal tells the true record too: the client may have changed its own.
    static WorkerInfo Find(Player player, int id)
    {
        // Looked up again when a correction is sent, so the client gets the record held at that
        // moment and not an object captured earlier.
        WorkerInfo? Held() => player.DetailData.WorkerInfos.Find(worker => worker.DataID == id);
        var worker = Held() ?? throw new Refusal(ErrorType.NotExist);
        player.IfRefusedCorrect(() => player.Send(CraftingMessages.RenewWorkerInfo, Held()!));
        return worker;
    }

    static void Hire(Player player, int id)
    {
        var worker = Find(player, id);
        var detail = player.DetailData;
        // A capacity of 4 and two place items give 6 places: the sixth worker can be hired, the
        // seventh is refused. Without the item the capacity alone counts.
        int places = detail.CurrentWorkerHireCapacity + (player.Items.Find(item => item.SourceID == WorkerPlaceItem)?.Count ?? 0);
        if (worker.Hired)
            throw new Refusal(ErrorType.RepeatOperation);
        if (detail.WorkerInfos.Count(other => other.Hired) >= places)
            throw new Refusal(ErrorType.NoPlaces);
        player.Pay(GainSource.HireWorker, GameCalculator.GetHireWorkerCost(worker));
        worker.Hired = true;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    /// The last one stays, or nothing could be made any more.
    static void Fire(Player player, int id)
    {
        var worker = Find(player, id);
        // Counts the worker to be fired too, so fewer than two means that nobody else is hired.
        if (!worker.Hired || player.DetailData.WorkerInfos.Count(other => other.Hired) < 2)
            throw new Refusal(ErrorType.Forbid);
        worker.Hired = false;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    /// Points only grow, unless the player pays for beginning anew.
    static void Assign(Player player, int id, JoinedInts points, bool reset)
    {
        var worker = Find(player, id);
        if (reset)
        {
            // The price is worked out from BriefData before the feature below is unlocked, so this
            // reset is priced by the state before it.
            player.Pay(GainSource.ResetCraftPoints, gems: GameCalculator.GetResetCraftPointsCost(worker, player.BriefData));
            player.Unlock(Feature.UsedFreeCraftReset);
            worker.CraftPointsAssign = [.. new int[GlobalVar.CraftTypeCount]];
        }
        else
        {
            // The request carries the full new totals, one for each craft, not the increases.
            // Raising one craft from 3 to 4 while lowering another from 1 to 0 is refused; an
            // entry missing from the old list counts as 0.
            List<int> wanted = [.. points.Values];
            bool grows =
                wanted.Count == GlobalVar.CraftTypeCount
                && !wanted.Where((value, i) => value < worker.CraftPointsAssign.ElementAtOrDefault(i) || value > 100_000).Any();
            // The sum is taken only after the single values have passed their limit, which keeps
            // huge numbers from overflowing it. A worker without a source row has a budget of 0.
            if (!grows || wanted.Sum() > (worker.Source?.GetWorkerTotalCraftPointsByLevel(worker.CurrentLevel) ?? 0))
                throw new Refusal(ErrorType.Forbid);
            worker.CraftPointsAssign = wanted;
        }
        // True once no points are left to assign. After a reset it turns false if the worker has
        // points to spend.
        worker.NewPointsAssigned = worker.getWorkerSkillPointOverage() <= 0;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    static void AddPlace(Player player, bool withCoins)
    {
        // The row for the next capacity holds its prices and level, and a missing row means the
        // maximum is reached. As with production slots, the level is asked only of those who pay
        // with coins.
        if (ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(player.DetailData.CurrentWorkerHireCapacity + 1) is not { } row)
            throw new Refusal(ErrorType.CountLimit);
        if (withCoins && player.KeeperLevel() < row.NeedLevel)
            throw new Refusal(ErrorType.NoEnoughLevel);
        player.Pay(GainSource.AddWorkerCapacity, withCoins ? row.Coin : 0, withCoins ? 0 : row.Currency);
        player.DetailData.CurrentWorkerHireCapacity++;
    }
}
