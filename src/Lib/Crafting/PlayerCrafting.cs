namespace Morvex.Lib;

/// <summary>Finds the recipes, workbenches, craft points and materials that a player has.</summary>
public static class PlayerCrafting
{
    public static BlueprintsInfo? GetUnlockedBlueprintInfo(this IPlayerState player, int equipmentID) =>
        player.OwnBlueprints.FirstOrDefault(blueprint => blueprint.EquipmentDataID == equipmentID && blueprint.HasUnlock);

    /// <summary>The workbench for a craft, or null if the player has none of this level. Only the first design for the craft counts.</summary>
    public static WorkBenchInfo? GetWorkbenchInfo(this IPlayerState player, CraftType type, int checklevel) =>
        Array.Find(ConfigCache.WorkbenchSourceArray, row => row.CraftType == type) is { } row
            ? player.DetailData.WorkBenchInfos.Find(bench => bench.DataID == row.SourceID && bench.Level >= checklevel)
            : null;

    /// <summary>The machine's points in a craft, or 0 if the player has no workbench for it.</summary>
    public static int Machine_CraftValue(this IPlayerState player, CraftType type) =>
        player.MyMachine is { } machine && player.GetWorkbenchInfo(type, 0) != null ? machine.getCraftPt(type) : 0;

    /// <summary>Points that count for a production: the machine's, or the workers' including the current bonus.</summary>
    public static int CraftPoints(this IPlayerState player, CraftType type, bool machine) =>
        machine ? player.Machine_CraftValue(type) : player.DetailData.GetCraftPoint(type) + player.GetCraftEnhancePercent(type);

    /// <summary>Whether an item in these slots needs one of the worker's crafts. If so, the worker can't be fired.</summary>
    public static bool IsNeeded(this WorkerInfo worker, IEnumerable<ProductSlotInfo> slots) =>
        slots.Any(slot =>
            ConfigCache.EquipmentConfig.Equipments.GetBySourceID(slot.EquipmentDataID) is { } row
            && Array.Exists(row.Blueprints.RequireCraft, craft => worker.GetFinalCraftPoints(craft.Type) > 0)
        );

    public static int getResourceCount(this IPlayerState player, ResourceType type) =>
        Held(player.DetailData.ResourcesInfo.GetValueOrDefault(type));

    public static int getSpecResourceCount(this IPlayerState player, int id) =>
        Held(player.DetailData.SpecialResourcesInfo.GetValueOrDefault(id));

    public static int GetUpgradeToolCount(this IPlayerState player, UpgradeToolType type) =>
        Held(player.DetailData.UpgradeToolsInfo.GetValueOrDefault(type));

    static int Held(ResourceUsageInfo? info) => (int)Math.Clamp(info?.CurrentCount ?? 0, int.MinValue, int.MaxValue);

    public static bool HasUnlocked(this IPlayerState player, ResourceType type) =>
        player.DetailData.ResourcesProductionSpeed.ContainsKey(type);
}
