namespace Morvex.Lib;

/// Who comes to a shop, and what for.
public static class Visitors
{
    /// How often a wish is drawn before somebody comes just to look.
    const int Tries = 6;

    /// People who should wait at the door: the shop never runs dry, not even in a sale fever, which lets in twice as many.
    public static int Needed(this IPlayerState player) => ConfigCache.ShopSourceArray.Length == 0 ? 0 : 2 * player.GetCurrentShopSource().VisitorCount + 2;

    /// Somebody who is neither waiting nor among those who were here last, if there is anybody else; none when all of the town is here.
    public static CustomerInfo? NextVisitor(this IPlayerState player, IReadOnlyList<(int ID, HumanType Type)> last, Random random, bool trades)
    {
        var waiting = player.DetailData.CustomerInfos.ConvertAll(customer => (customer.PeopleDataID, customer.mHumanType));
        var people = player.Callers().Except(waiting).ToList();
        if (people.Count == 0) return null;
        var fresh = people.Except(last).ToList();
        if (fresh.Count == 0) fresh = people;
        var (id, type) = fresh[random.Next(fresh.Count)];
        return trades && player.DrawWish(id, type, random) is { } customer ? customer
            : CustomerInfo.NewInfoOfEquip(type, id, type == HumanType.Hero ? ShoppingType.Hero_Buy_Inventory : ShoppingType.NPC_Buy_Inventory, 0, Quality.Common);
    }

    /// The player's heroes who are in town, and townspeople: more of them hear of the shop as its keeper gains experience.
    static IEnumerable<(int, HumanType)> Callers(this IPlayerState player)
    {
        int level = player.KeeperLevel();
        var town = ConfigCache.CivilianSourceArray.OrderBy(person => person.BaseLevel).Select((person, place) => (person, place))
            .Where(one => one.person.BaseLevel <= level || one.place < 2 * player.Needed()).Select(one => (one.person.SourceID, HumanType.Civilian));
        return player.DetailData.HeroInfos.Where(hero => hero.Source != null && hero.CanChangeEquip).Select(hero => (hero.DataID, HumanType.Hero)).Concat(town);
    }

    // ---- wishes

    static CustomerInfo? DrawWish(this IPlayerState player, int id, HumanType type, Random random)
    {
        bool sellers = player.BriefData.HasUnlockFeature(Feature.UnlockNPCSellItem);
        var weights = ConfigCache.HeroShoppingConfig.CustomTypesWeight
            .Where(kind => kind.Type < ShoppingType.NPC_Buy_Inventory == (type == HumanType.Hero) && (sellers || Buys(kind.Type))).ToArray();
        if (weights.Sum(kind => kind.Weight) <= 0) return null;
        for (int i = 0; i < Tries; i++)
        {
            var kind = weights[GameRandom.RandProbabilityArray(random, Array.ConvertAll(weights, one => one.Weight))].Type;
            if (player.Wish(id, type, kind) is not { Count: > 0 } goods) continue;
            var item = goods[random.Next(goods.Count)];
            var customer = CustomerInfo.NewInfoOfEquip(type, id, kind, item.DataID, item.eQuality);
            if (!customer.isBuyOrSale) customer.NpcBaseSellPrice = GameFormula.getEquipmentBasePrice(item.DataID, item.eQuality);
            return customer;
        }
        return null;
    }

    static bool Buys(ShoppingType kind) => new CustomerInfo { mShoppingType = kind }.isBuyOrSale;

    /// What somebody could want when he comes for this. Each kind of piece counts once, however many there are.
    static List<EquipmentKey> Wish(this IPlayerState player, int id, HumanType type, ShoppingType kind)
    {
        var hero = type == HumanType.Hero ? ConfigCache.HeroSourceArray.GetBySourceID(id) : null;
        var person = type == HumanType.Hero ? null : ConfigCache.CivilianSourceArray.GetBySourceID(id);
        switch (kind)
        {
            case ShoppingType.Hero_Buy_Inventory or ShoppingType.NPC_Buy_Inventory:
                var stock = player.OwnEquipments.Where(piece => piece.Source is { CantSale: false } && !player.isLockedNotForSale(piece.DataID, piece.eQuality));
                return Liked(hero?.CanEquipItems(stock) ?? person?.CanEquipItems(stock)).ConvertAll(piece => new EquipmentKey(piece.DataID, piece.eQuality)).Distinct().ToList();
            case ShoppingType.Hero_Buy_OutOfInventory or ShoppingType.NPC_Buy_OutOfInventory:
                var recipes = Liked(hero?.GetCanEquipItemsBluePrints(player.OwnBlueprints) ?? person?.GetCanEquipItemsBluePrints(player.OwnBlueprints));
                return recipes.ConvertAll(recipe => new EquipmentKey(recipe.EquipmentDataID, Quality.Common));
            case ShoppingType.Hero_Sale_Equipment or ShoppingType.NPC_Sale_Equipment:
                var (zone, best) = (ConfigCache.HeroShoppingConfig, player.OwnBlueprints.Select(recipe => recipe.ProductEquipmentSource?.Level ?? 0).DefaultIfEmpty().Max());
                return [.. ConfigCache.EquipmentConfig.Equipments.Where(row => !row.CantSale && row.Level >= best + zone.NPCSaleItemZoneD && row.Level <= best + zone.NPCSaleItemZoneU).Select(row => new EquipmentKey(row.SourceID, Quality.Common))];
            default:
                return [];
        }
    }

    static List<T> Liked<T>(Dictionary<T, EquipmentHobbySourceEntity>? taken) where T : notnull =>
        taken == null ? [] : [.. taken.Where(pair => pair.Value.Hobby is EquipmentHobbyType.Like or EquipmentHobbyType.Common).Select(pair => pair.Key)];
}
