namespace Morvex.Realm;

/// <summary>Chooses the goods and rewards of a store's order. It never asks for what the player can't make.</summary>
static class OrderWriter
{
    const int Lines = 3;

    /// <summary>The first line's reward, in percent of the order's price.</summary>
    const int Tip = 10;

    static StoreOrderConfig Config => ConfigCache.StoreOrderConfig;

    /// <summary>Fills in the order. False if the player can make nothing of the kinds that the store wants.</summary>
    public static bool Write(Player player, StoreOrderInfo order, Random dice)
    {
        var store = order.Source!;
        int level = player.KeeperLevel();
        var bands = Array.FindAll(store.OrderItemDataList, band => band.LowLevelNeed <= level && level <= band.HighLevelNeed);
        var band = bands.Length > 0 ? bands[dice.Next(bands.Length)] : store.OrderItemDataList[^1];
        order.RequireItems = [.. Recipes(player, band).Select(recipe => Line(recipe, band, dice))];
        GamerCommand[] rewards =
        [
            new(GamerCommandType.Add_Coin, Math.Max(1, player.StoreOrderCoins(order, onlyshow: true) * Tip / 100)),
            new(GamerCommandType.Add_SpecUpgradeItem_Count, (int)UpgradeToolType.Type_Workbench, band.RewardSepcToolCount),
            new(GamerCommandType.Add_Currency, band.RewardGemCount),
        ];
        order.RewardItems = [.. rewards.Take(order.RequireItems.Count)];
        return order.RequireItems.Count > 0;
    }

    /// <summary>
    /// Picks, for each piece of the band, the best recipe of its type up to its level. If a type is missing, the second best of another fills in.
    /// </summary>
    static IEnumerable<BlueprintsInfo> Recipes(Player player, OrderItemData band) =>
        band
            .Items.Select(id => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id)!)
            .SelectMany(wish =>
                player
                    .KnownRecipes(wish.Type)
                    .Where(recipe =>
                        recipe.ProductEquipmentSource is { CantSale: false } made && made.Level <= wish.Level && player.CanMake(recipe)
                    )
                    .OrderByDescending(recipe => recipe.ProductEquipmentSource!.Level)
                    .Index()
            )
            .OrderBy(choice => choice.Index)
            .Take(Lines)
            .Select(choice => choice.Item);

    static StoreOrderRequireItem Line(BlueprintsInfo recipe, OrderItemData band, Random dice)
    {
        int[] weights = [Config.RewardQ0, Config.RewardQ1, Config.RewardQ2, Config.RewardQ3, Config.RewardQ4, Config.RewardQ5];
        return new()
        {
            DataID = recipe.EquipmentDataID,
            eQuality = (Quality)Math.Min(Lib.RandomHelper.RandProbabilityArray(dice, weights), (int)recipe.CanBuildQuality),
            Count = Math.Clamp(band.itemNeedCount / Lines + dice.Next(-1, 2), Config.OrderNeedDLimit, Config.OrderNeedULimit),
        };
    }
}
