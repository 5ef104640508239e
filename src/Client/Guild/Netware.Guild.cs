namespace Morvex;

/// The guild, its store and missions.
public sealed partial class Netware
{
    public void RequestRecommendFirms(bool onlyShowAutoAcceptApplicationFirm) =>
        this.Send(SocialMessages.GetRecommendFirmList, onlyShowAutoAcceptApplicationFirm, 4);

    public void RequestSearchFirm(int firmID) => this.Send(SocialMessages.SearchFirm, firmID);

    public void RequestSendingFirmApplication(int firmID) => this.Send(SocialMessages.ApplyForFirmMember, firmID);

    public void RequestCreateFirm(string firmName) => this.Send(SocialMessages.CreateNewFirm, firmName);

    public void RequestAcceptFirmMemberApplication(int firmID, int applicantUserID) =>
        this.Send(SocialMessages.AcceptFirmMemberApplication, firmID, applicantUserID);

    public void RequestRefuseFirmMemberApplication(int firmID, int applicantUserID) =>
        this.Send(SocialMessages.RefuseFirmMemberApplication, firmID, applicantUserID);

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

    public void RequestMyFirmRanking(DateTime updateTime) => this.Send(SocialMessages.QueryMyFirmToplist, new DateText(updateTime));

    public void RequestOtherFirmInfo(int firmID) => this.Send(SocialMessages.QueryFirmProfile, firmID);

    public void RequestBuyFirmBadge(int badgeID) => this.Send(SocialMessages.BuyFirmBadge, badgeID);

    public void RequestAutoAskForNewSlotListData() => this.Send(SocialMessages.AutoAskForNewSlotListData);

    public void RequestCostAskForNewSlotListData() => this.Send(SocialMessages.CostAskForNewSlotListData);

    public void RequestGetFirmStoreSlotItem(int index) => this.Send(SocialMessages.GetFirmStoreSlotItem, index);

    public void RequestGetFirmStoreBoxItem() => this.Send(SocialMessages.GetFirmStoreBoxItem);

    public void SendGetFirmMissionReward() => this.Send(SocialMessages.GetFirmMissionRewards);

    public void SendCancelFirmMissionPreparingHero() => this.Send(SocialMessages.CancelFirmMissionPreparingHero);

    public void SendBuyFirmMissionReinforceLimit() => this.Send(SocialMessages.BuyFirmMissionReinforceLimit);

    public void SendAssignFirmMissionStartOffHero(int heroID)
    {
        this.Send(SocialMessages.DispatchFirmMissionStartOffHero, heroID);
        StatisticsMgr.OnAssignFirmMissionStartOffHero(heroID);
    }

    public void SendAssignFirmMissionReinforceHero(int heroID)
    {
        this.Send(SocialMessages.DispatchFirmMissionReinforceHero, heroID);
        StatisticsMgr.OnAssignFirmMissionReinforceHero(heroID);
    }
}
