namespace Morvex.Realm;

/// <summary>Workspaces and the benches in them. The client applies every change to a bench itself, and no single message can undo that.</summary>
sealed class WorkshopArea : Area
{
    public WorkshopArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.BuyWorkspace, BuyRoom);
        On(CraftingMessages.BuyWorkbench, (player, id) => Booked(player, () => BuyBench(player, id)));
        On(CraftingMessages.WorkbenchUpgradeBegin, (player, id, _) => AtBench(player, id, Begin));
        On(CraftingMessages.WorkbenchUpgradeDone, (player, id, _) => AtBench(player, id, Finish));
        On(CraftingMessages.WorkbenchQuickDone, (player, id, _) => AtBench(player, id, Hurry));
        On(CraftingMessages.WorkbenchImmDone, (player, id) => AtBench(player, id, Skip));
    }

    /// <summary>Sets up an advanced shop with only its first workspace, a tanner who can be hired, no leather and a broken machine.</summary>
    [Prepares("workers")]
    static void BeforeTheSecondRoom(Player player)
    {
        const int Tanner = 5;
        var detail = player.DetailData;
        detail.WorkspaceInfos.RemoveAll(room => room.DataID > 1);
        detail.WorkBenchInfos.RemoveAll(bench => bench.DataID >= Tanner);
        detail.WorkerInfos.RemoveAll(worker => worker.DataID > Tanner);
        var tanner = detail.WorkerInfos.Find(worker => worker.DataID == Tanner)!;
        tanner.Learn(tanner.LevelupExp);
        (tanner.Hired, detail.CurrentWorkerHireCapacity, detail.ResourcesInfo[ResourceType.PiLiao].CurrentCount) = (false, Tanner - 1, 0);
        foreach (var slot in player.ProductSlots)
            slot.EquipmentDataID = 0;
        player.Unlock(Feature.UnlockMachineWorker);
        player.Machine.Exp = -1;
    }

    static void BuyRoom(Player player, int id)
    {
        var row = ConfigCache.WorkspaceSourceArray.GetBySourceID(id) ?? throw new Refusal(ErrorType.InvalidSourceID);
        player.IfRefused(_ =>
        {
            // The client has already deducted the tools.
            if (row.SpecialUpgradeItemCount > 0)
                player.Change(row.SpecialUpgradeItemType, 0);
            player.Send(CraftingMessages.BuyWorkspace_Fail);
        });
        Refusal.Unless(!player.DetailData.WorkspaceInfos.Exists(room => room.DataID == id), ErrorType.HasOwn);
        Refusal.Unless(player.KeeperLevel() >= row.UnlockLevel, ErrorType.NoEnoughLevel);
        player.Pay(GainSource.UnlockWorkspace, row.UnlockCoin);
        if (row.SpecialUpgradeItemCount > 0)
            player.Change(row.SpecialUpgradeItemType, -row.SpecialUpgradeItemCount);
        var room = new WorkspaceInfo { DataID = id };
        player.DetailData.WorkspaceInfos.Add(room);
        player.Send(CraftingMessages.BuyWorkspace_Done, room);
    }

    static void BuyBench(Player player, int id)
    {
        var detail = player.DetailData;
        var row = ConfigCache.WorkbenchSourceArray.GetBySourceID(id) ?? throw new Refusal(ErrorType.InvalidSourceID);
        Refusal.Unless(!detail.WorkBenchInfos.Exists(bench => bench.DataID == id), ErrorType.HasOwn);
        Refusal.Unless(detail.WorkspaceInfos.Exists(room => room.Source?.WorkbenchList.Contains(id) == true), ErrorType.NotSatisfied);
        Refusal.Unless(
            detail.WorkerInfos.Exists(worker => worker.Hired && worker.DataID == row.HireWorkerToUnlock),
            ErrorType.NotSatisfied
        );
        player.Pay(GainSource.BuyWorkBench, row.LevelDatas[0].CostCoins);
        detail.WorkBenchInfos.Add(new() { DataID = id });
    }

    // ---- upgrades

    void AtBench(Player player, int id, Action<Player, WorkBenchInfo> work) =>
        Booked(player, () =>
            work(player, player.DetailData.WorkBenchInfos.Find(bench => bench.DataID == id) ?? throw new Refusal(ErrorType.NotExist))
        );

    static WorkbenchLevelSourceEntity Next(Player player, WorkBenchInfo bench)
    {
        var next = bench.GetNxtLevelInfo() ?? throw new Refusal(ErrorType.CountLimit);
        return player.KeeperLevel() >= next.KeepLevelNeed ? next : throw new Refusal(ErrorType.NoEnoughLevel);
    }

    static void Begin(Player player, WorkBenchInfo bench)
    {
        Refusal.Unless(!player.DetailData.WorkBenchInfos.Exists(other => other.Upgrading), ErrorType.RepeatOperation);
        var next = Next(player, bench);
        if (next.SpecialUpgradeItemCount > 0)
            player.Change(next.SpecialUpgradeItemType, -next.SpecialUpgradeItemCount);
        player.Pay(GainSource.UpgradeWorkbench, next.CostCoins);
        (bench.Upgrading, bench.UpgradeBeginTime, bench.UpgradeDoneTime) = (true, Now, Now.AddSeconds(next.BuildSeconds));
    }

    static void Finish(Player player, WorkBenchInfo bench)
    {
        Refusal.Unless(bench.Upgrading && Due(bench.UpgradeDoneTime), ErrorType.TooEarly);
        Raise(bench);
    }

    static void Hurry(Player player, WorkBenchInfo bench)
    {
        Refusal.Unless(bench.Upgrading, ErrorType.NotSatisfied);
        int secondsLeft = Math.Max(0, (int)(bench.UpgradeDoneTime - Now).TotalSeconds);
        player.Pay(GainSource.WorkbenchUpgradeQuickDone, gems: GameCalculator.UpgradePriceByCurrency(secondsLeft));
        Raise(bench);
    }

    static void Skip(Player player, WorkBenchInfo bench)
    {
        Refusal.Unless(!bench.Upgrading, ErrorType.RepeatOperation);
        player.Pay(GainSource.UpgradeWorkbench, gems: Next(player, bench).CostCurrency);
        Raise(bench);
    }

    static void Raise(WorkBenchInfo bench)
    {
        (bench.Upgrading, bench.WaitCheckUpgrading) = (false, false);
        bench.Level++;
    }
}
