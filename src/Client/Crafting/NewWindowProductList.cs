using System.Collections;

namespace Morvex;

/// <summary>Lists the items that the player can make, by kind. It usually closes when work on an item has started.</summary>
public sealed class NewWindowProductList : EquipmentListWindow, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WindowProductNew.prefab";

    /// <summary>Data that the list provides for its cells.</summary>
    public sealed record ListData(List<BlueprintsInfo> Blueprints, bool ForMachine);

    /// <summary>Index of the last main tab, whose sub tabs are the groups of equipment.</summary>
    const int Favourites = OwnTab;

    /// <summary>Height left free below the list, so that the strip of slots doesn't cover any buttons.</summary>
    const float RoomForStrip = 56;

    float spared;

    sealed class RecipesMemory : Memory
    {
        public bool OtherInfo;

        /// <summary>IDs of all recipes in the order in which the list first showed them, so that rows don't move when something is made.</summary>
        public List<int> Order = [];

        /// <summary>How far the list was scrolled, and how many recipes the player had. If there are more by now, the list starts at the top again.</summary>
        public (Vector2 Offset, int Recipes) Place;
        public double ClosedAt;
        public bool ForMachine;
    }

    /// <summary>Seconds for which a closed list keeps its order, so that players who make the same item again find it in the same place.</summary>
    const double SameVisit = 60;

    public WayToFirstItem EmptyWarning;
    public SceneObject SubEmptyWarning,
        NormalTitle,
        FormachineTitle;

    List<BlueprintsInfo> datalist = [];

    EquipmentType currenttype;
    bool ForMachineWorker;

    protected override Memory Last => LocalPlayer.ThisRun<RecipesMemory>();

    public static bool ShowOtherInfo
    {
        get => LocalPlayer.ThisRun<RecipesMemory>().OtherInfo;
        private set => LocalPlayer.ThisRun<RecipesMemory>().OtherInfo = value;
    }

    public static NewWindowProductList? GetInstance() => UIManager.TryGetWindow<NewWindowProductList>();

    /// <summary>Opens the list with the items of a type, or with what was shown last if type is -1. Returns false if the request was dropped.</summary>
    public static bool Open(int slotindex, int type) => Open(type, machine: false);

    public static bool OpenForMachine() => Open(-1, machine: true);

    static bool Open(int type, bool machine) =>
        UIManager.Instance?.OpenWindow<NewWindowProductList>(PrefabFile, root =>
            root.Get<NewWindowProductList>()!.UpdateShow(type, machine)
        ) == true;

    public static void Close() => UIManager.TryCloseWindow<NewWindowProductList>();

    public void CloseMe() => Close();

    protected override void OnCreate() =>
        MakeTabs(new("Product_Favourites", "icon.star"), [new("Product_All", "icon.star"), .. EquipmentTabs.GroupTabs]);

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        SortItem.AddOptions_ML(["Product_SortRecent", "Product_SortLevel", "Product_SortStage"]);
        SortItem.FakeInitIt(SortData, LocalPlayer.ProductSortType);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        var memory = LocalPlayer.ThisRun<RecipesMemory>();
        (memory.ClosedAt, memory.Place) = (World.Time, (View.Offset, Gamer.Maybe?.OwnBlueprints.Count ?? 0));
        SystemUIHelper.HideNpcModelShow(false);
        PanelContinueProduct.Close(nameof(NewWindowProductList));
        PanelMachineContinueProduct.Close();
        ClientNotifier.Instance.NotifyAll(GameLogType.CraftListClosed);
    }

    ScrollView View => MainLSR.Object.Get<ScrollView>()!;

    void SpareRoom(float height)
    {
        MainLSR.Rect.SizeDelta += new Vector2(0, spared - height);
        spared = height;
    }

    void UpdateShow(int type, bool machine)
    {
        NewEquipmentViewCell.RequestingBuilding = false;
        ForMachineWorker = machine;
        (NormalTitle.Active, FormachineTitle.Active) = (!machine, machine);
        SpareRoom(machine || LocalPlayer.ContinueProductON ? RoomForStrip : 0);
        UpdateCapacity();
        var memory = LocalPlayer.ThisRun<RecipesMemory>();
        if (World.Time - memory.ClosedAt >= SameVisit || memory.ForMachine != machine)
            memory.Order.Clear();
        memory.ForMachine = machine;
        bool goesOn = type < 0 && memory.Order.Count > 0 && memory.Place.Recipes == Me.OwnBlueprints.Count;
        ShowType(type);
        if (goesOn)
            View.Offset = memory.Place.Offset;
        if (machine)
            PanelMachineContinueProduct.Open();
        else
            PanelContinueProduct.Open(nameof(NewWindowProductList), forceopen: false);
    }

    /// <summary>Selects the tab of a type, or the one chosen last if type is -1.</summary>
    public void ShowType(int type)
    {
        int group = Array.FindIndex(EquipmentTabs.Groups, group => group.Has((EquipmentType)type));
        if (group >= 0)
            Remember(group, type - (int)EquipmentTabs.Groups[group].First + 1);
        // New players see everything, whatever another account looked at last. So does anybody who would get an empty page.
        else if (Me.OwnBlueprints.All(blueprint => blueprint.ProduceCount == 0) || Chosen().Count == 0)
            Remember(0, 0);
        Maintab.DoSelect(MainIndex);
        MarkMainTabs();
    }

    /// <summary>Returns the cell of a recipe, or null if it is scrolled out of view.</summary>
    public NewEquipmentViewCell? CellOf(int equipment) =>
        MainLSR.Cells.Select(cell => cell.Get<NewEquipmentViewCell>()).FirstOrDefault(cell => cell?.EquipmentID == equipment);

    // ---- tabs

    protected override void ShowTab()
    {
        datalist = Chosen();
        SortData();
    }

    /// <summary>The recipes of the tab.</summary>
    List<BlueprintsInfo> Chosen()
    {
        if (MainIndex != Favourites)
        {
            (currenttype, var last) = CurrentEquipGroupType.Types(SubIndex);
            return Me.GetOwnBlueprints(currenttype, last);
        }
        var liked = Me.GetFavorOwnBlueprints();
        if (SubIndex > 0)
            liked.RemoveAll(blueprint =>
                blueprint.ProductEquipmentSource is not { } row || !EquipmentTabs.Groups[SubIndex - 1].Has(row.Type)
            );
        return liked;
    }

    public void MarkNews()
    {
        MarkMainTabs();
        OnMainTabShown();
    }

    void MarkMainTabs()
    {
        for (int i = 0; i < Favourites; i++)
            Maintab.SetAlart(i, Me.HasNewOwnBlueprints(EquipmentTabs.Groups[i].First, EquipmentTabs.Groups[i].Last));
    }

    /// <summary>Marks the sub tabs with new recipes.</summary>
    protected override void OnMainTabShown()
    {
        if (MainIndex == Favourites)
            return;
        var fresh = LocalPlayer.UnlockedNewBluePrint;
        var marked = Me
            .OwnBlueprints.Where(blueprint => blueprint.ProduceCount == 0 && fresh.Contains(blueprint.EquipmentDataID))
            .Select(blueprint => blueprint.ProductEquipmentSource?.Type)
            .ToHashSet();
        var bar = SubTabGroup[MainIndex];
        for (int i = 1; i < bar.TabsLength; i++)
            bar.SetAlart(i, marked.Contains(CurrentEquipGroupType.First + i - 1));
        EquipmentTabs.DimEmpty(bar, CurrentEquipGroupType, Me.OwnBlueprint);
    }

    // ---- the list

    public void SortData()
    {
        if (!Running)
            return;
        var order = LocalPlayer.ThisRun<RecipesMemory>().Order;
        if (LocalPlayer.ProductSortType != SortItem.Value)
            order.Clear();
        LocalPlayer.ProductSortType = SortItem.Value;
        if (order.Count == 0)
            order.AddRange(InOrder(Me.OwnBlueprints, Foremost()).Select(blueprint => blueprint.EquipmentDataID));
        datalist = [.. InOrder(datalist, LocalPlayer.UnlockedNewBluePrint).OrderBy(blueprint => order.IndexOf(blueprint.EquipmentDataID))];
        int rows = datalist.Count;
        MainLSR.Refill(rows, new ListData(datalist, ForMachineWorker));
        bool favourites = MainIndex == Favourites;
        SubEmptyWarning.Active = rows == 0 && favourites;
        EmptyWarning.Object.Active = rows == 0 && !favourites;
        if (rows == 0 && !favourites)
            EmptyWarning.Show(currenttype);
    }

    List<BlueprintsInfo> InOrder(IEnumerable<BlueprintsInfo> blueprints, ICollection<int> foremost) =>
        ProductOrder.Sort([.. blueprints], SortItem.Value, foremost);

    /// <summary>Recipes that come first: the new ones, or for the machine those that it can make, because it can make far fewer.</summary>
    ICollection<int> Foremost() =>
        ForMachineWorker
            ? Me.OwnBlueprints.Where(MachineCanMake).Select(blueprint => blueprint.EquipmentDataID).ToHashSet()
            : LocalPlayer.UnlockedNewBluePrint;

    static bool MachineCanMake(BlueprintsInfo blueprint) =>
        new ProductCheckerGroup(Me)
            .TestProductCondition(new(blueprint.EquipmentDataID, blueprint.CanBuildQuality), isMachineWorker: true)
            .CanProduct;

    // ---- buttons

    public void Opendetail(NewEquipmentViewCell cell) => NewEquipDetailPanel.OpenForProductWindow(cell);

    /// <summary>Orders the item as soon as the last request has been answered, so that each click makes one.</summary>
    public void Make(int equipment)
    {
        Run(InTurn());

        IEnumerator InTurn()
        {
            yield return Wait.Until(static () => !NewEquipmentViewCell.RequestingBuilding);
            BuildOrder.Place(equipment, ForMachineWorker);
        }
    }

    public void ShowCellDetail()
    {
        ShowOtherInfo = !ShowOtherInfo;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        foreach (var cell in MainLSR.Cells)
            cell.Get<NewEquipmentViewCell>()?.ShowOtherInfo(ShowOtherInfo);
    }

    // ---- events

    [Observer(GameLogType.NewBluePrintAddToProductList)]
    public void NewBluePrintAddToProductList(GameEvent e) => ShowType(-1);

    /// <summary>Closes the list, unless the player has chosen to keep it open or it is for the machine.</summary>
    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProduceEquipmentCanStart(GameEvent e)
    {
        if (!LocalPlayer.ContinueProductON && !ForMachineWorker)
            Close();
    }
}
