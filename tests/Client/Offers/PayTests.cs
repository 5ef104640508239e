using System.Globalization;
using System.Net;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>Purchases from the button to the gems, with a real realm.</summary>
public sealed class PayTests : IDisposable
{
    readonly Visit visit = new();
    readonly RealmHouse house;
    readonly MemoryAnalytics analytics = Host.Set(new MemoryAnalytics());
    readonly List<PurchaseInfo> completed = [];

    public PayTests()
    {
        house = RealmHouse.Running(visit.Bundles);
        Host.Set<IAnalytics>(analytics);
        StatisticsMgr.Init();
        Gamer.DelegateOnPurchaseCompleted.Add(completed.Add);
    }

    public void Dispose()
    {
        visit.Dispose();
        house.Dispose();
    }

    void Settle(PurchaseInfo order, bool paid = true)
    {
        bool? done = null;
        visit.World.Main.GetOrAdd<Ticks>().Run(PlayMoney.Settle(order, paid, answer => done = answer));
        visit.Until(() => done != null, "settled");
        Assert.True(done);
    }

    [Fact]
    public void APackOfGemsArrives()
    {
        var account = house.Register("Ann");
        Gamer.DelegateOnLoginAccount.Raise(call => call(account.id));
        visit.Enter(house.Server.GamePort, account);
        house.Change(account.id, player => player.Purse.Content = BeanPurse.Most * 100);
        PurchaseInfo? order = null;
        Gamer.DelegateOnGetNewPurchase.Add(made => order = made);
        var (gamer, pack) = (Me, ConfigCache.CurrencyBagSourceArray[1]);
        int before = gamer.Currency;
        PurchaseManager.BuyCurrency(pack);
        visit.Until(() => order != null, "ordered");
        Gamer.DelegateOnRequestPlatformPurchase.Raise(call => call(order!));
        Settle(order!);
        visit.Until(() => visit.Ui.Seen.Contains("toast BuyGemSuccess"), "told");
        Assert.Equal((before + pack.CurrencyCount, 1), (gamer.Currency, completed.Count));
        Assert.Equal(FirstChargeState.Purchased, gamer.GetPlayerRechageState());
        Assert.Contains($"account {account.id} Level=1", analytics.Reports);
        Assert.Contains(analytics.Reports, line =>
            line.StartsWith(
                $"charge request Order={order!.ID} Product={pack.PurchaseIdentify} Amount=4 Currency=CNY Gems={pack.CurrencyCount}"
            )
        );
        Assert.Contains($"charge success Order={order!.ID}", analytics.Reports);
    }

    [Fact]
    public void WhoPlaysWithAnAccountLearnsWhatItsPurseHolds()
    {
        var account = house.Register("Ann");
        visit.Enter(house.Server.GamePort, account);
        house.Change(account.id, player => player.Purse.Content = 701);
        BeanPurse? purse = null;
        visit.World.Main.GetOrAdd<Ticks>().Run(PlayMoney.AskPurse(heard => purse = heard));
        visit.Until(() => purse != null, "told");
        Assert.Equal(7.01f, purse!.Beans);
        Assert.Equal(
            HttpStatusCode.BadRequest,
            Web.Post(Me.PurchaseCallbackUrl, ("order", $"{account.id}"), ("secret", "guessed"), ("result", "purse"))
        );
    }

    [Fact]
    public void WhatIsPaidWhileTheLineIsLostArrivesWithTheNextOne()
    {
        var account = house.Register("Ann");
        visit.Enter(house.Server.GamePort, account);
        house.Change(account.id, player => player.Purse.Content = BeanPurse.Most * 100);
        PurchaseInfo? order = null;
        Gamer.DelegateOnGetNewPurchase.Add(made => order = made);
        var pack = CascadePurchaseSource.OnSale!;
        PurchaseManager.BuyCascadePurchaseItem(pack.Purchases[0], pack);
        visit.Until(() => order != null, "ordered");
        int lost = 0;
        visit.Line.AddDisconnectCallback(() => lost++);
        house.Change(account.id, player => player.Connection!.Close());
        visit.Until(() => lost > 0, "lost");
        Settle(order!);
        Assert.Empty(completed);
        visit.Ui.Seen.Clear();
        visit.Connect(house.Server.GamePort);
        visit.Line.RequestReconnect();
        visit.Until(() => visit.Ui.Seen.Contains("shop"), "back");
        visit.Until(() => completed.Count > 0, "delivered");
        Assert.Equal(order!.ID, Assert.Single(completed).ID);
        Assert.Equal(order.ID, Assert.Single(Me.CompletedCurCascadePurchases).ID);
    }

    [Theory]
    [InlineData(PurchaseItemType.Currency, "", 2, "4.99", "ItemName_Currency")]
    [InlineData(PurchaseItemType.Cascade, "morvex.cascade.1.3", 1, "4.99", "The Understudy's Trunk")]
    [InlineData(PurchaseItemType.Cascade, "morvex.cascade.9.9", 1, "0", "Unknow")]
    [InlineData(PurchaseItemType.Unknow, "", 1, "0", "Unknow")]
    public void OrdersHaveNamesAndPrices(PurchaseItemType type, string product, int id, string price, string name)
    {
        ConfigCache.Use(RealTables.All);
        Assert.Equal(price, PurchaseManager.PendingItemPaymentAmount(type, product, id));
        if (name != "ItemName_Currency")
            Assert.Equal(name, PurchaseManager.PendingItemName(type, product, id));
    }
}

/// <summary>When a minor has to stop playing. The clock stands still.</summary>
public sealed class AdultTimerTests : IDisposable
{
    readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    [Theory]
    [InlineData("", "2026-07-01 12:00", 3000, 600, AdultSystemErrorType.UnRegistedPlayer_Online_OverTime)]
    [InlineData("2011", "2026-07-01 21:30", 1000, 1800, AdultSystemErrorType.PlayerBelow18_NightMode)] // a Wednesday
    [InlineData("2011", "2026-07-04 20:00", 10000, 800, AdultSystemErrorType.PlayerBelow18_Online_OverTime)] // a Saturday
    [InlineData("2011", "2026-07-01 21:00", 3000, 2400, AdultSystemErrorType.PlayerBelow18_Online_OverTime)]
    [InlineData("1980", "2026-07-01 23:00", 90000, -1, AdultSystemErrorType.None)]
    public void PlayEndsInTime(string born, string now, int used, int left, AdultSystemErrorType why)
    {
        var clock = DeviceClock.Instance;
        clock.Fixed = DateTime.SpecifyKind(DateTime.Parse(now, CultureInfo.InvariantCulture), DateTimeKind.Utc);
        SystemClock.Instance.setLocalTimeOffset(clock.UtcNow, TimeSpan.Zero);
        var gamer = Gamer.NewInstance(new GamerBriefData());
        var manager = new SceneObject("AdultSystemMgr").Add<AdultSystemMgr>();
        gamer.AdultSystem_Update(
            true,
            new() { id_card_number = born == "" ? "" : $"110101{born}01010000", online_seconds_today = used },
            0
        );
        manager.SetupOfflineTick(gamer);
        clock.Offset = TimeSpan.FromSeconds(left > 0 ? left - 1 : 100_000);
        visit.World.Frame(0.1f);
        Assert.Empty(visit.Ui.Seen);
        if (left < 0)
            return;
        clock.Offset = TimeSpan.FromSeconds(left + 1);
        visit.World.Frame(0.1f);
        Assert.Equal($"stop {why}", Assert.Single(visit.Ui.Seen));
    }

    [Fact]
    public void TheLimitDoesNotComeAfterALogout()
    {
        var gamer = Gamer.NewInstance(new GamerBriefData());
        gamer.AdultSystem_Update(true, new(), 0);
        new SceneObject("AdultSystemMgr").Add<AdultSystemMgr>().SetupOfflineTick(gamer);
        visit.Line.Disconnect();
        DeviceClock.Instance.Offset = TimeSpan.FromHours(2);
        visit.World.Frame(0.1f);
        Assert.Empty(visit.Ui.Seen);
    }
}
