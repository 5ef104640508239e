using static Morvex.Lib.FactionMessages;
using static Morvex.Lib.GuildMessages;

namespace Morvex.Tests.Realm;

/// <summary>Ann asks Bob and Cid for the first line of her order.</summary>
public sealed class AppealTests : IDisposable
{
    const int Crown = 1;

    readonly RealmHouse house = new();
    readonly Seat ann,
        bob,
        cid;
    readonly int goods,
        needed;

    public AppealTests()
    {
        (ann, bob, cid) = (house.Supplier("Ann"), house.Supplier("Bob"), house.Supplier("Cid"));
        bob.Found(ann, cid);
        var order = ann.Do(AcceptLegionOrder, Crown).One(NewLegionOrderComing);
        (goods, needed) = (order.PurchaseItems[0].EquipmentID, order.PuchaseCount);
        ann.Do(AppealLegionOrder, Crown, 0);
        // Ann gets goods too: one test has her deliver, another has her give to herself, and that
        // refusal must not come from empty shelves.
        foreach (var seat in (Seat[])[ann, bob, cid])
            seat.Stock(goods, needed);
    }

    public void Dispose() => house.Dispose();

    bool Gives(Seat donor, int count) => donor.Do(DonateAppealLegionOrder, ann.Id, Crown, count).One(DonateAppealLegionOrderRsl).Item1;

    int Delivered => ann.Ask(player => player.FactionOrder(Crown)!.Delivered);

    [Fact]
    public void OfTwoWhoBringTheLastPieceOnlyTheFirstGivesIt()
    {
        // Leaves room for a single piece, so that two gifts of one compete for it.
        ann.Do(SubmitLegionOrderRequire, Crown, 0, needed - 1);
        ann.Leave();
        var (bobs, cids) = (bob.Coins(), cid.Coins());
        Assert.Equal((true, false), (Gives(bob, 1), Gives(cid, 1)));
        Assert.True(bob.Coins() > bobs && bob.Ask(player => player.DetailData.Credit) > cid.Ask(player => player.DetailData.Credit));
        // Cid keeps his coins and all his pieces: a refused gift takes nothing.
        Assert.Equal((cids, needed), (cid.Coins(), cid.Ask(player => player.Equipments.Count)));
        Assert.Equal(needed, ann.Reconnect().One(LegionOrderList).Find(order => order.LegionID == Crown)!.Delivered);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void AnAppealGoesWithItsMemberOrItsOrderAndTheGiftsStay(bool leaves)
    {
        Assert.True(Gives(bob, 1));
        _ = leaves ? ann.Do(LeaveFirm, ann.GuildId()) : ann.Do(EndLegionOrder, Crown);
        Assert.Equal((ann.Id, Crown), cid.Listen().One(RemoveLegionOrderAppeal));
        Assert.Equal((false, 1), (Gives(cid, 1), Delivered));
    }

    [Fact]
    public void NobodyAsksTwiceOrGivesToHimselfOrBeyondTheDaysLimit()
    {
        Assert.Equal(ErrorType.RepeatOperation, ann.Do(AppealLegionOrder, Crown, 1).One(AppealLegionOrderRsl).Item3);
        Assert.Equal((false, true), (Gives(ann, 1), Gives(bob, 1)));
        // Sets the count straight to the limit. The next gift is refused, and a day later bob's
        // second accepted gift makes Delivered 2.
        bob.Change(player => player.DetailData.AppealOrderDonateCount = GlobalVar.DonateAppealOrderDailyLimit);
        Assert.False(Gives(bob, 1));
        house.Pass(TimeSpan.FromDays(1));
        Assert.Equal((true, 2), (Gives(bob, 1), Delivered));
    }
}
