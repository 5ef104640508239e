namespace Morvex;

/// What lies in the shop's storage: equipment by kind, and under the last tab everything else that is kept.
public sealed class NewWindowStorageList : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WindowStorageNew.prefab";
    const int Goods = 3,
        SkinMaterial = 2;

    /// Fewer entries than this are followed by vacant places.
    const int Page = 10;

    /// What the cells read from their list: rows of one sort.
    public sealed record ListData(IReadOnlyList<object> Rows);

    public readonly record struct SpecialRow(int ID, int Count);

    public readonly record struct ToolRow(UpgradeToolType Type, int Count);

    sealed class Memory
    {
        public int Main;
        public readonly int[] Sub = new int[Goods + 1];
    }

    public NewTableList Maintab;
    public NewTableList[] SubTabGroup = [];
    public NewTabCell TmpMainTab,
        TmpSubTab;
    public MyDropDown SortItem;
    public ScrollList MainLSR;
    public DeleteEquipmentPanel DPanel;
    public Text CapacityText,
        EmptyWarning;

    static Memory Last => Host.Get<Memory>();

    public static NewWindowStorageList? GetInstance() => UIManager.TryGetWindow<NewWindowStorageList>();

    /// With `special` on the materials for hero skins.
    public static void OpenStorage(bool special) => UIManager.Instance?.OpenWindow<NewWindowStorageList>(PrefabFile, root =>
        {
            if (special)
                (Last.Main, Last.Sub[Goods]) = (Goods, SkinMaterial);
            root.Get<NewWindowStorageList>()!.UpdateShow(special);
        });

    public static void Close() => UIManager.TryCloseWindow<NewWindowStorageList>();

    public void CloseMe() => Close();

    protected override void OnCreate()
    {
        EquipmentTabs.Make(Maintab, TmpMainTab, [.. EquipmentTabs.GroupTabs, new("Storage_Goods", "icon.bag")], SwitchMain);
        for (int i = 0; i < Goods; i++)
            EquipmentTabs.Make(SubTabGroup[i], TmpSubTab, EquipmentTabs.TypeTabs(EquipmentTabs.Groups[i]), SwitchSub);
        EquipmentTabs.Make(
            SubTabGroup[Goods],
            TmpSubTab,
            [
                new("Storage_Finds", "icon.crystal"),
                new("Storage_Tools", "icon.toolbox"),
                new("Storage_Looks", "icon.cloth"),
                new("Storage_Bags", "icon.gift"),
            ],
            SwitchSub
        );
    }

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        DPanel.Object.Active = false;
        SortItem.AddOptions_ML(["Storage_SortLevel", "Storage_SortPrice", "Storage_SortQuality"]);
        SortItem.FakeInitIt(SortData, LocalPlayer.StorageSortType);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    /// The first finds are introduced once, from the first tab.
    void UpdateShow(bool special)
    {
        UpdateCapacity();
        bool tells =
            Me.DetailData.SpecialResourcesInfo.Values.Any(held => held.CurrentCount > 0)
            && !ConfigCache.TeachGuideSourceArray.Any(guide =>
                guide.TeachStepDataList is [{ ActiveCondition_Other: TeachOtherConditions.StorageViewWithSpecRes }, ..]
                && Me.HadDoneTeachGuide(guide.SourceID)
            );
        if (tells && !special)
            (Last.Main, Last.Sub[Goods]) = (0, 0);
        Maintab.DoSelect(Last.Main);
        if (tells)
            Me.DoOtherGuideCheck(TeachOtherConditions.StorageViewWithSpecRes);
    }

    /// The entry of a kind of equipment, while it is in sight.
    public NewEquipmentStorageCell? CellOf(EquipmentKey key) =>
        MainLSR
            .Cells.Select(cell => cell.Get<NewEquipmentStorageCell>())
            .FirstOrDefault(cell => cell is { Filled.Active: true } && cell.CurrentKey == key);

    // ---- tabs

    bool SwitchMain(int index)
    {
        Last.Main = index;
        for (int i = 0; i < SubTabGroup.Length; i++)
            SubTabGroup[i].Object.Active = i == index;
        SortItem.Object.Active = index != Goods;
        SubTabGroup[index].DoSelect(Last.Sub[index]);
        return true;
    }

    bool SwitchSub(int index)
    {
        Last.Sub[Last.Main] = index;
        if (Last.Main == Goods && index == 0)
            Me.DoGuideClick("StorageTabQitaClick");
        DeletedRefresh();
        return true;
    }

    /// The same tab anew: something in it is gone.
    public void DeletedRefresh()
    {
        int sub = Last.Sub[Last.Main];
        var (rows, empty) =
            Last.Main != Goods
                ? (Kinds(sub), "Product_NoEquip")
                : sub switch
                {
                    0 => (Special(material: true), "Storage_EmptyResourceTip_SpecialRes"),
                    1 => (
                        [.. Me.DetailData.UpgradeToolsInfo.Select(held => (object)new ToolRow(held.Key, (int)held.Value.CurrentCount))],
                        "Storage_EmptyResourceTip_UpgradeRes"
                    ),
                    SkinMaterial => (Special(material: false), "Storage_EmptyResourceTip_SkinRes"),
                    _ => (Bags(), "Product_NoEquip"),
                };
        MainLSR.Refill(rows.Count > 0 ? Math.Max(rows.Count, Page) : 0, new ListData(rows));
        EmptyWarning.Object.Active = rows.Count == 0;
        EmptyWarning.Value = Words(empty);
        if (Last.Main != Goods)
            EquipmentTabs.DimEmpty(SubTabGroup[Last.Main], EquipmentTabs.Groups[Last.Main], type =>
                Me.GetEquipmentsByType(type, false, true, true).Count > 0
            );
    }

    List<object> Kinds(int sub)
    {
        var (first, last) = EquipmentTabs.Groups[Last.Main].Types(sub);
        var kinds = Me.GetEquipmentsByTypeRange(first, last, false, true, true).Select(piece => piece.Key).Distinct();
        return [.. StorageOrder.Sort(kinds, SortItem.Value, Me)];
    }

    static List<object> Special(bool material) =>
        [
            .. Me
                .DetailData.SpecialResourcesInfo.Where(held =>
                    ConfigCache.SpecialResourceSourceArray.GetBySourceID(held.Key) is { } row
                    && row.Type == SpecialResourceType.ProductionMaterial == material
                )
                .Select(held => (object)new SpecialRow(held.Key, (int)held.Value.CurrentCount)),
        ];

    static List<object> Bags() =>
        [
            .. ConfigCache
                .ItemSourceArray.Where(row => row is { HideInInventory: false, IsBag: true })
                .Select(row => Me.GetMyItem(row.SourceID))
                .Where(item => item is { Count: > 0 })
                .Select(item => (object)item!),
        ];

    public void SortData()
    {
        if (!Running)
            return;
        LocalPlayer.StorageSortType = SortItem.Value;
        DeletedRefresh();
    }

    // ---- buttons

    public void Opendetail(NewEquipmentStorageCell cell) => NewEquipDetailPanel.OpenForStorageWindow(cell);

    public void OpenDeletePanel(NewEquipmentStorageCell cell) => DPanel.OpenPanel(cell);

    public void CapStorageHelper() => WindowFloatup.Add(Words("PutMoreStorageToLimitUp"));

    void UpdateCapacity() =>
        CapacityText.Value =
            $"{GameCalculator.getCurrentShopInventory(Me.OwnEquipments)}/{GameCalculator.getCurrentShopMaxInventory(Me.DetailData)}";

    [Observer(GameLogType.InventoryUpdate)]
    public void InventoryUpdate(GameEvent e) => UpdateCapacity();
}

/// The orders of the storage: by level, by price, by quality, each then by the others.
public static class StorageOrder
{
    public static IEnumerable<object> Sort(IEnumerable<EquipmentKey> kinds, int order, IPlayerState player)
    {
        if (order is < 0 or > 2)
            return kinds.Cast<object>();
        int Price(EquipmentKey key) =>
            GameFormula.getEquipmentPriceInDeatailShow(key.DataID, key.eQuality, player.GetUnlockedBlueprintInfo(key.DataID));
        int Level(EquipmentKey key) => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(key.DataID)?.Level ?? 0;
        int Fine(EquipmentKey key) => (int)key.eQuality;
        var sorted = order switch
        {
            0 => kinds.OrderByDescending(Level).ThenByDescending(Fine).ThenByDescending(Price),
            1 => kinds.OrderByDescending(Price).ThenByDescending(Fine).ThenByDescending(Level),
            _ => kinds.OrderByDescending(Fine).ThenByDescending(Level).ThenByDescending(Price),
        };
        return sorted.ThenBy(key => key.DataID).Cast<object>();
    }
}
