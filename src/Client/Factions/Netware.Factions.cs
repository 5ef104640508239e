namespace Morvex;

/// Factions, their orders and appeals.
public sealed partial class Netware
{
    public void RequestLegionList() => AskAgain(SocialMessages.FetchLegionList);

    public void RequestLegionInfo(int id) => this.Send(SocialMessages.FetchLegionInfo, id);

    public void RequestLegionRelationList() => AskAgain(SocialMessages.FetchLegionRelationList);

    public void RequestNewLegionOrder(int id) => this.Send(SocialMessages.RequestNewLegionOrder, id);

    public void RequestRefreshLegionOrder(int id) => this.Send(SocialMessages.RefreshLegionOrder, id);

    public void RequestAcceptLegionOrder(int id) => this.Send(SocialMessages.AcceptLegionOrder, id);

    public void RequestSubmitLegionOrderRequire(int id, int index, int count) =>
        this.Send(SocialMessages.SubmitLegionOrderRequire, id, index, count);

    public void RequestEndLegionOrder(int id) => this.Send(SocialMessages.EndLegionOrder, id);

    public void GetLegionPrestigeReward(int legionID, LegionPrestigeStage prestigeStage) =>
        this.Send(SocialMessages.GetLegionPrestigeReward, legionID, prestigeStage);

    public void RequestAceChest(int id, int index) => this.Send(SocialMessages.AceChestOpen, id, index);

    public void RequestAppealLegionOrder(int legionID, int index) => this.Send(SocialMessages.AppealLegionOrder, legionID, index);

    public void DonateAppealLegionOrder(int targetUserID, int legionID, int count) =>
        this.Send(SocialMessages.DonateAppealLegionOrder, targetUserID, legionID, count);

    public void AskRefreshLegionOrderCount() => this.Send(SocialMessages.AskRefreshLegionOrderCount);
}
