namespace Morvex.Lib;

/// Guild, chat, mail, factions and their orders, the raid. Comments name the arguments where their types do not tell.
public static class SocialMessages
{
    // From the client
    public static readonly Request FetchLegionList = new(CSMsgID.FetchLegionList);
    public static readonly Request<int> FetchLegionInfo = new(CSMsgID.FetchLegionInfo);  // faction
    public static readonly Request FetchLegionRelationList = new(CSMsgID.FetchLegionRelationList);
    public static readonly Request<int> RequestNewLegionOrder = new(CSMsgID.RequestNewLegionOrder);  // faction
    public static readonly Request<int> RefreshLegionOrder = new(CSMsgID.RefreshLegionOrder);  // faction
    public static readonly Request<int> AcceptLegionOrder = new(CSMsgID.AcceptLegionOrder);  // faction
    public static readonly Request<int, int, int> SubmitLegionOrderRequire = new(CSMsgID.SubmitLegionOrderRequire);  // faction, requirement, count
    public static readonly Request<int> EndLegionOrder = new(CSMsgID.EndLegionOrder);  // faction
    public static readonly Request<int, int> AceChestOpen = new(CSMsgID.AceChestOpen);  // faction, chest
    public static readonly Request<int, List<int>, DateTime> EvilWarBattleStart = new(CSMsgID.EvilWarBattleStart);  // level, heroes, now
    public static readonly Request<DateTime> QuickDoneEvilWarBattle = new(CSMsgID.QuickDoneEvilWarBattle);  // now
    public static readonly Request<DateTime> EvilWarBattleIsDone = new(CSMsgID.EvilWarBattleIsDone);  // now
    public static readonly Request<DateTime> EvilWarTimeUpDone = new(CSMsgID.EvilWarTimeUpDone);  // now
    public static readonly Request<int> EvilWarSubmitMaterials = new(CSMsgID.EvilWarSubmitMaterials);  // equipment
    public static readonly Request FetchEvilWarInfo = new(CSMsgID.FetchEvilWarInfo);
    public static readonly Request FetchEvilWarPersonalInfo = new(CSMsgID.FetchEvilWarPersonalInfo);
    public static readonly Request<int> GetEvilWarPrepareStageReward = new(CSMsgID.GetEvilWarPrepareStageReward);  // reward
    public static readonly Request GetEvilWarPrepareFinalReward = new(CSMsgID.GetEvilWarPrepareFinalReward);
    public static readonly Request<int> GetEvilWarBattleStageReward = new(CSMsgID.GetEvilWarBattleStageReward);  // reward
    public static readonly Request GetEvilWarBattleFinalReward = new(CSMsgID.GetEvilWarBattleFinalReward);
    public static readonly Request QueryPrepareStageProgress = new(CSMsgID.QueryPrepareStageProgress);
    public static readonly Request CheckEvilWarOutSide = new(CSMsgID.CheckEvilWarOutSide);
    public static readonly Request<int> ReadMail = new(CSMsgID.ReadMail);  // mail
    public static readonly Request<int> RecvMailAttached = new(CSMsgID.RecvMailAttached);  // mail
    public static readonly Request<int> DeleteMail = new(CSMsgID.DeleteMail);  // mail
    public static readonly Request<bool, int> GetRecommendFirmList = new(CSMsgID.GetRecommendFirmList);  // only guilds that accept by themselves, how many (always 4)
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
    public static readonly Request<DateText> QueryMyFirmToplist = new(CSMsgID.QueryMyFirmToplist);  // time of the ranking that the client holds
    public static readonly Request<int> QueryFirmProfile = new(CSMsgID.QueryFirmProfile);  // guild
    public static readonly Request<int> BuyFirmBadge = new(CSMsgID.BuyFirmBadge);  // emblem
    public static readonly Request<int, int> AddToBlackList = new(CSMsgID.AddToBlackList);  // player, 1 adds and 0 removes
    public static readonly Request<int, int> AddToFriendList = new(CSMsgID.AddToFriendList);  // player, 1 adds and 0 removes
    public static readonly Request<int, int> AppealLegionOrder = new(CSMsgID.AppealLegionOrder);  // faction, requirement
    public static readonly Request<int, int, int> DonateAppealLegionOrder = new(CSMsgID.DonateAppealLegionOrder);  // player, faction, count
    public static readonly Request AskRefreshLegionOrderCount = new(CSMsgID.AskRefreshLegionOrderCount);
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
    public static readonly Push<bool, int, int> GetLegionPrestigeRewardResult = new(SCMsgID.GetLegionPrestigeRewardResult);  // success, faction, stage
    public static readonly Push<DateTime, List<int>> GetEvilwarTeamDataOutSide = new(SCMsgID.GetEvilwarTeamDataOutSide);  // back when, heroes
    public static readonly Push<int> SubmitEvilWarMaterialsSucceed = new(SCMsgID.SubmitEvilWarMaterialsSucceed);  // contribution gained
    public static readonly Push<int> GetEvilWarPrepareStageRewardSucceed = new(SCMsgID.GetEvilWarPrepareStageRewardSucceed);  // reward
    public static readonly Push<int> GetEvilWarBattleStageRewardSucceed = new(SCMsgID.GetEvilWarBattleStageRewardSucceed);  // reward
    public static readonly Push GetEvilWarPrepareFinalRewardSucceed = new(SCMsgID.GetEvilWarPrepareFinalRewardSucceed);
    public static readonly Push GetEvilWarBattleFinalRewardSucceed = new(SCMsgID.GetEvilWarBattleFinalRewardSucceed);
    public static readonly Push<int> RemoveMail = new(SCMsgID.RemoveMail);  // mail
    public static readonly Push<bool> OnFirmMemberApplicationAccepted = new(SCMsgID.OnFirmMemberApplicationAccepted);  // accepted by itself
    public static readonly Push<bool, int> ApplicationSent = new(SCMsgID.ApplicationSent);  // success, guild (refused: the ErrorType)
    public static readonly Push<bool, int, int, int> DealFirmMemberApplicationRsl = new(SCMsgID.DealFirmMemberApplicationRsl);  // success, FirmMemberApplicationResult (refused: the ErrorType), guild, applicant
    public static readonly Push<int, int> KickoutFirmMemberResult = new(SCMsgID.KickoutFirmMemberResult);  // who was removed, by whom
    public static readonly Push<bool, int> LeaveFirmResult = new(SCMsgID.LeaveFirmResult);  // success, who left
    public static readonly Push<bool, int, bool> SetFirmAutoAcceptedApplicationResult = new(SCMsgID.SetFirmAutoAcceptedApplicationResult);  // success, who changed it (refused: the ErrorType), new setting
    public static readonly Push<bool, int, string> UpdateFirmNoticeResult = new(SCMsgID.UpdateFirmNoticeResult);  // success, who changed it (refused: the ErrorType), notice
    public static readonly Push<bool, int, int> UpdateFirmBadgeCenterResult = new(SCMsgID.UpdateFirmBadgeCenterResult);  // success, who changed it (refused: the ErrorType), emblem
    public static readonly Push<bool, int, List<int>, DateTime, int> QueryFirmToplistResult = new(SCMsgID.QueryFirmToplistResult);  // success, type, guilds, time (refused: ErrorType and, last, the type)
    public static readonly Push<string, DateTime> LeaveFirmAndSetLastFirmNameCDTime = new(SCMsgID.LeaveFirmAndSetLastFirmNameCDTime);  // guild left, earliest time to join one again
    public static readonly Push<bool, int> BuyFirmBadgeResult = new(SCMsgID.BuyFirmBadgeResult);  // success, emblem
    public static readonly Push<int, bool, bool> BlackListFriendListResult = new(SCMsgID.BlackListFriendListResult);  // player, black list (else friends), added
    public static readonly Push<DateTime> UpdateMuteEndTime = new(SCMsgID.UpdateMuteEndTime);
    public static readonly Push<int, int, int> UpdateLegionOrderAppeal = new(SCMsgID.UpdateLegionOrderAppeal);  // player, faction, delivered
    public static readonly Push<int, int> RemoveLegionOrderAppeal = new(SCMsgID.RemoveLegionOrderAppeal);  // player, faction
    public static readonly Push<int, DateTime> UpdateRefreshDonateAppealCount = new(SCMsgID.UpdateRefreshDonateAppealCount);  // donations, start of their period
    public static readonly Push<bool, int, int> BuySlotResult = new(SCMsgID.BuySlotResult);  // success, slot (refused: the ErrorType), credit
    public static readonly Push<int, int, int> UpdateEvilwarContribution = new(SCMsgID.UpdateEvilwarContribution);  // preparing, battle, total
    public static readonly Push<int> RemoveMissionHero = new(SCMsgID.RemoveMissionHero);  // player
    public static readonly Push<bool, int, int, int, int> GetFirmMissionRewardsResult = new(SCMsgID.GetFirmMissionRewardsResult);  // success, credit, coins, the hero's level and experience
    public static readonly Push<int, int> MemberBuyReinforceLimit = new(SCMsgID.MemberBuyReinforceLimit);  // not used, new limit
    public static readonly Push<int> UpdateFirmExp = new(SCMsgID.UpdateFirmExp);
}
