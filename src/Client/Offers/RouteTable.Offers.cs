namespace Morvex;

public static partial class RouteTable
{
    static void RouteOffers(IMessageRoutes on)
    {
        on.On(OfferMessages.OnSaleGoodsBag, bags => Me.UpdateOnSaleGoodsBag(bags));
        on.On(OfferMessages.UpdateGoodsBagPurchasedInfo, bought => Me.UpdateGoodsBagPurchasedInfo(bought));
        on.On(OfferMessages.PurchasedGoodsBagResult, (why, id) =>
        {
            Tell(GameLogType.PurchaseGoodsBagResult, new(why, id));
            if (why != ErrorType.NoError)
                Toast("ErrorInfo_BuyFail2");
            else if (ConfigCache.GoodsBagConfig.GetBagBySourceID(id) is { } bag)
                ShowBag(bag);
            else
                Toast("BuyVip_Succeed");
        });
        on.On(OfferMessages.BuyGrowthFundResult, why =>
        {
            if (why == ErrorType.NoError)
                Me.OpenGrowthFund();
            Tell(GameLogType.BuyGrowthFundResult, new(why));
        });
        on.On(OfferMessages.GetGrowthFundLevelRewardResult, (level, why) =>
        {
            if (why == ErrorType.NoError)
                Me.SetGotGrowthFundStageReward(level);
            Tell(GameLogType.GetGrowthFundLevelRewardResult, new(level, why));
        });
        on.On(OfferMessages.SetLevelAchieveList, levels => Me.SetLevelAchieveInfos(levels));
        on.On(OfferMessages.NewLevelAchieve, level => Me.GetNewLevelAchieveInfo(level));
        on.On(OfferMessages.UpdateAdrionInfo, info => Me.UpdateAdrionInfo(info));

        on.On(OfferMessages.BuyVipCardResult, (card, state) =>
        {
            Me.SyncVipInfo(state);
            if (card < 1)
                return;
            Toast("ErrorInfo_BuyVipSuccess");
            if (ConfigCache.VipCardSourceArray.GetBySourceID(card) is { } row)
                GetItem.Open(
                    [
                        new(GamerCommandType.Add_Currency, row.InstantlyCurrency),
                        new(GamerCommandType.Add_Item_Count, VipState.Fire, row.Fire),
                    ],
                    closetb: false,
                    maintask: false,
                    null
                );
            Tell(GameLogType.BuyVipCardResult, new(card));
        });
        on.On(OfferMessages.GetVipDailyRewardResult, (why, taken) =>
        {
            Me.UpdateLastTimeGetDailyReward(taken);
            Tell(GameLogType.GetVipDailyRewardResult, new(why));
        });
        on.On(OfferMessages.DEPRECATED_ChangeVipGuardianResult, () => { });
    }

    /// <summary>A bag of equipment is also written to the log.</summary>
    static void ShowBag(GoodsBagSource bag)
    {
        GetItem.Open(bag.Items, closetb: true, maintask: false, null);
        if (bag.Type != GoodsBagType.Equipment)
            return;
        string summary = Words("ErrorInfo_BuySuccess");
        foreach (var good in bag.Items)
            if (GamerCommandHelper.IsAddEquipment(good.Type))
                summary += MultiStringHelper.Format(
                    "ErrorInfo_BuySuccess_1",
                    good.Value,
                    Words($"{GamerCommandHelper.GetRewardEquipmentQuality(good)}"),
                    RewardFacts.Name(good)
                );
            else
                Log.Warning(MultiStringHelper.Format("ErrorInfo_BuySuccess_2", bag.SourceID));
        Log.Info(summary);
    }
}
