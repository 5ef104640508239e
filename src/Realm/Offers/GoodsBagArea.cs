/*
 * Works out from the clock alone which bag of each type is on sale, so no rotation is stored. What
 * a player has bought is kept in DetailData.GoodsBagPurchasedInfo, one slot per type, and counts
 * only while its RefreshTime equals that of the current bag. PurchaseArea asks HasQuota before a
 * sale and calls Count after it.
 */
namespace Morvex.Realm;

/// <summary>The goods bags on sale: one of each kind, another one in each period.</summary>
sealed class GoodsBagArea : Area
{
    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Each period begins this much early, because clients ask in the very second in which the last one ends.</summary>
    static readonly TimeSpan early = TimeSpan.FromSeconds(2);

    public GoodsBagArea(GameServer server)
        : base(server) => On(OfferMessages.QueryOnSaleGoodsBag, player => player.Send(OfferMessages.OnSaleGoodsBag, OnSale()));

    public static List<OnSaleGoodsBagInfo> OnSale()
    {
        var (config, bags) = (ConfigCache.GoodsBagConfig, new List<OnSaleGoodsBagInfo>());
        for (var type = GoodsBagType.SpecialRes; type < GoodsBagType.Count; type++)
        {
            var kind = Array.FindAll(config.GoodsBags, bag => bag.Type == type);
            if (kind.Length == 0)
                continue;
            double hours = config.GetRefreshIntervalInHour(type);
            // With 24 hours and three bags, 2 January 2024 at 23:59:58 plus 2 seconds is 48 hours
            // after the first moment: period 2, so the bag at index 2, with a RefreshTime of 3
            // January 00:00, the period's start.
            long period = (long)((Now + early - first).TotalHours / hours);
            bags.Add(new() { SameID = kind[period % kind.Length].SameID, RefreshTime = first.AddHours(period * hours) });
        }
        return bags;
    }

    static OnSaleGoodsBagInfo? Find(int id) => OnSale().Find(bag => bag.Source?.SourceID == id);

    /// <summary>
    /// A count from another period is read as 0 but left in place; only Count resets it.
    /// </summary>
    public static bool HasQuota(Player player, int id) =>
        Find(id) is { Source: { } source } bag
        && (
            player.DetailData.GoodsBagPurchasedInfo?.ElementAtOrDefault((int)bag.Type) is { } held && held.RefreshTime == bag.RefreshTime
                ? held.PurchasedCount
                : 0
        ) < source.Quota;

    /// <summary>Counts a bag that the player has bought.</summary>
    public static void Count(Player player, int id)
    {
        if (Find(id) is not { } bag)
            return;
        var held = Bought(player, bag.Type);
        if (held.RefreshTime != bag.RefreshTime)
            (held.RefreshTime, held.PurchasedCount) = (bag.RefreshTime, 0);
        held.PurchasedCount++;
        player.Send(OfferMessages.UpdateGoodsBagPurchasedInfo, [.. player.DetailData.GoodsBagPurchasedInfo!]);
    }

    static GoodsBagPurchaseInfo Bought(Player player, GoodsBagType type)
    {
        var held = player.DetailData.GoodsBagPurchasedInfo ?? [];
        // Slots are indexed by type, so a missing or short array is padded with empty entries and
        // the old ones keep their places.
        if (held.Length < (int)GoodsBagType.Count)
            player.DetailData.GoodsBagPurchasedInfo = held = [
                .. held,
                .. Enumerable.Range(held.Length, (int)GoodsBagType.Count - held.Length).Select(static _ => new GoodsBagPurchaseInfo()),
            ];
        return held[(int)type];
    }
}
