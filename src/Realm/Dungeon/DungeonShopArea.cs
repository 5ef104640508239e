namespace Morvex.Realm;

/// <summary>Two lists of goods, one for gems and one for dungeon coins. Both are renewed together over time, and each one separately for gems.</summary>
sealed class DungeonShopArea : DungeonArea
{
    static readonly bool[] bothShops = [true, false];

    public DungeonShopArea(GameServer server)
        : base(server)
    {
        On(DungeonMessages.AskSyncSecretShop, player =>
        {
            Restock(player);
            foreach (bool gems in bothShops)
                Tell(player, gems);
        });
        On(DungeonMessages.AskRenewSecretShop, (player, gems) =>
        {
            Explain(player);
            player.Pay(GainSource.RefreshSecretShop, gems: Table.StoreItemsRenewCost);
            Fill(player, gems, Server.Dice);
            Tell(player, gems);
        });
        On(DungeonMessages.BuyItemFromSecretShop, Buy);
    }

    /// <summary>Renews the goods in both lists if they are due.</summary>
    public static void Restock(Player player)
    {
        if (!Due(player.Dungeon.StoreRenewTime))
            return;
        player.Dungeon.StoreRenewTime = Now.AddSeconds(Table.storerefreshseconds);
        var dice = player.Server.DiceFor($"dungeon shop of {player.Id}", Now.Ticks);
        foreach (bool gems in bothShops)
            Fill(player, gems, dice);
    }

    static void Fill(Player player, bool gems, Random dice)
    {
        var goods = player.DungeonShop(gems);
        goods.Clear();
        goods.AddRange(player.Dealer(dice).Shop(gems));
    }

    /// <summary>Sells from the list that the player has seen, even if it has just expired.</summary>
    static void Buy(Player player, int index, bool gems)
    {
        Explain(player);
        if (player.DungeonShop(gems).Find(good => good.Index == index) is not { Sold: false, ItemCMD: { } reward } good)
            throw new Refusal(ErrorType.SaleOutItem);
        Refusal.Unless(!PuzzleArea.Holds(player, reward), ErrorType.HasOwn);
        if (gems)
            player.Pay(GainSource.SecretShopping, gems: good.Price);
        else
        {
            Refusal.Unless(player.Dungeon.SecretCoin >= good.Price, ErrorType.NoEnoughCredit);
            player.Dungeon.SecretCoin -= good.Price;
            player.SendDungeon();
        }
        good.Sold = true;
        player.Give(reward, GainSource.SecretShopping, show: true);
        Tell(player, gems);
    }

    static void Tell(Player player, bool gems) =>
        player.Send(DungeonMessages.SyncSecretShop, player.DungeonShop(gems), gems, player.Dungeon.StoreRenewTime);
}
