using static Morvex.Lib.ShopMessages;

namespace Morvex.Tests.Realm;

public sealed class FeverTests : IDisposable
{
    const int Sword = 11;

    readonly RealmHouse house = new(neighbours: true);
    readonly Seat ann;

    public FeverTests()
    {
        ann = house.Seat("Ann", stocked: true);
        house.Pass(TimeSpan.FromSeconds(1));
    }

    public void Dispose() => house.Dispose();

    HighSaleInfo Record(Heard heard) => heard.One(UpdateExcitedProgress).Item5;

    void Start()
    {
        ann.Change(player => player.DetailData.ExcitedProgress = player.DetailData.ExcitedProgressNow);
        Assert.Equal(1, ann.Do(AskStartExcitedSell).InOrder(UpdateExcitedProgress, RefillVisitors).One(UpdateExcitedProgress).Item3);
    }

    /// <summary>Sells a sword and returns the coins it brought.</summary>
    int SellSword()
    {
        var buyer = house.Ask(() =>
            CustomerInfo.NewInfoOfEquip(HumanType.Civilian, 1, ShoppingType.NPC_Buy_Inventory, Sword, Quality.Common)
        );
        ann.Change(player =>
        {
            player.DetailData.CustomerInfos = [buyer];
            player.AddEquipment(Sword, Quality.Common, GainSource.GMGrant);
        });
        long before = ann.Ask(player => player.DetailData.LongCoin);
        ann.Do(SellTradeWithHero, buyer.PeopleDataID, buyer.mHumanType, Quality.Common, house.Now);
        return (int)(ann.Ask(player => player.DetailData.LongCoin) - before);
    }

    [Fact]
    public void ItTakesAFullBarAndATicketAndNoFeverUnderWay()
    {
        int takings = SellSword();
        var heard = ann.Do(AskStartExcitedSell);
        Assert.Equal((ErrorType.NotSatisfied, takings), (heard.Error, heard.One(UpdateExcitedProgress).Item1));
        Start();
        Assert.Equal(ErrorType.RepeatOperation, ann.Do(AskStartExcitedSell).Error);
        ann.Do(AskOverExcitedSell);
        ann.Change(player => player.DetailData.ExcitedProgress = player.DetailData.ExcitedProgressNow);
        Assert.Equal(ErrorType.NotSatisfied, ann.Do(AskStartExcitedSell).Error);
    }

    [Fact]
    public void AFeverThatEndsWithTheGameClosedIsAccountedOnceAndShownUntilItWasSeen()
    {
        int usual = SellSword();
        Start();
        int takings = SellSword() + SellSword();
        Assert.Equal(4 * usual, takings);
        ann.Leave();
        house.Pass(TimeSpan.FromHours(1));
        ann.Reconnect();
        Assert.Equal(usual, SellSword());

        var heard = ann.Do(AskOverExcitedSell).InOrder(UpdateExcitedProgress, ExcitedSaleEndData);
        var (_, place, _, best) = heard.One(ExcitedSaleEndData);
        Assert.Equal((ann.Id, takings), (best[place].UserID, best[place].Info!.SaleGainMaxOnce));
        Assert.True(best.Count > 1 && Record(heard).newHighScore);

        var again = ann.Do(AskOverExcitedSell);
        Assert.Equal((2, takings, false), (Record(again).SaleCount, Record(again).SaleGainCount, again.Has(ExcitedSaleEndData)));
        Assert.True(ann.Reconnect().Has(ExcitedSaleEndData));
        ann.Do(FeverInfoShown);
        Assert.False(ann.Reconnect().Has(ExcitedSaleEndData));
    }

    /// <summary>If the next ticket's time were in the past, the client would ask for it endlessly.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 2)]
    [InlineData(5, 3)]
    [InlineData(24 * 400, 3)]
    public void TicketsComeByTheClockAndTheNextAlwaysLiesAhead(int hours, int tickets)
    {
        ann.Leave();
        house.Pass(TimeSpan.FromHours(hours));
        ann.Reconnect();
        ann.Do(GetExcitedTicket);
        var record = Record(ann.Do(GetExcitedTicket));
        Assert.Equal(tickets, record.MyTickets);
        Assert.InRange(record.NextTicketTime, house.Now.AddSeconds(1), house.Now.AddHours(2));
    }

    [Theory]
    [InlineData(9, 4, new[] { 9, 13, 17, 21 })]
    [InlineData(16, 4, new[] { 16, 20, 24, 4 })]
    [InlineData(9, 0, new[] { 9 })]
    public void TicketHoursFollowThePlayersClock(int first, int apart, int[] hours) =>
        Assert.Equal(
            hours,
            new ExcitedSellConfig
            {
                ExcitedTicketTimeBegin = 9,
                ExcitedTicketTimeEnd = 21,
                ExcitedTicketCD = apart,
            }.TicketHours(first)
        );
}
