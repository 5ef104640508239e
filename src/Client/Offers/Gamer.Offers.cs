namespace Morvex;

/// <summary>Offers of the pay window and of the bee, and rewards for videos.</summary>
public sealed partial class Gamer
{
    // ---- the growth fund

    public bool HaveBougthGrowthFund() => DetailData.HasBoughtGrowthFund;

    public bool HaveGotGrowthFundLevelReward(int level) => DetailData.HasGotGrowthFundLevels.Contains(level);

    public void SetGotGrowthFundStageReward(int level) => DetailData.HasGotGrowthFundLevels.Add(level);

    public static GrowthFundLevelSource? GetGrowthFundStageSource(int level) => ConfigCache.GrowthFundConfig?.GetLevelSource(level);

    public void OpenGrowthFund()
    {
        DetailData.HasBoughtGrowthFund = true;
        DetailData.HasGotGrowthFundLevels = [];
    }

    public bool CanGetGrowthFundLevelReward(int level) => HaveBougthGrowthFund() && Level >= level && !HaveGotGrowthFundLevelReward(level);

    public bool HaveGrowthFundReward =>
        ConfigCache.GrowthFundConfig?.LevelRewards.Any(stage => CanGetGrowthFundLevelReward(stage.Level)) == true;

    public int GrowthFundTotalRewardCurrency => GrowthFundCurrency(static _ => true);
    public int CurrencyHaveGotFromGrowthFund => GrowthFundCurrency(HaveGotGrowthFundLevelReward);

    static int GrowthFundCurrency(Predicate<int> counts) =>
        (ConfigCache.GrowthFundConfig?.LevelRewards ?? []).Where(stage => counts(stage.Level)).Sum(stage => stage.Gems?.Value ?? 0);

    // ---- goods bags

    public List<OnSaleGoodsBagInfo> OnSaleGoodsBags { get; private set; } = [];

    public void UpdateOnSaleGoodsBag(List<OnSaleGoodsBagInfo> bags)
    {
        OnSaleGoodsBags = bags;
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateOnSaleGoodsBag);
    }

    /// <summary>Sets how many bags the player has bought, with one entry per kind of bag.</summary>
    public void UpdateGoodsBagPurchasedInfo(List<GoodsBagPurchaseInfo> bought)
    {
        DetailData.GoodsBagPurchasedInfo = [.. bought];
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateGoodsBagPurchasedInfo);
    }

    /// <summary>How many of these bags the player can still buy in the current period.</summary>
    public int GetGoodsBagLeftQuota(OnSaleGoodsBagInfo bag)
    {
        int quota = bag.Source?.Quota ?? 0;
        var bought = DetailData.GoodsBagPurchasedInfo?.ElementAtOrDefault((int)bag.Type);
        return bought?.RefreshTime == bag.RefreshTime ? Math.Max(0, quota - bought.PurchasedCount) : quota;
    }

    // ---- offers for reaching a level

    readonly List<LevelAchieveInfo> levelAchieves = [];

    bool HasBought(LevelPurchaseSource offer) =>
        _limitPurchaseInfos.Exists(order => order.ItemType == PurchaseItemType.LevelLimit && order.SourceID == offer.SourceID);

    /// <summary>The running offers in the order of their pages, each with its start time.</summary>
    public OrderedDictionary<LevelPurchaseSource, DateTime> GetVaildLevelLimitPurchase()
    {
        var (offers, now) = (new OrderedDictionary<LevelPurchaseSource, DateTime>(), SystemClock.UtcNow);
        foreach (var reached in levelAchieves)
            if (
                Array.FindLast(ConfigCache.LevelPurchaseArray, row => row.RequireLevel <= reached.Level && !HasBought(row)) is { } offer
                && (now - reached.AchieveUtcTime).TotalHours < offer.LimitHours
                && !(offers.TryGetValue(offer, out var start) && start >= reached.AchieveUtcTime)
            )
                offers[offer] = reached.AchieveUtcTime;
        return offers;
    }

    /// <summary>Adds the level and announces its first offer that this device hasn't shown yet. Returns false if there is none.</summary>
    public bool GetNewLevelAchieveInfo(LevelAchieveInfo reached)
    {
        var seen = LocalPlayer.LevelLimitPurchaseIds;
        var offer = Array.Find(ConfigCache.LevelPurchaseArray, row =>
            row.RequireLevel <= reached.Level && !seen.Contains(row.SourceID) && !HasBought(row)
        );
        if (offer == null)
            return false;
        LocalPlayer.LevelLimitPurchaseIds = [.. seen, offer.SourceID];
        LocalPlayer.LevelLimitPurchaseIds_Read = [.. LocalPlayer.LevelLimitPurchaseIds_Read, offer.SourceID];
        levelAchieves.Add(reached);
        ShopController.Instance?.CreateBeeNpc(false);
        return true;
    }

    public void SetLevelAchieveInfos(List<LevelAchieveInfo> levels)
    {
        levelAchieves.Clear();
        foreach (var reached in levels)
            if (!GetNewLevelAchieveInfo(reached))
                levelAchieves.Add(reached);
    }

    // ---- videos

    public AdrionInfo? TheADInfo { get; private set; }

    public void UpdateAdrionInfo(AdrionInfo info)
    {
        TheADInfo = info;
        AdrionTrigger.Instance?.Check();
        DelegateOnAdrionInfoChange.Raise(static call => call());
    }

    /// <summary>Counts a watched video, and asks the server for its reward.</summary>
    public void ViewAD()
    {
        if (TheADInfo is not { islimited: false } info)
            return;
        if (info.viewcount == 0)
            info.LastViewUtcTime = SystemClock.UtcNow;
        info.TodayViewCount++;
        Netware.Instance.AdrionRequestReward();
    }
}
