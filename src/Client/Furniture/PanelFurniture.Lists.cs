namespace Morvex;

/// <summary>What a page of the catalogue lists, and in which order.</summary>
public sealed partial class PanelFurniture
{
    public static ISource? SourceOf(FurnitureListKey key) =>
        key.category switch
        {
            Category.ResourceBin => ConfigCache.ResourceBinSource.GetBySourceID(key.id),
            Category.Storage => ConfigCache.StorageSource.GetBySourceID(key.id),
            Category.Rack => ConfigCache.RackSource.GetBySourceID(key.id),
            Category.Floor or Category.Wall => ConfigCache.ShopAvatarSourceArray.GetBySourceID(key.id),
            _ => ConfigCache.DecorationSource.GetBySourceID(key.id),
        };

    public List<FurnitureListKey> InitCurrentIDList(Type type, Category category, bool needsort)
    {
        if (!Enum.IsDefined(category))
            return [];
        var info = new Dictionary<int, DecorationSortInfo>();
        var keys = (type == Type.Inventory ? Owned(category, info) : OnSale(category, info)).Distinct().ToList();
        if (!needsort)
            return keys;
        if (category < Category.Decoration)
            keys.Sort(sortFurniture);
        else if (type == Type.Inventory)
            SortDecoration(keys, info, SavedSorterIndex);
        else
            keys = [.. keys.OrderBy(key => info[key.id].UnlockLevel).ThenBy(key => key.id)];
        return keys;
    }

    static IEnumerable<FurnitureListKey> OnSale(Category category, Dictionary<int, DecorationSortInfo> info)
    {
        IEnumerable<ISource> rows = category switch
        {
            Category.ResourceBin => ConfigCache.ResourceBinSource.Where(row => row.Source == Lib.Source.Common),
            Category.Storage => ConfigCache.StorageSource.Where(row => row.Source == Lib.Source.Common),
            Category.Rack => ConfigCache.RackSource.Where(row => row.Source == Lib.Source.Common),
            Category.Floor or Category.Wall => ConfigCache.ShopAvatarSourceArray.Where(skin =>
                Gamer.CategoryOf(skin) == category && IsSold(skin)
            ),
            _ => ConfigCache.DecorationSource.Where(row => Gamer.CategoryOf(row) == category && row.Source == Lib.Source.Common),
        };
        foreach (var row in rows)
        {
            info[row.SourceID] = new(
                0,
                0,
                0,
                default,
                row is IFurnitureSource design ? design.UnlockByKeeperLevel : ((ShopAvatarSource)row).Unlock.TargetRequire
            );
            yield return new(row.SourceID, 0, category);
        }
    }

    static bool IsSold(ShopAvatarSource skin)
    {
        var now = SystemClock.Now;
        return skin.Source == Lib.Source.Common
            && (skin.Coin > 0 || skin.Currency > 0)
            && (skin.SellBeginTime == default && skin.SellEndTime == default || skin.SellBeginTime <= now && now < skin.SellEndTime);
    }

    IEnumerable<FurnitureListKey> Owned(Category category, Dictionary<int, DecorationSortInfo> info) =>
        category switch
        {
            Category.Floor or Category.Wall => OwnedSkins(category, info),
            _ when IsDecoration(category) => OwnedDecorations(category, info),
            Category.ResourceBin => PutAway(category, Me.DetailData.ResourceBinInfos),
            Category.Storage => PutAway(category, Me.DetailData.StorageInfos),
            _ => PutAway(category, Me.DetailData.RackInfos),
        };

    /// <summary>Sort key of a suite. Pieces without a suite come after all suites.</summary>
    static int SuiteOrder(int suite) => suite == 0 ? ushort.MaxValue : suite;

    static IEnumerable<FurnitureListKey> PutAway(Category category, IEnumerable<ISceneFurniture> pieces) =>
        pieces.Where(piece => !piece.Placed).Select(piece => new FurnitureListKey(piece.DataID, piece.Level, category));

    static IEnumerable<FurnitureListKey> OwnedSkins(Category category, Dictionary<int, DecorationSortInfo> info)
    {
        foreach (var (id, since) in Me.OwnShopAvatar)
        {
            if (ConfigCache.ShopAvatarSourceArray.GetBySourceID(id) is not { } skin || Gamer.CategoryOf(skin) != category)
                continue;
            info[id] = new(SuiteOrder(skin.DecorationGroup), 0, skin.DecorationPoints, since);
            yield return new(id, 0, category);
        }
    }

    IEnumerable<FurnitureListKey> OwnedDecorations(Category category, Dictionary<int, DecorationSortInfo> info)
    {
        bool showsHidden = _dropdownShowType.Value == 1;
        foreach (var piece in Me.OwnDecorations)
        {
            if (piece.Source is not { } row || Gamer.CategoryOf(row) != category || piece.dislikeit != showsHidden)
                continue;
            info[row.SourceID] = new(
                SuiteOrder(row.SuiteID),
                (int)row.PlaceLayer,
                row.DecorationPoints,
                Me.DetailData.DecorationGetTime.GetValueOrDefault(row.SourceID)
            );
            if (!piece.Placed)
                yield return new(row.SourceID, 0, category);
        }
    }

    public static bool isLockedFurniture(FurnitureListKey key) => SourceOf(key) is { } row && Me.IsLock(row);

    /// <summary>Compares two entries: locked designs come last, and of one design the highest level comes first.</summary>
    public static int sortFurniture(FurnitureListKey a, FurnitureListKey b)
    {
        int locked = isLockedFurniture(a).CompareTo(isLockedFurniture(b));
        if (locked != 0)
            return locked;
        return a.id == b.id ? b.level.CompareTo(a.level) : a.id.CompareTo(b.id);
    }

    /// <summary>Sorts the list by `sortType`. Times are compared in whole seconds, because a tolerance would make the order inconsistent.</summary>
    public static void SortDecoration(List<FurnitureListKey> list, Dictionary<int, DecorationSortInfo> sortInfo, int sortType)
    {
        if (!Enum.IsDefined((SortType)sortType))
            return;
        var sorted = list.OrderBy(_ => 0);
        DecorationSortInfo Info(FurnitureListKey key) => sortInfo[key.id];
        sorted = (SortType)sortType switch
        {
            SortType.BySuiteID => sorted
                .ThenBy(key => Info(key).suite)
                .ThenBy(key => Info(key).placeLayer)
                .ThenByDescending(key => Info(key).decpt)
                .ThenByDescending(Second),
            SortType.ByDecorationPoint => sorted
                .ThenByDescending(key => Info(key).decpt)
                .ThenBy(key => Info(key).suite)
                .ThenBy(key => Info(key).placeLayer)
                .ThenByDescending(Second),
            _ => sorted
                .ThenByDescending(Second)
                .ThenByDescending(key => Info(key).decpt)
                .ThenBy(key => Info(key).suite)
                .ThenBy(key => Info(key).placeLayer),
        };
        var result = sorted.ThenBy(key => key.id).ToList();
        list.Clear();
        list.AddRange(result);

        long Second(FurnitureListKey key) => Info(key).Dt.Ticks / TimeSpan.TicksPerSecond;
    }
}
