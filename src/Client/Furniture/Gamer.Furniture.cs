/*
 * Keeps the player's pieces in lists by kind: decorations in myDecorations, the others in
 * DetailData. New pieces pass through Keep, which draws the ID, files the piece and raises
 * DelegateOnGetFurniture; AddFurniture also sends the purchase to the server.
 * SyncDecorationsFromServer later merges the server's decorations into the records already held.
 * The rest works out what bins yield against the room in the stores, and remembers which floor and
 * wall are in use.
 */
namespace Morvex;

/// <summary>The player's furniture, decorations and resource bins. A new piece gets its ID here, and the realm gives it the same one.</summary>
public sealed partial class Gamer
{
    /// <summary>Seconds between two messages that a store is full.</summary>
    const int WarningRest = 300;

    /// <summary>
    /// A sync replaces this list with a new one but keeps the known records in it. Hold on to a
    /// DecorationInfo, not to the list from OwnDecorations.
    /// </summary>
    List<DecorationInfo> myDecorations = [];
    /// <summary>
    /// When each resource last got its warning. A missing entry reads as the earliest date, so the
    /// first warning is never held back.
    /// </summary>
    readonly Dictionary<ResourceType, DateTime> reswarningrec = [];

    public IReadOnlyList<DecorationInfo> OwnDecorations => myDecorations;
    public SplitDecorationInfo? MySplitDecorationInfo { get; set; }
    public int DecorationPointsCount { get; set; }

    // ---- what is there

    IEnumerable<ISceneFurniture> Pieces(FurnitureType type) =>
        type switch
        {
            FurnitureType.ResourceBin => DetailData.ResourceBinInfos,
            FurnitureType.Storage => DetailData.StorageInfos,
            FurnitureType.Rack => DetailData.RackInfos,
            FurnitureType.Decoration => myDecorations,
            _ => [],
        };

    /// <summary>
    /// Counts placed and stored pieces alike. Types without a list of their own give 0.
    /// </summary>
    public int GetOwnFurnitureCount(FurnitureType type, int dataID) => Pieces(type).Count(piece => piece.DataID == dataID);

    public List<ResourceBinInfo> getResourceBinInfos(int dataID) => DetailData.ResourceBinInfos.FindAll(piece => piece.DataID == dataID);

    public List<StorageInfo> getStorageInfos(int dataID) => DetailData.StorageInfos.FindAll(piece => piece.DataID == dataID);

    public List<RackInfo> getRackInfos(int dataID) => DetailData.RackInfos.FindAll(piece => piece.DataID == dataID);

    public List<DecorationInfo> getDecorationInfos(int dataID) => myDecorations.FindAll(piece => piece.DataID == dataID);

    public ResourceBinInfo? getResourceBinInfo(int id) => DetailData.ResourceBinInfos.Find(piece => piece.ID == id);

    public StorageInfo? getStorageInfo(int id) => DetailData.StorageInfos.Find(piece => piece.ID == id);

    public RackInfo? getRackInfo(int id) => DetailData.RackInfos.Find(piece => piece.ID == id);

    public bool hasResourceBin(ResourceType type) => DetailData.ResourceBinInfos.Exists(bin => bin.GetSourceType() == type);

    public int GetCurCommonResourceCapacity(ResourceType type) => GameCalculator.GetCurCommonResourceCapacity(type, DetailData);

    // ---- new pieces

    /// <summary>Creates a piece for a preview, which isn't stored anywhere. Returns null if there is no such design.</summary>
    public static ISceneFurniture? GetPreviewFurniture(FurnitureType type, int dataID)
    {
        // An unknown type yields null here, an unknown design only at the end, because Source can
        // be judged only once DataID is set.
        ISceneFurniture? piece = type switch
        {
            FurnitureType.ResourceBin => new ResourceBinInfo(),
            FurnitureType.Storage => new StorageInfo(),
            FurnitureType.Rack => new RackInfo(),
            FurnitureType.Decoration => new DecorationInfo(),
            _ => null,
        };
        if (piece == null)
            return null;
        (piece.ID, piece.DataID, piece.Rotation) = (-1, dataID, 90);
        // Shows the bin full. The level info depends on the design, so this has to follow the
        // assignment of DataID.
        if (piece is ResourceBinInfo bin)
            bin.CurrentResource = bin.GetCurLevelInfo()?.RefillCapacity ?? 0;
        return piece.Source == null ? null : piece;
    }

    /// <summary>Adds a piece that has been paid for, and tells the server. The caller places it.</summary>
    public void AddFurniture(ISceneFurniture piece, GainSource source)
    {
        // Set before Keep, so that the piece is already complete when listeners hear of it.
        piece.ownsrc = OwnSource.GameBuy;
        var line = Netware.Instance;
        // Each request carries only the design, not the new ID. Both sides have to number pieces
        // in the same order, so keep exactly one Keep for each request.
        switch (piece)
        {
            case ResourceBinInfo bin:
                bin.PerHourGetNumber = bin.Source is { } row ? this.ProductionSpeed(row.ResourceType) : 0;
                // A bought bin starts full, and its production counts from this moment.
                bin.CurrentResource = bin.GetCurLevelInfo()?.RefillCapacity ?? 0;
                bin.LastCalcResourceTime = SystemClock.UtcNow;
                Keep(bin, source);
                line.RequestBuyResourcebin(bin.DataID);
                ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
                break;
            case StorageInfo:
                Keep(piece, source);
                line.RequestBuyStorage(piece.DataID);
                ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
                break;
            case RackInfo:
                Keep(piece, source);
                line.RequestBuyRack(piece.DataID);
                break;
            case DecorationInfo:
                Keep(piece, source);
                line.RequestBuyDecoration(piece.DataID);
                break;
        }
    }

    /// <summary>Adds a decoration that the server has given to the player.</summary>
    public DecorationInfo AddDecoration(DecorationSource row, GainSource source) =>
        Keep(
            new DecorationInfo
            {
                DataID = row.SourceID,
                Rotation = 90,
                ownsrc = source == GainSource.SplitCoinTrans ? OwnSource.SplitCoinTrans : OwnSource.Common,
            },
            source
        );

    /// <summary>
    /// The piece is only recorded here; no request is sent, unlike in AddFurniture.
    /// </summary>
    public RackInfo AddRack(RackSource row, GainSource source) => Keep(new RackInfo { DataID = row.SourceID, Rotation = 90 }, source);

    public StorageInfo AddStorage(StorageSource row, GainSource source) =>
        Keep(new StorageInfo { DataID = row.SourceID, Rotation = 90 }, source);

    /// <summary>
    /// Gives the piece its ID and files it in the list for its kind. Call it once for each piece: a
    /// second call would draw another ID and add the same record again.
    /// </summary>
    T Keep<T>(T piece, GainSource source)
        where T : ISceneFurniture
    {
        piece.ID = IncrLastGenerateID();
        switch (piece)
        {
            case ResourceBinInfo bin:
                DetailData.ResourceBinInfos.Add(bin);
                break;
            case StorageInfo storage:
                DetailData.StorageInfos.Add(storage);
                break;
            case RackInfo rack:
                DetailData.RackInfos.Add(rack);
                break;
            case DecorationInfo decoration:
                DetailData.DecorationGetTime[piece.DataID] = SystemClock.UtcNow;
                // Asked before the piece joins the list, so the existing copies decide whether the
                // new one is hidden too.
                decoration.dislikeit = CheckDecorationDislike(piece.DataID);
                // Must be built before the Add below. TellOfSuite needs the state without the new
                // piece to see whether this piece made the difference.
                var before = new OwnedDesigns(OwnDecorations);
                myDecorations.Add(decoration);
                TellOfSuite(decoration, before);
                break;
        }
        // Raised after filing, so listeners already find the piece in the player's lists. A piece
        // whose design is unknown is kept without telling them.
        if (piece.Source is { } row)
            DelegateOnGetFurniture.Raise(call => call(row.Type, row.SourceID, row.SourceName, source));
        return piece;
    }

    /// <summary>Tells the player if this piece completes a suite, which then adds charm.</summary>
    void TellOfSuite(DecorationInfo piece, OwnedDesigns before)
    {
        // The suite has to be incomplete before and complete now. Another copy of a design from a
        // whole suite therefore shows no message, and neither does a piece without a suite, whose
        // ID 0 finds none.
        if (
            ConfigCache.DecorationGroupSourceArray.GetBySourceID(piece.Source?.SuiteID ?? 0) is { TotalDecoration: > 0 } suite
            && !before.HasAll(suite)
            && new OwnedDesigns(OwnDecorations).HasAll(suite)
        )
            ClientUi.Instance.Toast(
                MultiStringHelper.Format("Furniture_SuiteWhole", MultiStringHelper.GetTheName(suite.SourceName), suite.TotalDecoration)
            );
    }

    /// <summary>Updates known pieces in place, because the scene and others refer to their records.</summary>
    public void SyncDecorationsFromServer(List<DecorationInfo> decorations)
    {
        // IDs must be unique among the held decorations, or ToDictionary throws.
        var known = myDecorations.ToDictionary(piece => piece.ID);
        // The server's list decides what exists: pieces missing from it are dropped, and its order
        // is taken over.
        myDecorations = decorations.ConvertAll(piece =>
        {
            // An ID alone is not enough. If the same number stands for another design here, the
            // server's record replaces the held one instead of being poured into it.
            if (!known.TryGetValue(piece.ID, out var held) || held.DataID != piece.DataID)
                return piece;
            // Only the fields listed here are refreshed. A field added to DecorationInfo that the
            // server may change has to be copied here too, or known pieces keep the old value.
            held.Placed = piece.Placed;
            held.Row = piece.Row;
            held.Column = piece.Column;
            held.Rotation = piece.Rotation;
            held.Level = piece.Level;
            (held.Upgrading, held.UpgradeBeginTime, held.UpgradeDoneTime) = (
                piece.Upgrading,
                piece.UpgradeBeginTime,
                piece.UpgradeDoneTime
            );
            (held.ownsrc, held.dislikeit) = (piece.ownsrc, piece.dislikeit);
            return held;
        });
    }

    /// <summary>
    /// Removes from the local list only and sends no message. IDs that aren't found are ignored.
    /// </summary>
    public void RemoveDecorations(IReadOnlyCollection<int> ids) => myDecorations.RemoveAll(piece => ids.Contains(piece.ID));

    /// <summary>Hides a design in the store's list if most of its copies are marked as hidden, else shows it. Returns true if it is hidden.</summary>
    public bool CheckDecorationDislike(int dataID) => PlayerFurniture.CheckDecorationDislike(myDecorations, dataID);

    void FixErrorDecorations()
    {
        // One check settles all copies of a design, so each design is visited once, and the
        // returned value isn't needed.
        foreach (int dataID in myDecorations.Select(piece => piece.DataID).Distinct().ToList())
            CheckDecorationDislike(dataID);
    }

    // ---- resource bins

    /// <summary>Takes as much out of a bin as there is room for. Returns the amount, or -1 if the stores are full. The server then updates the stock.</summary>
    public int GatherResourcebin(int id, DateTime time, bool showWarning)
    {
        // An unknown bin, or one without a design, counts as empty and gives 0, which differs from
        // the -1 for full stores.
        if (getResourceBinInfo(id) is not { Source: { } row } bin)
            return 0;
        int count = GameCalculator.GetResourcebinResCountByUTCTime(bin, time);
        if (count < 1)
            return 0;
        int room = GetCurCommonResourceCapacity(row.ResourceType) - this.getResourceCount(row.ResourceType);
        if (room > 0)
        {
            // What doesn't fit stays in the bin: with 50 in it and room for 30, 20 remain and 30
            // are returned. The amount is not added to the player's resources here.
            bin.CurrentResource = Math.Max(count - room, 0);
            return Math.Min(count, room);
        }
        // The sound answers each attempt with full stores, while the message is limited to one in
        // 300 seconds for each resource type.
        AudioManager.TryPlaySFX(AudioManager.sound_takeoff);
        var now = SystemClock.UtcNow;
        if ((now - reswarningrec.GetValueOrDefault(row.ResourceType)).TotalSeconds < WarningRest)
            return -1;
        reswarningrec[row.ResourceType] = now;
        if (showWarning)
            ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text("ResourceReachLimit"), ClientUi.Text($"{row.ResourceType}")));
        return -1;
    }

    /// <summary>Saves what a bin has produced until now, whatever happens to it next.</summary>
    public void UpdateCurrentResource(int id, DateTime time) => getResourceBinInfo(id)?.Settle(time);

    public void UnlockResource(ResourceType type, int basespeed)
    {
        // TryAdd leaves an existing stock alone, so unlocking a resource again resets only its
        // speed.
        DetailData.ResourcesInfo.TryAdd(type, new());
        DetailData.ResourcesProductionSpeed[type] = basespeed;
        UnlockNewFurniture.Open(type);
    }

    public void RenewResourceProductionUpgrade(ResourceType type, int speed)
    {
        DetailData.ResourcesProductionSpeed[type] = speed;
        // Each bin carries its own copy of the speed, so the existing ones have to be changed too.
        // Bins bought later get theirs in AddFurniture.
        foreach (var bin in DetailData.ResourceBinInfos)
            if (bin.GetSourceType() == type)
                bin.PerHourGetNumber = speed;
        ClientNotifier.Instance.NotifyAll(GameLogType.UpgradeResourcesProduction);
    }

    // ---- skins of floor and walls

    public Dictionary<int, DateTime> OwnShopAvatar => DetailData.OwnShopAvatars;

    public int UsingFloorID
    {
        // 0 means that no floor has been chosen, and skin 2 is used then. The wall below falls
        // back to skin 1 in the same way.
        get => DetailData.UsingShopFloor is 0 ? 2 : DetailData.UsingShopFloor;
        set => DetailData.UsingShopFloor = value;
    }
    public int UsingWallID
    {
        get => DetailData.UsingShopWall is 0 ? 1 : DetailData.UsingShopWall;
        set => DetailData.UsingShopWall = value;
    }

    /// <summary>
    /// Null if the configuration has no skin with this ID.
    /// </summary>
    public ShopAvatarSource? UsingFloor => ConfigCache.ShopAvatarSourceArray.GetBySourceID(UsingFloorID);
    public ShopAvatarSource? UsingWall => ConfigCache.ShopAvatarSourceArray.GetBySourceID(UsingWallID);

    /// <summary>
    /// Adding a skin that is already owned only replaces its date.
    /// </summary>
    public void AddShopAvatar(int id, DateTime when) => DetailData.OwnShopAvatars[id] = when;

    public void SetUsingShopAvatar(ShopAvatarSource skin)
    {
        // Anything that isn't a floor is stored as a wall, just as CategoryOf sorts skins. A third
        // component type would need its own branch in both.
        if (skin.Type == ShopAvatarComponentType.Floor)
            UsingFloorID = skin.SourceID;
        else
            UsingWallID = skin.SourceID;
    }
}
