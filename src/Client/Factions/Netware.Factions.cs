namespace Morvex;

/// <summary>Requests about factions, their orders and appeals.</summary>
public sealed partial class Netware
{
    public void RequestLegionList() => AskAgain(FactionMessages.FetchLegionList);

    public void RequestLegionInfo(int id) => this.Send(FactionMessages.FetchLegionInfo, id);

    public void RequestLegionRelationList() => AskAgain(FactionMessages.FetchLegionRelationList);

    public void RequestNewLegionOrder(int id) => this.Send(FactionMessages.RequestNewLegionOrder, id);

    public void RequestRefreshLegionOrder(int id) => this.Send(FactionMessages.RefreshLegionOrder, id);

    public void RequestAcceptLegionOrder(int id) => this.Send(FactionMessages.AcceptLegionOrder, id);

    public void RequestSubmitLegionOrderRequire(int id, int index, int count) =>
        this.Send(FactionMessages.SubmitLegionOrderRequire, id, index, count);

    public void RequestEndLegionOrder(int id) => this.Send(FactionMessages.EndLegionOrder, id);

    public void GetLegionPrestigeReward(int legionID, LegionPrestigeStage prestigeStage) =>
        this.Send(FactionMessages.GetLegionPrestigeReward, legionID, prestigeStage);

    public void RequestAceChest(int id, int index) => this.Send(FactionMessages.AceChestOpen, id, index);

    public void RequestAppealLegionOrder(int legionID, int index) => this.Send(FactionMessages.AppealLegionOrder, legionID, index);

    public void DonateAppealLegionOrder(int targetUserID, int legionID, int count) =>
        this.Send(FactionMessages.DonateAppealLegionOrder, targetUserID, legionID, count);

    public void AskRefreshLegionOrderCount() => this.Send(FactionMessages.AskRefreshLegionOrderCount);
}
