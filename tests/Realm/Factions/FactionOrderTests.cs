/*
 * Tests a faction order from acceptance to payment, and the prestige rewards, chests and event
 * logs around it. The constructor accepts one order and keeps the LegionOrderInfo from the reply,
 * from which the tests take goods, counts and the expected pay. Fill stocks exactly what a line
 * needs and hands it in. Time moves only through house.Pass.
 */
using Morvex.Lib;
using static Morvex.Lib.FactionMessages;

namespace Morvex.Tests.Realm;

public sealed class FactionOrderTests : IDisposable
{
    const int Crown = 1;

    readonly RealmHouse house = new();
    readonly Seat ann;
    readonly LegionOrderInfo order;

    public FactionOrderTests()
    {
        ann = house.Supplier("Ann");
        order = ann.Do(AcceptLegionOrder, Crown).One(NewLegionOrderComing);
    }

    public void Dispose() => house.Dispose();

    int Goods(int line) => order.PurchaseItems[line].EquipmentID;

    void Fill(int line)
    {
        ann.Stock(Goods(line), order.PuchaseCount);
        ann.Do(SubmitLegionOrderRequire, Crown, line, order.PuchaseCount).One(LegionOrderUpdated);
    }

    [Fact]
    public void AFullOrderPaysWhatWasOfferedOnceAndTheNextComesAfterTheRest()
    {
        for (int line = 0; line < FactionRules.Stages; line++)
            Fill(line);
        var (coins, keys) = (ann.Coins(), ann.Ask(player => player.DetailData.KeyCount));
        ann.Do(EndLegionOrder, Crown).One(LegionOrderEnded);
        // The second ending comes before the coins are compared, so a double payment would show in
        // the sum.
        Assert.Equal(ErrorType.InvalidLegionOrder, ann.Do(EndLegionOrder, Crown).Error);

        Assert.Equal(coins + house.Ask(() => order.OfferCoins), ann.Coins());
        // Keys are compared as a gain, prestige and badges as totals, which relies on ann's
        // relation starting at zero.
        Assert.Equal(
            (keys + 1, 35, 2 * order.PuchaseCount),
            ann.Ask(player => (player.DetailData.KeyCount, player.Relation(Crown).Prestige, player.Relation(Crown).BadgeCount))
        );
        Assert.False(ann.Do(RequestNewLegionOrder, Crown).Has(NewLegionOrderComing));
        house.Pass(TimeSpan.FromHours(1));
        Assert.False(ann.Do(RequestNewLegionOrder, Crown).One(NewLegionOrderComing).HaveAccepted);
    }

    [Fact]
    public void AnOrderThatRunsOutTakesNothingMoreAndWaitsToPayForWhatItGot()
    {
        Fill(0);
        // This single piece is refused once the order has run out, and is the one still counted at
        // the end.
        ann.Stock(Goods(1), 1);
        ann.Leave();
        house.Pass(TimeSpan.FromDays(9));
        ann.Reconnect();
        Assert.False(ann.Do(RequestNewLegionOrder, Crown).Has(NewLegionOrderComing));
        var late = ann.Do(SubmitLegionOrderRequire, Crown, 1, 1);
        Assert.Equal(ErrorType.InvalidLegionOrder, late.Error);
        Assert.True(late.Has(HeroMessages.SyncEquipments));

        long coins = ann.Coins();
        var (relation, ended) = ann.Do(EndLegionOrder, Crown).One(LegionOrderEnded);
        Assert.Equal((1, 0, 1), (ended.Stage, relation.Prestige, ann.Ask(player => player.Equipments.Count)));
        Assert.Equal(coins + house.Ask(() => (int)(order.PurchaseItems[0].BasePrice() * order.PuchaseCount * 0.6f)), ann.Coins());
    }

    [Fact]
    public void ThePlainestPiecesGoAndLockedOnesStay()
    {
        foreach (var quality in (Quality[])[Quality.Epic, Quality.Common, Quality.Great])
            ann.Stock(Goods(0), 1, quality);
        ann.Change(player => player.DetailData.LockedNotForSale.Add(new(Goods(0), Quality.Common)));
        // Of three pieces the Common one is locked, so two can go: 3 is too many, and 0 and -1 get
        // the same error. Handing in 1 then takes the Great piece and leaves Common and Epic.
        Assert.All([3, 0, -1], count => Assert.Equal(ErrorType.NoEnoughEquipment, ann.Do(SubmitLegionOrderRequire, Crown, 0, count).Error));
        Assert.True(ann.Do(SubmitLegionOrderRequire, Crown, 0, 1).Has(HeroMessages.SyncEquipments));
        Assert.Equal([Quality.Common, Quality.Epic], ann.Ask(player => player.Equipments.Select(piece => piece.eQuality).Order().ToList()));
    }

    [Fact]
    public void APrestigeRewardIsGivenOnceAndNotEarly()
    {
        bool Claim(int stage) =>
            ann.Do(GetLegionPrestigeReward, Crown, (LegionPrestigeStage)stage).One(GetLegionPrestigeRewardResult).Item1;
        Assert.False(Claim(0));
        ann.Change(player => player.AddPrestige(Crown, 50));
        // The claims run from left to right: -1 is no stage, stage 0 pays once and then refuses,
        // and 50 prestige is too little for stage 1.
        Assert.Equal((false, true, false, false), (Claim(-1), Claim(0), Claim(0), Claim(1)));
    }

    [Fact]
    public void AChestNeedsBothBadgesAndKeysAndARefusedOneCostsNeither()
    {
        (int, int) Purse() => ann.Ask(player => (player.Relation(Crown).BadgeCount, player.DetailData.KeyCount));
        // First the key is lacking. After two are bought, one chest takes 10 badges and 1 key, and
        // the next fails on the 9 badges left, with the purse unchanged.
        ann.Change(player => (player.Relation(Crown).BadgeCount, player.DetailData.KeyCount) = (19, 0));
        Assert.False(ann.Do(AceChestOpen, Crown, 0).Has(AceChestReward));
        Assert.Equal(ErrorType.CountLimit, ann.Do(NetMessages.CostBuyItem, -2).Error);
        ann.Do(NetMessages.CostBuyItem, 2);
        Assert.Equal((19, 2), Purse());
        Assert.True(ann.Do(AceChestOpen, Crown, 0).Has(AceChestReward));
        Assert.False(ann.Do(AceChestOpen, Crown, 0).Has(AceChestReward));
        Assert.Equal((9, 1), Purse());
    }

    [Fact]
    public void TheFactionsLiveOnWhileNobodyLooks()
    {
        house.Pass(TimeSpan.FromDays(200));
        var now = house.Now;
        Assert.All(ann.Do(FetchLegionList).One(UpdateLegionList), faction =>
        {
            Assert.InRange(faction.EventLogs.Count, 2, 30);
            // The newest entry must be at most three days old, so the logs have to go on through
            // all 200 days.
            Assert.InRange(faction.EventLogs.Max(entry => entry.HappendTime), now.AddDays(-3), now);
        });
    }
}
