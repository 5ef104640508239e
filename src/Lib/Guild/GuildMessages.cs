namespace Morvex.Lib;

/// <summary>The guild, its store and missions. Comments name the arguments that the types don't explain.</summary>
public static class GuildMessages
{
    // From the client
    public static readonly Request<bool, int> GetRecommendFirmList = new(CSMsgID.GetRecommendFirmList);  // only guilds that accept automatically, how many (always 4)
    public static readonly Request<int> SearchFirm = new(CSMsgID.SearchFirm);  // guild
    public static readonly Request<int> ApplyForFirmMember = new(CSMsgID.ApplyForFirmMember);  // guild
    public static readonly Request<string> CreateNewFirm = new(CSMsgID.CreateNewFirm);  // name
    public static readonly Request<int, int> AcceptFirmMemberApplication = new(CSMsgID.AcceptFirmMemberApplication);  // guild, applicant
    public static readonly Request<int, int> RefuseFirmMemberApplication = new(CSMsgID.RefuseFirmMemberApplication);  // guild, applicant
    public static readonly Request<int> AbdicateFirmMember = new(CSMsgID.AbdicateFirmMember);  // new leader
    public static readonly Request<int> PromoteFirmMember = new(CSMsgID.PromoteFirmMember);  // member
    public static readonly Request<int> DemotionFirmMember = new(CSMsgID.DemotionFirmMember);  // member
    public static readonly Request<int> KickoutFirmMember = new(CSMsgID.KickoutFirmMember);  // member
    public static readonly Request<bool> SetFirmAutoAcceptedApplication = new(CSMsgID.SetFirmAutoAcceptedApplication);
    public static readonly Request<string> EditFirmNotice = new(CSMsgID.EditFirmNotice);
    public static readonly Request<int> SetFirmBadge = new(CSMsgID.SetFirmBadge);  // emblem
    public static readonly Request<int> DissolveFirm = new(CSMsgID.DissolveFirm);  // guild
    public static readonly Request<int> LeaveFirm = new(CSMsgID.LeaveFirm);  // guild
    public static readonly Request<FirmToplistType> QueryToplist = new(CSMsgID.QueryToplist);
    public static readonly Request<DateText> QueryMyFirmToplist = new(CSMsgID.QueryMyFirmToplist);  // time of the ranking that the client holds
    public static readonly Request<int> QueryFirmProfile = new(CSMsgID.QueryFirmProfile);  // guild
    public static readonly Request<int> BuyFirmBadge = new(CSMsgID.BuyFirmBadge);  // emblem
    public static readonly Request AutoAskForNewSlotListData = new(CSMsgID.AutoAskForNewSlotListData);
    public static readonly Request CostAskForNewSlotListData = new(CSMsgID.CostAskForNewSlotListData);
    public static readonly Request<int> GetFirmStoreSlotItem = new(CSMsgID.GetFirmStoreSlotItem);  // slot
    public static readonly Request GetFirmStoreBoxItem = new(CSMsgID.GetFirmStoreBoxItem);
    public static readonly Request<int> DispatchFirmMissionStartOffHero = new(CSMsgID.DispatchFirmMissionStartOffHero);  // hero
    public static readonly Request<int> DispatchFirmMissionReinforceHero = new(CSMsgID.DispatchFirmMissionReinforceHero);  // hero
    public static readonly Request GetFirmMissionRewards = new(CSMsgID.GetFirmMissionRewards);
    public static readonly Request CancelFirmMissionPreparingHero = new(CSMsgID.CancelFirmMissionPreparingHero);
    public static readonly Request BuyFirmMissionReinforceLimit = new(CSMsgID.BuyFirmMissionReinforceLimit);

    // From the server
    public static readonly Push<List<FirmProfileForApplicant>> RecommendFirmList = new(SCMsgID.RecommendFirmList);
    public static readonly Push<bool, FirmProfileForApplicant?> SearchedFirm = new(SCMsgID.SearchedFirm);
    public static readonly Push<bool> OnFirmMemberApplicationAccepted = new(SCMsgID.OnFirmMemberApplicationAccepted);  // accepted automatically
    public static readonly Push<List<FirmMemberApplication>> UpdateFirmMemberApplicationList = new(SCMsgID.UpdateFirmMemberApplicationList);
    public static readonly Push<bool, FirmMemberInfo?, bool, ErrorType, int> UpdateFirmMemberInfo = new(SCMsgID.UpdateFirmMemberInfo);  // success, member, not used (refused: why, member's id)
    public static readonly Push<bool, FirmInfo?, List<FirmMemberInfo>, List<int>, DateTime, FirmMissionInfo?, List<FirmMissionHeroInfo>> SendMyFirmAndMemberInfo = new(SCMsgID.SendMyFirmAndMemberInfo);  // in a guild, guild, members, ranks, time of the ranks, mission, its heroes
    public static readonly Push<FirmMemberApplication> NewFirmMemberApplication = new(SCMsgID.NewFirmMemberApplication);
    public static readonly Push<bool, int> ApplicationSent = new(SCMsgID.ApplicationSent);  // success, guild (refused: the ErrorType)
    public static readonly Push<bool, ErrorType> FirmCreateResult = new(SCMsgID.FirmCreateResult);
    public static readonly Push<bool, int, int, int> DealFirmMemberApplicationRsl = new(SCMsgID.DealFirmMemberApplicationRsl);  // success, FirmMemberApplicationResult (refused: the ErrorType), guild, applicant
    public static readonly Push<FirmMemberInfo> OnFirmMemberOnline = new(SCMsgID.OnFirmMemberOnline);
    public static readonly Push<FirmMemberInfo> OnFirmMemberOffline = new(SCMsgID.OnFirmMemberOffline);
    public static readonly Push<FirmMemberInfo> NewMember = new(SCMsgID.NewMember);
    public static readonly Push<bool, ErrorType> DissolveFirmResult = new(SCMsgID.DissolveFirmResult);
    public static readonly Push<int, int> KickoutFirmMemberResult = new(SCMsgID.KickoutFirmMemberResult);  // who was removed, by whom
    public static readonly Push<bool, int> LeaveFirmResult = new(SCMsgID.LeaveFirmResult);  // success, who left
    public static readonly Push<bool, int, bool> SetFirmAutoAcceptedApplicationResult = new(SCMsgID.SetFirmAutoAcceptedApplicationResult);  // success, who changed it (refused: the ErrorType), new setting
    public static readonly Push<bool, int, string> UpdateFirmNoticeResult = new(SCMsgID.UpdateFirmNoticeResult);  // success, who changed it (refused: the ErrorType), notice
    public static readonly Push<bool, int, int> UpdateFirmBadgeCenterResult = new(SCMsgID.UpdateFirmBadgeCenterResult);  // success, who changed it (refused: the ErrorType), emblem
    public static readonly Push<bool, int, List<int>, DateTime, int> QueryFirmToplistResult = new(SCMsgID.QueryFirmToplistResult);  // success, type, guilds, time (refused: ErrorType and, last, the type)
    public static readonly Push<bool, FirmProfile?, int> QueryFirmProfileResult = new(SCMsgID.QueryFirmProfileResult);  // found, the guild or only the id
    public static readonly Push<bool, List<int>, DateTime, ErrorType> QueryMyFirmToplistResult = new(SCMsgID.QueryMyFirmToplistResult);  // success, ranks, time
    public static readonly Push<string, DateTime> LeaveFirmAndSetLastFirmNameCDTime = new(SCMsgID.LeaveFirmAndSetLastFirmNameCDTime);  // guild left, earliest time to join one again
    public static readonly Push<bool, int> BuyFirmBadgeResult = new(SCMsgID.BuyFirmBadgeResult);  // success, emblem
    public static readonly Push<int, GainSource> SyncCredit = new(SCMsgID.SyncCredit);
    public static readonly Push<int, DateTime, List<SlotItemWeightData>> UpdateStoreSlotList = new(SCMsgID.UpdateStoreSlotList);  // credit, next renewal
    public static readonly Push<ErrorType, int> RenewSlotResult = new(SCMsgID.RenewSlotResult);  // credit
    public static readonly Push<bool, int, int> BuySlotResult = new(SCMsgID.BuySlotResult);  // success, slot (refused: the ErrorType), credit
    public static readonly Push<bool, GamerCommand?, int, int> BuyBoxResult = new(SCMsgID.BuyBoxResult);  // success, item, credit (refused: ErrorType, credit)
    public static readonly Push<FirmMissionInfo> NewFirmMission = new(SCMsgID.NewFirmMission);
    public static readonly Push<DateTime, DateTime, FirmMissionResult> FirmMissionStartOff = new(SCMsgID.FirmMissionStartOff);  // departure, end
    public static readonly Push<FirmMissionHeroInfo, DateTime> NewMissionReinforce = new(SCMsgID.NewMissionReinforce);  // new end
    public static readonly Push<FirmMissionHeroInfo> NewMissionHero = new(SCMsgID.NewMissionHero);
    public static readonly Push<int> RemoveMissionHero = new(SCMsgID.RemoveMissionHero);  // player
    public static readonly Push<bool, ErrorType> DispatchFirmMissionStartOffHeroResult = new(SCMsgID.DispatchFirmMissionStartOffHeroResult);
    public static readonly Push<bool, ErrorType> DispatchFirmMissionReinforceHeroResult = new(SCMsgID.DispatchFirmMissionReinforceHeroResult);
    public static readonly Push<bool, int, int, int, int> GetFirmMissionRewardsResult = new(SCMsgID.GetFirmMissionRewardsResult);  // success, credit, coins, the hero's level and experience
    public static readonly Push<DateTime, List<FirmMissionHeroInfo>> FirmMissionComplete = new(SCMsgID.FirmMissionComplete);  // end
    public static readonly Push<bool, ErrorType> BuyFirmMissionReinforceLimitResult = new(SCMsgID.BuyFirmMissionReinforceLimitResult);
    public static readonly Push<int, int> MemberBuyReinforceLimit = new(SCMsgID.MemberBuyReinforceLimit);  // not used, new limit
    public static readonly Push<int> UpdateFirmExp = new(SCMsgID.UpdateFirmExp);
}
