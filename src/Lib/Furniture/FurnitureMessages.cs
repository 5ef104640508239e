namespace Morvex.Lib;

/// <summary>Racks, bins, storages and decorations: buying, placing, upgrading, splitting. Comments name the arguments that the types don't explain.</summary>
public static class FurnitureMessages
{
    // From the client
    public static readonly Request<int> DislikeDecoration = new(CSMsgID.DislikeDecoration);  // design
    public static readonly Request<int> BuyResourcebin = new(CSMsgID.BuyResourcebin);  // design
    public static readonly Request<int> BuyStorage = new(CSMsgID.BuyStorage);  // design
    public static readonly Request<int> BuyRack = new(CSMsgID.BuyRack);  // design
    public static readonly Request<int> BuyDecoration = new(CSMsgID.BuyDecoration);  // design
    public static readonly Request<FurnitureType, int, bool, int, int, int> UpdateFurnitureLocation = new(CSMsgID.UpdateFurnitureLocation);  // id, placed, row, column, rotation
    public static readonly Request<int, FurnitureType, DateTime> FurnitureUpgradeBegin = new(CSMsgID.FurnitureUpgradeBegin);  // id, now
    public static readonly Request<int, FurnitureType, DateTime> FurnitureQuickDone = new(CSMsgID.FurnitureQuickDone);  // id, now
    public static readonly Request<int, FurnitureType> FurnitureImmDone = new(CSMsgID.FurnitureImmDone);  // id
    public static readonly Request<int, FurnitureType, DateTime> FurnitureUpgradeDone = new(CSMsgID.FurnitureUpgradeDone);  // id, now
    public static readonly Request<int, DateTime> GatherResourcebin = new(CSMsgID.GatherResourcebin);  // bin, when
    public static readonly Request<int> UpdateCurrentResource = new(CSMsgID.UpdateCurrentResource);  // bin
    public static readonly Request<int, int> RequestSplitDecorations = new(CSMsgID.RequestSplitDecorations);  // design, count
    public static readonly Request<int> TransSplitCoinToDecoration = new(CSMsgID.TransSplitCoinToDecoration);  // design
    public static readonly Request RequestGetSplitDecorationList = new(CSMsgID.RequestGetSplitDecorationList);

    // From the server
    public static readonly Push<FurnitureType, int, int> SyncFurnitureUpgradeInfo = new(SCMsgID.SyncFurnitureUpgradeInfo);  // id, seconds left
    public static readonly Push<FurnitureType, int, bool> UpgradeFurniture = new(SCMsgID.UpgradeFurniture);  // id, empty the bin (else the upgrade is finished)
    public static readonly Push<RackInfo> UpdateRackEnergyInfo = new(SCMsgID.UpdateRackEnergyInfo);
    public static readonly Push<int, int, DateTime> SyncResourcebin = new(SCMsgID.SyncResourcebin);  // bin, units held, when counted
    public static readonly Push<ResourceType, int> RenewResourceProductionUpgrade = new(SCMsgID.RenewResourceProductionUpgrade);  // units an hour
    public static readonly Push<ResourceType, int> UnlockResource = new(SCMsgID.UnlockResource);  // base units an hour
    public static readonly Push<int> SyncDecorationPoints = new(SCMsgID.SyncDecorationPoints);
    public static readonly Push<int, FurnitureType, GainSource> CMD_AddFurniture = new(SCMsgID.CMD_AddFurniture);  // design
    public static readonly Push<int> buyResbinSuccess = new(SCMsgID.buyResbinSuccess);
    public static readonly Push<int> buyRackSuccess = new(SCMsgID.buyRackSuccess);
    public static readonly Push<int> buyDecorationSuccess = new(SCMsgID.buyDecorationSuccess);
    public static readonly Push<int> buyStorageSuccess = new(SCMsgID.buyStorageSuccess);
    public static readonly Push<List<DecorationInfo>> SendSyncAllDecorations = new(SCMsgID.SendSyncAllDecorations);
    public static readonly Push<SplitDecorationInfo> SendSyncAllSplitDecorations = new(SCMsgID.SendSyncAllSplitDecorations);
    public static readonly Push<int> TransSplitCoinToDecorationResult = new(SCMsgID.TransSplitCoinToDecorationResult);  // result code
    public static readonly Push<int, int, List<int>> SplitDecorationResult = new(SCMsgID.SplitDecorationResult);  // result code, not used, ids split
    public static readonly Push<int, Packed<DateTime>> GotShopAvatar = new(SCMsgID.GotShopAvatar);  // skin, since when
    public static readonly Push<int, int, bool> SyncUsingShopAvatarID = new(SCMsgID.SyncUsingShopAvatarID);  // floor, wall, one has expired
}
