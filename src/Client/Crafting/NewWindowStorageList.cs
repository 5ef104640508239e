namespace Morvex;

/// <summary>The shop's storage: equipment by kind, and everything else under the last tab.</summary>
public sealed class NewWindowStorageList : EquipmentListWindow, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WindowStorageNew.prefab";
    const int Goods = OwnTab,
        SkinMaterial = 2;

    /// <summary>Least number of cells; those without an entry are shown as vacant.</summary>
    const int Page = 10;

    /// <summary>Data that the list provides for its cells. All rows are of the same type.</summary>
    public sealed record ListData(IReadOnlyList<object> Rows);

    public readonly record struct SpecialRow(int ID, int Count);

    public readonly record struct ToolRow(UpgradeToolType Type, int Count);

    sealed class StorageMemory : Memory;

    public DeleteEquipmentPanel DPanel;
    public Text EmptyWarning;

    protected override Memory Last => LocalPlayer.ThisRun<StorageMemory>();

    public static NewWindowStorageList? GetInstance() => UIManager.TryGetWindow<NewWindowStorageList>();

    /// <summary>Opens the storage, or its page of materials for hero skins if `GotoAvatarRes` is true.</summary>
    public static void OpenStorage(bool GotoAvatarRes) =>
        UIManager.Instance?.OpenWindow<NewWindowStorageList>(PrefabFile, root =>
            root.Get<NewWindowStorageList>()!.UpdateShow(GotoAvatarRes)
        );

    public static void Close() => UIManager.TryCloseWindow<NewWindowStorageList>();

    public void CloseMe() => Close();

    protected override void OnCreate() =>
        MakeTabs(
            new("Storage_Goods", "icon.bag"),
            [
                new("Storage_Finds", "icon.crystal"),
                new("Storage_Tools", "icon.toolbox"),
                new("Storage_Looks", "icon.cloth"),
                new("Storage_Bags", "icon.gift"),
            ]
        );

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        DPanel.Object.Active = false;
        SortItem.AddOptions_ML(["Storage_SortLevel", "Storage_SortPrice", "Storage_SortQuality"]);
        SortItem.FakeInitIt(SortData, LocalPlayer.StorageSortType);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// Shows the tabs chosen last. When there are special resources for the first time, starts at the first tab, where a guide introduces them.
    /// </summary>
    void UpdateShow(bool gotoavatar)
    {
        UpdateCapacity();
        bool tells =
            Me.DetailData.SpecialResourcesInfo.Values.Any(held => held.CurrentCount > 0)
            && !ConfigCache.TeachGuideSourceArray.Any(guide =>
                guide.TeachStepDataList is [{ ActiveCondition_Other: TeachOtherConditions.StorageViewWithSpecRes }, ..]
                && Me.HadDoneTeachGuide(guide.SourceID)
            );
        if (gotoavatar)
            Remember(Goods, SkinMaterial);
        else if (tells)
            (Last.LastMainTabIndex, Last.LastSubTabIndex[Goods]) = (0, 0);
        Maintab.DoSelect(MainIndex);
        if (tells)
            Me.DoOtherGuideCheck(TeachOtherConditions.StorageViewWithSpecRes);
    }

    /// <summary>Returns the cell of a kind of equipment, or null if it is scrolled out of view.</summary>
    public NewEquipmentStorageCell? CellOf(EquipmentKey key) =>
        MainLSR
            .Cells.Select(cell => cell.Get<NewEquipmentStorageCell>())
            .FirstOrDefault(cell => cell is { Filled.Active: true } && cell.CurrentKey == key);

    // ---- tabs

    protected override void OnMainTabShown() => SortItem.Object.Active = MainIndex != Goods;

    protected override void ShowTab()
    {
        if (MainIndex == Goods && SubIndex == 0)
            Me.DoGuideClick("StorageTabQitaClick");
        DeletedRefresh();
    }

    /// <summary>Refreshes the current tab, because something in it may be gone.</summary>
    public void DeletedRefresh()
    {
        int sub = SubIndex;
        var (rows, empty) =
            MainIndex != Goods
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
        if (MainIndex != Goods)
            EquipmentTabs.DimEmpty(SubTabGroup[MainIndex], CurrentEquipGroupType, type =>
                Me.GetEquipmentsByType(type, includeEquiping: false, includeCanntSale: true, includeLocked: true).Count > 0
            );
    }

    List<object> Kinds(int sub)
    {
        var (first, last) = CurrentEquipGroupType.Types(sub);
        var kinds = Me.GetEquipmentsByTypeRange(first, last, includeEquiping: false, includeCanntSale: true, includeLocked: true)
            .Select(piece => piece.Key)
            .Distinct();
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

    public void OpenDeletePanel(EquipmentKey kind) => DPanel.OpenPanel(kind);
}

/// <summary>Sorts the storage by level, price or quality, and then by the other two.</summary>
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
