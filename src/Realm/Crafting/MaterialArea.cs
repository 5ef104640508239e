namespace Morvex.Realm;

/// <summary>Sells materials that the player lacks for crafting.</summary>
sealed class MaterialArea : Area
{
    /// <summary>Limit for the amount bought at once; more than any recipe needs.</summary>
    const int Most = 100_000;

    public MaterialArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.AddNormalResource, (player, type, count) =>
        {
            player.Pay(GainSource.AddNormalResource, gems: Price(type, count));
            player.Change(type, count, GainSource.AddNormalResource);
        });
        On(CraftingMessages.AddSpecialResource, (player, id, count) =>
        {
            player.Pay(GainSource.AddSpecialResource, gems: SpecialPrice(id, count));
            player.ChangeSpecial(id, count, GainSource.AddSpecialResource);
        });
        On(CraftingMessages.BuyLackResForProduct, BuyAll);
    }

    static int Price(ResourceType type, int count) =>
        Enum.IsDefined(type) && count is > 0 and <= Most
            ? GameCalculator.ResourcePriceByCurrency(type, count)
            : throw new Refusal(ErrorType.Forbid);

    static int SpecialPrice(int id, int count) =>
        ConfigCache.SpecialResourceSourceArray.GetBySourceID(id) != null && count is > 0 and <= Most
            ? GameCalculator.SpecResourcePriceByCurrency(id, count)
            : throw new Refusal(ErrorType.Forbid);

    /// <summary>
    /// Buys all listed materials at the realm's own price and ignores the price in the request. Sends the answer last, because the client then uses the
    /// materials.
    /// </summary>
    static void BuyAll(Player player, int _, List<ResourceValueSourceEntity> resources, List<IDValueSourceEntity> specials)
    {
        long price =
            resources.Sum(need => (long)Price(need.Type, need.Value)) + specials.Sum(need => (long)SpecialPrice(need.ID, need.Value));
        player.Pay(GainSource.BuyProductResource, gems: (int)Math.Min(price, int.MaxValue));
        foreach (var need in resources)
            player.Change(need.Type, need.Value, GainSource.BuyProductResource);
        foreach (var need in specials)
            player.ChangeSpecial(need.ID, need.Value, GainSource.BuyProductSpecialResource);
        player.Send(CraftingMessages.BuyLacResForProductDone);
    }
}
