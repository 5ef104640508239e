namespace Morvex;

/// <summary>Requests about buying, placing, upgrading and splitting furniture, and about resource bins.</summary>
public sealed partial class Netware
{
    public void RequestDislikeDecoration(int sourceid) => this.Send(FurnitureMessages.DislikeDecoration, sourceid);

    public void RequestBuyResourcebin(int sourceid) => this.Send(FurnitureMessages.BuyResourcebin, sourceid);

    public void RequestBuyStorage(int sourceid) => this.Send(FurnitureMessages.BuyStorage, sourceid);

    public void RequestBuyRack(int sourceid) => this.Send(FurnitureMessages.BuyRack, sourceid);

    public void RequestBuyDecoration(int sourceid) => this.Send(FurnitureMessages.BuyDecoration, sourceid);

    public void RequestUpdateLocation(ISceneFurniture piece) =>
        this.Send(
            FurnitureMessages.UpdateFurnitureLocation,
            piece.Source!.Type,
            piece.ID,
            piece.Placed,
            piece.Row,
            piece.Column,
            piece.Rotation
        );

    public void RequestFurnitureUpgradeBegin(ISceneFurniture piece) =>
        this.Send(FurnitureMessages.FurnitureUpgradeBegin, piece.ID, piece.Source!.Type, SystemClock.UtcNow);

    public void RequestFurnitureUpgradeDoneQuick(ISceneFurniture piece) =>
        this.Send(FurnitureMessages.FurnitureQuickDone, piece.ID, piece.Source!.Type, SystemClock.UtcNow);

    public void RequestFurnitureUpgradeDoneImm(ISceneFurniture piece) =>
        this.Send(FurnitureMessages.FurnitureImmDone, piece.ID, piece.Source!.Type);

    public void RequestFurnitureUpgradeDone(ISceneFurniture piece) =>
        this.Send(FurnitureMessages.FurnitureUpgradeDone, piece.ID, piece.Source!.Type, SystemClock.UtcNow);

    public void RequestGatherResourcebin(int id, DateTime gatherDateTime) =>
        this.Send(FurnitureMessages.GatherResourcebin, id, gatherDateTime);

    public void RequestUpdateCurrentResource(int id) => this.Send(FurnitureMessages.UpdateCurrentResource, id);

    public void RequestSplitDecorations(int dataID, int count) =>
        Send(WaitFor(FurnitureMessages.RequestSplitDecorations.Pack(dataID, count), FurnitureMessages.SplitDecorationResult));

    public void TransSplitCoinToDecoration(int dataID) =>
        Send(WaitFor(FurnitureMessages.TransSplitCoinToDecoration.Pack(dataID), FurnitureMessages.TransSplitCoinToDecorationResult));

    public void RequestGetSplitDecorationList() =>
        Send(WaitFor(FurnitureMessages.RequestGetSplitDecorationList.Pack(), FurnitureMessages.SendSyncAllSplitDecorations));
}
