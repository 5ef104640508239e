/*
 * Turns what the player does about factions, the raid, mail, the guild and chat into messages to
 * the server. A method here returns no result and leaves the player's record alone: it hands a
 * SocialMessages entry and its arguments to Send, and whatever comes of it arrives later as a
 * separate message, for which RouteTable registers the handlers. The arguments must therefore keep
 * the order and types that the entry expects. Chat also reads the newest line's time from ChatMgr,
 * and the two guild mission assignments also report to StatisticsMgr.
 */
namespace Morvex;

/// Factions, the raid, mail, the guild and chat.
public sealed partial class Netware
{
    public void RequestLegionList() => this.Send(SocialMessages.FetchLegionList);
    public void RequestLegionInfo(int id) => this.Send(SocialMessages.FetchLegionInfo, id);
    public void RequestLegionRelationList() => this.Send(SocialMessages.FetchLegionRelationList);
    public void RequestNewLegionOrder(int id) => this.Send(SocialMessages.RequestNewLegionOrder, id);
    public void RequestRefreshLegionOrder(int id) => this.Send(SocialMessages.RefreshLegionOrder, id);
    public void RequestAcceptLegionOrder(int id) => this.Send(SocialMessages.AcceptLegionOrder, id);
    public void RequestSubmitLegionOrderRequire(int id, int index, int count) => this.Send(SocialMessages.SubmitLegionOrderRequire, id, index, count);
    public void RequestEndLegionOrder(int id) => this.Send(SocialMessages.EndLegionOrder, id);
    /// <summary>
    /// Asking marks nothing as received. The stage is marked on the player's relation with the
    /// faction only when GetLegionPrestigeRewardResult comes back as done.
    /// </summary>
    public void GetLegionPrestigeReward(int legionID, LegionPrestigeStage prestigeStage) => this.Send(SocialMessages.GetLegionPrestigeReward, legionID, prestigeStage);
    public void RequestAceChest(int id, int index) => this.Send(SocialMessages.AceChestOpen, id, index);
    public void RequestMailRead(int id) => this.Send(SocialMessages.ReadMail, id);
    public void RequestMailAttachment(int id) => this.Send(SocialMessages.RecvMailAttached, id);
    /// <summary>
    /// The mail stays in the player's list after this call; the handler of RemoveMail in RouteChat
    /// is what takes it out, by the same kind of ID.
    /// </summary>
    public void RequestDeleteMail(int id) => this.Send(SocialMessages.DeleteMail, id);
    public void RequestRecommendFirms(bool onlyShowAutoAcceptApplicationFirm) => this.Send(SocialMessages.GetRecommendFirmList, onlyShowAutoAcceptApplicationFirm, 4);
    public void RequestSearchFirm(int firmID) => this.Send(SocialMessages.SearchFirm, firmID);
    public void RequestSendingFirmApplication(int firmID) => this.Send(SocialMessages.ApplyForFirmMember, firmID);
    public void RequestCreateFirm(string firmName) => this.Send(SocialMessages.CreateNewFirm, firmName);
    public void RequestAcceptFirmMemberApplication(int firmID, int applicantUserID) => this.Send(SocialMessages.AcceptFirmMemberApplication, firmID, applicantUserID);
    public void RequestRefuseFirmMemberApplication(int firmID, int applicantUserID) => this.Send(SocialMessages.RefuseFirmMemberApplication, firmID, applicantUserID);
    public void RequestAbdicateFirmMember(int userID) => this.Send(SocialMessages.AbdicateFirmMember, userID);
    public void RequestPromoteFirmMember(int userID) => this.Send(SocialMessages.PromoteFirmMember, userID);
    public void RequestDemotionFirmMember(int userID) => this.Send(SocialMessages.DemotionFirmMember, userID);
    public void RequestKickoutFirmMember(int userID) => this.Send(SocialMessages.KickoutFirmMember, userID);
    public void RequestSetAutoAcceptApplication(bool enable) => this.Send(SocialMessages.SetFirmAutoAcceptedApplication, enable);
    public void RequestChangeFirmNotice(string content) => this.Send(SocialMessages.EditFirmNotice, content);
    public void RequestSetFirmBadgeCenter(int badgeID) => this.Send(SocialMessages.SetFirmBadge, badgeID);
    public void RequireDissolveFirm(int firmID) => this.Send(SocialMessages.DissolveFirm, firmID);
    public void RequireLeaveFirm(int firmID) => this.Send(SocialMessages.LeaveFirm, firmID);
    public void RequestFirmToplist(FirmToplistType firmToplistType) => this.Send(SocialMessages.QueryToplist, firmToplistType);
    /// <summary>
    /// The time is wrapped in a DateText here, whereas the raid's requests below pass their
    /// DateTime as it is. The two forms are not interchangeable without changing the message entry.
    /// </summary>
    public void RequestMyFirmRanking(DateTime updateTime) => this.Send(SocialMessages.QueryMyFirmToplist, new DateText(updateTime));
    public void RequestOtherFirmInfo(int firmID) => this.Send(SocialMessages.QueryFirmProfile, firmID);
    public void RequestBuyFirmBadge(int badgeID) => this.Send(SocialMessages.BuyFirmBadge, badgeID);
    /// <summary>
    /// Adding and removing share one message, and the last argument tells them apart: 1 adds the
    /// user, 0 removes them. The list changes when BlackListFriendListResult arrives, not here.
    /// </summary>
    public void AddBlackList(int userID) => this.Send(SocialMessages.AddToBlackList, userID, 1);
    public void RequestRemoveFromBlacklist(int userID) => this.Send(SocialMessages.AddToBlackList, userID, 0);
    /// <summary>
    /// Works like the black list pair, with 1 to add and 0 to remove, but through a message of its
    /// own. The answer for both lists is handled in one place, where a flag says which list is
    /// meant.
    /// </summary>
    public void AddFriendList(int userID) => this.Send(SocialMessages.AddToFriendList, userID, 1);
    public void RequestRemoveFromFriendlist(int userID) => this.Send(SocialMessages.AddToFriendList, userID, 0);
    /// <summary>
    /// The appeal is not added to the guild's list here. That happens when AppealLegionOrderRsl
    /// brings the finished appeal; a refusal brings a reason instead, which is shown as a toast.
    /// </summary>
    public void RequestAppealLegionOrder(int legionID, int index) => this.Send(SocialMessages.AppealLegionOrder, legionID, index);
    /// <summary>
    /// The target user and the faction together name the appeal, as they do in the messages that
    /// update or remove one. The answer goes to DonateAppealLegionOrderRsl, which also calls
    /// RecoverDonateEquips if the donation was refused.
    /// </summary>
    public void DonateAppealLegionOrder(int targetUserID, int legionID, int count) => this.Send(SocialMessages.DonateAppealLegionOrder, targetUserID, legionID, count);
    public void AskRefreshLegionOrderCount() => this.Send(SocialMessages.AskRefreshLegionOrderCount);
    public void RequestAutoAskForNewSlotListData() => this.Send(SocialMessages.AutoAskForNewSlotListData);
    public void RequestCostAskForNewSlotListData() => this.Send(SocialMessages.CostAskForNewSlotListData);
    public void RequestGetFirmStoreSlotItem(int index) => this.Send(SocialMessages.GetFirmStoreSlotItem, index);
    public void RequestGetFirmStoreBoxItem() => this.Send(SocialMessages.GetFirmStoreBoxItem);
    public void SendGetFirmMissionReward() => this.Send(SocialMessages.GetFirmMissionRewards);
    public void SendCancelFirmMissionPreparingHero() => this.Send(SocialMessages.CancelFirmMissionPreparingHero);
    public void SendBuyFirmMissionReinforceLimit() => this.Send(SocialMessages.BuyFirmMissionReinforceLimit);
    /// <summary>
    /// Sending this does not mean that the battle has begun. Listeners learn that from EvilWarBegin
    /// or EvilWarBeginFail, which are told once the server has answered with EvilWarBattleStarted.
    /// </summary>
    public void RequestEvilWarStart(int level, List<int> heroIDs, DateTime calltime) => this.Send(SocialMessages.EvilWarBattleStart, level, heroIDs, calltime);
    public void RequestQuickDoneEvilWarBattle(DateTime calltime) => this.Send(SocialMessages.QuickDoneEvilWarBattle, calltime);
    public void RequestEvilWarBattleDone(DateTime calltime) => this.Send(SocialMessages.EvilWarBattleIsDone, calltime);
    public void RequestEvilWarBattleTimeOverDone(DateTime calltime) => this.Send(SocialMessages.EvilWarTimeUpDone, calltime);
    public void RequestSubmitPreparingRequireItem(int equipmentID) => this.Send(SocialMessages.EvilWarSubmitMaterials, equipmentID);
    public void RequestFetchEvilWarInfo() => this.Send(SocialMessages.FetchEvilWarInfo);
    public void RequestFetchEvilWarPersonalInfo() => this.Send(SocialMessages.FetchEvilWarPersonalInfo);
    /// <summary>
    /// This reward and the three others of the raid below are counted for statistics when their
    /// success message arrives, so nothing is counted at the time of asking.
    /// </summary>
    public void RequestGetPrepareStageReward(int stageRewardIndex) => this.Send(SocialMessages.GetEvilWarPrepareStageReward, stageRewardIndex);
    public void RequestGetPrepareFinalReward() => this.Send(SocialMessages.GetEvilWarPrepareFinalReward);
    public void RequestGetBattleStageReward(int stageRewardIndex) => this.Send(SocialMessages.GetEvilWarBattleStageReward, stageRewardIndex);
    public void RequestGetBattleFinalReward() => this.Send(SocialMessages.GetEvilWarBattleFinalReward);
    public void RequestPrepareStageProgress() => this.Send(SocialMessages.QueryPrepareStageProgress);
    public void RequestEvilWarTeamOutSide() => this.Send(SocialMessages.CheckEvilWarOutSide);

    /// <summary>
    /// The time of the newest line held for this channel goes along with the new line, and is read
    /// at the moment of sending. The player's own line is not added here; lines enter ChatMgr
    /// through the handler of ChatResult.
    /// </summary>
    public void Chat(ChatChannel channel, int expressionID, string content) =>
        this.Send(SocialMessages.Chat, channel, expressionID, content, NewestChat(channel));

    /// <summary>
    /// The type of the second argument picks the overload: a number is an expression, sent with
    /// empty text.
    /// </summary>
    public void Chat(ChatChannel channel, int expressionID) => Chat(channel, expressionID, "");

    /// <summary>
    /// Plain text goes out with -1 in the place of the expression, so Chat(channel, "hi") sends -1
    /// and "hi".
    /// </summary>
    public void Chat(ChatChannel channel, string content) => Chat(channel, -1, content);

    /// <summary>
    /// Asks for a channel's lines without saying anything, and gives the same newest time as Chat
    /// does.
    /// </summary>
    public void QueryChatInfo(ChatChannel channel) => this.Send(SocialMessages.QueryChatInfo, channel, NewestChat(channel));

    /// <summary>
    /// Asked anew for each message instead of being stored, because the value changes whenever
    /// ChatMgr receives lines.
    /// </summary>
    static long NewestChat(ChatChannel channel) => ChatMgr.Instance.GetLastestChatInfoTime(channel);

    public void SendAssignFirmMissionStartOffHero(int heroID)
    {
        // The assignment is counted as soon as it has been sent, without waiting for an answer,
        // unlike the raid's rewards. Sending comes first, so nothing is counted if Send throws.
        this.Send(SocialMessages.DispatchFirmMissionStartOffHero, heroID);
        StatisticsMgr.OnAssignFirmMissionStartOffHero(heroID);
    }

    public void SendAssignFirmMissionReinforceHero(int heroID)
    {
        // A reinforcing hero has a message and a statistics call of its own; keep the two in step,
        // or heroes are counted under the wrong kind of assignment.
        this.Send(SocialMessages.DispatchFirmMissionReinforceHero, heroID);
        StatisticsMgr.OnAssignFirmMissionReinforceHero(heroID);
    }
}
