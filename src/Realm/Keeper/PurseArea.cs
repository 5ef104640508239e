using Morvex.Lib;

namespace Morvex.Realm;

/// Turns one thing that the player holds into another: gems into coins, bags into what is in them.
sealed class PurseArea : Area
{
    public PurseArea(GameServer server)
        : base(server)
    {
        On(NetMessages.ExchangeCoin, (player, coins) =>
        {
            if (coins < 1)
                throw new Refusal(ErrorType.Forbid);
            player.Pay(gems: GameCalculator.CoinPriceByCurrency(coins));
            player.Earn(coins);
        });
        On(NetMessages.UseItem, (player, item, _, count) => OpenBags(player, item, count));
    }

    /// What a bag holds is the table's word, whatever target the request names.
    static void OpenBags(Player player, int item, int count)
    {
        if (count < 1 || ConfigCache.ItemSourceArray.GetBySourceID(item) is not { IsBag: true, Command: var inside })
            throw new Refusal(ErrorType.Forbid);
        player.ChangeItem(item, -count);
        player.Give(new GamerCommand(inside.Type, inside.Target, checked(inside.Value * count)), GainSource.UsedItem, show: true);
    }
}
