using System.Runtime.InteropServices;

namespace Morvex.Lib;

/// Who comes to a shop, and what for.
public static class Visitors
{
    /// A customer is made so long after he set out. Nobody trades in his first ten seconds: they end before he has shown his wish, so a click on it counts.
    public static readonly TimeSpan OnTheWay = TimeSpan.FromSeconds(2);

    /// So many of the last visitors may still be on their way home.
    const int JustLeft = 5;

    /// Only so many of the dearest recipes are ordered: nobody comes to a master for a plank.
    const int KnownFor = 24;

    /// Percent of a piece's worth that a seller asks for: selling it on pays, and bargaining pays more.
    const int LeastAsked = 65,
        MostAsked = 90;

    /// The weights of what sellers bring, from common to epic.
    static readonly int[] sellersQualities = [55, 28, 13, 4];

    /// People in the shop and at its door: it never runs dry, also in a sale fever, which lets in twice as many.
    /// Few wait outside, for each has made up his mind already and would not know of newer goods.
    public static int Needed(this IPlayerState player) => ConfigCache.ShopSourceArray.Length == 0 ? 0 : player.GetVisitorLimit() + 2;

    /// Somebody who is neither waiting nor among those who were here last, if there is anybody else; none when all of the town is here.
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
        // Who would find nothing stays at home, as long as somebody else would, if need be one of those who were here longest ago.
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

    /// The player's heroes who are in town, and townspeople: more of them hear of the shop as its keeper gains experience.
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
        // Sellers wait as long as buyers do, so they would pile up and leave no room for those who bring coins.
        bool sellers =
            maySell
            && player.BriefData.HasUnlockFeature(Feature.UnlockNPCSellItem)
            && player.DetailData.CustomerInfos.Count(other => !other.isBuyOrSale) < Math.Max(1, player.GetVisitorLimit() / 3);
        // So would those who order: at most every other place is theirs, and the rest come for what there is.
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
        // A shop is known for its best: the dearer a thing, the more often it is asked for.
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

    /// What somebody could want when he comes for this. Only equipment is traded: the trade window knows nothing else.
    static List<EquipmentKey> Wish(this IPlayerState player, int id, HumanType type, ShoppingType kind)
    {
        var hero = type == HumanType.Hero ? ConfigCache.HeroSourceArray.GetBySourceID(id) : null;
        var person = type == HumanType.Hero ? null : ConfigCache.CivilianSourceArray.GetBySourceID(id);
        switch (kind)
        {
            case ShoppingType.Hero_Buy_Inventory or ShoppingType.NPC_Buy_Inventory:
                var stock = player.Unclaimed();
                // A shop that is sold out still has callers: they order.
                return stock.Count == 0
                    ? Orders()
                    : Liked(hero?.CanEquipItems(stock) ?? person?.CanEquipItems(stock)).ConvertAll(piece => piece.Key);
            case ShoppingType.Hero_Buy_OutOfInventory or ShoppingType.NPC_Buy_OutOfInventory:
                return Orders();
            case ShoppingType.Hero_Sale_Equipment or ShoppingType.NPC_Sale_Equipment:
                // About as fine as the best that the shop has made.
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
            // Not everybody wants the same.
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

    /// The pieces for sale that nobody has come for yet, each on its own: what lies about in heaps is asked for most.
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

    /// Whether the shop has the workers and the bins for a recipe: nobody orders anything else.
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
