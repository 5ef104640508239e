/*
 * Compares gem prices with coin prices in the shop, hiring, queue, building and furniture tables.
 * Gems passes single prices to Fair, and lists of levels to Upgrades, which adds the gems that the
 * build time and tools are worth before it calls Fair too. Fair hands its result to Must, so a
 * mismatch is recorded and the remaining rows are still compared.
 */
namespace Morvex.Lib;

public sealed partial class TablesRules
{
    /// <summary>The value in gems of the tools that upgrades need.</summary>
    static readonly Dictionary<UpgradeToolType, int> gemsForATool = new()
    {
        [UpgradeToolType.Type_Furniture] = 6,
        [UpgradeToolType.Type_Workbench] = 15,
    };

    /// <summary>
    /// Where players can pay in coins or gems, the gem price must match the exchange value of the coins,
    /// plus the time and tools that gems save. So neither choice is a bad deal.
    /// </summary>
    void Gems()
    {
        foreach (var size in ConfigCache.ShopSourceArray)
            Fair($"ShopSource {size.SourceID}", size.LevelupCurrency, size.LevelupCoin);
        foreach (var place in ConfigCache.WorkerHireLimitSourceArray)
            Fair($"WorkerHireLimitSource {place.SourceID}", place.Currency, place.Coin);
        foreach (var slot in ConfigCache.ProductQueueUnlockSourceArray)
            Fair($"ProductQueueUnlockSource {slot.SourceID}", slot.Currency, slot.Coin);
        foreach (var slot in ConfigCache.QuestQueueUnlockSourceArray)
            Fair($"QuestQueueUnlockSource {slot.SourceID}", slot.Currency, slot.Coin);
        // Index counts from 0, so the first entry of LevelDatas is reported as level 0.
        foreach (var house in ConfigCache.BuildingSourceArray)
        foreach (var (level, step) in house.LevelDatas.Index())
            Fair($"BuildingSource {house.SourceID}, level {level}", step.SingleInvestCurrency, step.SingleInvestCoin);
        foreach (var bench in ConfigCache.WorkbenchSourceArray)
            Upgrades($"WorkbenchSource {bench.SourceID}", bench.LevelDatas);
        foreach (var rack in ConfigCache.RackSource)
            Upgrades($"RackSource {rack.SourceID}", rack.LevelDatas);
        foreach (var chest in ConfigCache.StorageSource)
            Upgrades($"StorageSource {chest.SourceID}", chest.LevelDatas);
        foreach (var bin in ConfigCache.ResourceBinSource)
            Upgrades($"ResourceBinSource {bin.SourceID}", bin.LevelDatas);
        foreach (var piece in ConfigCache.DecorationSource)
            Upgrades($"DecorationSource {piece.SourceID}", piece.LevelDatas);
    }

    void Upgrades(string what, IEnumerable<ILevelSourceEntity> levels)
    {
        // Index runs before Skip, so entry 0 is left out but the messages still give the true
        // index, from 1. A tool type that gemsForATool lacks adds 0 gems; 2 tools of
        // Type_Workbench add 2 * 15 = 30.
        foreach (var (level, row) in levels.Index().Skip(1))
            Fair(
                $"{what}, level {level}",
                row.CostCurrency,
                row.CostCoins,
                GameCalculator.UpgradePriceByCurrency(row.BuildSeconds)
                    + row.SpecialUpgradeItemCount * gemsForATool.GetValueOrDefault(row.SpecialUpgradeItemType)
            );
    }

    void Fair(string what, int gems, int coins, int saved = 0)
    {
        // The match must be exact: coins worth 40 gems with 30 saved must cost 70, and 69 is
        // reported just like 71.
        int fair = GameCalculator.CoinPriceByCurrency(coins) + saved;
        Must(gems == fair, $"{what}: costs {gems} gems, but is worth {fair}");
    }
}
