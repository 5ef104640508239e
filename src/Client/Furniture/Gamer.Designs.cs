namespace Morvex;

/// Designs that open one after another. The order is that in which a building opens them.
public enum DesignKind
{
    Decoration,
    Mural,
    Carpet,
    Storage,
    Rack,
    ResourceBin,
    Wall,
    Floor,
}

/// Which designs are still locked, and which are new to the player. A design that opened stays new until somebody has looked at it;
/// that much outlives the run.
public sealed partial class Gamer
{
    /// A design with the rule that opens it.
    readonly record struct Design(ISource Row, SourceUnlockType Rule, int Building, int Level);

    static readonly DesignKind[] kinds = Enum.GetValues<DesignKind>();

    readonly Dictionary<int, Design>[] locked = Array.ConvertAll(kinds, _ => new Dictionary<int, Design>());
    readonly HashSet<int>?[] fresh = new HashSet<int>?[kinds.Length];
    int LastGamerID;

    partial void InitLockedItemList()
    {
        if (LastGamerID == UserID)
            return;
        LastGamerID = UserID;
        foreach (var kind in kinds)
            InitLocked(kind);
    }

    void InitLocked(DesignKind kind)
    {
        fresh[(int)kind] = null;
        locked[(int)kind] = Designs(kind).ToDictionary(design => design.Row.SourceID);
    }

    /// Those of a kind that the player cannot have now.
    IEnumerable<Design> Designs(DesignKind kind) =>
        kind switch
        {
            DesignKind.ResourceBin => Furniture(ConfigCache.ResourceBinSource),
            DesignKind.Rack => Furniture(ConfigCache.RackSource),
            DesignKind.Storage => Furniture(ConfigCache.StorageSource),
            DesignKind.Floor or DesignKind.Wall => from skin in ConfigCache.ShopAvatarSourceArray
            where KindOf(skin) == kind && skin.Source == Lib.Source.Common && !this.CheckUnlockSource(skin.Unlock)
            select new Design(skin, skin.Unlock.Type, skin.Unlock.TargetID, skin.Unlock.TargetRequire),
            _ => Furniture(ConfigCache.DecorationSource.Where(row => KindOf(row) == kind)),
        };

    IEnumerable<Design> Furniture(IEnumerable<IFurnitureSource> rows) =>
        from row in rows
        where row.Source == Lib.Source.Common && this.CheckLocked(row)
        select new Design(row, row.UnlockType, row.UnlockByBuildingID, row.UnlockByBuildingLevel);

    /// None for what is never locked: benches, desks.
    public static DesignKind? KindOf(ISource row) =>
        row switch
        {
            ResourceBinSource => DesignKind.ResourceBin,
            RackSource => DesignKind.Rack,
            StorageSource => DesignKind.Storage,
            DecorationSource { subtype: SubFurnitureType.Baishe } => DesignKind.Decoration,
            DecorationSource { subtype: SubFurnitureType.Qiangshi } => DesignKind.Mural,
            DecorationSource { subtype: SubFurnitureType.Ditan } => DesignKind.Carpet,
            ShopAvatarSource { Type: ShopAvatarComponentType.Floor } => DesignKind.Floor,
            ShopAvatarSource => DesignKind.Wall,
            _ => null,
        };

    public bool IsLock(ISource row) =>
        KindOf(row) is { } kind && locked[(int)kind].ContainsKey(row.SourceID) && !GetNew(kind).Contains(row.SourceID);

    // ---- marks for what is new

    public IReadOnlySet<int> GetNew(DesignKind kind) => Fresh(kind);

    /// A design is announced only once the catalogue has its page.
    bool HasPage(DesignKind kind) =>
        kind switch
        {
            DesignKind.Storage => BriefData.HasUnlockFeature(Feature.UnlockStoragePage),
            DesignKind.Rack => BriefData.HasUnlockFeature(Feature.UnlockRackPage),
            _ => true,
        };

    /// Skins mark only their own page.
    public bool HasNewFurnitureToSee =>
        Array.Exists(kinds, kind => kind is not (DesignKind.Floor or DesignKind.Wall) && Fresh(kind).Count > 0);

    HashSet<int> Fresh(DesignKind kind) =>
        fresh[(int)kind] ??= [
            .. kind switch
            {
                DesignKind.ResourceBin => LocalPlayer.UnlockedNewResBin,
                DesignKind.Rack => LocalPlayer.UnlockedNewRack,
                DesignKind.Storage => LocalPlayer.UnlockedNewStorage,
                DesignKind.Decoration => LocalPlayer.UnlockedNewDecoration,
                DesignKind.Mural => LocalPlayer.UnlockedNewMural,
                DesignKind.Carpet => LocalPlayer.UnlockedNewCarpet,
                DesignKind.Floor => LocalPlayer.UnlockedNewFloor,
                _ => LocalPlayer.UnlockedNewWall,
            },
        ];

    void SaveNew(DesignKind kind)
    {
        List<int> ids = [.. Fresh(kind)];
        switch (kind)
        {
            case DesignKind.ResourceBin:
                LocalPlayer.UnlockedNewResBin = ids;
                break;
            case DesignKind.Rack:
                LocalPlayer.UnlockedNewRack = ids;
                break;
            case DesignKind.Storage:
                LocalPlayer.UnlockedNewStorage = ids;
                break;
            case DesignKind.Decoration:
                LocalPlayer.UnlockedNewDecoration = ids;
                break;
            case DesignKind.Mural:
                LocalPlayer.UnlockedNewMural = ids;
                break;
            case DesignKind.Carpet:
                LocalPlayer.UnlockedNewCarpet = ids;
                break;
            case DesignKind.Floor:
                LocalPlayer.UnlockedNewFloor = ids;
                break;
            case DesignKind.Wall:
                LocalPlayer.UnlockedNewWall = ids;
                break;
        }
    }

    /// Opens a design. False when it was marked before.
    public bool UnlockNew(DesignKind kind, int id)
    {
        if (!Fresh(kind).Add(id))
            return false;
        SaveNew(kind);
        return true;
    }

    /// The player has looked at it.
    public void RemoveNew(DesignKind kind, int id)
    {
        Fresh(kind).Remove(id);
        locked[(int)kind].Remove(id);
        SaveNew(kind);
    }

    // ---- what opens designs

    /// A building is new or has risen.
    public void CheckBuilding(BuildingInfo building) =>
        Announce(
            Open(design =>
                design.Rule == SourceUnlockType.ByBuilding && design.Building == building.DataID && building.Level >= design.Level
            )
        );

    /// The keeper has reached a level.
    public void CheckKeeperLevel(int level) =>
        Announce(Open(design => design.Rule == SourceUnlockType.ByKeeperLevel && level >= design.Level));

    /// The first blueprint of a type opens the racks that show it.
    public void CheckEquipType(EquipmentType type) =>
        Announce(Open(design => design.Rule == SourceUnlockType.ByEquipType && design.Row is RackSource rack && rack.Contains(type)));

    /// Marks designs as new. Tells those of them that the player can look at.
    List<ISource> Open(Predicate<Design> opens)
    {
        var opened = new List<ISource>();
        foreach (var kind in kinds)
        foreach (var (id, design) in locked[(int)kind])
            if (opens(design) && UnlockNew(kind, id) && HasPage(kind))
                opened.Add(design.Row);
        return opened;
    }

    void Announce(List<ISource> opened)
    {
        foreach (var row in opened)
            ShowOpenedDesign(row);
    }

    partial void ShowOpenedDesign(ISource row);

    /// Marks owned designs of which the next level allows more.
    public void CheckFurnitureLevelLimit(int level)
    {
        var pieces = myDecorations
            .Concat<ISceneFurniture>(DetailData.RackInfos)
            .Concat(DetailData.ResourceBinInfos)
            .Concat(DetailData.StorageInfos);
        foreach (var row in pieces.Select(piece => piece.Source).OfType<IFurnitureSource>().Distinct().ToList())
        {
            if (row.FurinitureOwnLimitDatas.Length == 0 || KindOf(row) is not { } kind || IsLock(row))
                continue;
            row.OwnCountLimit(level, out int next);
            if (next == level + 1)
                UnlockNew(kind, row.SourceID);
        }
    }

    // ---- marks for decorations and skins that came from elsewhere than the catalogue

    public List<int> GetDecorationNewInComeIDs() => LocalPlayer.LotteryGetIDs;

    public List<int> GetShopavatarNewInComeIDs() => LocalPlayer.ShopavatarGetIDs;

    /// Designs that came and still lie in the store: nobody has to look for what stands in the shop.
    public IEnumerable<DecorationSource> UnplacedNews =>
        from id in GetDecorationNewInComeIDs()
        let row = ConfigCache.DecorationSource.GetBySourceID(id)
        where row != null && myDecorations.Exists(piece => piece.DataID == id && !piece.Placed)
        select row;

    public void GetNewDecorationItem(int id) => LocalPlayer.LotteryGetIDs = [.. LocalPlayer.LotteryGetIDs.Union([id])];

    /// Only designs that the player does not own yet.
    public void GetNewDecorationItems(IEnumerable<int> ids) =>
        LocalPlayer.LotteryGetIDs = [
            .. LocalPlayer.LotteryGetIDs.Union(ids.Where(id => !myDecorations.Exists(piece => piece.DataID == id))),
        ];

    public void RemoveDecorationNewInComeItem(int id) => LocalPlayer.LotteryGetIDs = [.. LocalPlayer.LotteryGetIDs.Except([id])];

    public void GetNewShopavatarItem(int id) => LocalPlayer.ShopavatarGetIDs = [.. LocalPlayer.ShopavatarGetIDs.Union([id])];

    public void RemoveShopavatarNewInComeItem(int id) => LocalPlayer.ShopavatarGetIDs = [.. LocalPlayer.ShopavatarGetIDs.Except([id])];
}
