/*
 * Declares the typed messages about factions: requests that fetch lists, work through an order,
 * open chests or appeal for help, and pushes that deliver new state or the result of a request. An
 * order is addressed by its faction alone, whereas an appeal needs the player and the faction, in
 * that sequence. Ids, counts and some error codes are all plain ints, so the notes beside the
 * fields decide how to read them.
 */
namespace Morvex.Lib;

/// <summary>Factions, their orders and appeals. Comments name the arguments that the types don't explain.</summary>
public static class FactionMessages
{
    // From the client
    public static readonly Request FetchLegionList = new(CSMsgID.FetchLegionList);
    public static readonly Request<int> FetchLegionInfo = new(CSMsgID.FetchLegionInfo);  // faction
    public static readonly Request FetchLegionRelationList = new(CSMsgID.FetchLegionRelationList);
    public static readonly Request<int> RequestNewLegionOrder = new(CSMsgID.RequestNewLegionOrder);  // faction
    public static readonly Request<int> RefreshLegionOrder = new(CSMsgID.RefreshLegionOrder);  // faction
    public static readonly Request<int> AcceptLegionOrder = new(CSMsgID.AcceptLegionOrder);  // faction
    /// <summary>
    /// AppealLegionOrder names a requirement of the order in the same way, but without a count.
    /// </summary>
    public static readonly Request<int, int, int> SubmitLegionOrderRequire = new(CSMsgID.SubmitLegionOrderRequire);  // faction, requirement, count
    public static readonly Request<int> EndLegionOrder = new(CSMsgID.EndLegionOrder);  // faction
    public static readonly Request<int, LegionPrestigeStage> GetLegionPrestigeReward = new(CSMsgID.GetLegionPrestigeReward);  // faction
    public static readonly Request<int, int> AceChestOpen = new(CSMsgID.AceChestOpen);  // faction, chest
    public static readonly Request<int, int> AppealLegionOrder = new(CSMsgID.AppealLegionOrder);  // faction, requirement
    /// <summary>
    /// Player and faction together pick out the appeal, as in UpdateLegionOrderAppeal and
    /// RemoveLegionOrderAppeal.
    /// </summary>
    public static readonly Request<int, int, int> DonateAppealLegionOrder = new(CSMsgID.DonateAppealLegionOrder);  // player, faction, count
    public static readonly Request AskRefreshLegionOrderCount = new(CSMsgID.AskRefreshLegionOrderCount);

    // From the server
    public static readonly Push<List<LegionInfo>> UpdateLegionList = new(SCMsgID.UpdateLegionList);
    public static readonly Push<LegionInfo> UpdateLegion = new(SCMsgID.UpdateLegion);
    public static readonly Push<List<LegionRelationInfo>> UpdateLegionRelationList = new(SCMsgID.UpdateLegionRelationList);
    public static readonly Push<LegionRelationInfo> UpdateLegionRelation = new(SCMsgID.UpdateLegionRelation);
    public static readonly Push<LegionOrderInfo> NewLegionOrderComing = new(SCMsgID.NewLegionOrderComing);
    public static readonly Push<LegionOrderInfo> LegionOrderUpdated = new(SCMsgID.LegionOrderUpdated);
    /// <summary>
    /// Sends the relation along with the order, so a receiver can update both at once.
    /// </summary>
    public static readonly Push<LegionRelationInfo, LegionOrderInfo> LegionOrderEnded = new(SCMsgID.LegionOrderEnded);
    public static readonly Push<GamerCommand> AceChestReward = new(SCMsgID.AceChestReward);
    /// <summary>
    /// The second argument is a faction only on success. After a refusal the same int is an
    /// ErrorType, so test the first argument before using it.
    /// </summary>
    public static readonly Push<bool, int, LegionPrestigeStage> GetLegionPrestigeRewardResult = new(SCMsgID.GetLegionPrestigeRewardResult);  // success, faction (refused: ErrorType), stage
    public static readonly Push<List<LegionOrderInfo>> LegionOrderList = new(SCMsgID.LegionOrderList);
    public static readonly Push<Counted<FirmLegionOrderAppeal>> SetLegionOrderAppeals = new(SCMsgID.SetLegionOrderAppeals);
    public static readonly Push<int, int, int> UpdateLegionOrderAppeal = new(SCMsgID.UpdateLegionOrderAppeal);  // player, faction, delivered
    public static readonly Push<int, int> RemoveLegionOrderAppeal = new(SCMsgID.RemoveLegionOrderAppeal);  // player, faction
    /// <summary>
    /// Here the reason for a refusal has its own argument, and the appeal can be null.
    /// </summary>
    public static readonly Push<bool, FirmLegionOrderAppeal?, ErrorType> AppealLegionOrderRsl = new(SCMsgID.AppealLegionOrderRsl);  // success, the appeal, or why not
    /// <summary>
    /// The nullable history record stands between the faction and the last two ints. The ints
    /// change meaning on a refusal, when one of them is an ErrorType, so read success first.
    /// </summary>
    public static readonly Push<bool, int, int, FirmLegionOrderAppealHistoryInfo?, int, int> DonateAppealLegionOrderRsl = new(SCMsgID.DonateAppealLegionOrderRsl);  // success, player, faction, donations, coins earned (refused: ErrorType, donations)
    /// <summary>
    /// The start of the period lets a receiver tell whether the count still applies.
    /// </summary>
    public static readonly Push<int, DateTime> UpdateRefreshDonateAppealCount = new(SCMsgID.UpdateRefreshDonateAppealCount);  // donations, start of their period
}
