namespace Morvex;

/// Starts the making of one item. It lists what that takes, tells where to get what is missing, fetches it from the bins or buys it.
public sealed class NewLackBuildPanel : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_EquipmentBuild.prefab";

    public EquipmentTile Tile;
    public Text EName,
        ProductTime,
        BuyPrice,
        BuildLabel;
    public SceneObject BuyAll,
        SeniorMark;
    public Button BuildBtn;
    public LackBuildResCell TmpCell;

    readonly List<LackBuildResCell> LackBuildResCellList = [];
    List<MaterialNeed> needs = [];
    ProductChecker check;
    EquipmentKey itemkey;
    TickInfo? tick;
    bool ForMachineWorker,
        is_advance_view;

    /// The item that material was bought for, until the server has answered.
    int boughtFor;

    public static NewLackBuildPanel? GetInstance() => UIManager.TryGetWindow<NewLackBuildPanel>();

    /// An open one turns to the other item.
    public static void OpenLackBuildPanel(BlueprintsInfo blueprint, bool machineworker, Action<NewLackBuildPanel>? onloaded = null)
    {
        if (GetInstance() is { } open)
            Show(open);
        else
            UIManager.Instance?.OpenWindow<NewLackBuildPanel>(PrefabFile, root => Show(root.Get<NewLackBuildPanel>()!));

        void Show(NewLackBuildPanel panel)
        {
            panel.UpdateShow(blueprint, machineworker);
            onloaded?.Invoke(panel);
        }
    }

    public static void Close() => UIManager.TryCloseWindow<NewLackBuildPanel>();

    public void CloseMe() => Close();

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Ticks.Instance.Remove(tick);
    }

    void UpdateShow(BlueprintsInfo blueprint, bool machine)
    {
        (itemkey, ForMachineWorker, boughtFor) = (new(blueprint.EquipmentDataID, blueprint.CanBuildQuality), machine, 0);
        NewEquipmentViewCell.RequestingBuilding = false;
        Tile.Show(itemkey);
        EName.Value = MultiStringHelper.EquipName(itemkey.DataID);
        // The bins go on filling.
        Ticks.Instance.Remove(tick);
        tick = Ticks.Instance.Add(SystemClock.UtcNow.AddDays(1), 1, _ => UpdateCells(), null);
        UpdateCells();
    }

    /// Missing parts are made along with it where a senior slot, or the machine's mode, allows that.
    void UpdateCells()
    {
        var both = new ProductCheckerGroup(Me).TestProductCondition(itemkey, ForMachineWorker);
        bool allowed = ForMachineWorker
            ? Me.Machine_inAdvMode
            : Me.GetAllProductSlots.Any(slot => slot is { SlotLevel: > 0, EquipmentDataID: < 1 });
        SeniorMark.Active = is_advance_view = allowed && both.NeedAdvanceProduct && both.AdvanceChecker.CanBuild;
        check = is_advance_view ? both.AdvanceChecker : both.NormalChecker;
        needs = MaterialNeed.Of(check);
        for (int i = 0; i < needs.Count; i++)
            SystemUIHelper.GetObj(i, LackBuildResCellList, TmpCell).Show(needs[i], ForMachineWorker);
        SystemUIHelper.HideOtherObj(needs.Count, LackBuildResCellList);
        ProductTime.Value = EquipmentLook.Time(check);
        BuyAll.Active = check.CanBuild && check.OnlyLackResource && !WithinReach;
        BuyPrice.Value = $"{Price}";
        BuildLabel.Value = Words(check.LackStuff && WithinReach ? "Product_ReapAndBuild" : "Product_Build");
        EquipmentLook.Offer(BuildBtn, check.CanBuild && WithinReach);
    }

    /// Whatever is missing lies in the bins.
    bool WithinReach => needs.TrueForAll(need => need.Missing <= (need.Resource is { } type ? Me.GetReapableCount(type) : 0));

    int Price =>
        check.LackResource.Sum(need => GameCalculator.ResourcePriceByCurrency(need.Key, need.Value))
        + check.LackSpecialResource.Sum(need => GameCalculator.SpecResourcePriceByCurrency(need.Key, need.Value));

    // ---- buttons

    public void BtnClick_BuildIt()
    {
        UpdateCells();
        if (!check.CanBuild)
            BuildOrder.Place(itemkey.DataID, ForMachineWorker);
        else if (!WithinReach)
            WindowFloatup.Add(Words("CntProduct_3"));
        else
            BuildOrder.Confirm(check, () =>
            {
                if (NewEquipmentViewCell.RequestingBuilding)
                    return;
                foreach (var type in check.LackResource.Keys.ToArray())
                    Me.ReapBins(type);
                BuildOrder.Send(itemkey.DataID, ForMachineWorker, is_advance_view);
            });
    }

    /// The price and the amounts stay as they were when the question came. The server takes these gems by itself.
    public void BuildBuyRes()
    {
        if (boughtFor != 0)
            return;
        int price = Price;
        List<ResourceValueSourceEntity> resources =
        [
            .. check.LackResource.Select(need => new ResourceValueSourceEntity { Type = need.Key, Value = need.Value }),
        ];
        List<IDValueSourceEntity> specials =
        [
            .. check.LackSpecialResource.Select(need => new IDValueSourceEntity { ID = need.Key, Value = need.Value }),
        ];
        SystemUIHelper.CreateCostGemConfirm(price, Words("Produce_BuyAllResource"), null, () =>
        {
            if (Me.MoneyEnough(0, price))
            {
                boughtFor = itemkey.DataID;
                Netware.Instance.BuyLackResourceTotal(resources, specials, price);
            }
            else
                SystemUIHelper.CreateWarning_NoCurrency();
        });
    }

    // ---- news

    /// What was reaped comes without an event.
    protected override void OnUpdate(float seconds)
    {
        foreach (var need in needs)
            if (need.Resource is { } type && Me.getResourceCount(type) != need.Owned)
            {
                ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
                return;
            }
    }

    [
        Observer(GameLogType.RefreshUIResource),
        Observer(GameLogType.RefreshUISpecResource),
        Observer(GameLogType.InventoryUpdate),
        Observer(GameLogType.GatherProduceDoneEquipment)
    ]
    public void UpdateResource(GameEvent e) => UpdateCells();

    [Observer(GameLogType.BuyLackResForProductDone)]
    public void BuyLackResForProductDone(GameEvent e)
    {
        if (boughtFor != itemkey.DataID)
            return;
        boughtFor = 0;
        BtnClick_BuildIt();
    }

    /// The customer who asked for it waits in the shop meanwhile.
    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProductCanStart(GameEvent e)
    {
        Close();
        UIManager.TryCloseWindow<WindowSale>();
    }
}
