using Category = Morvex.PanelFurniture.Category;

namespace Morvex;

/// <summary>
/// Which designs are still locked, and which are new to the player. An unlocked design stays new until the player has looked at it,
/// even if the game is closed in between.
/// </summary>
public sealed partial class Gamer
{
    /// <summary>A design with the rule that unlocks it.</summary>
    readonly record struct Design(ISource Row, SourceUnlockType Rule, int Building, int Level);

    /// <summary>All categories of designs, in the order in which unlocked designs are announced.</summary>
    static readonly Category[] categories =
    [
        Category.Decoration,
        Category.Mural,
        Category.Carpet,
        Category.Storage,
        Category.Rack,
        Category.ResourceBin,
        Category.Wall,
        Category.Floor,
    ];

    readonly Dictionary<int, Design>[] locked = Array.ConvertAll(categories, _ => new Dictionary<int, Design>());
    readonly HashSet<int>?[] fresh = new HashSet<int>?[categories.Length];
    int LastGamerID;

    void InitLockedItemList()
    {
        if (LastGamerID == UserID)
            return;
        LastGamerID = UserID;
        foreach (var category in categories)
            InitLocked(category);
    }

    void InitLocked(Category category)
    {
        fresh[(int)category] = null;
        locked[(int)category] = Designs(category).ToDictionary(design => design.Row.SourceID);
    }

    /// <summary>Returns the designs of a category that are still locked.</summary>
    IEnumerable<Design> Designs(Category category) =>
        category switch
        {
            Category.ResourceBin => Furniture(ConfigCache.ResourceBinSource),
            Category.Rack => Furniture(ConfigCache.RackSource),
            Category.Storage => Furniture(ConfigCache.StorageSource),
            Category.Floor or Category.Wall => from skin in ConfigCache.ShopAvatarSourceArray
            where CategoryOf(skin) == category && skin.Source == Lib.Source.Common && !this.CheckUnlockSource(skin.Unlock)
            select new Design(skin, skin.Unlock.Type, skin.Unlock.TargetID, skin.Unlock.TargetRequire),
            _ => Furniture(ConfigCache.DecorationSource.Where(row => CategoryOf(row) == category)),
        };

    IEnumerable<Design> Furniture(IEnumerable<IFurnitureSource> rows) =>
        from row in rows
        where row.Source == Lib.Source.Common && this.CheckLocked(row)
        select new Design(row, row.UnlockType, row.UnlockByBuildingID, row.UnlockByBuildingLevel);

    /// <summary>Returns the category of a design, or null for what is never locked, such as benches and desks.</summary>
    public static Category? CategoryOf(ISource row) =>
        row switch
        {
            ResourceBinSource => Category.ResourceBin,
            RackSource => Category.Rack,
            StorageSource => Category.Storage,
            DecorationSource { subtype: SubFurnitureType.Baishe } => Category.Decoration,
            DecorationSource { subtype: SubFurnitureType.Qiangshi } => Category.Mural,
            DecorationSource { subtype: SubFurnitureType.Ditan } => Category.Carpet,
            ShopAvatarSource { Type: ShopAvatarComponentType.Floor } => Category.Floor,
            ShopAvatarSource => Category.Wall,
            _ => null,
        };

    public bool IsLock(ISource row) =>
        CategoryOf(row) is { } category && locked[(int)category].ContainsKey(row.SourceID) && !GetNew(category).Contains(row.SourceID);

    // ---- marks for what is new

    public IReadOnlySet<int> GetNew(Category category) => Fresh(category);

    /// <summary>Whether the catalogue already has a page for the category. Until then, its designs are neither announced nor marked.</summary>
    bool HasPage(Category category) =>
        category switch
        {
            Category.Storage => BriefData.HasUnlockFeature(Feature.UnlockStoragePage),
            Category.Rack => BriefData.HasUnlockFeature(Feature.UnlockRackPage),
            _ => true,
        };

    public bool IsMarked(Category category) => Fresh(category).Count > 0 && HasPage(category);

    /// <summary>Categories with new designs for sale. Floors and wallpapers only mark their own page.</summary>
    public IEnumerable<Category> PagesWithNews => categories.Where(page => page is not (Category.Floor or Category.Wall) && IsMarked(page));

    public bool HasNewFurnitureToSee => PagesWithNews.Any();

    HashSet<int> Fresh(Category category) =>
        fresh[(int)category] ??= [
            .. category switch
            {
                Category.ResourceBin => LocalPlayer.UnlockedNewResBin,
                Category.Rack => LocalPlayer.UnlockedNewRack,
                Category.Storage => LocalPlayer.UnlockedNewStorage,
                Category.Decoration => LocalPlayer.UnlockedNewDecoration,
                Category.Mural => LocalPlayer.UnlockedNewMural,
                Category.Carpet => LocalPlayer.UnlockedNewCarpet,
                Category.Floor => LocalPlayer.UnlockedNewFloor,
                _ => LocalPlayer.UnlockedNewWall,
            },
        ];

    void SaveNew(Category category)
    {
        List<int> ids = [.. Fresh(category)];
        switch (category)
        {
            case Category.ResourceBin:
                LocalPlayer.UnlockedNewResBin = ids;
                break;
            case Category.Rack:
                LocalPlayer.UnlockedNewRack = ids;
                break;
            case Category.Storage:
                LocalPlayer.UnlockedNewStorage = ids;
                break;
            case Category.Decoration:
                LocalPlayer.UnlockedNewDecoration = ids;
                break;
            case Category.Mural:
                LocalPlayer.UnlockedNewMural = ids;
                break;
            case Category.Carpet:
                LocalPlayer.UnlockedNewCarpet = ids;
                break;
            case Category.Floor:
                LocalPlayer.UnlockedNewFloor = ids;
                break;
            case Category.Wall:
                LocalPlayer.UnlockedNewWall = ids;
                break;
        }
    }

    /// <summary>Unlocks a design and marks it as new. Returns false if it was already marked.</summary>
    public bool UnlockNew(Category category, int id)
    {
        if (!Fresh(category).Add(id))
            return false;
        SaveNew(category);
        return true;
    }

    /// <summary>Removes the mark, because the player has looked at the design.</summary>
    public void RemoveNew(Category category, int id)
    {
        Fresh(category).Remove(id);
        locked[(int)category].Remove(id);
        SaveNew(category);
    }

    // ---- what unlocks designs

    /// <summary>Unlocks and announces the designs that need this building. Call when it is built or upgraded.</summary>
    public void CheckBuilding(BuildingInfo building) =>
        Announce(
            Open(design =>
                design.Rule == SourceUnlockType.ByBuilding && design.Building == building.DataID && building.Level >= design.Level
            )
        );

    /// <summary>Unlocks the designs for a keeper's level, and returns them.</summary>
    public List<ISource> CheckKeeperLevel(int level) =>
        Open(design => design.Rule == SourceUnlockType.ByKeeperLevel && level >= design.Level);

    /// <summary>Unlocks and announces the racks that show this type of equipment. Call when the player gets a recipe of the type.</summary>
    public void CheckEquipType(EquipmentType type) =>
        Announce(Open(design => design.Rule == SourceUnlockType.ByEquipType && design.Row is RackSource rack && rack.Contains(type)));

    /// <summary>Unlocks the designs that match, and returns those that the player can look at.</summary>
    List<ISource> Open(Predicate<Design> opens)
    {
        var opened = new List<ISource>();
        foreach (var category in categories)
        foreach (var (id, design) in locked[(int)category])
            if (opens(design) && UnlockNew(category, id) && HasPage(category))
                opened.Add(design.Row);
        return opened;
    }

    public void Announce(List<ISource> opened)
    {
        foreach (var row in opened)
            switch (row)
            {
                case ResourceBinSource bin:
                    UnlockNewFurniture.Open(bin.ResourceType);
                    break;
                case IFurnitureSource design:
                    UnlockNewFurniture.Open(design, modal: false, unlock: true);
                    break;
                case ShopAvatarSource skin:
                    UnlockNewFurniture.Open(skin);
                    break;
            }
    }

    /// <summary>Marks the designs that the player owns and can own more of from the next keeper level, `level` + 1.</summary>
    public void CheckFurnitureLevelLimit(int level)
    {
        var pieces = myDecorations
            .Concat<ISceneFurniture>(DetailData.RackInfos)
            .Concat(DetailData.ResourceBinInfos)
            .Concat(DetailData.StorageInfos);
        foreach (var row in pieces.Select(piece => piece.Source).OfType<IFurnitureSource>().Distinct().ToList())
        {
            if (row.FurinitureOwnLimitDatas.Length == 0 || CategoryOf(row) is not { } category || IsLock(row))
                continue;
            row.OwnCountLimit(level, out int next);
            if (next == level + 1)
                UnlockNew(category, row.SourceID);
        }
    }

    // ---- marks for decorations and skins that came from elsewhere than the catalogue

    public List<int> GetDecorationNewInComeIDs() => LocalPlayer.LotteryGetIDs;

    public List<int> GetShopavatarNewInComeIDs() => LocalPlayer.ShopavatarGetIDs;

    /// <summary>New decorations that are still in the store. Those that stand in the shop need no mark.</summary>
    public IEnumerable<DecorationSource> UnplacedNews =>
        from id in GetDecorationNewInComeIDs()
        let row = ConfigCache.DecorationSource.GetBySourceID(id)
        where row != null && myDecorations.Exists(piece => piece.DataID == id && !piece.Placed)
        select row;

    public void GetNewDecorationItem(int id) => LocalPlayer.LotteryGetIDs = [.. LocalPlayer.LotteryGetIDs.Union([id])];

    /// <summary>Marks decorations as new, but only designs that the player doesn't own yet.</summary>
    public void GetNewDecorationItems(IEnumerable<int> ids) =>
        LocalPlayer.LotteryGetIDs = [
            .. LocalPlayer.LotteryGetIDs.Union(ids.Where(id => !myDecorations.Exists(piece => piece.DataID == id))),
        ];

    public void RemoveDecorationNewInComeItem(int id) => LocalPlayer.LotteryGetIDs = [.. LocalPlayer.LotteryGetIDs.Except([id])];

    public void GetNewShopavatarItem(int id) => LocalPlayer.ShopavatarGetIDs = [.. LocalPlayer.ShopavatarGetIDs.Union([id])];

    public void RemoveShopavatarNewInComeItem(int id) => LocalPlayer.ShopavatarGetIDs = [.. LocalPlayer.ShopavatarGetIDs.Except([id])];
}
