using Brevatis.Framework;
using Morvex.Lib;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

/// With the workers, at their benches, and at the machine.
public sealed partial class Keeper
{
    /// What his recipes ask of crafts and benches.
    static IEnumerable<CraftSourceEntity> Demands(Player me) =>
        me.Blueprints.Where(recipe => recipe.HasUnlock).SelectMany(recipe => recipe.Source!.RequireCraft);

    /// What a recipe or the task waits for he saves up for; the rest he buys when it hardly hurts.
    bool Buys(Player me, long coins, bool urgent) => urgent ? Affords(me, coins) : coins * 3 <= Spare(me);

    static bool IsAwaited(Player me, CraftType craft) =>
        Demands(me).Any(need => need.Type == craft && me.GetWorkbenchInfo(craft, need.BenchLevel) == null);

    [Habit(Rank.Task, every: 20)]
    Act? HireWorker(Player me)
    {
        var (staff, task) = (me.DetailData.WorkerInfos, MainTask(me));
        bool Urgent(WorkerInfo worker) =>
            task is { Type: TaskType.HireWorker } && (task.Param1 == 0 || task.Param1 == worker.DataID)
            || ConfigCache.WorkbenchSourceArray.Any(bench => bench.HireWorkerToUnlock == worker.DataID && IsAwaited(me, bench.CraftType));
        if (!me.BriefData.HasUnlockFeature(Feature.UnlockWorkerMenu) || staff.Where(worker => !worker.Hired).MaxBy(Urgent) is not { } next)
            return null;
        if (staff.Count(worker => worker.Hired) < me.DetailData.CurrentWorkerHireCapacity)
            return Buys(me, GameCalculator.GetHireWorkerCost(next), Urgent(next))
                ? new("hires a worker", Trip, CraftingMessages.HireWorker.Pack(next.DataID)) { Note = next.Source!.SourceName }
                : null;
        return
            ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(me.DetailData.CurrentWorkerHireCapacity + 1) is { } place
            && me.KeeperLevel() >= place.NeedLevel
            && Buys(me, place.Coin, Urgent(next))
            ? new("adds a place for a worker", Trip, CraftingMessages.AddWorkerSlot.Pack(true))
            : null;
    }

    /// The craft that is furthest behind what the recipes ask.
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
        List<int> points = [.. pupil.CraftPointsAssign];
        points[(int)Weakest(me, pupil.Source!.Crafts.Select(craft => craft.Type))] += pupil.getWorkerSkillPointOverage();
        return new("gives a worker his points", Trip, CraftingMessages.UpdateWorkerCraftAssign.Pack(pupil.DataID, points, false));
    }

    /// The bench of a hired worker, and first the workspace that it stands in.
    [Habit(Rank.Task, every: 20)]
    Act? BuildBench(Player me)
    {
        var detail = me.DetailData;
        var missing = ConfigCache.WorkbenchSourceArray.Where(bench =>
            !detail.WorkBenchInfos.Exists(own => own.DataID == bench.SourceID)
            && detail.WorkerInfos.Exists(worker => worker.Hired && worker.DataID == bench.HireWorkerToUnlock)
        );
        foreach (var bench in missing)
        {
            var room = ConfigCache.WorkspaceSourceArray.First(room => room.WorkbenchList.Contains(bench.SourceID));
            if (detail.WorkspaceInfos.Exists(own => own.DataID == room.SourceID))
                return Affords(me, bench.LevelDatas[0].CostCoins)
                    ? new("builds a bench", Trip, CraftingMessages.BuyWorkbench.Pack(bench.SourceID)) { Note = bench.SourceName }
                    : null;
            if (
                me.KeeperLevel() >= room.UnlockLevel
                && me.GetUpgradeToolCount(room.SpecialUpgradeItemType) >= room.SpecialUpgradeItemCount
                && Affords(me, room.UnlockCoin)
            )
                return new("opens a workspace", Trip + Look, CraftingMessages.BuyWorkspace.Pack(room.SourceID)) { Note = room.SourceName };
        }
        return null;
    }

    [Habit(Rank.Task, every: 20)]
    Act? ImproveBench(Player me)
    {
        var benches = me.DetailData.WorkBenchInfos;
        if (benches.Find(bench => bench.Upgrading) is { } busy)
            return busy.UpgradeDoneTime <= Now
                ? new("improves a bench", Trip, CraftingMessages.WorkbenchUpgradeDone.Pack(busy.DataID, Now))
                {
                    Note = $"{busy.Source!.SourceName} {busy.Level + 2}",
                }
                : null;
        var task = MainTask(me);
        bool Asked(WorkBenchInfo bench) => task is { Type: TaskType.LevelUpWorkbench } && (task.Param1 == 0 || task.Param1 == bench.DataID);
        bool Urgent(WorkBenchInfo bench) => Asked(bench) || IsAwaited(me, bench.Source!.CraftType);
        var best = benches
            .Where(bench =>
                bench.GetNxtLevelInfo() is { } next
                && me.KeeperLevel() >= next.KeepLevelNeed
                && me.GetUpgradeToolCount(next.SpecialUpgradeItemType) >= next.SpecialUpgradeItemCount
                && (Urgent(bench) || next.SpecialUpgradeItemCount == 0)
            )
            .MaxBy(bench => (Urgent(bench), Asked(bench) ? 1 + bench.Level : -bench.Level));
        return best != null && Buys(me, best.GetNxtLevelInfo()!.CostCoins, Urgent(best))
            ? new("begins on a bench", Trip, CraftingMessages.WorkbenchUpgradeBegin.Pack(best.DataID, Now))
            : null;
    }

    // ---- the machine

    [Habit(Rank.Growth, every: 60)]
    Act? ImproveMachine(Player me)
    {
        var machine = me.Machine;
        if (!me.BriefData.HasUnlockFeature(Feature.UnlockMachineWorker))
            return null;
        var crafts = QueueMachineInfo
            .Source.Crafts.Where(craft => machine.getCraftPt(craft.Type) + machine.CraftPtNotSign <= craft.ValueForTime)
            .Select(craft => craft.Type)
            .ToList();
        if (machine.CraftPtNotSign > 0 && crafts.Count > 0)
            return new(
                "gives the machine its points",
                Trip,
                CraftingMessages.SaveMachinePtAssign.Pack(
                    new Dictionary<CraftType, int> { [crafts.MinBy(machine.getCraftPt)] = machine.CraftPtNotSign }
                )
            );
        return machine.CanRise(Spare(me), me.GetUpgradeToolCount)
            ? new(machine.IsBroken ? "repairs the machine" : "improves the machine", Trip, CraftingMessages.LevelupMachine.Pack(false))
            : null;
    }

    [Habit(Rank.Chore, every: 120)]
    Act? FeedMachine(Player me)
    {
        if (!me.BriefData.HasUnlockFeature(Feature.UnlockMachineWorker) || me.Machine.IsBroken || me.IsInventoryFull())
            return null;
        if (me.MachineSlots.Find(slot => slot.EquipmentDataID > 0 && slot.CompletionTime <= Now) is { SlotIndex: var done })
            return new(
                "empties the machine",
                Trip,
                CraftingMessages.TryGetMachineProduct.Pack(done),
                CraftingMessages.MachineProductJudgement.Pack(done, false)
            );
        var recipe = me
            .Blueprints.Where(recipe =>
                recipe.HasUnlock
                && new ProductChecker(me).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), true, false)
                    is { CanBuild: true, LackStuff: false }
            )
            .MaxBy(recipe =>
                (-me.Equipments.Count(piece => piece.DataID == recipe.EquipmentDataID) / 2, recipe.ProductEquipmentSource!.Price)
            );
        return recipe != null && me.MachineSlots.Exists(slot => slot.EquipmentDataID < 1)
            ? new("fills the machine", Press + Look + Press, CraftingMessages.AddMachineProduct.Pack(recipe.EquipmentDataID, false))
            : null;
    }
}
