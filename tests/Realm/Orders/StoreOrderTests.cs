/*
 * Drives store orders from request to payment by sending a client's messages through a player's
 * seat and checking the replies, the purse and the equipment. Offer, Accept and Stock build on one
 * another: a store is asked for an offer, the offer becomes an order, and goods for a line are put
 * in stock before they are handed in. Ann starts with her equipment cleared, so the counts in the
 * tests cover just what a test has given her. Deadlines and waiting times are reached by passing
 * time in the house, so the order of those steps matters.
 */
using Morvex.Tests.Play;
using static Morvex.Lib.ShopMessages;

namespace Morvex.Tests.Realm;

public sealed class StoreOrderTests : IDisposable
{
    /// <summary>
    /// Ids of stores as the messages carry them; Offer and Accept use the first unless told
    /// otherwise.
    /// </summary>
    const int Kettle = 1,
        Goose = 2;

    readonly RealmHouse house = new();
    readonly Seat ann;

    public StoreOrderTests()
    {
        ann = house.Seat("Ann", player => player.Equipments.Clear(), stocked: true);
        house.Pass(TimeSpan.FromSeconds(1));
    }

    public void Dispose() => house.Dispose();

    StoreOrderInfo Offer(int store = Kettle) => ann.Do(StoreOrderRequestAssign, store).One(WaitAcceptStoreOrder);

    /// <summary>
    /// Requests a fresh offer first, so it works only while the store is free to make one. The
    /// order it returns is the one in the reply, with its lines, rewards and deadline.
    /// </summary>
    StoreOrderInfo Accept(int store = Kettle) => ann.Do(StoreOrderAccept, Offer(store).DataID).One(UpdateStoreOrder);

    /// <summary>
    /// Without a quality or a count the line's own are used. The command for a quality is found by
    /// adding its number to the command type for common pieces, so those command types must stay in
    /// the same sequence as Quality.
    /// </summary>
    void Stock(StoreOrderRequireItem line, Quality? quality = null, int? count = null) =>
        ann.Change(player =>
            player.Give(
                new GamerCommand(
                    GamerCommandType.Add_CommonEquipment_Count + (int)(quality ?? line.eQuality),
                    line.DataID,
                    count ?? line.Count
                ),
                GainSource.GMGrant
            )
        );

    /// <summary>
    /// The favour column is the change against the order's own FavorValue: nothing delivered costs
    /// 3, one or two lines change nothing, and all three add 5. The case of two lines also passes
    /// the deadline and must still be paid for both.
    /// </summary>
    [Theory]
    [InlineData(0, false, -3)]
    [InlineData(1, false, 0)]
    [InlineData(2, true, 0)]
    [InlineData(3, false, 5)]
    public void TheDeliveredLinesArePaidOnceAlsoAfterTheDeadline(int lines, bool late, int favour)
    {
        var order = Accept();
        for (int i = 0; i < lines; i++)
        {
            Stock(order.RequireItems[i]);
            ann.Do(StoreOrderSubmit, Kettle, i);
            // The expected coins are worked out from this object further down, so it has to show
            // the same deliveries as the realm.
            order.RequireItems[i].HaveSubmitted = true;
        }
        if (late)
            house.Pass(order.CurOrderEndTime - house.Now + TimeSpan.FromDays(1));
        // The purse is read after the reconnect and before the trade, so the sums below are what
        // the trade alone must add.
        ann.Reconnect();
        var (coins, gems) = ann.Purse();
        // One delivered line is enough for the first reward, while the gems of the third need all
        // three lines. With two lines that makes the coins for two lines plus the first reward,
        // and no gems.
        coins += ann.Ask(player => player.StoreOrderCoins(order, onlyshow: false)) + (lines > 0 ? order.RewardItems[0].Value : 0);
        gems += lines == 3 ? order.RewardItems[2].Value : 0;

        var settled = ann.Do(StoreOrderTrade, Kettle).One(UpdateStoreOrder);
        // The purse is compared after this second trade, so paying twice would show.
        ann.Do(StoreOrderTrade, Kettle);

        Assert.Equal((coins, gems), ann.Purse());
        Assert.Equal((StoreOrderState.NotAssigned, order.FavorValue + favour), (settled.State, settled.FavorValue));
        Assert.Equal(0, ann.Ask(player => player.Equipments.Count));
    }

    /// <summary>
    /// Each case breaks one condition and names the error expected for it; the goods must stay, and
    /// the reply must carry the true equipment and order.
    /// </summary>
    [Theory]
    [InlineData("sold", ErrorType.NoEnoughEquipment)]
    [InlineData("locked", ErrorType.NoEnoughEquipment)]
    [InlineData("late", ErrorType.BadTime)]
    [InlineData("twice", ErrorType.RepeatOperation)]
    [InlineData("no line", ErrorType.InvalidIndex)]
    public void ARefusedHandInTakesNothingAndSetsTheClientRight(string luck, ErrorType why)
    {
        var order = Accept();
        var line = order.RequireItems[0];
        // Sold leaves the player one piece short. The other cases hold enough for two deliveries,
        // so a second hand-in can't be refused for lack of goods.
        Stock(line, count: luck == "sold" ? line.Count - 1 : 2 * line.Count);
        if (luck == "locked")
            ann.Change(player => player.DetailData.LockedNotForSale.Add(new(line.DataID, line.eQuality)));
        if (luck == "late")
            house.Pass(order.CurOrderEndTime - house.Now + TimeSpan.FromSeconds(3));
        if (luck == "twice")
            ann.Do(StoreOrderSubmit, Kettle, 0);
        // Counted after the first hand-in of the "twice" case, so the comparison covers the
        // refused request alone.
        int stock = ann.Ask(player => player.Equipments.Count);

        // An index of -1 lies before the first line and must be answered with an error.
        var heard = ann.Do(StoreOrderSubmit, Kettle, luck == "no line" ? -1 : 0);

        Assert.Equal((why, stock), (heard.Error, heard.One(HeroMessages.SyncEquipments).Count));
        Assert.Equal(luck == "twice" ? 1 : 0, heard.One(UpdateStoreOrder).GetSubmitCount);
    }

    [Fact]
    public void ThePlainestPiecesGoFirst()
    {
        // For a line of 5 pieces, 2 epic and 4 of the asked quality make 6 in stock. The hand-in
        // takes the 4 and one epic, so the single piece left must be epic.
        var line = Accept().RequireItems[0];
        Stock(line, Quality.Epic, 2);
        Stock(line, count: line.Count - 1);
        ann.Do(StoreOrderSubmit, Kettle, 0);
        Assert.Equal(Quality.Epic, ann.Ask(player => player.Equipments.Single().eQuality));
    }

    [Fact]
    public void OneCustomerWaitsAtATimeAndThreeOrdersAreTheMost()
    {
        Offer();
        // Refused because the offer from Kettle is still unanswered, not because of the waiting
        // time.
        Assert.False(ann.Do(StoreOrderRequestAssign, Goose).Has(WaitAcceptStoreOrder));
        ann.Do(StoreOrderAccept, Kettle);
        // Accepting starts a wait before the next request, which is why an hour passes before each
        // later one.
        Assert.True(ann.Do(StoreOrderRequestAssign, Goose).One(UpdateNextStoreOrderAssginTime).Value > house.Now);
        foreach (int store in new[] { Goose, 3 })
        {
            house.Pass(TimeSpan.FromHours(1));
            Accept(store);
        }
        // Without this hour the fourth request could fail because of the wait and would say
        // nothing about the limit of three.
        house.Pass(TimeSpan.FromHours(1));
        Assert.False(ann.Do(StoreOrderRequestAssign, 4).Has(WaitAcceptStoreOrder));
    }

    [Fact]
    public void AnOfferThatRanOutOvernightCannotBeAcceptedAndKeepsNobodyAway()
    {
        var offer = Offer();
        Assert.Equal((Kettle, false), ann.Do(StoreOrderTryOT, Kettle).One(StoreOrderOTAccept));
        // The same question to the store is answered false while the offer stands and true once it
        // has run out.
        house.Pass(TimeSpan.FromHours(10));
        Assert.Equal(ErrorType.BadTime, ann.Do(StoreOrderAccept, Kettle).Error);
        Assert.Equal((Kettle, true), ann.Do(StoreOrderTryOT, Kettle).One(StoreOrderOTAccept));
        // The new offer shows the favour of the old one, so letting an offer run out costs
        // nothing.
        Assert.Equal(offer.FavorValue, Offer().FavorValue);
    }

    [Fact]
    public void AYoungShopIsFoundByAStoreAndAskedOnlyForWhatItCanMake()
    {
        var bob = house.Seat("Bob", player => player.Unlock(Feature.StoreOrder));
        house.Pass(TimeSpan.FromSeconds(1));
        bob.Change(player =>
        {
            // The blueprints are those of the first configured order, so at least one order exists
            // that Bob can make.
            foreach (int id in ConfigCache.StoreOrderConfig.Orders[0].OrderItemDataList[0].Items)
                player.LearnBlueprint(id, GainSource.GMGrant);
        });
        bob.Do(GetExcitedTicket); // any request will do
        var lines = bob.Do(StoreOrderRequestAssign, Kettle).One(WaitAcceptStoreOrder).RequireItems;
        Assert.NotEmpty(lines);
        Assert.True(bob.Ask(player => lines.TrueForAll(line => player.CanMake(player.GetUnlockedBlueprintInfo(line.DataID)!))));
    }

    [Fact]
    public void ASensibleKeeperDeliversOrdersAndHoldsFevers()
    {
        var bob = house.Seat("Bob", Morvex.Realm.OrderPreparations.Prepare, stocked: true);
        bob.Change(player =>
        {
            // Nothing else may take up time or goods.
            player.BriefData.FeatureUnlocked = [Feature.UnlockInn, Feature.StoreOrder, Feature.UnlockShopExcitedState];
            player.DetailData.LongCoin = 0;
            // With the progress already at its target, a fever needs no sales beforehand.
            player.DetailData.ExcitedProgress = ConfigCache.ExcitedSellConfig.ExcitedTarget;
        });
        var chronicle = new Keeper(house, bob) { Only = "Order|Fever|Work|Reap" }
            .Play(30)
            .Chronicle;
        // The diary is the failure message, so a failed run shows what the keeper did instead.
        Assert.All(new[] { "delivers an order", "ends a fever" }, act =>
            Assert.True(chronicle.Count(act) > 0, string.Join("\n", chronicle.Diary))
        );
        Assert.Empty(chronicle.Refusals);
    }
}
