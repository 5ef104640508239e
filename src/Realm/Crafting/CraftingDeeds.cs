namespace Morvex.Realm;

/// <summary>A finished piece was taken into the storage.</summary>
public sealed record Made(int Equipment, Quality Quality, bool ByMachine) : Deed;

/// <summary>A recipe has reached a stage.</summary>
public sealed record Practised(int Equipment) : Deed;

sealed class CraftingGoals : Area
{
    public CraftingGoals(GameServer server)
        : base(server)
    {
        Counts<Made>(TaskType.ProductEquipment, (made, goal) => goal.Means(made.Equipment));
        Counts<Made>(TaskType.GetQualityEquipCount, (made, goal) => made.Quality >= (Quality)goal.P1);
        Counts<Made>(AchieveIDs.GetLegendaryEquipCount, made => made.Quality == Quality.Legendary);
        Counts<Made>(AchieveIDs.GetMythicalEquipCount, made => made.Quality == Quality.Mythical);
        Counts<Made>(AchieveIDs.MachineWorkerDoneEquipCount, made => made.ByMachine);
        Counts<Practised>(TaskType.LevelUpAnyBlueprintNTimes);
        Counts<Paid>(TaskType.UseQuickProduce, (paid, _) => paid.Reason == GainSource.QuickDoneEquipmentProduct);
        Measures(TaskType.OwnBluePrints, (player, _) => Recipes(player).Count());
        Measures(TaskType.UnlockBlueprints, (player, goal) => Recipes(player).Count(recipe => goal.Means(recipe.EquipmentDataID)));
        Measures(AchieveIDs.OwnBlueprintsCount, player => Recipes(player).Count());
        Measures(TaskType.HireWorker, (player, goal) => Staff(player).Count(worker => goal.Means(worker.DataID)));
        Measures(TaskType.UpgradeWorker, (player, _) => Staff(player).Select(worker => worker.CurrentLevel).DefaultIfEmpty().Max());
        Measures(AchieveIDs.UnlockWorkerCount, player => Staff(player).Count());
        Measures(TaskType.LevelUpWorkbench, (player, goal) =>
            player.DetailData.WorkBenchInfos.Where(bench => goal.Means(bench.DataID)).Select(bench => bench.Level).DefaultIfEmpty().Max()
        );
        Measures(AchieveIDs.AdvanceProductSlotCount, player => player.ProductSlots.Count(slot => slot.SlotLevel > 0));
    }

    static IEnumerable<BlueprintsInfo> Recipes(Player player) => player.Blueprints.Where(recipe => recipe.HasUnlock);

    static IEnumerable<WorkerInfo> Staff(Player player) => player.DetailData.WorkerInfos.Where(worker => worker.Hired);
}
