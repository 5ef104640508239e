namespace Morvex;

/// The lists of the catalogue: one category at a time, on sale or owned.
public sealed class PanelFurniture : Component
{
    public enum Type
    {
        OnSale = 0,
        Inventory = 1,
        Exchange = 2,
    }

    public enum Category
    {
        ResourceBin = 0,
        Storage = 1,
        Rack = 2,
        Decoration = 3,
        Mural = 4,
        Carpet = 5,
        Floor = 6,
        Wall = 7,
    }

    public enum SortType
    {
        BySuiteID = 0,
        ByDecorationPoint = 1,
        ByTime = 2,
    }

    /// What the cells read from their list.
    public sealed record ListData(Type Type, List<FurnitureListKey> Keys, PanelFurniture? Panel);

    public Toggle[] _categoryToggles = [];
    public CategoryNewFlagChecker[] CategoryNewFlagCheckerList = [];
    public MyDropDown _dropdownSorter,
        _dropdownShowType;
    public SceneObject _sizeFlag_Others,
        _sizeFlag_Decoration,
        _btnShopUpgrade,
        EmptyWarning,
        Purse,
        SplitCoins;
    public Text _occupySizeInfo,
        SplitCoinCountLab;
    public ScrollList FurnitureScrollRect;

    Type _type;
    int SavedSorterIndex;

    static Category SavedCategory
    {
        get => WindowFurniture.SavedCategory;
        set => WindowFurniture.SavedCategory = value;
    }

    public static void ResetSavedCategory() => SavedCategory = Category.ResourceBin;

    protected override void OnCreate()
    {
        _dropdownSorter.AddOptions_ML(["Furniture_SortSuite", "Furniture_SortCharm", "Furniture_SortTime"]);
        _dropdownSorter.FakeInitIt(DropdownSorterUpdate, SavedSorterIndex);
        _dropdownShowType.AddOptions_ML(["Furniture_ShowLiked", "Furniture_ShowHidden"]);
        _dropdownShowType.FakeInitIt(DropdownDecShowTypeUpdate, 0);
    }

    // ---- categories

    public void UpdateShow(Type type)
    {
        // Whoever turns to what he owns finds it, also when the kind shown last has none.
        if (type == Type.Inventory && _type != type && IsEmpty(SavedCategory))
            SavedCategory = Array.Find(Enum.GetValues<Category>(), category => !IsEmpty(category));
        _type = type;
        var chosen = _categoryToggles[(int)SavedCategory];
        (chosen.On, chosen.On) = (false, true);
        TabsCheckNewFlag();
        Me.DoUIGuideCheck(TeachUIConditions.FurnitureWindow_Normal);
    }

    bool IsEmpty(Category category) => InitCurrentIDList(Type.Inventory, category, needsort: false).Count == 0;

    public void OnToggleResourcebin(bool on) => Choose(on, Category.ResourceBin);

    public void OnToggleStorage(bool on) => Choose(on, Category.Storage, Feature.UnlockStoragePage);

    public void OnToggleRack(bool on) => Choose(on, Category.Rack, Feature.UnlockRackPage);

    public void OnToggleDecoration(bool on) => Choose(on, Category.Decoration);

    public void OnToggleMural(bool on) => Choose(on, Category.Mural);

    public void OnToggleCarpet(bool on) => Choose(on, Category.Carpet);

    public void OnToggleFloor(bool on) => Choose(on, Category.Floor);

    public void OnToggleWall(bool on) => Choose(on, Category.Wall);

    /// Some pages open with a main task; what the player owns can always be seen.
    void Choose(bool on, Category category, Feature? gate = null)
    {
        if (!on)
            return;
        if (gate is { } feature && _type == Type.OnSale && !Me.BriefData.HasUnlockFeature(feature))
        {
            string page = Words(category == Category.Rack ? "Furniture_Racks" : "Furniture_Storages");
            SystemUIHelper.TellWhatOpens(feature, page);
            _categoryToggles[(int)(SavedCategory == category ? Category.ResourceBin : SavedCategory)].On = true;
            return;
        }
        if (_type == Type.OnSale && category == Category.Rack)
            Me.DoGuideClick("BuyRackTabClick");
        if (_type == Type.OnSale && category == Category.Storage)
            Me.DoGuideClick("BuyStorageTabClick");
        UpdateShow(category, needsort: true);
        if (_type == Type.OnSale && category < Category.Floor)
            Me.DoUIGuideCheck((TeachUIConditions)Math.Min((int)category + 1, (int)TeachUIConditions.FurnitureWindow_Buy_Decoration));
    }

    public void UpdateShow(Category category, bool needsort)
    {
        bool own = _type == Type.Inventory,
            decoration = IsDecoration(category);
        _dropdownShowType.Object.Active = own && decoration;
        _dropdownSorter.Object.Active = own && category >= Category.Decoration;
        (Purse.Active, SplitCoins.Active) = (!own, own && decoration);
        SavedCategory = category;
        var keys = InitCurrentIDList(_type, category, needsort);
        UpdateSizeCapacity();
        UpdateSplitCoinCountLab();
        EmptyWarning.Active = keys.Count == 0;
        FurnitureScrollRect.Refill(keys.Count, new ListData(_type, keys, this));
        int news = own
            ? keys.FindIndex(static key => Me.UnplacedNews.Any(row => row.SourceID == key.id))
            : keys.FindIndex(key => Me.GetNew(category).Contains(key.id));
        if (news >= FurnitureScrollRect.Cells.Count / 2)
            FurnitureScrollRect.ScrollTo(news);
    }

    public static bool IsDecoration(Category category) => category is Category.Decoration or Category.Mural or Category.Carpet;

    public static ISource? SourceOf(FurnitureListKey key) =>
        key.category switch
        {
            Category.ResourceBin => ConfigCache.ResourceBinSource.GetBySourceID(key.id),
            Category.Storage => ConfigCache.StorageSource.GetBySourceID(key.id),
            Category.Rack => ConfigCache.RackSource.GetBySourceID(key.id),
            Category.Floor or Category.Wall => ConfigCache.ShopAvatarSourceArray.GetBySourceID(key.id),
            _ => ConfigCache.DecorationSource.GetBySourceID(key.id),
        };

    // ---- lists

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

    /// What belongs to no suite comes after all suites.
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

    /// Locked ones last; of one design the highest level first.
    public static int sortFurniture(FurnitureListKey a, FurnitureListKey b)
    {
        int locked = isLockedFurniture(a).CompareTo(isLockedFurniture(b));
        if (locked != 0)
            return locked;
        return a.id == b.id ? b.level.CompareTo(a.level) : a.id.CompareTo(b.id);
    }

    /// Times less than a second apart count as one; that is rounded before it is compared, or the order would contradict itself.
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

    public void DropdownSorterUpdate()
    {
        if (SavedSorterIndex == _dropdownSorter.Value)
            return;
        SavedSorterIndex = _dropdownSorter.Value;
        UpdateShow(SavedCategory, needsort: true);
    }

    public void DropdownDecShowTypeUpdate() => WindowFurniture.Instance?.UpdateShowInventory();

    // ---- marks and numbers

    public void TabsCheckNewFlag()
    {
        foreach (var mark in CategoryNewFlagCheckerList)
        {
            mark.CurrentType = _type;
            mark.CheckActive();
        }
        WindowFurniture.Instance?.CheckOnSaleNewFlag();
        WindowFurniture.Instance?.CheckInventoryNewFlag();
    }

    public void UpdateSizeCapacity()
    {
        if (Gamer.Maybe is not { } gamer)
        {
            _btnShopUpgrade.Active = false;
            return;
        }
        bool decoration = SavedCategory >= Category.Decoration;
        (_sizeFlag_Others.Active, _sizeFlag_Decoration.Active) = (!decoration, decoration);
        NewFurnitureCell.CanDo(decoration ? FurnitureType.Decoration : FurnitureType.Rack, 0, out int capacity, out int taken);
        _occupySizeInfo.Value = $"{taken}/{capacity}";
        _btnShopUpgrade.Active = gamer.BriefData.ShopLevel < GlobalVar.Shop_LevelMax;
    }

    public void UpdateSplitCoinCountLab() => SplitCoinCountLab.Value = $"{Gamer.Maybe?.MySplitDecorationInfo?.CoinCount ?? 0:N0}";

    public void OpenShopUpgradeFrame() => WindowFurniture.EnlargeShop();
}
