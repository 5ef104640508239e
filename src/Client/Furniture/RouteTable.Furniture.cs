/*
 * Binds the furniture messages to handlers that write to the player's records through `Me` and
 * then bring windows and the shop's scene up to date. `RouteFurniture` does the binding: short
 * answers are lambdas, longer ones are methods below it. Upgrade messages go on to `SyncUpgrade`
 * and `FinishUpgrade`, in the other part of the class. Handlers change the records first and
 * redraw or announce afterwards, because the windows read those records.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteFurniture(IMessageRoutes on)
    {
        // The message carries a number of seconds, so the end is worked out from the clock on
        // arrival: 90 seconds received at 12:00:00 UTC give 12:01:30.
        on.On(FurnitureMessages.SyncFurnitureUpgradeInfo, (type, id, seconds) =>
            SyncUpgrade(type, id, SystemClock.UtcNow.AddSeconds(seconds))
        );
        on.On(FurnitureMessages.UpgradeFurniture, (type, id, reap) =>
        {
            // One message has two meanings. Without `reap` the upgrade is finished, whatever the
            // type; with it, only a known resource bin that has a source leads to a harvest, and
            // other types do nothing.
            if (!reap)
                FinishUpgrade(type, id);
            else if (type == FurnitureType.ResourceBin && Me.getResourceBinInfo(id)?.Source is { } row)
                WindowShopMain.GetInstance()?.ReapResourceBin(row.ResourceType);
        });
        on.On(FurnitureMessages.UpdateRackEnergyInfo, info =>
        {
            if (Me.getRackInfo(info.ID) is { } rack)
                rack.AdditionalEnergyCount = info.AdditionalEnergyCount;
        });
        on.On(FurnitureMessages.SyncResourcebin, (id, held, when) =>
        {
            if (Me.getResourceBinInfo(id) is not { } bin)
                return;
            (bin.CurrentResource, bin.LastCalcResourceTime) = (held, when);
            // Sent after both values are written, so that whoever redraws on it reads the new
            // amount together with its time. An unknown bin has returned above and causes no
            // redraw.
            Tell(GameLogType.RefreshUIResource);
        });
        on.On(FurnitureMessages.RenewResourceProductionUpgrade, (type, speed) => Me.RenewResourceProductionUpgrade(type, speed));
        on.On(FurnitureMessages.UnlockResource, (type, speed) => Me.UnlockResource(type, speed));
        on.On(FurnitureMessages.SyncDecorationPoints, points => Me.DecorationPointsCount = points);
        on.On(FurnitureMessages.CMD_AddFurniture, AddFurniture);

        // The purchase was already applied when it was requested.
        on.On(FurnitureMessages.buyResbinSuccess, _ => { });
        on.On(FurnitureMessages.buyRackSuccess, _ => { });
        on.On(FurnitureMessages.buyDecorationSuccess, _ => { });
        on.On(FurnitureMessages.buyStorageSuccess, _ => { });

        on.On(FurnitureMessages.SendSyncAllDecorations, decorations => Me.SyncDecorationsFromServer(decorations));
        on.On(FurnitureMessages.SendSyncAllSplitDecorations, info =>
        {
            Me.MySplitDecorationInfo = info;
            Gamer.DelegateUpdateMySplitDecorationInfo.Raise(call => call(info));
        });
        on.On(FurnitureMessages.TransSplitCoinToDecorationResult, TransSplitCoinToDecorationResult);
        on.On(FurnitureMessages.SplitDecorationResult, SplitDecorationResult);
        on.On(FurnitureMessages.GotShopAvatar, (id, since) =>
        {
            // Recorded before the window opens, since `UnlockNewFurniture` picks its title by
            // whether the skin is in `Me.OwnShopAvatar`.
            Me.AddShopAvatar(id, since);
            if (id < 3 || ConfigCache.ShopAvatarSourceArray.GetBySourceID(id) is not { } skin)
                return; // everybody has the first two
            // A skin that was bought is in use already.
            if (id != Me.UsingFloorID && id != Me.UsingWallID)
                Me.GetNewShopavatarItem(id);
            UnlockNewFurniture.Open(skin);
        });
        on.On(FurnitureMessages.SyncUsingShopAvatarID, SyncUsingShopAvatar);
    }

    static void AddFurniture(int dataID, FurnitureType type, GainSource source)
    {
        source = GainSourceHelper.Parse((int)source);
        var gamer = Me;
        // Set only by a case that matched. A `dataID` that isn't in its table fails the `when`, so
        // nothing is added and nothing is announced.
        IFurnitureSource? row = null;
        switch (type)
        {
            case FurnitureType.Storage when ConfigCache.StorageSource.GetBySourceID(dataID) is { } storage:
                gamer.AddStorage(storage, source);
                row = storage;
                break;
            case FurnitureType.Rack when ConfigCache.RackSource.GetBySourceID(dataID) is { } rack:
                gamer.AddRack(rack, source);
                row = rack;
                break;
            case FurnitureType.Decoration when ConfigCache.DecorationSource.GetBySourceID(dataID) is { } decoration:
                // No mark if the player has hidden the design: the new piece couldn't be found.
                if (!gamer.AddDecoration(decoration, source).dislikeit)
                    gamer.GetNewDecorationItem(dataID);
                row = decoration;
                break;
        }
        // Shown above the daily rewards, otherwise it would wait until they are closed.
        if (row != null)
            UnlockNewFurniture.Open(row, modal: UIManager.TryGetWindow<WindowDailySign>() != null, unlock: false);
    }

    /// <summary>
    /// Results 1 to 4 each show a warning; other numbers pass silently. For 2 the request for a new
    /// list is handed to the warning as its callback.
    /// </summary>
    static void TransSplitCoinToDecorationResult(int result)
    {
        var ui = ClientUi.Instance;
        switch (result)
        {
            case 1:
                ui.Warn("ErrorPlayerSplitInfo");
                break;
            case 2:
                ui.Warn("SplitTransListNeedRefresh", Netware.Instance.RequestGetSplitDecorationList);
                break;
            case 3:
                ui.Warn("SaleOutItem");
                break;
            case 4:
                ui.Warn("NotEnough_SplitCoin");
                break;
        }
    }

    static void SplitDecorationResult(int result, int unused, List<int> ids)
    {
        var ui = ClientUi.Instance;
        switch (result)
        {
            case 0:
                // The records go first, because the inventory page is redrawn from them right
                // after.
                Me.RemoveDecorations(ids);
                RefreshOwnFurniture();
                break;
            case 1:
                ui.Warn("ErrorSplitDecoration_ItemError");
                break;
            case 2:
                ui.Warn("ErrorSplitDecoration_NetworkError");
                break;
            case 3:
                ui.Warn("ErrorSplitDecoration_NoFoundError");
                break;
        }
    }

    static void SyncUsingShopAvatar(int floor, int wall, bool expired)
    {
        var gamer = Me;
        // The old ids are kept before they are overwritten, so that the scene changes only where
        // an id differs. Going from floor 5 and wall 3 to floor 7 and wall 3 changes the floor
        // alone.
        var (oldFloor, oldWall) = (gamer.UsingFloorID, gamer.UsingWallID);
        (gamer.UsingFloorID, gamer.UsingWallID) = (floor, wall);
        // `UsingFloor` is read after the new id is stored. If it is null, the records still change
        // but the scene keeps its look.
        if (gamer.UsingFloorID != oldFloor && gamer.UsingFloor is { } newFloor)
            ShopController.Instance?.Shop.ChangeAvatar(newFloor);
        if (gamer.UsingWallID != oldWall && gamer.UsingWall is { } newWall)
            ShopController.Instance?.Shop.ChangeAvatar(newWall);
        if (expired)
            ClientUi.Instance.Toast(ClientUi.Text("OT_OutTime"));
    }
}
