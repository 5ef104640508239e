namespace Morvex;

/// <summary>The lists of the catalogue: one category at a time, on sale or owned.</summary>
public sealed partial class PanelFurniture : Component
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

    /// <summary>Data that the list provides for its cells.</summary>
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
        // When the player turns to the owned furniture, don't start with an empty category.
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

    /// <summary>Shows a category. Some are for sale only after a main task; what the player owns can always be seen.</summary>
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

    public void OpenShopUpgradeFrame() => WindowFurniture.EnlargeShopAndReturn();
}
