/*
 * Sends the requests about offers, purchases and VIP to the server. The methods return no result,
 * so callers learn the outcome from later messages.
 */
namespace Morvex;

/// <summary>Requests about offers, purchases and VIP.</summary>
public sealed partial class Netware
{
    public void RequestOnSaleGoodsBag() => this.Send(OfferMessages.QueryOnSaleGoodsBag);

    public void RequestGetGrowthFundStageReward(int growthSourceID, int level) =>
        this.Send(OfferMessages.GetGrowthFundLevelReward, growthSourceID, level);

    public void GetVipDailyReward() => this.Send(OfferMessages.GetVipDailyReward);

    public void AdrionRequestReward() => this.Send(OfferMessages.AdrionViewed);

    public void AdrionRequestStart() => this.Send(OfferMessages.AdrionOpen);

    /// <summary>Asks the server to open a purchase, unless the limits for minors forbid it.</summary>
    public void ApplyForPurchase(string itemIdentifier, PurchaseItemType itemType, float price, int srcID, string vendorTag)
    {
        // CanPay is asked only while the system for minors is on. Any answer but None is kept in
        // `limit`, shown to the player, and ends the method before anything is sent.
        if (Me is { AdultSystemOn: true } gamer && gamer.AdultSystem_CanPay(price) is not AdultSystemErrorType.None and var limit)
        {
            ClientUi.Instance.ShowPayLimit(limit);
            // No request goes out, so no answer would come to end the waiting display.
            ClientUi.Instance.CloseWaiting();
            return;
        }
        this.Send(OfferMessages.ApplyForPurchase, itemIdentifier, itemType, vendorTag, srcID, price);
    }

    public void AskForFirstChargeReward()
    {
        this.Send(OfferMessages.AskForFirstChargeReward);
        // Counted when the request is sent, not when the reward arrives.
        StatisticsMgr.OnGetFirstChargeReward();
    }

    [Obsolete("A guardian is chosen with UseItem.")]
    public void ChangeVipGuardian(int guardianID) => throw new NotSupportedException("have deprecated!");
}
