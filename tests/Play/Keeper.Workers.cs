/*
 * Decides what the keeper does about workers and benches: whom to hire, where skill points go,
 * which bench to build or upgrade, and who gets tea. The methods marked as habits are found by
 * reflection and tried by Choose in order of rank, then method name. Each returns one act, which
 * Do sends to the realm, or null, which rests the habit for its `every` seconds. They change no
 * records, but MustPay and Affords note a missing sum in `savings` under `looking`, so price
 * checks belong inside a running habit. Unlocked recipes, read through Demands, decide what is
 * urgent.
 */
namespace Morvex.Tests.Play;

/// <summary>Workers, their benches and workspaces.</summary>
public sealed partial class Keeper
{
    /// <summary>
    /// Item ID under which PourTea spends tea and the ledger counts it.
    /// </summary>
    public const int Tea = 3;

    /// <summary>How many benches to raise to each new level before buying anything else.</summary>
    const int LeadingBenches = 2;

    /// <summary>Returns the crafts and benches that the unlocked recipes need.</summary>
    static IEnumerable<CraftSourceEntity> Demands(Player me) =>
        me.Blueprints.Where(recipe => recipe.HasUnlock).SelectMany(recipe => recipe.Source!.RequireCraft);

    /// <summary>True if the keeper should pay this price now. Urgent things are saved for. Others may take up to a third of the spare coins.</summary>
    bool Buys(Player me, long coins, bool urgent) => urgent ? Affords(me, coins) : coins * 3 <= Spare(me);

    /// <summary>
    /// One unlocked recipe is enough: it must need this craft at a bench level for which
    /// GetWorkbenchInfo returns nothing.
    /// </summary>
    static bool IsAwaited(Player me, CraftType craft) =>
        Demands(me).Any(need => need.Type == craft && me.GetWorkbenchInfo(craft, need.BenchLevel) == null);

    /// <summary>
    /// Picks one candidate among those not yet hired, then hires that worker or, when all places
    /// are taken, buys another place. A missing sum gives null, and the next call chooses afresh.
    /// </summary>
    [Habit(Rank.Task, every: 20)]
    Act? HireWorker(Player me)
    {
        var (staff, task) = (me.DetailData.WorkerInfos, MainTask(me));
        bool MakesForTask(WorkerInfo worker) =>
            task is { Type: TaskType.ProductEquipment }
            && Goods(task.Param1).Blueprints.RequireCraft[0].Type == worker.Source!.Crafts[0].Type;
        // Urgent if the main task asks for this worker, where a Param1 of 0 accepts anyone, or if
        // hiring unlocks a bench that a recipe is waiting for.
        bool Urgent(WorkerInfo worker) =>
            task is { Type: TaskType.HireWorker } && (task.Param1 == 0 || task.Param1 == worker.DataID)
            || ConfigCache.WorkbenchSourceArray.Any(bench => bench.HireWorkerToUnlock == worker.DataID && IsAwaited(me, bench.CraftType));
        // True sorts above false, so a worker who can make the task's goods beats one who is
        // merely urgent, and the first in the list wins a tie. With nobody left to hire, MaxBy
        // yields null and the habit ends here.
        if (
            !Has(me, Feature.UnlockWorkerMenu)
            || staff.Where(worker => !worker.Hired).MaxBy(worker => (MakesForTask(worker), Urgent(worker))) is not { } next
        )
            return null;
        // An urgent worker's price is saved for when coins are short. Any other must fit into a
        // third of the spare coins and leaves no entry in `savings`.
        bool Pays(int coins) => Urgent(next) ? MustPay(me, coins) : Buys(me, coins, urgent: false);
        if (staff.Count(worker => worker.Hired) < me.DetailData.CurrentWorkerHireCapacity)
            return Pays(GameCalculator.GetHireWorkerCost(next))
                ? new("hires a worker", Trip, CraftingMessages.HireWorker.Pack(next.DataID)) { Note = next.Source!.SourceName }
                : null;
        // The next place is the one numbered one above the present capacity, and no such row means
        // that there is nothing to buy. Pays comes last because it may start saving, which would
        // be pointless for a place that the keeper's level still forbids.
        return
            ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(me.DetailData.CurrentWorkerHireCapacity + 1) is { } place
            && me.KeeperLevel() >= place.NeedLevel
            && Pays(place.Coin)
            ? new("adds a place for a worker", Trip, CraftingMessages.AddWorkerSlot.Pack(true))
            : null;
    }

    /// <summary>Returns the craft that is furthest below what the recipes need.</summary>
    static CraftType Weakest(Player me, IEnumerable<CraftType> crafts) =>
        crafts.MaxBy(craft =>
            Demands(me).Where(need => need.Type == craft).Select(need => need.Value).DefaultIfEmpty().Max()
            - me.CraftPoints(craft, machine: false)
        );

    [Habit(Rank.Chore, every: 240)]
    Act? TeachWorker(Player me)
    {
        if (me.DetailData.WorkerInfos.Find(worker => worker.Hired && worker.getWorkerSkillPointOverage() > 0) is not { } pupil)
            return null;
        // Works on a copy, because a habit must leave the realm's records alone; the change
        // arrives with the request.
        List<int> points = [.. pupil.CraftPointsAssign];
        // All free points go to one craft, whose enum value is its index in the list. If recipes
        // need 50 and 30 points and the worker's crafts have 45 and 10, the gaps are 5 and 20, so
        // the second craft gets them.
        points[(int)Weakest(me, pupil.Source!.Crafts.Select(craft => craft.Type))] += pupil.getWorkerSkillPointOverage();
        return new("gives a worker his points", Trip, CraftingMessages.UpdateWorkerCraftAssign.Pack(pupil.DataID, points, false));
    }

    /// <summary>Buys the bench of a hired worker, or first the workspace for it.</summary>
    [Habit(Rank.Task, every: 20)]
    Act? BuildBench(Player me)
    {
        var detail = me.DetailData;
        var missing = ConfigCache.WorkbenchSourceArray.Where(bench =>
            !detail.WorkBenchInfos.Exists(own => own.DataID == bench.SourceID)
            && detail.WorkerInfos.Exists(worker => worker.Hired && worker.DataID == bench.HireWorkerToUnlock)
        );
        // The first bench whose workspace is open settles the result, even if it is too dear. A
        // bench whose workspace can't be opened yet is passed over, so it doesn't block the next
        // one.
        foreach (var bench in missing)
        {
            var room = ConfigCache.WorkspaceSourceArray.First(room => room.WorkbenchList.Contains(bench.SourceID));
            if (detail.WorkspaceInfos.Exists(own => own.DataID == room.SourceID))
                return MustPay(me, bench.LevelDatas[0].CostCoins)
                    ? new("builds a bench", Trip, CraftingMessages.BuyWorkbench.Pack(bench.SourceID)) { Note = bench.SourceName }
                    : null;
            // Level and tools are checked before MustPay, so that coins are saved only for a
            // workspace that they alone hold back.
            if (
                me.KeeperLevel() >= room.UnlockLevel
                && me.GetUpgradeToolCount(room.SpecialUpgradeItemType) >= room.SpecialUpgradeItemCount
                && MustPay(me, room.UnlockCoin)
            )
                return new("opens a workspace", Trip + Look, CraftingMessages.BuyWorkspace.Pack(room.SourceID)) { Note = room.SourceName };
        }
        return null;
    }

    [Habit(Rank.Task, every: 20)]
    Act? ImproveBench(Player me)
    {
        var benches = me.DetailData.WorkBenchInfos;
        // A running upgrade blocks all others, so nothing new is considered until FinishBench has
        // ended it.
        if (benches.Find(bench => bench.Upgrading) is { } busy)
            return FinishBench(me, busy);
        var task = MainTask(me);
        bool Asked(WorkBenchInfo bench) => task is { Type: TaskType.LevelUpWorkbench } && (task.Param1 == 0 || task.Param1 == bench.DataID);
        bool Urgent(WorkBenchInfo bench) => Asked(bench) || IsAwaited(me, bench.Source!.CraftType);
        // With benches at levels 3, 2, 2 and 1, those at 3 and 2 have fewer than two benches above
        // them and qualify if urgent. The one at 1 has three above it and doesn't.
        bool OpensTier(WorkBenchInfo bench) => Urgent(bench) && benches.Count(other => other.Level > bench.Level) < LeadingBenches;
        // Only one bench can be upgraded at a time, so long upgrades are left for the night.
        bool IsQuick(WorkBenchInfo bench) => bench.GetNxtLevelInfo()!.BuildSeconds < SecondsLeft - Evening;
        // A bench that isn't urgent may use up to a third of the tools: a cost of 2 needs 6 in
        // hand. The ranking compares from left to right, so each entry only breaks ties of those
        // before it. The 1 in the first entry keeps a requested bench at level 0 above those not
        // requested, and the last entry prefers the lowest level.
        var best = benches
            .Where(bench =>
                bench.GetNxtLevelInfo() is { } next
                && me.KeeperLevel() >= next.KeepLevelNeed
                && me.GetUpgradeToolCount(next.SpecialUpgradeItemType) >= next.SpecialUpgradeItemCount
                && (Urgent(bench) || next.SpecialUpgradeItemCount * 3 <= me.GetUpgradeToolCount(next.SpecialUpgradeItemType))
            )
            .MaxBy(bench =>
                (
                    Asked(bench) ? 1 + bench.Level : 0,
                    OpensTier(bench) && Leaving,
                    Urgent(bench) && IsQuick(bench),
                    Awaiting(me, bench),
                    -bench.Level
                )
            );
        // Only the best bench is priced. If it is too dear, the habit waits instead of taking a
        // cheaper one.
        return
            best?.GetNxtLevelInfo() is { CostCoins: var price }
            && (Asked(best) || OpensTier(best) ? MustPay(me, price) : Buys(me, price, Urgent(best)))
            ? new("begins on a bench", Trip, CraftingMessages.WorkbenchUpgradeBegin.Pack(best.DataID, Now))
            : null;
    }

    /// <summary>Returns the total price of the recipes that need a higher level of this bench.</summary>
    static int Awaiting(Player me, WorkBenchInfo bench) =>
        me
            .Blueprints.Where(recipe =>
                recipe.HasUnlock
                && recipe.Source!.RequireCraft.Any(need => need.Type == bench.Source!.CraftType && need.BenchLevel > bench.Level)
            )
            .Sum(recipe => recipe.ProductEquipmentSource!.Price);

    /// <summary>Collects a finished upgrade, or ends a long one with gems if there are enough to spare.</summary>
    Act? FinishBench(Player me, WorkBenchInfo bench)
    {
        // Rounding up keeps a fraction of a second from counting as finished: 0.2 seconds left
        // become 1.
        int left = (int)Math.Ceiling((bench.UpgradeDoneTime - Now).TotalSeconds);
        string note = $"{bench.Source!.SourceName} {bench.Level + 2}";
        if (left <= 0)
            return new("improves a bench", Trip, CraftingMessages.WorkbenchUpgradeDone.Pack(bench.DataID, Now)) { Note = note };
        // Hurries only what would outlast the sitting, and not in its last minutes, when the night
        // can do the waiting. The factor 6 is a test of wealth, not the price: an upgrade that
        // costs 10 gems needs 60, plus whatever Treats holds back for a soul.
        return left > SecondsLeft && !Leaving && Awaiting(me, bench) > 0 && Treats(me, 6 * GameCalculator.UpgradePriceByCurrency(left))
            ? new("hurries a bench", Trip, CraftingMessages.WorkbenchQuickDone.Pack(bench.DataID, Now)) { Note = note }
            : null;
    }

    /// <summary>Gives tea to the worker with the lowest level.</summary>
    [Habit(Rank.Growth, every: 300)]
    Act? PourTea(Player me) =>
        Items(me, Tea) > 0
        && me
            .DetailData.WorkerInfos.Where(worker => worker.Hired && worker.Level < worker.LevelLimit && !worker.AtTopLevel)
            .MinBy(worker => worker.Level)
            is { } pupil
            ? new("pours tea", Look + 2 * Press, NetMessages.UseItem.Pack(Tea, pupil.DataID, Math.Min(3, Items(me, Tea))))
            : null;
}
