namespace Morvex;

/// The catalogue of what can stand in the shop, and the store of what does not.
public sealed class WindowFurniture : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Furniture/WindowFurniture.prefab";

    public PanelFurniture _panelFurniture;
    public PanelFurnitureExchange _panelExchange;
    public Toggle _toggleOnSale,
        _toggleInventory,
        _toggleExchange;
    public SceneObject _flagOnSale,
        _flagInventory;

    /// Lasts for the run, and for one player.
    sealed class Memory
    {
        public int Tab,
            Player;
        public PanelFurniture.Category Category;
    }

    static Memory Last
    {
        get
        {
            var memory = Host.Get<Memory>();
            if (Gamer.Maybe is { } gamer && memory.Player != gamer.UserID)
                (memory.Player, memory.Tab, memory.Category) = (gamer.UserID, 0, default);
            return memory;
        }
    }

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

    public static void OpenLottery() => NotBuilt.Tell<PanelLottery>();

    public static void Close() => UIManager.TryCloseWindow<WindowFurniture>();

    public void CloseMe() => Close();

    public static void ResetLastTabIndex() => (LastTabIndex, SavedCategory) = (0, PanelFurniture.Category.ResourceBin);

    public void OnWindowOpen() { }

    /// The main screen marks what is new, too.
    public void OnWindowClose() => WindowShopMain.GetInstance()?.CheckNewFurnitureFlags();

    void ShowLastTab()
    {
        CheckOnSaleNewFlag();
        CheckInventoryNewFlag();
        Select(
            LastTabIndex switch
            {
                1 => _toggleInventory,
                3 => _toggleExchange,
                _ => _toggleOnSale,
            }
        );
    }

    // ---- tabs; off and on again runs the handler also for the one that is open

    public void UpdateShowOnSale() => Select(_toggleOnSale);

    public void UpdateShowInventory() => Select(_toggleInventory);

    public void UpdateShowExchange() => Select(_toggleExchange);

    static void Select(Toggle tab) => (tab.On, tab.On) = (false, true);

    public void OnToggleBuy(bool on)
    {
        CheckOnSaleNewFlag();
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
        if (on)
            LastTabIndex = 3;
        (_panelExchange.Object.Active, _panelFurniture.Object.Active) = (on, !on);
    }

    void Show(int tab, PanelFurniture.Type type)
    {
        LastTabIndex = tab;
        _panelFurniture.UpdateShow(type);
    }

    public void CheckOnSaleNewFlag() => _flagOnSale.Active = Gamer.Instance.HasNewFurnitureToSee;

    public void CheckInventoryNewFlag() => _flagInventory.Active = Gamer.Instance.UnplacedNews.Any();

    public void UpdateFurnitureCapacity() => _panelFurniture.UpdateSizeCapacity();

    public void UpdateSplitCoinLab() => _panelFurniture.UpdateSplitCoinCountLab();
}
