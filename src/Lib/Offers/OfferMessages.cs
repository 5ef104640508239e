/*
 * Declares the offer messages once, each as a shared static object that joins an id to the types
 * of its arguments. A Request takes a CSMsgID and goes to the server; a Push takes an SCMsgID and
 * comes from it. The order of the type arguments is part of the message, and it varies: some
 * results start with the ErrorType, others end with it.
 */
namespace Morvex.Lib;

/// <summary>Offers, purchases and VIP. Comments name the arguments that the types don't explain.</summary>
public static class OfferMessages
{
    // From the client
    public static readonly Request QueryOnSaleGoodsBag = new(CSMsgID.QueryOnSaleGoodsBag);
    /// <summary>
    /// Both arguments are ints, so the compiler can't notice when they are swapped. Levels count
    /// from 0, as in GrowthFundLevelSource, so 0 is a real level.
    /// </summary>
    public static readonly Request<int, int> GetGrowthFundLevelReward = new(CSMsgID.GetGrowthFundLevelReward);  // fund, level
    public static readonly Request GetVipDailyReward = new(CSMsgID.GetVipDailyReward);
    /// <summary>
    /// Product and table row are both strings with the vendor tag between them; swapping them
    /// compiles too.
    /// </summary>
    public static readonly Request<string, PurchaseItemType, string, int, float> ApplyForPurchase = new(CSMsgID.ApplyForPurchase);  // product, vendor tag, table row, price
    public static readonly Request AskForFirstChargeReward = new(CSMsgID.AskForFirstChargeReward);
    public static readonly Request AdrionViewed = new(CSMsgID.AdrionViewed);
    public static readonly Request AdrionOpen = new(CSMsgID.AdrionOpen);

    // From the server
    public static readonly Push<List<OnSaleGoodsBagInfo>> OnSaleGoodsBag = new(SCMsgID.OnSaleGoodsBag);
    public static readonly Push<List<GoodsBagPurchaseInfo>> UpdateGoodsBagPurchasedInfo = new(SCMsgID.UpdateGoodsBagPurchasedInfo);
    public static readonly Push<ErrorType, int> PurchasedGoodsBagResult = new(SCMsgID.PurchasedGoodsBagResult);  // bag
    public static readonly Push<ErrorType> BuyGrowthFundResult = new(SCMsgID.BuyGrowthFundResult);
    /// <summary>
    /// Returns the level but not the fund that the request named.
    /// </summary>
    public static readonly Push<int, ErrorType> GetGrowthFundLevelRewardResult = new(SCMsgID.GetGrowthFundLevelRewardResult);  // level
    /// <summary>
    /// Has no ErrorType. The receiver has to test the card number before it treats the message as a
    /// purchase.
    /// </summary>
    public static readonly Push<int, VipState> BuyVipCardResult = new(SCMsgID.BuyVipCardResult);  // card, below 1 when nothing was bought
    public static readonly Push<ErrorType, DateTime> GetVipDailyRewardResult = new(SCMsgID.GetVipDailyRewardResult);  // now
    public static readonly Push DEPRECATED_ChangeVipGuardianResult = new(SCMsgID.DEPRECATED_ChangeVipGuardianResult);
    public static readonly Push<ErrorType> ApplyForPurchaseResult = new(SCMsgID.ApplyForPurchaseResult);
    public static readonly Push<ErrorType, PurchaseInfo> PurchaseResult = new(SCMsgID.PurchaseResult);
    public static readonly Push<PurchaseInfo> NewPurchase = new(SCMsgID.NewPurchase);
    public static readonly Push<List<PurchaseInfo>> LevelLimitPurchaseList = new(SCMsgID.LevelLimitPurchaseList);
    /// <summary>
    /// Has the same type as LevelLimitPurchaseList, so only the id tells the two lists apart.
    /// </summary>
    public static readonly Push<List<PurchaseInfo>> CascadePurchaseList = new(SCMsgID.CascadePurchaseList);
    public static readonly Push<ErrorType, string> IAPCurrencyResult = new(SCMsgID.IAPCurrencyResult);
    /// <summary>
    /// Carries no arguments, not even an ErrorType, unlike the growth fund and daily VIP rewards.
    /// </summary>
    public static readonly Push GetFirstChargeReward = new(SCMsgID.GetFirstChargeReward);
    public static readonly Push<Dictionary<string, FirstChargeState>> FirstPurchaseState = new(SCMsgID.FirstPurchaseState);
    public static readonly Push<AdrionInfo> UpdateAdrionInfo = new(SCMsgID.UpdateAdrionInfo);
    public static readonly Push<List<LevelAchieveInfo>> SetLevelAchieveList = new(SCMsgID.SetLevelAchieveList);
    public static readonly Push<LevelAchieveInfo> NewLevelAchieve = new(SCMsgID.NewLevelAchieve);
    public static readonly Push DLC_BusinessActived = new(SCMsgID.DLC_BusinessActived);
    public static readonly Push DLC_VipActived = new(SCMsgID.DLC_VipActived);
}
