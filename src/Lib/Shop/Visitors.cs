using System.Runtime.InteropServices;

namespace Morvex.Lib;

/// <summary>Decides who comes to a shop, and what for.</summary>
public static class Visitors
{
    /// <summary>
    /// New customers get a CreateTime this far in the past.
    /// Clicks on a customer are ignored for up to ten seconds after CreateTime. That time must be over when the customer's wish appears.
    /// </summary>
    public static readonly TimeSpan OnTheWay = TimeSpan.FromSeconds(2);

    /// <summary>How many of the last visitors can't come back yet, because they may still be on their way home.</summary>
    const int JustLeft = 5;

    /// <summary>Number of recipes that customers order from: the player's most expensive ones.</summary>
    const int KnownFor = 24;

    /// <summary>Sellers ask for `LeastAsked` to `MostAsked` percent of an item's value, so that reselling pays even without bargaining.</summary>
    const int LeastAsked = 65,
        MostAsked = 90;

    /// <summary>Weights of the qualities that sellers bring, from common to epic.</summary>
    static readonly int[] sellersQualities = [55, 28, 13, 4];

    /// <summary>
    /// How many customers to keep ready: as many as the shop admits, and two at its door so that it never runs empty.
    /// No more than two, because they have chosen their item already and would ignore newer goods.
    /// </summary>
    public static int Needed(this IPlayerState player) => ConfigCache.ShopSourceArray.Length == 0 ? 0 : player.GetVisitorLimit() + 2;

    /// <summary>Picks someone who isn't in the shop yet and, if possible, wasn't among the last visitors. Returns null if everybody is here.</summary>
    public static CustomerInfo? NextVisitor(
        this IPlayerState player,
        IReadOnlyList<(int ID, HumanType Type)> last,
        Random random,
        bool trades,
        bool maySell = true
    )
    {
        var waiting = player.DetailData.CustomerInfos.ConvertAll(customer => (customer.PeopleDataID, customer.mHumanType));
        var people = player.Callers().Except(waiting).ToList();
        if (people.Count == 0)
            return null;
        var fresh = people.Except(last).ToList();
        if (fresh.Count == 0)
            fresh = people;
        random.Shuffle(CollectionsMarshal.AsSpan(fresh));
        // Take the first person who finds something to trade: a new one, or else one whose last visit was longest ago.
        foreach (var (person, kind) in trades ? fresh.Concat(fresh).Concat(last.Except(last.TakeLast(JustLeft)).Intersect(people)) : [])
            if (player.DrawWish(person, kind, maySell, random) is { } customer)
                return customer;
        var (id, type) = fresh[0];
        return CustomerInfo.NewInfoOfEquip(
            type,
            id,
            type == HumanType.Hero ? ShoppingType.Hero_Buy_Inventory : ShoppingType.NPC_Buy_Inventory,
            0,
            Quality.Common
        );
    }

    /// <summary>Possible visitors: the player's heroes who are in town, and townspeople, of whom more come at higher keeper levels.</summary>
    static IEnumerable<(int, HumanType)> Callers(this IPlayerState player)
    {
        int level = player.KeeperLevel();
        var town = ConfigCache
            .CivilianSourceArray.OrderBy(person => person.BaseLevel)
            .Select((person, place) => (person, place))
            .Where(one => one.person.BaseLevel <= level || one.place < 3 * player.Needed())
            .Select(one => (one.person.SourceID, HumanType.Civilian));
        return player
            .DetailData.HeroInfos.Where(hero => hero.Source != null && hero.CanChangeEquip)
            .Select(hero => (hero.DataID, HumanType.Hero))
            .Concat(town);
    }

    // ---- wishes

    static CustomerInfo? DrawWish(this IPlayerState player, int id, HumanType type, bool maySell, Random random)
    {
        // Sellers are limited: they wait as long as buyers do, so they would pile up and leave no room for buyers.
        bool sellers =
            maySell
            && player.BriefData.HasUnlockFeature(Feature.UnlockNPCSellItem)
            && player.DetailData.CustomerInfos.Count(other => !other.isBuyOrSale) < Math.Max(1, player.GetVisitorLimit() / 3);
        // Customers who want something that isn't in stock are limited too: they get at most half of the places.
        bool orders =
            player.DetailData.CustomerInfos.Count(other =>
                other.isBuyOrSale && !player.OwnEquipments.Any(piece => !piece.HaveEquipped && piece.Key == other.TradedItem)
            ) < Math.Max(1, player.GetVisitorLimit() / 2);
        var weights = ConfigCache
            .HeroShoppingConfig.CustomTypesWeight.Where(kind =>
                kind.Type < ShoppingType.NPC_Buy_Inventory == (type == HumanType.Hero)
                && (sellers || Buys(kind.Type))
                && (orders || kind.Type is not (ShoppingType.Hero_Buy_OutOfInventory or ShoppingType.NPC_Buy_OutOfInventory))
            )
            .ToArray();
        if (weights.Sum(kind => kind.Weight) <= 0)
            return null;
        var kind = weights[RandomHelper.RandProbabilityArray(random, Array.ConvertAll(weights, one => one.Weight))].Type;
        if (player.Wish(id, type, kind) is not { Count: > 0 } goods)
            return null;
        // The more expensive an item, the more often customers ask for it.
        int Appeal(EquipmentKey thing) =>
            Buys(kind) ? Math.Max(1, ConfigCache.EquipmentConfig.Equipments.GetBySourceID(thing.DataID)!.Price) : 1;
        var item = goods[RandomHelper.RandProbabilityArray(random, [.. goods.Select(Appeal)])];
        if (Buys(kind))
            return CustomerInfo.NewInfoOfEquip(type, id, kind, item.DataID, item.eQuality);
        var quality = (Quality)RandomHelper.RandProbabilityArray(random, sellersQualities);
        var seller = CustomerInfo.NewInfoOfEquip(type, id, kind, item.DataID, quality);
        seller.NpcBaseSellPrice = GameFormula.getEquipmentBasePrice(item.DataID, quality) * random.Next(LeastAsked, MostAsked + 1) / 100;
        return seller;
    }

    static bool Buys(ShoppingType kind) => new CustomerInfo { mShoppingType = kind }.isBuyOrSale;

    /// <summary>What a person could want on this kind of visit. Always equipment, because the trade window supports nothing else.</summary>
    static List<EquipmentKey> Wish(this IPlayerState player, int id, HumanType type, ShoppingType kind)
    {
        var hero = type == HumanType.Hero ? ConfigCache.HeroSourceArray.GetBySourceID(id) : null;
        var person = type == HumanType.Hero ? null : ConfigCache.CivilianSourceArray.GetBySourceID(id);
        switch (kind)
        {
            case ShoppingType.Hero_Buy_Inventory or ShoppingType.NPC_Buy_Inventory:
                var stock = player.Unclaimed();
                // If the shop is sold out, customers order something instead.
                return stock.Count == 0
                    ? Orders()
                    : Liked(hero?.CanEquipItems(stock) ?? person?.CanEquipItems(stock)).ConvertAll(piece => piece.Key);
            case ShoppingType.Hero_Buy_OutOfInventory or ShoppingType.NPC_Buy_OutOfInventory:
                return Orders();
            case ShoppingType.Hero_Sale_Equipment or ShoppingType.NPC_Sale_Equipment:
                // Items of about the highest level that the shop has produced.
                var (zone, best) = (
                    ConfigCache.HeroShoppingConfig,
                    player
                        .OwnBlueprints.Where(recipe => recipe.ProduceCount > 0)
                        .Select(recipe => recipe.ProductEquipmentSource?.Level ?? 0)
                        .DefaultIfEmpty()
                        .Max()
                );
                return
                [
                    .. ConfigCache
                        .EquipmentConfig.Equipments.Where(row =>
                            !row.CantSale && row.Level >= best + zone.NPCSaleItemZoneD && row.Level <= best + zone.NPCSaleItemZoneU
                        )
                        .Select(row => new EquipmentKey(row.SourceID, Quality.Common)),
                ];
            default:
                return [];
        }

        List<EquipmentKey> Orders()
        {
            var recipes = player
                .OwnBlueprints.Where(player.CanMake)
                .OrderByDescending(recipe => recipe.ProductEquipmentSource!.Price)
                .Take(KnownFor);
            var goods = Liked(hero?.GetCanEquipItemsBluePrints(recipes) ?? person?.GetCanEquipItemsBluePrints(recipes))
                .ConvertAll(recipe => new EquipmentKey(recipe.EquipmentDataID, recipe.CanBuildQuality));
            // Keep only what the fewest other customers want.
            return goods
                .GroupBy(item => player.DetailData.CustomerInfos.Count(other => other.TradedItem.DataID == item.DataID))
                .MinBy(asked => asked.Key)
                ?.ToList()
                ?? [];
        }
    }

    static List<T> Liked<T>(Dictionary<T, EquipmentHobbySourceEntity>? taken)
        where T : notnull =>
        taken == null
            ? []
            : [.. taken.Where(pair => pair.Value.Hobby is EquipmentHobbyType.Like or EquipmentHobbyType.Common).Select(pair => pair.Key)];

    /// <summary>The items for sale that nobody has come for yet. Each copy is listed, so customers ask more often for items with many copies.</summary>
    static List<EquipmentInfo> Unclaimed(this IPlayerState player)
    {
        var claims = player
            .DetailData.CustomerInfos.Where(customer => customer.isBuyOrSale)
            .Select(customer => customer.TradedItem)
            .ToList();
        return
        [
            .. player.OwnEquipments.Where(piece =>
                piece is { HaveEquipped: false, Source.CantSale: false }
                && !player.isLockedNotForSale(piece.DataID, piece.eQuality)
                && !claims.Remove(piece.Key)
            ),
        ];
    }

    /// <summary>Whether the shop has the workers and the bins for a recipe. Customers order nothing else.</summary>
    public static bool CanMake(this IPlayerState player, BlueprintsInfo recipe) =>
        recipe is { HasUnlock: true, ProductEquipmentSource.CantSale: false }
        && new ProductChecker(player).TestProductCondition(
            new(recipe.EquipmentDataID, recipe.CanBuildQuality),
            isMachineWorker: false,
            isAdvanceMode: false
        )
            is { CanBuild: true, LackSpecialResource.Count: 0 } check
        && check.LackResource.Keys.All(type => GameCalculator.GetCurCommonResourceCapacity(type, player.DetailData) > 0);
}
