namespace Morvex.Lib;

/// <summary>Prices of slots, of skipping waiting time and of missing material. No price is ever below 0.</summary>
public static partial class GameCalculator
{
    public static int GetHireWorkerCost(WorkerInfo worker) =>
        worker.Source is { LevelInfo.Length: > 0 } row ? row.LevelInfo.GetByIndex(worker.Level).HireCoin : 0;

    /// <summary>Price of the next slot of the production queue. Returns false if there is none left to buy.</summary>
    public static bool GetBuyProductSlotCost(int count, out int coin, out int currency, out int needLevel)
    {
        var row = ConfigCache.ProductQueueUnlockSourceArray.GetBySourceID(count + 1);
        (coin, currency, needLevel) = (row?.Coin ?? 0, row?.Currency ?? 0, row?.NeedLevel ?? 0);
        return row != null;
    }

    /// <summary>Price of the next quest slot of the inn. Returns false if there is none left to buy.</summary>
    public static bool GetBuyQuestSlotCost(int count, out int coin, out int currency, out int needLevel)
    {
        var row = ConfigCache.QuestQueueUnlockSourceArray.GetBySourceID(count + 1);
        (coin, currency, needLevel) = (row?.Coin ?? 0, row?.Currency ?? 0, row?.NeedLevel ?? 0);
        return row != null;
    }

    /// <summary>Price of the next slot of the machine's queue. Returns false if there is none left to buy.</summary>
    public static bool GetBuyMachineQueueSlotCost(int count, out int currency)
    {
        var row = ConfigCache.MachineWorkerQueueUnlockSourceArray.GetBySourceID(count + 1);
        currency = row?.Currency ?? 0;
        return row != null;
    }

    public static int QuestTimePriceByCurrency(int seconds)
    {
        var config = ConfigCache.QuestConfig;
        return TimePrice(seconds, config.TimeParam, config.TimeGemDisCountParam, config.TimeGemBaseParam);
    }

    public static int RestPriceByCurrency(int seconds)
    {
        var config = ConfigCache.QuestConfig;
        return TimePrice(seconds, config.HeroCureTimeParam, config.HeroCureGemDiscountParam, config.HeroCureGemBaseParam);
    }

    /// <summary>The price of healing a whole team at once.</summary>
    public static int TeamRestPriceByCurrency(int seconds)
    {
        var config = ConfigCache.QuestConfig;
        return TimePrice(
            seconds,
            config.HeroCureTimeParam,
            config.HeroCureGemDiscountParam,
            config.HeroCureGemBaseParam,
            config.TotalHeroCureDiscount
        );
    }

    public static int ProduceTimePriceByCurrency(int seconds)
    {
        var config = ConfigCache.EquipmentConfig;
        return TimePrice(seconds, config.ProductEquipTimeParam, config.ProductEquipGemDisCountParam, config.ProductEquipGemBaseParam);
    }

    public static int UpgradePriceByCurrency(int seconds)
    {
        var config = ConfigCache.FurnitureConfig;
        return TimePrice(seconds, config.UpgradeTimeParam, config.UpgradeGemDisCountParam, config.UpgradeGemBaseParam);
    }

    // The quotient has single precision, the rest double. Keep it that way: client and realm must round alike.
    static int TimePrice(int seconds, float time, float exponent, float factor, float discount = 1) =>
        Price(Math.Pow(Math.Max(0, seconds) / time, exponent) * factor * discount);

    public static int CoinPriceByCurrency(int coins) => Price(Math.Pow(Math.Max(0, coins), 0.8f) / 60);

    public static int SpecResourcePriceByCurrency(int id, int count) =>
        Price(
            (double)count
                * (
                    ConfigCache.SpecialResourceSourceArray.GetBySourceID(id)?.ExchangeCurrency
                    ?? throw new InvalidOperationException($"No special resource {id}")
                )
        );

    public static int ResourcePriceByCurrency(ResourceType type, int count) =>
        Price(
            (double)count
                * (ResourceBinSource.Of(type)?.ExchangeCurrency ?? throw new InvalidOperationException($"No bin sets the price of {type}"))
        );

    /// <summary>Coins to repair a broken item. Several items are priced one by one.</summary>
    public static int GetFixEquipmentCost(EquipmentInfo piece) =>
        (int)MathF.Ceiling(ConfigCache.EquipmentConfig.FixEquipParam * GameFormula.getEquipmentBasePrice(piece.DataID, piece.eQuality));

    /// <summary>Gems to raise a new item to the better quality on offer.</summary>
    public static int GetQualityUpgradeCost(ProductSlotInfo slot)
    {
        var cost = ConfigCache.EquipmentConfig.UpgradeCost;
        float factor = slot.CostCurrencyQuality switch
        {
            Quality.Great => cost.good_great,
            Quality.Epic => cost.great_epic,
            Quality.Legendary => cost.epic_legendary,
            Quality.Mythical => cost.legendary_mythical,
            _ => 1,
        };
        return Price(factor * (Equipment(slot.EquipmentDataID)?.Price ?? 0) * cost.gemvalue);
    }

    /// <summary>Gems to reset all of a worker's craft points. The first time is free.</summary>
    public static int GetResetCraftPointsCost(WorkerInfo worker, GamerBriefData brief)
    {
        var config = ConfigCache.PlayerConfig;
        if (!brief.HasUnlockFeature(Feature.UsedFreeCraftReset))
            return 0;
        return config.RestCraftPTBaseCost + (int)MathF.Floor(worker.GetTotalAssignedPoints() / config.RestCraftPTCostParam);
    }

    static int Price(double value) => (int)Math.Clamp(Math.Ceiling(value), 0, int.MaxValue);
}
