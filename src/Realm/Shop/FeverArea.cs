namespace Morvex.Realm;

public sealed record FeverStarted : Deed;

/// <summary>
/// The sale fever. Sales fill its bar, tickets arrive over time, and starting it takes a full bar and a ticket.
///
/// Prices return to normal as soon as its time is over. Its results are added up when the client asks for the end, which it does as soon as the player is in
/// the shop.
/// </summary>
sealed class FeverArea : Area
{
    static ExcitedSellConfig Config => ConfigCache.ExcitedSellConfig;

    public FeverArea(GameServer server)
        : base(server)
    {
        On(ShopMessages.AskStartExcitedSell, Start);
        On(ShopMessages.AskOverExcitedSell, End);
        On(ShopMessages.GetExcitedTicket, player =>
        {
            CollectTickets(player.DetailData.MyHighSaleInfo);
            player.SendEnergy();
        });
        On(ShopMessages.GetRankList, player => FeverRankings.Send(player, ShopMessages.GetFeverRankList));
        On(ShopMessages.FeverInfoShown, player => player.DetailData.MyHighSaleInfo.ShownDetail = true);
        Hears<Sold>(Book);
        Counts<FeverStarted>(TaskType.EnterShopExciting);
        Counts<FeverStarted>(AchieveIDs.SaleFeverTimes);
    }

    public override void Advance(Player player)
    {
        if (player.FeverBook.Open || !player.BriefData.HasUnlockFeature(Feature.UnlockShopExcitedState))
            return;
        var (detail, record) = (player.DetailData, player.DetailData.MyHighSaleInfo);
        (player.FeverBook.Open, record.isSetActive) = (true, true);
        (record.MyTickets, record.NextTicketTime) = (record.MyTickets + 1, Config.NextTicketAfter(Now));
        detail.ExcitedProgressNow = Config.TakingsAfter(record.CountTimes);
        player.SendEnergy();
    }

    /// <summary>Sends the results of the last fever again if the player hasn't seen them.</summary>
    public override void SendLists(Player player)
    {
        if (player.DetailData is { InExcitMode: 0, MyHighSaleInfo: { CountTimes: > 0, ShownDetail: false } })
            FeverRankings.Send(player, ShopMessages.ExcitedSaleEndData);
    }

    /// <summary>Adds all tickets that have become due, up to the limit. After this, the next one is always in the future.</summary>
    static void CollectTickets(HighSaleInfo record)
    {
        while (record.isSetActive && Due(record.NextTicketTime))
        {
            bool room = record.MyTickets < Config.MaxExcitedTicket;
            if (room)
                (record.MyTickets, record.LastTicketTime) = (record.MyTickets + 1, record.NextTicketTime);
            record.NextTicketTime = Config.NextTicketAfter(room || record.NextTicketTime > Now ? record.NextTicketTime : Now);
        }
    }

    static void Start(Player player)
    {
        player.IfRefusedCorrect(player.SendEnergy);
        var (detail, record) = (player.DetailData, player.DetailData.MyHighSaleInfo);
        CollectTickets(record);
        Refusal.Unless(record.isSetActive, ErrorType.Forbid);
        Refusal.Unless(detail.InExcitMode == 0, ErrorType.RepeatOperation);
        Refusal.Unless(record.MyTickets > 0 && detail.ExcitedProgress >= detail.ExcitedProgressNow);
        record.MyTickets--;
        record.CountTimes++;
        (record.LastRec, record.UPriceGainCurrent, record.newHighScore, record.ShownDetail) = ([], 0, false, false);
        (detail.InExcitMode, detail.ExcitedEndTime) = (1, Now.AddSeconds(detail.FeverSeconds()));
        (detail.ExcitedProgress, detail.ExcitedProgressNow) = (0, Config.TakingsAfter(record.CountTimes));
        player.SendEnergy();
        Customers.Refill(player);
        player.Did(new FeverStarted());
    }

    static void Book(Player player, Sold sale)
    {
        var (detail, record) = (player.DetailData, player.DetailData.MyHighSaleInfo);
        if (sale.InFever)
        {
            var key = new EquipmentKey(sale.Goods.SourceID, sale.Quality);
            var before = record.LastRec.GetValueOrDefault(key);
            record.LastRec[key] = new() { TheCount = before.TheCount + 1, TheGain = before.TheGain + sale.Coins };
        }
        else if (record.isSetActive && detail.ExcitedProgress < detail.ExcitedProgressNow)
        {
            detail.ExcitedProgress = Math.Min(detail.ExcitedProgress + sale.Coins, detail.ExcitedProgressNow);
            player.SendEnergy();
        }
    }

    /// <summary>Ends the fever. Always notifies the client, which would otherwise keep the fever's music and speed.</summary>
    static void End(Player player)
    {
        var (detail, record) = (player.DetailData, player.DetailData.MyHighSaleInfo);
        bool running = detail.InExcitMode != 0;
        if (running)
            CloseAccount(record);
        detail.InExcitMode = 0;
        if (detail.ExcitedEndTime > Now)
            detail.ExcitedEndTime = Now;
        player.SendEnergy();
        if (!running)
            return;
        if (record.LotteryCoins() is > 0 and var coins)
            player.Give(new GamerCommand(GamerCommandType.Add_FurnitureCoin, coins), GainSource.UnCategory);
        FeverRankings.Enter(player);
        FeverRankings.Send(player, ShopMessages.ExcitedSaleEndData);
    }

    static void CloseAccount(HighSaleInfo record)
    {
        var (pieces, takings) = (record.LastPieces(), record.LastTakings());
        record.UPriceGainCurrent = takings / 2; // what the doubled prices have added
        record.UPriceGain += record.UPriceGainCurrent;
        record.SaleCount += pieces;
        record.SaleGainCount += takings;
        record.newHighScore = takings > record.SaleGainMaxOnce;
        (record.SaleMaxOnce, record.SaleGainMaxOnce) = (Math.Max(record.SaleMaxOnce, pieces), Math.Max(record.SaleGainMaxOnce, takings));
    }
}

/// <summary>Whether sale fevers are open to the player. This is a separate small record, to avoid reading the large ones every second.</summary>
[ProtoContract]
sealed class FeverBook
{
    [ProtoMember(1)]
    public bool Open { get; set; }
}
