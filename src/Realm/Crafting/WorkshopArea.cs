/*
 * Sells workspaces and workbenches and raises the benches' levels. A room must list a bench before
 * that bench can be bought. An upgrade either runs on the clock, from Begin to a done request or a
 * paid quick finish, or is bought outright without starting. These three endings meet in Raise,
 * which checks nothing itself, so its callers must do so first. Next supplies the coming level's
 * row and enforces the shopkeeper's level.
 */
using Morvex.Lib;

namespace Morvex.Realm;

/// Workspaces and the benches in them.
sealed class WorkshopArea : Area
{
    public WorkshopArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.BuyWorkspace, BuyRoom);
        On(CraftingMessages.BuyWorkbench, BuyBench);
        On(CraftingMessages.WorkbenchUpgradeBegin, (player, id, _) => Begin(player, id));
        On(CraftingMessages.WorkbenchUpgradeDone, (player, id, _) =>
        {
            var bench = Find(player, id);
            // The client's word isn't enough: the upgrade must be running and its time must be due
            // by the server's clock.
            if (!bench.Upgrading || !Due(bench.UpgradeDoneTime))
                throw new Refusal(ErrorType.TooEarly);
            Raise(bench);
        });
        On(CraftingMessages.WorkbenchQuickDone, (player, id, _) =>
        {
            var bench = Find(player, id);
            // Nothing is charged or raised if no upgrade is running, so a repeated request can't
            // buy a second level.
            if (!bench.Upgrading)
                return;
            // The price follows the whole seconds left: 90.7 seconds count as 90, and a time
            // already past counts as 0 instead of going negative.
            player.Pay(
                GainSource.WorkbenchUpgradeQuickDone,
                gems: GameCalculator.UpgradePriceByCurrency(Math.Max(0, (int)(bench.UpgradeDoneTime - Now).TotalSeconds))
            );
            Raise(bench);
        });
        On(CraftingMessages.WorkbenchImmDone, (player, id) =>
        {
            var bench = Find(player, id);
            // Refused only while this bench is upgrading; another bench's upgrade doesn't stand in
            // the way, unlike in Begin.
            if (bench.Upgrading)
                throw new Refusal(ErrorType.RepeatOperation);
            // Next runs before Pay, so a bench at its last level or a shopkeeper's level too low
            // refuses without a charge.
            player.Pay(GainSource.WorkbenchUpgradeQuickDone, gems: Next(player, bench).CostCurrency);
            Raise(bench);
        });
    }

    static void BuyRoom(Player player, int id)
    {
        // Set up before the checks, so that a refusal from them or from the payment also sends the
        // failure message.
        player.IfRefused(_ => player.Send(CraftingMessages.BuyWorkspace_Fail));
        if (
            ConfigCache.WorkspaceSourceArray.GetBySourceID(id) is not { } row
            || player.DetailData.WorkspaceInfos.Exists(room => room.DataID == id)
            || player.KeeperLevel() < row.UnlockLevel
            || player.GetUpgradeToolCount(row.SpecialUpgradeItemType) < row.SpecialUpgradeItemCount
        )
            throw new Refusal(ErrorType.NotSatisfied);
        player.Pay(GainSource.UnlockWorkspace, row.UnlockCoin);
        // The tools are used up in addition to the coins. The count was checked above, and rooms
        // that need none skip this.
        if (row.SpecialUpgradeItemCount > 0)
            player.Change(row.SpecialUpgradeItemType, -row.SpecialUpgradeItemCount);
        var room = new WorkspaceInfo { DataID = id };
        player.DetailData.WorkspaceInfos.Add(room);
        player.Send(CraftingMessages.BuyWorkspace_Done, room);
    }

    static void BuyBench(Player player, int id)
    {
        var detail = player.DetailData;
        // The list pattern needs at least one level row, because the first one holds the purchase
        // price.
        if (ConfigCache.WorkbenchSourceArray.GetBySourceID(id) is not { LevelDatas: [var first, ..] } row)
            throw new Refusal(ErrorType.InvalidSourceID);
        if (detail.WorkBenchInfos.Exists(bench => bench.DataID == id))
            throw new Refusal(ErrorType.HasOwn);
        // Two conditions apply: an owned room lists this bench, and the worker named in its row is
        // hired at present, not merely known.
        if (
            !detail.WorkspaceInfos.Exists(room => room.Source?.WorkbenchList.Contains(id) == true)
            || !detail.WorkerInfos.Exists(worker => worker.Hired && worker.DataID == row.HireWorkerToUnlock)
        )
            throw new Refusal(ErrorType.NotSatisfied);
        player.Pay(GainSource.BuyWorkBench, first.CostCoins);
        detail.WorkBenchInfos.Add(new() { DataID = id });
    }

    static WorkBenchInfo Find(Player player, int id) =>
        player.DetailData.WorkBenchInfos.Find(bench => bench.DataID == id) ?? throw new Refusal(ErrorType.NotExist);

    /// <summary>
    /// Returns the row for the level after the present one. It refuses if there is none, or if the
    /// shopkeeper's level is too low for it.
    /// </summary>
    static WorkbenchLevelSourceEntity Next(Player player, WorkBenchInfo bench)
    {
        var next = bench.GetNxtLevelInfo() ?? throw new Refusal(ErrorType.CountLimit);
        return player.KeeperLevel() >= next.KeepLevelNeed ? next : throw new Refusal(ErrorType.NoEnoughLevel);
    }

    static void Begin(Player player, int id)
    {
        var bench = Find(player, id);
        // Looks at all of the player's benches, so only one timed upgrade can run at a time.
        if (player.DetailData.WorkBenchInfos.Exists(other => other.Upgrading))
            throw new Refusal(ErrorType.RepeatOperation);
        var next = Next(player, bench);
        if (next.SpecialUpgradeItemCount > 0)
            player.Change(next.SpecialUpgradeItemType, -next.SpecialUpgradeItemCount);
        player.Pay(GainSource.UpgradeWorkbench, next.CostCoins);
        (bench.Upgrading, bench.UpgradeBeginTime, bench.UpgradeDoneTime) = (true, Now, Now.AddSeconds(next.BuildSeconds));
    }

    /// <summary>
    /// Clearing Upgrading lets Begin accept another upgrade. The level isn't capped here: timed
    /// upgrades rely on the Next call in Begin, and immediate ones on the call just before.
    /// </summary>
    static void Raise(WorkBenchInfo bench)
    {
        (bench.Upgrading, bench.WaitCheckUpgrading) = (false, false);
        bench.Level++;
    }
}
