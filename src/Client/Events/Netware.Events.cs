/*
 * Turns calls from the client into messages: a method hands its EventMessages value and arguments
 * to Send and returns at once, with no result for the caller. ApplyForPurchase is the one that may
 * send nothing, because it checks the payment limits first. Two others also report to
 * StatisticsMgr after sending.
 */
namespace Morvex;

/// Offers, purchases, festivals, sign-in and lottery.
public sealed partial class Netware
{
    public void RequestLotteryDataList() => this.Send(EventMessages.AskForFurnitureLotteryList);
    public void RequestDoLottery(int srcid, int times, bool instead) => this.Send(EventMessages.AskForFurnitureLottery, srcid, times, instead);
    /// <summary>
    /// Sends the current UTC time of SystemClock, whereas RequestSignIn takes its date from the
    /// caller.
    /// </summary>
    public void RequestMonthSignInfos() => this.Send(EventMessages.RequestMonthSignInfos, new DateText(SystemClock.UtcNow));
    public void RequestSignIn(DateTime date) => this.Send(EventMessages.RequestSign, new DateText(date));
    public void RequestMonthSignReward(int step) => this.Send(EventMessages.RequestMonthSignReward, step);
    public void GetAccumulateLoginEventInfo() => this.Send(EventMessages.GetAccumulateLoginEventInfo);
    public void GetAccumulateLoginReward() => this.Send(EventMessages.GetAccumulateLoginReward);
    public void RequestOnSaleGoodsBag() => this.Send(EventMessages.QueryOnSaleGoodsBag);
    public void RequestGetGrowthFundStageReward(int growthSourceID, int level) => this.Send(EventMessages.GetGrowthFundLevelReward, growthSourceID, level);
    public void GetVipDailyReward() => this.Send(EventMessages.GetVipDailyReward);
    public void GetFestivalTaskReward(int festivalID, int taskID) => this.Send(EventMessages.GetFestivalTaskReward, festivalID, taskID);
    public void ExchangeFestivalGoods(int festivalID, int goodsIndex) => this.Send(EventMessages.ExchangeFestivalGoods, festivalID, goodsIndex);
    public void AskFestivalRefresh() => this.Send(EventMessages.AskFestivalRefresh);
    public void AdrionRequestReward() => this.Send(EventMessages.AdrionViewed);
    public void AdrionRequestStart() => this.Send(EventMessages.AdrionOpen);

    /// Asks the server to open a purchase, unless the limits for minors forbid it.
    public void ApplyForPurchase(string itemIdentifier, PurchaseItemType itemType, float price, int srcID, string vendorTag)
    {
        // With no player, or with AdultSystemOn false, the pattern fails and the purchase goes on
        // unchecked. Otherwise limit holds the reason for the refusal, which is anything but None.
        if (Gamer.Instance is { AdultSystemOn: true } gamer && gamer.AdultSystem_CanPay(price) is not AdultSystemErrorType.None and var limit)
        {
            Front.Instance.ShowPayLimit(limit);
            // No request goes out on this path, so the waiting display is closed here.
            Front.Instance.CloseWaiting();
            return;
        }
        // The order differs from the parameters: the vendor tag comes before the source ID, and
        // the price is last.
        this.Send(EventMessages.ApplyForPurchase, itemIdentifier, itemType, vendorTag, srcID, price);
    }

    public void AskForFirstChargeReward()
    {
        this.Send(EventMessages.AskForFirstChargeReward);
        // Counted when the request is sent, not when a reward arrives.
        StatisticsMgr.OnGetFirstChargeReward();
    }

    public void PlayFestivalTurntable(int festivalID, bool free)
    {
        this.Send(EventMessages.PlayFestivalTurntable, festivalID, free);
        StatisticsMgr.OnPlayFestivalTurnTable(festivalID, free);
    }
}
