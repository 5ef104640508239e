using System.Net;

namespace Morvex.Tests.Realm;

/// <summary>Purchases with play money, from the order to the goods.</summary>
public sealed class PurchaseTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();
    readonly JsonStructs.LoginReturnInfo account;
    RealmClient client;

    public PurchaseTests()
    {
        house.UseRealTables();
        client = house.Play("Ann", out account);
        house.Change(account.id, player => (player.Role.Exp, player.Purse.Content) = (1_000_000, BeanPurse.Most * 100));
        house.MoveClock(TimeSpan.Zero); // a second passes: levels are noticed
    }

    public void Dispose()
    {
        client.Dispose();
        house.Dispose();
    }

    T Ask<T>(Func<Player, T> question) => house.Ask(account.id, question);

    /// <summary>Orders a product. Returns the order, or null and the reason why it was refused.</summary>
    PurchaseInfo? Apply(PurchaseItemType type, string product, int id, out ErrorType why)
    {
        client.Send(OfferMessages.ApplyForPurchase, product, type, "", id, 0.01f);
        for (why = ErrorType.NoError; client.Next() is { } frame; )
            foreach (var message in frame)
                if (message.Type == (int)SCMsgID.NewPurchase)
                    return SerializationHelper.Deserialize<PurchaseInfo>(message.Obj[0]);
                else if (message.Type == (int)SCMsgID.ApplyForPurchaseResult)
                {
                    why = (ErrorType)message.Int[0];
                    return null;
                }
        throw new EndOfStreamException();
    }

    bool Settle(PurchaseInfo order, string result = "paid", string? secret = null) =>
        Web.Post(
            house.Server.LoginAddress + PaymentService.Path,
            ("order", $"{order.ID}"),
            ("secret", secret ?? order.OrderID),
            ("result", result)
        ) == HttpStatusCode.OK;

    /// <summary>Everything that a purchase may change.</summary>
    string Belongings =>
        Ask(player =>
            $"""
                {player.DetailData.Currency} {player.DetailData.HasBoughtGrowthFund} {player.Vip.Info?.EndTime} {player.Business.Invested} {player.Equipments.Count} {player.Decorations.Count}
                {string.Join(' ', player.Items.Select(item => $"{item.SourceID}x{item.Count}"))} {string.Join(
                    ' ',
                    player.DetailData.SpecialResourcesInfo.Select(held => $"{held.Key}x{held.Value.CurrentCount}")
                )}
                {string.Join(' ', player.DetailData.UpgradeToolsInfo.Select(held => $"{held.Key}x{held.Value.CurrentCount}"))}
                """
        );

    [Theory]
    [InlineData(PurchaseItemType.Currency, "morvex.gems.2", 2, ErrorType.NoError)]
    [InlineData(PurchaseItemType.GoodsBag, "", 0, ErrorType.NoError)]
    [InlineData(PurchaseItemType.GrowthFund, "morvex.growth", 1, ErrorType.NotSatisfied)]
    [InlineData(PurchaseItemType.VipCard, "morvex.vip.3", 3, ErrorType.VipCardDaysEscape)]
    [InlineData(PurchaseItemType.LevelLimit, "morvex.level.2", 2, ErrorType.NotSatisfied)]
    [InlineData(PurchaseItemType.Cascade, "morvex.cascade.1.1", 1, ErrorType.NotSatisfied)]
    [InlineData(PurchaseItemType.BusinessInvest, "morvex.business.pass", 0, ErrorType.NotSatisfied)]
    public void EachOfferIsPaidOnceAndGivesOnce(PurchaseItemType type, string product, int id, ErrorType again)
    {
        if (type == PurchaseItemType.GoodsBag)
        {
            client.Send(OfferMessages.QueryOnSaleGoodsBag);
            var sold = SerializationHelper.Deserialize<List<OnSaleGoodsBagInfo>>(client.Until(SCMsgID.OnSaleGoodsBag).Obj[0]);
            (product, id) = Ask(_ => (sold[0].Source!.PurchaseItemID, sold[0].Source!.SourceID));
        }
        var order = Apply(type, product, id, out _)!;
        Assert.Equal(order.ID, Apply(type, product, id, out _)!.ID); // pressed twice
        Assert.Equal(Ask(_ => PurchaseOffer.Find(type, product, id)!.Price), order.Price);
        string before = Belongings;
        Assert.False(Settle(order, secret: "guessed"));
        Assert.Equal(before, Belongings);
        Assert.True(Settle(order));
        string after = Belongings;
        Assert.NotEqual(before, after);
        Assert.True(Settle(order));
        Assert.Equal(after, Belongings);
        if (type == PurchaseItemType.VipCard)
            Assert.True(Settle(Apply(type, product, id, out _)!)); // 180 days are the most
        Apply(type, product, id, out var why);
        Assert.Equal(again, why);
    }

    [Fact]
    public void ThePurseFillsDayByDayUntilItHoldsAChoice()
    {
        const string pack = "morvex.gems.2"; // 4.99
        bool Buys() => Settle(Apply(PurchaseItemType.Currency, pack, 2, out _)!);
        var fresh = house.Ask(() => BeanPurse.Since(SystemClock.UtcNow, SystemClock.UtcNow));
        house.Change(account.id, player => player.Purse.Content = fresh.Content);
        Assert.False(Buys());
        int days = Ask(player => player.Purse.DaysUntil(4.99f));
        house.MoveClock(TimeSpan.FromDays(days - 1));
        Assert.False(Buys());
        house.MoveClock(TimeSpan.FromDays(days));
        Assert.Equal((true, false), (Buys(), Buys()));
        house.MoveClock(TimeSpan.FromDays(1000));
        Assert.Equal(BeanPurse.Most, Ask(player => player.Purse.Beans));
    }

    [Theory]
    [InlineData(PurchaseItemType.Currency, "morvex.gems.1", 6)] // the product of one pack, the gems of another
    [InlineData(PurchaseItemType.Currency, "", 6)]
    [InlineData(PurchaseItemType.Cascade, "morvex.cascade.1.2", 1)] // not its turn
    [InlineData(PurchaseItemType.Cascade, "morvex.cascade.2.1", 2)] // not on sale
    [InlineData(PurchaseItemType.Unknow, "morvex.gems.1", 1)]
    public void WhatIsNotOfferedIsRefused(PurchaseItemType type, string product, int id)
    {
        Assert.Null(Apply(type, product, id, out var why));
        Assert.Equal(ErrorType.NotSatisfied, why);
    }

    [Theory]
    [InlineData(PurchaseItemType.GrowthFund, "morvex.growth"), InlineData(PurchaseItemType.BusinessInvest, "morvex.business.pass")]
    public void MadeUpIdsOpenNoFurtherOrders(PurchaseItemType type, string product) =>
        Assert.Equal(Apply(type, product, 1, out _)!.ID, Apply(type, product, 2, out _)!.ID);

    [Fact]
    public void WhatWasPaidWhileTheLineWasLostIsThereAfterwards()
    {
        var order = Apply(PurchaseItemType.Cascade, "morvex.cascade.1.1", 1, out _)!;
        client.Dispose();
        house.Change(account.id, player => player.Connection?.Close());
        Assert.True(Settle(order));
        for (int visit = 0; visit < 2; visit++)
        {
            client = new(house.Server.GamePort);
            client.Send(NetMessages.Reconnect, account.id, account.token);
            var frame = client.Next()!;
            var bought = SerializationHelper.Deserialize<List<PurchaseInfo>>(
                frame.Find(message => message.Type == (int)SCMsgID.CascadePurchaseList)!.Obj[0]
            );
            Assert.Equal(order.ID, Assert.Single(bought).ID);
            Assert.Equal(visit == 0, frame.Exists(message => message.Type == (int)SCMsgID.PurchaseResult)); // told once
            client.Dispose();
        }
    }

    [Fact]
    public void AnOrderThatWasGivenUpOrForgottenCannotBePaid()
    {
        var order = Apply(PurchaseItemType.Currency, "morvex.gems.1", 1, out _)!;
        string before = Belongings;
        Assert.True(Settle(order, "cancel"));
        Assert.False(Settle(order));
        order = Apply(PurchaseItemType.Currency, "morvex.gems.1", 1, out _)!;
        house.MoveClock(TimeSpan.FromHours(1));
        Assert.False(Settle(order));
        Assert.Equal(before, Belongings);
    }

    [Fact]
    public void TheRealmCanGiveWhateverIsForSale() => house.Change(account.id, player =>
        {
            foreach (
                var goods in ConfigCache
                    .LevelPurchaseArray.Select(row => row.Content)
                    .Concat(ConfigCache.CascadePurchaseArray.SelectMany(pack => pack.Purchases).Select(step => step.Goods))
                    .Concat(ConfigCache.GoodsBagConfig.GoodsBags.Select(bag => bag.Items))
                    .Concat(ConfigCache.FirstChargeRewardsSourceArray.Select(row => row.RewardItems))
            )
                player.Give(goods, GainSource.IAP);
        });

    [Fact]
    public void TheFirstPurchaseBringsAPresentOnce()
    {
        client.Send(OfferMessages.AskForFirstChargeReward);
        client.Until(SCMsgID.Error);
        Settle(Apply(PurchaseItemType.Currency, "morvex.gems.1", 1, out _)!);
        string before = Belongings;
        client.Send(OfferMessages.AskForFirstChargeReward);
        client.Until(SCMsgID.GetFirstChargeReward);
        string after = Belongings;
        client.Send(OfferMessages.AskForFirstChargeReward);
        client.Until(SCMsgID.GetFirstChargeReward);
        Assert.NotEqual(before, after);
        Assert.Equal(after, Belongings);
    }

    [Fact]
    public void LevelsOfTheFundAndVipDaysPayOnce()
    {
        int Gems() => Ask(player => player.DetailData.Currency);
        int Take(Action send, SCMsgID answer, int value)
        {
            send();
            return client.Until(answer).Int[value];
        }
        int Level() => Take(() => client.Send(OfferMessages.GetGrowthFundLevelReward, 1, 2), SCMsgID.GetGrowthFundLevelRewardResult, 1);
        int Day() => Take(() => client.Send(OfferMessages.GetVipDailyReward), SCMsgID.GetVipDailyRewardResult, 0);

        int before = Gems();
        Assert.Equal([30, 30], [Level(), Day()]); // neither is bought
        house.Change(account.id, player =>
        {
            player.DetailData.HasBoughtGrowthFund = true;
            player.ProlongVip(7);
        });
        Assert.Equal([0, 17, 0, 17], [Level(), Level(), Day(), Day()]);
        Assert.Equal(
            before
                + Ask(_ => ConfigCache.GrowthFundConfig!.GetLevelSource(2)!.Rewards[0].Value + ConfigCache.VipGuardianConfig.DailyCurrency),
            Gems()
        );
        house.MoveClock(TimeSpan.FromDays(1));
        Assert.Equal(0, Day());
    }

    [Fact]
    public void FrozenGuardiansKeepTheirTimeUntilVipGoesOn()
    {
        var now = house.Now;
        house.Change(account.id, player =>
        {
            player.Vip.Info = new() { EndTime = now.AddDays(-10) };
            player.Vip.Guardians.Add(new() { GuardianID = 1, EndTime = now.AddDays(-7) });
            player.ProlongVip(7);
        });
        Assert.Equal(3, (Ask(player => player.Vip.Guardians[0].EndTime) - now).TotalDays, 0.01);
        Assert.Equal(7, (Ask(player => player.Vip.Info!.EndTime) - now).TotalDays, 0.01);
    }
}
