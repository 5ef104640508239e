namespace Morvex;

/// <summary>Requests about the guild, its store and missions.</summary>
public sealed partial class Netware
{
    public void RequestRecommendFirms(bool onlyShowAutoAcceptApplicationFirm) =>
        this.Send(GuildMessages.GetRecommendFirmList, onlyShowAutoAcceptApplicationFirm, 4);

    public void RequestSearchFirm(int firmID) => this.Send(GuildMessages.SearchFirm, firmID);

    public void RequestSendingFirmApplication(int firmID) => this.Send(GuildMessages.ApplyForFirmMember, firmID);

    public void RequestCreateFirm(string firmName) => this.Send(GuildMessages.CreateNewFirm, firmName);

    public void RequestAcceptFirmMemberApplication(int firmID, int applicantUserID) =>
        this.Send(GuildMessages.AcceptFirmMemberApplication, firmID, applicantUserID);

    public void RequestRefuseFirmMemberApplication(int firmID, int applicantUserID) =>
        this.Send(GuildMessages.RefuseFirmMemberApplication, firmID, applicantUserID);

    public void RequestAbdicateFirmMember(int userID) => this.Send(GuildMessages.AbdicateFirmMember, userID);

    public void RequestPromoteFirmMember(int userID) => this.Send(GuildMessages.PromoteFirmMember, userID);

    public void RequestDemotionFirmMember(int userID) => this.Send(GuildMessages.DemotionFirmMember, userID);

    public void RequestKickoutFirmMember(int userID) => this.Send(GuildMessages.KickoutFirmMember, userID);

    public void RequestSetAutoAcceptApplication(bool enable) => this.Send(GuildMessages.SetFirmAutoAcceptedApplication, enable);

    public void RequestChangeFirmNotice(string content) => this.Send(GuildMessages.EditFirmNotice, content);

    public void RequestSetFirmBadgeCenter(int badgeID) => this.Send(GuildMessages.SetFirmBadge, badgeID);

    public void RequireDissolveFirm(int firmID) => this.Send(GuildMessages.DissolveFirm, firmID);

    public void RequireLeaveFirm(int firmID) => this.Send(GuildMessages.LeaveFirm, firmID);

    public void RequestFirmToplist(FirmToplistType firmToplistType) => this.Send(GuildMessages.QueryToplist, firmToplistType);

    public void RequestMyFirmRanking(DateTime updateTime) => this.Send(GuildMessages.QueryMyFirmToplist, new DateText(updateTime));

    public void RequestOtherFirmInfo(int firmID) => this.Send(GuildMessages.QueryFirmProfile, firmID);

    public void RequestBuyFirmBadge(int badgeID) => this.Send(GuildMessages.BuyFirmBadge, badgeID);

    public void RequestAutoAskForNewSlotListData() => this.Send(GuildMessages.AutoAskForNewSlotListData);

    public void RequestCostAskForNewSlotListData() => this.Send(GuildMessages.CostAskForNewSlotListData);

    public void RequestGetFirmStoreSlotItem(int index) => this.Send(GuildMessages.GetFirmStoreSlotItem, index);

    public void RequestGetFirmStoreBoxItem() => this.Send(GuildMessages.GetFirmStoreBoxItem);

    public void SendGetFirmMissionReward() => this.Send(GuildMessages.GetFirmMissionRewards);

    public void SendCancelFirmMissionPreparingHero() => this.Send(GuildMessages.CancelFirmMissionPreparingHero);

    public void SendBuyFirmMissionReinforceLimit() => this.Send(GuildMessages.BuyFirmMissionReinforceLimit);

    public void SendAssignFirmMissionStartOffHero(int heroID)
    {
        this.Send(GuildMessages.DispatchFirmMissionStartOffHero, heroID);
        StatisticsMgr.OnAssignFirmMissionStartOffHero(heroID);
    }

    public void SendAssignFirmMissionReinforceHero(int heroID)
    {
        this.Send(GuildMessages.DispatchFirmMissionReinforceHero, heroID);
        StatisticsMgr.OnAssignFirmMissionReinforceHero(heroID);
    }
}
