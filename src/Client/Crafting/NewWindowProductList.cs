using System.Collections;

namespace Morvex;

/// The items that the player can make, by kind. It hears of the production that begins, and closes then.
public sealed class NewWindowProductList : EquipmentListWindow, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WindowProductNew.prefab";

    /// What the cells read from their list.
    public sealed record ListData(List<BlueprintsInfo> Blueprints, bool ForMachine);

    /// The last main tab; its sub tabs are the groups.
    const int Favourites = OwnTab;

    /// Below the list, where a strip of slots slides in: nothing to press lies under it.
    const float RoomForStrip = 56;

    float spared;

    sealed class RecipesMemory : Memory
    {
        public bool OtherInfo;

        /// As all recipes stood when this visit began: the hand finds each row where it was, whatever was made meanwhile.
        public List<int> Order = [];

        /// How far it was scrolled, and how many recipes there were: a new one stands at the top.
        public (Vector2 Offset, int Recipes) Place;
        public double ClosedAt;
        public bool ForMachine;
    }

    /// Seconds. Whoever makes the same thing three times finds its row where it was.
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

    /// Shows items of a type first; -1: what was shown last. False when the request was dropped.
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

    /// However it closes.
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

    /// Turns to the tab of a type; -1: to the one chosen last.
    public void ShowType(int type)
    {
        int group = Array.FindIndex(EquipmentTabs.Groups, group => group.Has((EquipmentType)type));
        if (group >= 0)
            Remember(group, type - (int)EquipmentTabs.Groups[group].First + 1);
        // A newcomer sees all that there is, whatever another account looked at last. And nobody is led to an empty page.
        else if (Me.OwnBlueprints.All(blueprint => blueprint.ProduceCount == 0) || Chosen().Count == 0)
            Remember(0, 0);
        Maintab.DoSelect(MainIndex);
        MarkMainTabs();
    }

    /// The row of a recipe, while it is in sight.
    public NewEquipmentViewCell? CellOf(int equipment) =>
        MainLSR.Cells.Select(cell => cell.Get<NewEquipmentViewCell>()).FirstOrDefault(cell => cell?.EquipmentID == equipment);

    // ---- tabs

    protected override void ShowTab()
    {
        datalist = Chosen();
        SortData();
    }

    /// The recipes of the tab.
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

    /// Marks its sub tabs.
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

    /// What is new. The machine can make far less than the workers: its list begins with that.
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

    /// While the list stays open each press makes one, however long the server takes to answer.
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

    // ---- news

    [Observer(GameLogType.NewBluePrintAddToProductList)]
    public void NewBluePrintAddToProductList(GameEvent e) => ShowType(-1);

    /// Whoever produces on and on, or for the machine, chooses the next item at once.
    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProduceEquipmentCanStart(GameEvent e)
    {
        if (!LocalPlayer.ContinueProductON && !ForMachineWorker)
            Close();
    }
}
