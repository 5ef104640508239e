namespace Morvex.Realm;

/// <summary>The furniture lottery. Season pools without dates of their own take turns, a week each.</summary>
sealed class LotteryArea : Area
{
    public LotteryArea(GameServer server)
        : base(server)
    {
        On(GiftMessages.AskForFurnitureLotteryList, player => player.Send(GiftMessages.GetFurnitureLotteryList, Pools()));
        On(GiftMessages.AskForFurnitureLottery, Draw);
    }

    /// <summary>
    /// Returns the pools that are on sale or will be. Those that have ended are left out, because the client wouldn't wait for the next one otherwise.
    /// </summary>
    List<FurnitureLotterySource> Pools()
    {
        var pools = ConfigCache
            .FurnitureLotterySourceArray.Where(pool => pool.isActived)
            .ToLookup(pool => pool.Type == LotteryType.Season && pool.EndTime == default);
        var listed = pools[false].Where(pool => pool.Type != LotteryType.Season || Now < pool.EndTime).ToList();
        var (seasons, week) = (pools[true].ToArray(), Period.Week(Now));
        int turn = Math.Abs((int)Math.Round((week.Start - Period.Week(Server.FirstDay).Start).TotalDays / 7));
        for (int ahead = 0; ahead < seasons.Length; ahead++)
            listed.Add(seasons[(turn + ahead) % seasons.Length].During(week.Start.AddDays(7 * ahead), week.End.AddDays(7 * ahead)));
        return listed;
    }

    void Draw(Player player, int id, int draws, bool withGems)
    {
        player.IfRefused(_ =>
        {
            player.Send(GiftMessages.SyncLotteryCoin, player.DetailData.FurnitureCoin);
            player.Send(GiftMessages.FurnitureLottery_Error);
        });
        var pool = Pools().Find(pool => pool.SourceID == id && pool.IsOnSale(Now));
        Refusal.Unless(
            pool != null
                && draws is 1 or FurnitureLotterySource.ManyDraws
                && player.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLottery)
        );
        if (pool.Type == LotteryType.General)
            PayCoins(player, pool, draws, withGems);
        else
            player.Pay(GainSource.FurnitureLotteryCost, gems: pool.Price(draws));

        var won = new List<int>();
        while (won.Count < draws)
            won.Add(pool.Itemlist[Server.Dice.DrawIndex(pool.Itemlist, prize => prize.Rate)].FurnitureID);
        won.ForEach(player.KeepDecoration);
        player.Send(
            GiftMessages.FurnitureLottery_Success,
            won,
            player.DetailData.NextFreeFurnitureLotteryDate,
            player.DetailData.FurnitureCoin
        );
        player.Did(new FurnitureWon(draws));
    }

    /// <summary>Uses the free draw if it is due. Otherwise takes lottery coins, and gems for missing coins if the player has agreed.</summary>
    static void PayCoins(Player player, FurnitureLotterySource pool, int draws, bool withGems)
    {
        var detail = player.DetailData;
        if (draws == 1 && Due(detail.NextFreeFurnitureLotteryDate))
        {
            detail.NextFreeFurnitureLotteryDate = Now.AddHours(pool.FreeCD);
            player.SendMoney();
            return;
        }
        int missing = Math.Max(0, pool.Price(draws) - detail.FurnitureCoin);
        Refusal.Unless(missing == 0 || withGems);
        player.Pay(GainSource.FurnitureLotteryCost, gems: pool.GemsFor(missing));
        detail.FurnitureCoin -= pool.Price(draws) - missing;
    }
}
