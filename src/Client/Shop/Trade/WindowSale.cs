namespace Morvex;

/// <summary>
/// Trades with one customer: who it is, what it is about, and all that can be done about the price.
/// What the player does takes effect at once and is sent to the server, which has the last word.
/// </summary>
public sealed partial class WindowSale : Component, IWindow, ITranslated
{
    const string HideKey = "WindowSale";

    /// <summary>Seconds that a customer looks around before they trade; fewer in a sale fever.</summary>
    const int Patience = 10,
        FeverPatience = 5;

    public static string PrefabFile => "Assets/Prefabs/UI/WindowShop/Window_Sale.prefab";

    public SceneObject FlyBG,
        FlyPos;
    public PanelTradeHero _panelTradeHero;
    public PanelTradeEquipment _panelTradeEquipment;
    public PanelTradeBargin _panelTradeBargin;
    public PanelTradeOperation _panelTradeOperation;
    public PanelTradeRecommend _panelTradeRecommend;

    EquipmentSource _tradingEquipmentSource;
    Quality _tradingEquipmentQuality;
    int _tradingInventory,
        _sellPrice,
        _gainEnergyBaseVal,
        _loseEnergyBaseVal,
        _tradeGainEnergyVal;
    bool _hasBuffInfluence,
        ended;

    ProductCheckerGroup? pchecker;

    public CustomerInfo CurrentCustomerInfo { get; private set; }

    /// <summary>The customer's figure, or null if customers are listed beside the shop instead of walking in it.</summary>
    public ShopingHero? CurrentShoppingHero { get; private set; }

    public BlueprintsInfo? CurrentBP { get; private set; }

    /// <summary>True while a recommended item flies to its place, and after the trade is over: nothing else can be done then.</summary>
    public bool DuringEquipmentChange { get; private set; }

    public static WindowSale? GetInstance() => UIManager.TryGetWindow<WindowSale>();

    public static void Open(CustomerInfo known)
    {
        // After a reconnect there is a new record of this customer, or none if the trade was already over.
        if (Me.GetCustomer(known.PeopleDataID, known.mHumanType) is not { } customer)
        {
            if (NPCController.GetInstance()?.getShoppingHero(known) is { State: ShopingHero.Status.Shopping } figure)
                figure.Leave();
            return;
        }
        if (SystemClock.UtcNow - customer.CreateTime < TimeSpan.FromSeconds(Me.IsExcitedState ? FeverPatience : Patience))
            return;
        SystemUIHelper.CloseAllSetWindow();
        UIManager.Instance?.OpenWindow<WindowSale>(PrefabFile, root =>
        {
            SystemUIHelper.HideShopMain(true, HideKey);
            CloseUp.Begin();
            root.Get<WindowSale>()!.UpdateShow(customer);
        });
    }

    public static void Close() => UIManager.TryCloseWindow<WindowSale>();

    // ---- opening and closing

    public void OnWindowOpen()
    {
        _panelTradeOperation.ResetBtnView();
        DuringEquipmentChange = ended = false;
        ClientNotifier.Instance.Bind(this);
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        WindowFloatBoard.SetVisible(false);
    }

    /// <summary>Brings the shop back, however the window was closed.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        StopFlight();
        // A question that was asked from here may be answered later.
        (DuringEquipmentChange, ended, pchecker) = (true, true, null);
        _panelTradeHero.Clear();
        CloseUp.End();
        WindowFloatBoard.SetVisible(true);
        SystemUIHelper.HideShopMain(false, HideKey);
    }

    public void Translate() => UpdateShow(CurrentCustomerInfo);

    // ---- filling

    public void UpdateShow(CustomerInfo customer)
    {
        (CurrentCustomerInfo, CurrentShoppingHero) = (customer, NPCController.GetInstance()?.getShoppingHero(customer));
        var item = customer.TradedItem;
        CurrentBP = Me.GetUnlockedBlueprintInfo(item.DataID);
        pchecker = new ProductCheckerGroup(Me).TestProductCondition(item, isMachineWorker: false);
        UpdateTradingItem();
        DuringEquipmentChange = false;
        _panelTradeHero.UpdateShow(customer);
        _panelTradeHero.UpdateTalk(customer, 0);
        ShowItem();
        ShowBargain();
        ShowOperation();
        ShowRecommendations();
        if (customer.recommendEquipmentDataID <= 0 && _tradingInventory == 0 && CurrentBP?.CanBuildQuality >= item.eQuality)
            Me.DoOtherGuideCheck(TeachOtherConditions.SaleUIProduceBtn);
        Me.DoUIGuideCheck(customer.isBuyOrSale ? TeachUIConditions.UISaleItemToNpc : TeachUIConditions.UINpcSaleItem);
    }

    /// <summary>Task from which the player can recommend other items; newcomers learn to sell first.</summary>
    const int FirstTaskWithAdvice = 13;

    public static bool AdviceIsOpen => Me.DetailData.CurrentTask is null or { DataID: >= FirstTaskWithAdvice };

    /// <summary>True if the customer can be offered something else.</summary>
    public static bool TakesAdvice(CustomerInfo customer) => AdviceIsOpen && customer is { isBuyOrSale: true, Haggled: false };

    void UpdateTradingItem()
    {
        var (customer, item) = (CurrentCustomerInfo, CurrentCustomerInfo.TradedItem);
        _tradingEquipmentSource = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(item.DataID)
            ?? throw new InvalidOperationException($"No equipment {item.DataID}");
        _tradingEquipmentQuality = item.eQuality;
        UpdatePrice();
        (_gainEnergyBaseVal, _loseEnergyBaseVal) = (customer.SurchargeEnergy(), customer.DiscountEnergy());
        _tradeGainEnergyVal = GameCalculator.Calculate_Sell_EnergyChange(customer.isBuyOrSale, item.DataID, Me.DetailData);
        _tradingInventory = Me.HasEquipmentToSell(item.DataID, item.eQuality, true);
    }

    void UpdatePrice()
    {
        _sellPrice = Me.CalcSellPrice(CurrentCustomerInfo, CurrentCustomerInfo.TradedItem);
        _hasBuffInfluence = CurrentCustomerInfo.isBuyOrSale && (Me.IsExcitedState || Me.HaveTradeBonus());
    }

    void ShowItem() =>
        _panelTradeEquipment.UpdateShow(
            _tradingEquipmentSource,
            _tradingEquipmentQuality,
            _sellPrice,
            _tradingInventory,
            _hasBuffInfluence,
            CurrentCustomerInfo.isBuyOrSale
        );

    void ShowBargain() =>
        _panelTradeBargin.UpdateShow(
            CurrentCustomerInfo,
            _loseEnergyBaseVal,
            CurrentCustomerInfo.isBuyOrSale ? _gainEnergyBaseVal : _loseEnergyBaseVal,
            _sellPrice
        );

    void ShowOperation() =>
        _panelTradeOperation.UpdateShow(
            CurrentCustomerInfo,
            _sellPrice,
            _tradeGainEnergyVal,
            _gainEnergyBaseVal,
            _loseEnergyBaseVal,
            _tradingInventory > 0,
            CurrentBP != null
        );

    void ShowRecommendations()
    {
        bool recommends = TakesAdvice(CurrentCustomerInfo);
        _panelTradeRecommend.Object.Active = recommends;
        if (recommends)
            _panelTradeRecommend.UpdateShow(CurrentCustomerInfo, _tradingEquipmentSource, _tradingEquipmentQuality);
    }

    // ---- events

    [Observer(GameLogType.EnergyUpdate)]
    public void EnergyChanged(GameEvent e) => ShowBargain();

    /// <summary>Updates the price when a bonus has ended.</summary>
    [Observer(GameLogType.BuildingTradeBufferStateEnd), Observer(GameLogType.ExictStateEnd)]
    public void BufferEndResetPrice(GameEvent e)
    {
        UpdatePrice();
        ShowItem();
        ShowBargain();
        ShowOperation();
    }

    /// <summary>Updates the trade when the stock has changed.</summary>
    [Observer(GameLogType.InventoryUpdate), Observer(GameLogType.EquipLockForSaleChanged)]
    public void StockChanged(GameEvent e)
    {
        if (DuringEquipmentChange)
            return;
        UpdateTradingItem();
        ShowItem();
        ShowBargain();
        ShowOperation();
        ShowRecommendations();
    }

    /// <summary>Shows the new wish when the customer's item has sold out.</summary>
    [Observer(GameLogType.SaleAdvEquipmentChange)]
    public void WishChanged(GameEvent e)
    {
        if (!DuringEquipmentChange && e.Get<CustomerInfo>(0) == CurrentCustomerInfo)
            UpdateShow(CurrentCustomerInfo);
    }

    /// <summary>Closes the window if its customer leaves before the trade is over.</summary>
    public void CustomerLeft(CustomerInfo customer)
    {
        if (ended || !customer.Is(CurrentCustomerInfo))
            return;
        // The server treats this as a refusal, which undoes the bargaining.
        Me.EnergyChange(CurrentCustomerInfo.RefuseEnergy());
        Close();
        WindowFloatup.Add(Words("Sale_CustomerLeft"));
    }
}
