namespace Morvex;

/// What stands on the four pages.
public sealed partial class WindowPay
{
    static string Money(float price) => MultiStringHelper.Format("MoneyUnit", price);

    void ShowBags()
    {
        var gamer = Gamer.Instance;
        foreach (var bag in gamer.OnSaleGoodsBags)
        {
            if (bag.Source is not { } source)
                continue;
            int left = gamer.GetGoodsBagLeftQuota(bag);
            var until = DeviceClock.Instance.ToLocal(bag.NextRefreshTime);
            Row()
                .Show(
                    MultiStringHelper.GetGoodsBagName(source.SourceID),
                    MultiStringHelper.Format("Pay_BagNote", left, $"{until.Month}.{until.Day}"),
                    source.Items,
                    left > 0 ? Money(source.Price) : Words("Pay_SoldOut"),
                    left > 0 ? () => PurchaseManager.BuyGoodsBag(source) : null
                );
        }
        if (gamer.OnSaleGoodsBags.Count == 0)
            return;
        // Others follow when the first has gone. A server that is late is not asked in every frame.
        DateTime end = gamer.OnSaleGoodsBags.Min(bag => bag.NextRefreshTime),
            soonest = SystemClock.UtcNow.AddSeconds(5);
        next = Ticks.Instance.Add(end > soonest ? end : soonest, Netware.Instance.RequestOnSaleGoodsBag);
    }

    void ShowFund()
    {
        if (ConfigCache.GrowthFundConfig is not { } fund)
            return;
        var gamer = Gamer.Instance;
        bool bought = gamer.HaveBougthGrowthFund();
        Row()
            .Show(
                Words("ItemName_GrowthFund"),
                MultiStringHelper.Format("Pay_FundNote", gamer.CurrencyHaveGotFromGrowthFund, gamer.GrowthFundTotalRewardCurrency),
                [],
                bought ? Words("Pay_Bought") : Money(fund.Price),
                bought ? null : PurchaseManager.BuyGrowthFund
            );
        foreach (var stage in fund.LevelRewards)
        {
            bool taken = gamer.HaveGotGrowthFundLevelReward(stage.Level),
                ready = bought && !taken && gamer.Level >= stage.Level;
            Row()
                .Show(
                    MultiStringHelper.Format("Pay_Level", stage.Level + 1),
                    "",
                    stage.Rewards,
                    Words(taken ? "Pay_Taken" : "Pay_Take"),
                    ready ? () => Netware.Instance.RequestGetGrowthFundStageReward(fund.SourceID, stage.Level) : null,
                    free: true
                );
        }
    }

    void ShowSteps()
    {
        var gamer = Gamer.Instance;
        if (ConfigCache.CascadePurchaseArray.GetBySourceID(gamer.CurCascadePurchaseID) is not { } pack)
            return;
        int bought = gamer.CompletedCurCascadePurchases.Count;
        for (int i = 0; i < pack.Purchases.Length; i++)
        {
            var step = pack.Purchases[i];
            Row()
                .Show(
                    MultiStringHelper.Format("Pay_Step", i + 1),
                    i > bought ? Words("Pay_StepNote") : "",
                    step.Goods,
                    i < bought ? Words("Pay_Bought") : Money(step.Price),
                    i == bought ? () => PurchaseManager.BuyCascadePurchaseItem(step, pack) : null
                );
        }
    }

    void ShowVip()
    {
        var (gamer, rules) = (Gamer.Instance, ConfigCache.VipGuardianConfig);
        if (gamer.IsVip)
            Row()
                .Show(
                    MultiStringHelper.Format("Pay_VipDays", gamer.LeftVipDays),
                    Words("Pay_VipDaily"),
                    [new(GamerCommandType.Add_Currency, rules.DailyCurrency)],
                    Words(gamer.HasGotVipDailyReward ? "Pay_Taken" : "Pay_Take"),
                    gamer.HasGotVipDailyReward ? null : Netware.Instance.GetVipDailyReward,
                    free: true
                );
        foreach (var card in ConfigCache.VipCardSourceArray)
            Row()
                .Show(
                    MultiStringHelper.GetVippCardName(card.SourceID),
                    MultiStringHelper.Format("Pay_VipNote", card.Days, rules.DailyCurrency),
                    [new(GamerCommandType.Add_Currency, card.InstantlyCurrency), new(GamerCommandType.Add_Item_Count, 1, card.Fire)],
                    Money(card.CostPrice),
                    () => BuyCard(card)
                );
    }

    static void BuyCard(VipCardSource card)
    {
        int limit = ConfigCache.VipGuardianConfig.DaysLimit;
        if (Gamer.Instance.LeftVipDays + card.Days <= limit)
            PurchaseManager.BuyVipCard(card);
        else
            WindowFloatup.Add(MultiStringHelper.Format("VipTimeLimit1", limit));
    }
}
