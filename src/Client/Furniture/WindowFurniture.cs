namespace Morvex;

/// <summary>The furniture catalogue, and the store with the player's pieces that aren't in the shop.</summary>
public sealed class WindowFurniture : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Furniture/WindowFurniture.prefab";

    const int LotteryTab = 2;

    public PanelFurniture _panelFurniture;
    public PanelFurnitureExchange _panelExchange;
    public PanelLottery _panelLottery;
    public FreeFurnitureLotteryFlagChecker _flagLottery;
    public Toggle _toggleLottery;
    public Toggle _toggleOnSale,
        _toggleInventory,
        _toggleExchange;
    public NewUnlockFurnitureFlagChecker _flagOnSale;
    public NewOwnFurnitureFlagChecker _flagInventory;

    sealed class Memory
    {
        public int Tab;
        public PanelFurniture.Category Category;
        public double ClosedAt = double.MinValue;
        public int Task;
        public readonly HashSet<(int Tab, PanelFurniture.Category Page, int ID)> Shown = [];
    }

    static Memory Last => LocalPlayer.ThisRun<Memory>();

    public static int LastTabIndex
    {
        get => Last.Tab;
        set => Last.Tab = value;
    }
    public static PanelFurniture.Category SavedCategory
    {
        get => Last.Category;
        set => Last.Category = value;
    }

    public static WindowFurniture? Instance => UIManager.TryGetWindow<WindowFurniture>();

    public static void Open() =>
        UIManager.Instance?.OpenWindow<WindowFurniture>(
            PrefabFile,
            window => window.Get<WindowFurniture>()!.ShowLastTab(),
            UIWindowInputType.Sole
        );

    public static void OpenLottery()
    {
        LastTabIndex = LotteryTab;
        Open();
    }

    public static void Close() => UIManager.TryCloseWindow<WindowFurniture>();

    /// <summary>Opens the dialog that enlarges the shop, because something doesn't fit.</summary>
    public static void EnlargeShop()
    {
        Close();
        SystemUIHelper.CreateShopUpgrade();
    }

    /// <summary>Opens the dialog that enlarges the shop, and returns here if the player doesn't buy.</summary>
    public static void EnlargeShopAndReturn()
    {
        Close();
        SystemUIHelper.CreateShopUpgrade(panel => panel?.LeadBackTo(Open));
    }

    public void CloseMe() => Close();

    public static void ResetLastTabIndex() => (LastTabIndex, SavedCategory) = (0, PanelFurniture.Category.ResourceBin);

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    /// <summary>Seconds within which the window opens again where the player left it.</summary>
    const double SameVisit = 60;

    /// <summary>
    /// Chooses the page to open: the one that the main task needs, else one with something new.
    /// Each task and each new design does this only once, and tasks with a guide leave it to the guide.
    /// </summary>
    public static void TurnToNews()
    {
        if (
            Me.DetailData.CurrentTask is { HaveAchievement: false, Source: { TeachGuideSourceID: 0 } task } current
            && !current.isLocked(Me.Level, out _)
            && task.SourceID != Last.Task
        )
        {
            Last.Task = task.SourceID;
            if (PageFor(task) is { } wanted)
            {
                (LastTabIndex, SavedCategory) = (0, wanted);
                return;
            }
        }
        if (World.Instance.Time - Last.ClosedAt < SameVisit)
            return;
        var news = Me
            .PagesWithNews.Select(page => (0, page, Me.GetNew(page).ToArray()))
            .Concat(Me.UnplacedNews.Select(piece => (1, Gamer.CategoryOf(piece)!.Value, new[] { piece.SourceID })));
        foreach (var (tab, page, ids) in news)
            if (ids.Count(id => Last.Shown.Add((tab, page, id))) > 0)
            {
                (LastTabIndex, SavedCategory) = (tab, page);
                return;
            }
    }

    static PanelFurniture.Category? PageFor(TaskSource task) =>
        (task.Type, (FurnitureType)task.Param1) switch
        {
            (TaskType.BuyDecoration, _) => PanelFurniture.Category.Decoration,
            (TaskType.PlacedFurnitureByID, FurnitureType.Decoration) => Gamer.CategoryOf(
                ConfigCache.DecorationSource.GetBySourceID(task.Param2)!
            ),
            (TaskType.OwnFurnitureByType or TaskType.PlacedFurnitureByID, var kind) => kind switch
            {
                FurnitureType.ResourceBin => PanelFurniture.Category.ResourceBin,
                FurnitureType.Storage => PanelFurniture.Category.Storage,
                FurnitureType.Rack => PanelFurniture.Category.Rack,
                _ => null,
            },
            _ => null,
        };

    /// <summary>Cleans up, and updates the mark on the main screen.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Last.ClosedAt = World.Time;
        WindowShopMain.GetInstance()?.CheckNewFurnitureFlags();
    }

    void ShowLastTab()
    {
        CheckLotteryNewFlag();
        CheckOnSaleNewFlag();
        CheckInventoryNewFlag();
        Select(
            LastTabIndex switch
            {
                1 => _toggleInventory,
                LotteryTab => _toggleLottery,
                3 => _toggleExchange,
                _ => _toggleOnSale,
            }
        );
        LeadToRacks(_toggleOnSale.On);
    }

    /// <summary>
    /// Sets which tab the guide to the racks points at: the racks' own tab on the page of furniture for sale, elsewhere the tab of that page.
    /// </summary>
    void LeadToRacks(bool here)
    {
        var racks = _panelFurniture._categoryToggles[(int)PanelFurniture.Category.Rack];
        var (now, before) = here ? (racks, _toggleOnSale) : (_toggleOnSale, racks);
        before.Object.Get<TeachGuideUnit>()!.UnitName = "";
        now.Object.Get<TeachGuideUnit>()!.UnitName = "Furniture_RackTab";
    }

    // ---- tabs; switching one off and on runs its handler even if it is already open

    public void UpdateShowOnSale() => Select(_toggleOnSale);

    public void UpdateShowInventory() => Select(_toggleInventory);

    public void UpdateShowLottery() => Select(_toggleLottery);

    public void UpdateShowExchange() => Select(_toggleExchange);

    static void Select(Toggle tab) => (tab.On, tab.On) = (false, true);

    public void OnToggleBuy(bool on)
    {
        CheckOnSaleNewFlag();
        LeadToRacks(on);
        if (on)
            Show(0, PanelFurniture.Type.OnSale);
    }

    public void OnToggleStorage(bool on)
    {
        CheckInventoryNewFlag();
        if (on)
            Show(1, PanelFurniture.Type.Inventory);
    }

    public void OnToggleExchange(bool on)
    {
        CheckOnSaleNewFlag();
        if (on && IsHeldByDraw())
            return;
        if (on)
            LastTabIndex = 3;
        (_panelExchange.Object.Active, _panelFurniture.Object.Active) = (on, !on);
    }

    public void OnToggleLottery(bool on)
    {
        CheckLotteryNewFlag();
        bool open = Me.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLottery);
        (_panelLottery.Object.Active, _panelFurniture.Object.Active) = (on && open, !on);
        if (!on)
            return;
        if (open)
        {
            LastTabIndex = LotteryTab;
            _panelLottery.UpdateShow();
            return;
        }
        SystemUIHelper.TellWhatOpens(Feature.UnlockFurnitureLottery, Words("Furniture_Lottery"));
        if (LastTabIndex == LotteryTab)
            LastTabIndex = 0;
        ShowLastTab();
    }

    /// <summary>Returns true, and goes back to the lottery, while a draw is running.</summary>
    bool IsHeldByDraw()
    {
        if (!PanelLottery.inLottery || LastTabIndex != LotteryTab)
            return false;
        ShowLastTab();
        return true;
    }

    [Observer(GameLogType.LotteryFurnitureSuccess), Observer(GameLogType.LotteryFurnitureError)]
    public void OnDrawOver(GameEvent e)
    {
        UpdateLotteryList();
        CheckLotteryNewFlag();
        CheckInventoryNewFlag();
    }

    public void UpdateLotteryList() => _panelLottery.UpdateLotteryList();

    public void UpdateLotteryCells() => _panelLottery.UpdateCells();

    public void CheckLotteryNewFlag() => _flagLottery.CheckActive();

    void Show(int tab, PanelFurniture.Type type)
    {
        if (IsHeldByDraw())
            return;
        LastTabIndex = tab;
        _panelFurniture.UpdateShow(type);
    }

    public void CheckOnSaleNewFlag() => _flagOnSale.CheckActive();

    public void CheckInventoryNewFlag() => _flagInventory.CheckActive();

    public void UpdateFurnitureCapacity() => _panelFurniture.UpdateSizeCapacity();

    public void UpdateSplitCoinLab() => _panelFurniture.UpdateSplitCoinCountLab();
}
