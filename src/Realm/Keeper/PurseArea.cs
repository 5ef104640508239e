namespace Morvex.Realm;

/// <summary>Exchanges gems for coins, and lets players use items, for example open bags.</summary>
sealed class PurseArea : Area
{
    public PurseArea(GameServer server)
        : base(server)
    {
        On(NetMessages.ExchangeCoin, (player, coins) =>
        {
            if (coins < 1)
                throw new Refusal(ErrorType.Forbid);
            player.Pay(GainSource.MoneyExchange, gems: GameCalculator.CoinPriceByCurrency(coins));
            player.Earn(GainSource.MoneyExchange, coins);
        });
        On(NetMessages.UseItem, (player, id, target, count) =>
        {
            var item = ConfigCache.ItemSourceArray.GetBySourceID(id);
            Refusal.Unless(count > 0 && item != null, ErrorType.Forbid);
            Server.Rewards.Use(player, item, target, count);
        });
        Uses(GamerCommandType.Add_Resource_Count, OpenBags);
        Uses(GamerCommandType.Add_SpecResource_Count, OpenBags);
        Uses(GamerCommandType.Add_SpecUpgradeItem_Count, OpenBags);
    }

    /// <summary>The design table decides what is in a bag. The target in the request is ignored.</summary>
    static void OpenBags(Player player, ItemSource item, int _, int count)
    {
        Refusal.Unless(item.IsBag, ErrorType.Forbid);
        var inside = item.Command;
        player.Give(new GamerCommand(inside.Type, inside.Target, checked(inside.Value * count)), GainSource.UsedItem, show: true);
    }
}
