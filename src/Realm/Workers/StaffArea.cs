/*
 * Manages the workers in a player's detail record: hiring, dismissal, experience, skill points and
 * the number of places. Handlers that concern one worker fetch it through Find, then check the
 * request, take any payment, change the record and send it back. Buying a place concerns no single
 * worker, so it works on the hiring capacity alone.
 */
namespace Morvex.Realm;

/// <summary>Hires and dismisses workers, and handles their experience and skill points.</summary>
sealed class StaffArea : Area
{
    /// <summary>Each of these items gives room for one more worker.</summary>
    const int WorkerPlaceItem = 1001;

    public StaffArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.HireWorker, Hire);
        On(CraftingMessages.FireWorker, Fire);
        On(CraftingMessages.UpdateWorkerCraftAssign, Assign);
        On(CraftingMessages.AddWorkerSlot, (player, withCoins) => Booked(player, () => AddPlace(player, withCoins)));
        Uses(GamerCommandType.Add_Worker_Exp, (player, item, id, count) =>
        {
            var worker = Find(player, id);
            Refusal.Unless(!worker.AtTopLevel, ErrorType.CountLimit);
            // The experience is multiplied by the number of items used: 3 items worth 50 each give
            // 150.
            worker.Study(item.Command.Value * count);
            player.Send(CraftingMessages.RenewWorkerInfo, worker);
        });
    }

    /// <summary>Finds a worker. After this, a refusal also sends the true record, because the client may have changed its own.</summary>
    static WorkerInfo Find(Player player, int id)
    {
        WorkerInfo? Held() => player.DetailData.WorkerInfos.Find(worker => worker.DataID == id);
        var worker = Held() ?? throw new Refusal(ErrorType.NotExist);
        // The worker is looked up again at the time of the refusal, so the record sent is the one
        // held then.
        player.IfRefusedCorrect(() => player.Send(CraftingMessages.RenewWorkerInfo, Held()!));
        return worker;
    }

    static void Hire(Player player, int id)
    {
        var worker = Find(player, id);
        var detail = player.DetailData;
        // A capacity of 4 and 2 place items give room for 6 hired workers. Without the item
        // nothing is added.
        int places = detail.CurrentWorkerHireCapacity + (player.Items.Find(item => item.SourceID == WorkerPlaceItem)?.Count ?? 0);
        if (worker.Hired)
            throw new Refusal(ErrorType.RepeatOperation);
        if (detail.WorkerInfos.Count(other => other.Hired) >= places)
            throw new Refusal(ErrorType.NoPlaces);
        // Payment comes before the change, so a refused payment leaves the worker unhired.
        player.Pay(GainSource.HireWorker, GameCalculator.GetHireWorkerCost(worker));
        worker.Hired = true;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    /// <summary>Dismisses a worker, except the last one, without whom nothing could be made, and those needed for a running crafting job.</summary>
    static void Fire(Player player, int id)
    {
        var worker = Find(player, id);
        // The count includes this worker, so with two hired one may go, and with one hired nobody
        // may.
        if (!worker.Hired || player.DetailData.WorkerInfos.Count(other => other.Hired) < 2 || worker.IsNeeded(player.ProductSlots))
            throw new Refusal(ErrorType.Forbid);
        worker.Hired = false;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    /// <summary>Assigns skill points. They can only increase, unless the player pays to reset them.</summary>
    static void Assign(Player player, int id, JoinedInts points, bool reset)
    {
        var worker = Find(player, id);
        if (reset)
        {
            Refusal.Unless(worker.WorkerSkillAssigned, ErrorType.NotSatisfied);
            // The price is worked out before the next line marks the free reset as used; in the
            // other order, the free reset could be charged.
            player.Pay(GainSource.ResetCraftPoints, gems: GameCalculator.GetResetCraftPointsCost(worker, player.BriefData));
            player.Unlock(Feature.UsedFreeCraftReset);
            // A reset ignores the points that were sent and puts every craft back to zero.
            worker.CraftPointsAssign = [.. new int[GlobalVar.CraftTypeCount]];
        }
        else
        {
            List<int> wanted = [.. points.Values];
            // A craft that stands at 3 may stay at 3 whatever the worker's crafts are, may rise to
            // 4 only if the worker has that craft, and can't fall to 2. Crafts missing from the
            // stored list count as 0.
            bool Fits(int value, int craft) =>
                value == worker.CraftPointsAssign.ElementAtOrDefault(craft)
                || value > worker.CraftPointsAssign.ElementAtOrDefault(craft) && worker.Source?.HaveCraft((CraftType)craft) == true;
            bool grows = wanted.Count == GlobalVar.CraftTypeCount && wanted.Select(Fits).All(fits => fits);
            // Summed as long, so that huge values can't overflow and slip under the limit. A
            // worker without a source has a limit of 0.
            if (!grows || wanted.Sum(value => (long)value) > (worker.Source?.GetWorkerTotalCraftPointsByLevel(worker.CurrentLevel) ?? 0))
                throw new Refusal(ErrorType.Forbid);
            worker.CraftPointsAssign = wanted;
        }
        // Worked out after both branches, because a reset and an assignment both change how many
        // points are left over.
        worker.NewPointsAssigned = worker.getWorkerSkillPointOverage() <= 0;
        player.Send(CraftingMessages.RenewWorkerInfo, worker);
    }

    static void AddPlace(Player player, bool withCoins)
    {
        // The row's id is the new capacity: with 4 places, row 5 sets the price. If there is no
        // such row, the limit is reached.
        if (ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(player.DetailData.CurrentWorkerHireCapacity + 1) is not { } row)
            throw new Refusal(ErrorType.CountLimit);
        // The keeper's level matters only for payment in coins; paying with currency skips this
        // check.
        if (withCoins && player.KeeperLevel() < row.NeedLevel)
            throw new Refusal(ErrorType.NoEnoughLevel);
        player.Pay(GainSource.AddWorkerCapacity, withCoins ? row.Coin : 0, withCoins ? 0 : row.Currency);
        player.DetailData.CurrentWorkerHireCapacity++;
    }
}
