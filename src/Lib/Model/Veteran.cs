namespace Morvex.Lib;

/// <summary>A realistic sample account: level, task, money, goods and materials all fit the size of the shop.</summary>
public static partial class Veteran
{
    public static PlayerRecords WithShop(int size)
    {
        var records = PlayerRecords.WellStocked();
        var (detail, level) = (records.Detail, 2 * size + 2);
        records.Brief.ShopLevel = size;
        records.Exp = (GamerLevelHelper.LevelToExp(level) + 2 * GamerLevelHelper.LevelToExp(level + 1)) / 3;
        records.Furnish();
        // saved up for the next enlargement, and a little more
        detail.LongCoin = ConfigCache.ShopSourceArray[..(size + 1)].Max(shop => shop.LevelupCoin) * 10L / 7;
        detail.Currency = 140 + 45 * size;
        detail.Energy = GameCalculator.getCurrentShopMaxEnergy(records.Decorations) * 2 / 3;
        detail.CurrentTask = TaskAt(size);
        records.Blueprints.RemoveAll(recipe => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(recipe.EquipmentDataID)!.Level > level);
        records.Blueprints.ForEach(static recipe => recipe.SellCount = recipe.ProduceCount * 4 / 5);
        StockGoods(records, level);
        StockMaterials(detail);
        SetToWork(records, level);
        return records;
    }

    /// <summary>The first main task that asks for a larger shop, or else the last one.</summary>
    static TaskInfo TaskAt(int size)
    {
        var task = ConfigCache.TaskSourceArray[0];
        while (
            !(task.Type == TaskType.UpgradeShop && task.TargetCount > size)
            && ConfigCache.TaskSourceArray.GetBySourceID(task.NextID) is { } next
        )
            task = next;
        return new()
        {
            DataID = task.SourceID,
            GroupType = TaskGroup.MainTask,
            HaveRead = true,
            Progress = task.Type == TaskType.UpgradeShop ? size : task.TargetCount * 9 / 14,
        };
    }

    /// <summary>Fills three quarters of the storage with goods of all known recipes, few of them of high quality.</summary>
    static void StockGoods(PlayerRecords records, int level)
    {
        Quality[] luck =
        [
            Quality.Common,
            Quality.Good,
            Quality.Common,
            Quality.Great,
            Quality.Common,
            Quality.Good,
            Quality.Common,
            Quality.Epic,
            Quality.Common,
            Quality.Great,
            Quality.Legendary,
        ];
        var known = records.Equipments.FindAll(piece => piece.Source!.Level <= level);
        int count = Math.Min(known.Count, GameCalculator.getCurrentShopMaxInventory(records.Detail) * 3 / 4);
        records.Equipments.Clear();
        for (int i = 0; i < count; i++)
        {
            var piece = known[i * known.Count / count];
            piece.eQuality = luck[i % luck.Length];
            records.Equipments.Add(piece);
        }
    }

    /// <summary>Removes the bins that aren't placed, partly fills the stocks and leaves something to collect in every third bin.</summary>
    static void StockMaterials(GamerDetailData detail)
    {
        detail.ResourceBinInfos.RemoveAll(bin => !bin.Placed);
        foreach (var (type, stock) in detail.ResourcesInfo)
        {
            stock.CurrentCount = GameCalculator.GetCurCommonResourceCapacity(type, detail) * (31 + (int)type * 37 % 59) / 100;
            stock.CostCount = stock.IncomeCount - stock.CurrentCount;
        }
        foreach (var bin in detail.ResourceBinInfos)
            bin.CurrentResource = (int)bin.Source!.ResourceType % 3 == 1 ? bin.CurrentResource * 3 / 4 : 0;
    }

    /// <summary>Fills the production slots of that level: the last is free, the one before it is done, the others are running.</summary>
    static void SetToWork(PlayerRecords records, int level)
    {
        var now = SystemClock.UtcNow;
        int slots = Math.Min(4, ConfigCache.ProductQueueUnlockSourceArray.Count(slot => slot.NeedLevel < level));
        records.ProductSlots.Clear();
        for (int i = 0; i < slots - 1; i++)
        {
            var quality = i == slots - 2 ? Quality.Great : Quality.Common;
            records.ProductSlots.Add(
                new()
                {
                    SlotIndex = i,
                    EquipmentDataID = records.Blueprints[(2 * i + 1) * records.Blueprints.Count / (2 * slots - 1)].EquipmentDataID,
                    EquipmentQuality = quality,
                    JudgeQuality = quality,
                    CostCurrencyQuality = quality + 1,
                    BeginTime = now.AddMinutes(-7),
                    CompletionTime = now.AddSeconds(i == slots - 2 ? -1 : 760 - 235 * i),
                }
            );
        }
        records.ProductSlots.Add(new() { SlotIndex = slots - 1 });
    }
}
