/*
 * Declares the typed messages for offers, lotteries, festivals and related events, each bound to
 * one message id: Request fields go from client to server, Push fields the other way. The type
 * arguments fix what a message carries, so both sides must agree on their number and order. Many
 * neighbours are plain ints or strings, where a swap still compiles, which makes the trailing
 * notes the only guide to their order. The picture puzzle pushes at the end use the same ids and
 * types as those in PuzzleMessages, so change both places together.
 */
namespace Morvex.Lib;

/// Offers and purchases, VIP, festivals, sign-in, lottery and picture puzzles. Comments name the arguments where their types do not tell.
public static class EventMessages
{
    // From the client
    public static readonly Request AskForFurnitureLotteryList = new(CSMsgID.AskForFurnitureLotteryList);
    public static readonly Request<int, int, bool> AskForFurnitureLottery = new(CSMsgID.AskForFurnitureLottery);  // pool, draws (1 or 10), gems instead of lottery coins
    /// <summary>
    /// Dates from the client travel as DateText, while dates from the server are DateTime. Keep to
    /// the type of the sending side when adding a message.
    /// </summary>
    public static readonly Request<DateText> RequestMonthSignInfos = new(CSMsgID.RequestMonthSignInfos);  // now
    public static readonly Request<DateText> RequestSign = new(CSMsgID.RequestSign);  // the day signed for
    public static readonly Request<int> RequestMonthSignReward = new(CSMsgID.RequestMonthSignReward);  // step
    public static readonly Request GetAccumulateLoginEventInfo = new(CSMsgID.GetAccumulateLoginEventInfo);
    public static readonly Request GetAccumulateLoginReward = new(CSMsgID.GetAccumulateLoginReward);
    public static readonly Request QueryOnSaleGoodsBag = new(CSMsgID.QueryOnSaleGoodsBag);
    public static readonly Request<int, int> GetGrowthFundLevelReward = new(CSMsgID.GetGrowthFundLevelReward);  // fund, level
    public static readonly Request GetVipDailyReward = new(CSMsgID.GetVipDailyReward);
    /// <summary>
    /// Product and vendor tag are both strings with the item type between them, so the compiler
    /// does not notice if they are exchanged.
    /// </summary>
    public static readonly Request<string, PurchaseItemType, string, int, float> ApplyForPurchase = new(CSMsgID.ApplyForPurchase);  // product, vendor tag, table row, price
    public static readonly Request AskForFirstChargeReward = new(CSMsgID.AskForFirstChargeReward);
    public static readonly Request<int, int> GetFestivalTaskReward = new(CSMsgID.GetFestivalTaskReward);  // festival, task
    public static readonly Request<int, int> ExchangeFestivalGoods = new(CSMsgID.ExchangeFestivalGoods);  // festival, goods
    /// <summary>
    /// The festival is not repeated in ResultPlayFestivalTurntable, so the client has to remember
    /// which one it played.
    /// </summary>
    public static readonly Request<int, bool> PlayFestivalTurntable = new(CSMsgID.PlayFestivalTurntable);  // festival, free
    public static readonly Request AskFestivalRefresh = new(CSMsgID.AskFestivalRefresh);
    public static readonly Request AdrionViewed = new(CSMsgID.AdrionViewed);
    public static readonly Request AdrionOpen = new(CSMsgID.AdrionOpen);

    // From the server
    public static readonly Push<List<FurnitureLotterySource>> GetFurnitureLotteryList = new(SCMsgID.GetFurnitureLotteryList);
    /// <summary>
    /// Has no arguments, so it can tell that a draw failed but not why, unlike the results that
    /// carry an ErrorType.
    /// </summary>
    public static readonly Push FurnitureLottery_Error = new(SCMsgID.FurnitureLottery_Error);
    public static readonly Push<List<int>, DateTime, int> FurnitureLottery_Success = new(SCMsgID.FurnitureLottery_Success);  // decorations, next free draw, furniture coins
    public static readonly Push<int> SyncLotteryCoin = new(SCMsgID.SyncLotteryCoin);
    public static readonly Push<List<SignInInfo>, DateTime, string> MonthSignInfos = new(SCMsgID.MonthSignInfos);  // days, reference date, month rewards
    /// <summary>
    /// One day in the same type that MonthSignInfos lists, so a single entry can be replaced
    /// without sending the month again.
    /// </summary>
    public static readonly Push<SignInInfo> SignInfo = new(SCMsgID.SignInfo);
    public static readonly Push<int, DateTime> AccumulateLogin = new(SCMsgID.AccumulateLogin);  // rewards taken, last time
    public static readonly Push<AccumulateLoginEventInfo> AccumulateLoginEventInfo = new(SCMsgID.AccumulateLoginEventInfo);
    public static readonly Push<List<OnSaleGoodsBagInfo>> OnSaleGoodsBag = new(SCMsgID.OnSaleGoodsBag);
    public static readonly Push<List<GoodsBagPurchaseInfo>> UpdateGoodsBagPurchasedInfo = new(SCMsgID.UpdateGoodsBagPurchasedInfo);
    /// <summary>
    /// The ErrorType comes first and the bag second; GetGrowthFundLevelRewardResult has the
    /// opposite order.
    /// </summary>
    public static readonly Push<ErrorType, int> PurchasedGoodsBagResult = new(SCMsgID.PurchasedGoodsBagResult);  // bag
    public static readonly Push<ErrorType> BuyGrowthFundResult = new(SCMsgID.BuyGrowthFundResult);
    /// <summary>
    /// Returns the level but not the fund that the request named, so the client has to know which
    /// fund it asked about.
    /// </summary>
    public static readonly Push<int, ErrorType> GetGrowthFundLevelRewardResult = new(SCMsgID.GetGrowthFundLevelRewardResult);  // level
    /// <summary>
    /// A card below 1 takes the place of an ErrorType here. VipState is one argument but writes a
    /// flag, the VIP record and the guardians, and reads them back in that order, so a change to
    /// its AddTo or ReadFrom changes this message too.
    /// </summary>
    public static readonly Push<int, VipState> BuyVipCardResult = new(SCMsgID.BuyVipCardResult);  // card, below 1 when nothing was bought
    public static readonly Push<ErrorType, DateTime> GetVipDailyRewardResult = new(SCMsgID.GetVipDailyRewardResult);  // now
    public static readonly Push DEPRECATED_ChangeVipGuardianResult = new(SCMsgID.DEPRECATED_ChangeVipGuardianResult);
    public static readonly Push<ErrorType> ApplyForPurchaseResult = new(SCMsgID.ApplyForPurchaseResult);
    public static readonly Push<ErrorType, PurchaseInfo> PurchaseResult = new(SCMsgID.PurchaseResult);
    public static readonly Push<PurchaseInfo> NewPurchase = new(SCMsgID.NewPurchase);
    /// <summary>
    /// Has the same argument type as CascadePurchaseList, so only the message id tells the two
    /// apart and exchanged handlers still compile.
    /// </summary>
    public static readonly Push<List<PurchaseInfo>> LevelLimitPurchaseList = new(SCMsgID.LevelLimitPurchaseList);
    public static readonly Push<List<PurchaseInfo>> CascadePurchaseList = new(SCMsgID.CascadePurchaseList);
    public static readonly Push<ErrorType, string> IAPCurrencyResult = new(SCMsgID.IAPCurrencyResult);
    public static readonly Push GetFirstChargeReward = new(SCMsgID.GetFirstChargeReward);
    public static readonly Push<Dictionary<string, FirstChargeState>> FirstPurchaseState = new(SCMsgID.FirstPurchaseState);
    /// <summary>
    /// Carries the festival's definition, the player's state and the tasks together. The later
    /// pushes send single parts: UpdateFestivalUserInfo only the state, UpdateFestivalTaskProgress
    /// only one task.
    /// </summary>
    public static readonly Push<FestivalSource, FestivalUserInfo, List<FestivalTaskInfo>> UpdateFestivalData = new(SCMsgID.UpdateFestivalData);
    public static readonly Push<FestivalUserInfo> UpdateFestivalUserInfo = new(SCMsgID.UpdateFestivalUserInfo);
    public static readonly Push<int> ExpireFestivalData = new(SCMsgID.ExpireFestivalData);  // festival
    /// <summary>
    /// Four ints whose order the types cannot guard: festival 3, task 7, step 1 and progress 0 must
    /// be passed as 3, 7, 1, 0.
    /// </summary>
    public static readonly Push<int, int, int, int> NewFestivalTask = new(SCMsgID.NewFestivalTask);  // festival, task, step, progress
    public static readonly Push<FestivalTaskInfo> UpdateFestivalTaskProgress = new(SCMsgID.UpdateFestivalTaskProgress);
    public static readonly Push<List<GamerCommand>> ResultGetFestivalTaskReward = new(SCMsgID.ResultGetFestivalTaskReward);
    /// <summary>
    /// Repeats the arguments of ExchangeFestivalGoods and has no field for a refusal or its reason.
    /// </summary>
    public static readonly Push<int, int> ResultExchangeFestivalGoods = new(SCMsgID.ResultExchangeFestivalGoods);  // festival, goods
    /// <summary>
    /// Check success before using slot and prize; the prize can be null.
    /// </summary>
    public static readonly Push<bool, int, GamerCommand?> ResultPlayFestivalTurntable = new(SCMsgID.ResultPlayFestivalTurntable);  // success, slot, prize
    public static readonly Push<AdrionInfo> UpdateAdrionInfo = new(SCMsgID.UpdateAdrionInfo);
    public static readonly Push<List<LevelAchieveInfo>> SetLevelAchieveList = new(SCMsgID.SetLevelAchieveList);
    /// <summary>
    /// Adds one entry of the type that SetLevelAchieveList sends as a whole list.
    /// </summary>
    public static readonly Push<LevelAchieveInfo> NewLevelAchieve = new(SCMsgID.NewLevelAchieve);
    public static readonly Push DLC_BusinessActived = new(SCMsgID.DLC_BusinessActived);
    public static readonly Push DLC_VipActived = new(SCMsgID.DLC_VipActived);
    /// <summary>
    /// BlockImgPieces pairs a picture with its list of pieces, because a protobuf map cannot have
    /// lists as values.
    /// </summary>
    public static readonly Push<List<BlockImgPieces>, Dictionary<int, DateTime>> SyncAllBlockImg = new(SCMsgID.SyncAllBlockImg);  // pieces held, last gain a picture
    public static readonly Push<int, int, DateTime> SyncBlockImg = new(SCMsgID.SyncBlockImg);  // picture, piece, when
    public static readonly Push<int, DateTime> SyncGetWholeBlockImg = new(SCMsgID.SyncGetWholeBlockImg);  // picture, when
}
