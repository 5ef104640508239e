/*
 * Shows one furniture design per page, either as a book to leaf through or as a single page for a
 * given piece. Opened by type, it selects a tab, whose callback fills SrcList through InitPage;
 * FreshPage then moves grouppageindex and looks up the piece with BestOf. Opened with a piece, it
 * hides the tabs and page buttons and goes straight to InitBaseInfo. Both ways end there, where
 * the group for the piece's kind is shown and FurnitureModelTypeGroup lists the looks of its
 * levels.
 */
namespace Morvex;

/// <summary>The book of bins, storages and racks: a page for each design, with the best piece that the player has of it.</summary>
public sealed class WindowFurnitureCollect : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Window_FurnitureCollectPage.prefab";
    /// <summary>
    /// Lies below 0, the first real level, so a placeholder counts as locked and falls into no
    /// level range of a FurnitureModelTypeCell.
    /// </summary>
    const int NotOwned = -1;

    /// <summary>
    /// The position in this array is the tab's number: Open looks it up by type, and the tab
    /// callback turns it back into a type. Keep the order equal to that of the tabs in OnCreate.
    /// </summary>
    static readonly FurnitureType[] chapters = [FurnitureType.ResourceBin, FurnitureType.Storage, FurnitureType.Rack];

    public NewTableList MainTabList;
    public NewTabCell TmpTab;
    public SceneObject NextBtn,
        PreBtn,
        StorageGroup;
    public FurnitureBookBaseInfo baseinfo;
    public FurnitureModelTypeGroup dgroupinfo;
    public Text StorageGroupValue;
    public CollectResbinInfo ResbinGroup;
    public CollectRackInfo RackGroup;

    IFurnitureSource[] SrcList = [];
    int grouppageindex;

    /// <summary>
    /// For a type that isn't in `chapters`, IndexOf gives -1, which Max turns into 0, the tab of
    /// the bins.
    /// </summary>
    public static void Open(FurnitureType type) =>
        Open(single: false, book => book.MainTabList.DoSelect(Math.Max(0, Array.IndexOf(chapters, type))));

    /// <summary>
    /// This path selects no tab and so doesn't fill SrcList, which the page buttons need; they are
    /// hidden in this mode.
    /// </summary>
    public static void Open(ISceneFurniture piece) => Open(single: true, page => page.InitBaseInfo(piece));

    static void Open(bool single, Action<WindowFurnitureCollect> show) =>
        UIManager.Instance?.OpenWindow<WindowFurnitureCollect>(PrefabFile, root =>
        {
            var book = root.Get<WindowFurnitureCollect>()!;
            // Set on each opening, in both directions, so that the mode of an earlier one can't
            // linger.
            book.setSinglePage(single);
            show(book);
        });

    public static void Close() => UIManager.TryCloseWindow<WindowFurnitureCollect>();

    public void CloseMe() => Close();

    public static IEnumerable<IFurnitureSource> Designs =>
        [.. ConfigCache.ResourceBinSource, .. ConfigCache.StorageSource, .. ConfigCache.RackSource];

    /// <summary>Returns the player's best piece of a design, or a placeholder with a level below 0 if there is none.</summary>
    public static ISceneFurniture BestOf(IFurnitureSource design) =>
        design.Type switch
        {
            FurnitureType.ResourceBin => Me.getResourceBinInfos(design.SourceID).MaxBy(piece => piece.Level)
                ?? new() { DataID = design.SourceID, Level = NotOwned },
            FurnitureType.Storage => Me.getStorageInfos(design.SourceID).MaxBy(piece => piece.Level)
                ?? new() { DataID = design.SourceID, Level = NotOwned },
            _ => Me.getRackInfos(design.SourceID).MaxBy(piece => piece.Level) ?? new() { DataID = design.SourceID, Level = NotOwned },
        };

    protected override void OnCreate() =>
        EquipmentTabs.Make(
            MainTabList,
            TmpTab,
            [new("Book_Bins", "icon.wood"), new("Book_Storages", "icon.storage"), new("Book_Racks", "icon.sword")],
            tab =>
            {
                InitPage(chapters[tab]);
                return true;
            }
        );

    void setSinglePage(bool single) => MainTabList.Object.Active = NextBtn.Active = PreBtn.Active = !single;

    void InitPage(FurnitureType type)
    {
        SrcList = [.. Designs.Where(design => design.Type == type)];
        FreshPage(0);
    }

    public void NextPage() => FreshPage(grouppageindex + 1);

    public void PrePage() => FreshPage(grouppageindex - 1);

    void FreshPage(int page)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        // Adding the length keeps the index from going negative, since % keeps the sign of its
        // left side. With 5 designs, page -1 becomes 4 and page 5 becomes 0. SrcList must not be
        // empty, or the division throws.
        InitBaseInfo(BestOf(SrcList[grouppageindex = (page + SrcList.Length) % SrcList.Length]));
    }

    /// <summary>
    /// The three updates all run for each piece, because each one also hides its group when the
    /// piece is of another kind.
    /// </summary>
    void InitBaseInfo(ISceneFurniture piece)
    {
        UpdateStorageInfo(piece);
        UpdateResbinInfo(piece);
        UpdateRackInfo(piece);
        baseinfo.SetBaseInfo(piece, locked: piece.Level < 0);
        dgroupinfo.InitGroup(piece);
    }

    void UpdateStorageInfo(ISceneFurniture piece)
    {
        StorageGroup.Active = piece is StorageInfo;
        // This figure is computed from the player's data as a whole, not from the piece on the
        // page.
        StorageGroupValue.Value = $"{GameCalculator.getCurrentShopMaxInventory(Me.DetailData)}";
    }

    void UpdateResbinInfo(ISceneFurniture piece)
    {
        ResbinGroup.Object.Active = piece is ResourceBinInfo;
        if (piece is ResourceBinInfo bin)
            ResbinGroup.InitPage(bin);
    }

    void UpdateRackInfo(ISceneFurniture piece)
    {
        RackGroup.Object.Active = piece is RackInfo;
        if (piece.Source is RackSource rack)
            RackGroup.InitPage(rack);
    }
}

/// <summary>Where a bin's material comes from, and how much of it was collected and used.</summary>
public sealed class CollectResbinInfo : Component
{
    public SceneObject BuildingGroup;
    public Text buildinglevel,
        productspeed,
        totalget,
        totaluse,
        buildingname;
    public Image buildingicon;

    public void InitPage(ResourceBinInfo bin)
    {
        var type = bin.Source!.ResourceType;
        // There may be no entry for this material yet; both totals then show 0.
        var usage = Me.DetailData.ResourcesInfo.GetValueOrDefault(type);
        (totalget.Value, totaluse.Value) = ($"{usage?.IncomeCount ?? 0:n0}", $"{usage?.CostCount ?? 0:n0}");
        productspeed.Value = MultiStringHelper.Format("ResourceGetSpeed", bin.GetCurPerHourGetNumber());
        // Takes the first building whose lowest level unlocks this material. The list pattern
        // passes over rows without level data, where reading the first level would fail.
        var building = Array.Find(ConfigCache.BuildingSourceArray, row =>
            row.LevelDatas is [var first, ..] && first.LevelEffect.ContainsTypeValue(GamerCommandType.Unlock_Resource, (int)type)
        );
        BuildingGroup.Active = building != null;
        if (building is not { SourceID: var id })
            return;
        // The building is shown with the name and picture of its part of the town.
        var group = TownMap.GetGroupData(id);
        buildingname.Value = group == null ? MultiStringHelper.BuildingName(id) : Words(group.name);
        // Levels count from 0 in the data and from 1 on screen, so a stored 0 is shown as 1.
        buildinglevel.Value = Me.GetBuildingInfo(id) is { } own ? MultiStringHelper.Format("XLevelX", own.Level + 1) : Words("Unknown");
        SystemUIHelper.UpdateSpriteAsync(buildingicon, group == null ? IconPath.Building(id) : IconPath.BuildingGroupImage(group.Number));
    }
}

/// <summary>What a rack shows, and the energy that all racks of its design have brought.</summary>
public sealed class CollectRackInfo : Component
{
    public Image ETypeCell;
    public Text TotalEnergy;

    readonly List<Image> CellList = [];

    public void InitPage(RackSource rack)
    {
        int cells = 0;
        foreach (var type in rack.EquipmentType)
            SystemUIHelper.UpdateSpriteAsync(SystemUIHelper.GetObj(cells++, CellList, ETypeCell), IconPath.GetEquipTypeIcon(type));
        // Cells are kept between calls. `cells` is now the number in use, so those left from a
        // rack with more types get hidden.
        SystemUIHelper.HideOtherObj(cells, CellList);
        TotalEnergy.Value = $"{Me.getRackInfos(rack.SourceID).Sum(piece => piece.AdditionalEnergyCount):n0}";
    }
}

/// <summary>The models that a design has at its different levels.</summary>
public sealed class FurnitureModelTypeGroup : Component
{
    public FurnitureModelTypeCell TMPcell;

    readonly List<FurnitureModelTypeCell> CellList = [];

    /// <summary>
    /// Makes one cell for each run of neighbouring levels with the same prefab. For prefabs A, A,
    /// B, level 0 is skipped because the next one matches, level 1 closes the run 0 to 1, and level
    /// 2 closes its own run as the last level. Equal prefabs that aren't neighbours get separate
    /// cells.
    /// </summary>
    public void InitGroup(ISceneFurniture piece)
    {
        var levels = piece.Source!.FurinitureLevelDatas;
        int cells = 0,
            first = 0;
        for (int last = 0; last < levels.Length; last++)
        {
            if (last + 1 < levels.Length && levels[last + 1].Prefab == levels[first].Prefab)
                continue;
            SystemUIHelper.GetObj(cells++, CellList, TMPcell).InitCell(piece.Source, first, last, piece.Level);
            first = last + 1;
        }
        SystemUIHelper.HideOtherObj(cells, CellList);
    }
}

public sealed class FurnitureModelTypeCell : Component
{
    public Image Icon;
    public SceneObject Curflag;
    public Text GridInfo,
        LevelInfo;

    /// <summary>
    /// `first` and `last` are inclusive and count from 0, so 0 and 1 are shown as "1-2", and 2 and
    /// 2 as "3". Grid size and icon come from the first level of the run.
    /// </summary>
    public void InitCell(IFurnitureSource row, int first, int last, int level)
    {
        var stage = row.FurinitureLevelDatas[first];
        Curflag.Active = level >= first && level <= last;
        GridInfo.Value = $"{stage.OccupyColumns}×{stage.OccupyRows}";
        LevelInfo.Value = MultiStringHelper.Format("XLevelX", first == last ? $"{first + 1}" : $"{first + 1}-{last + 1}");
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.FurnitureIconImagePath(row, first, small: true));
    }
}
