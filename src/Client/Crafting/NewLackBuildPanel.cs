namespace Morvex;

/// <summary>
/// Starts making one item. Lists what it takes: finished parts or, in the senior view, raw materials. Missing material can be collected from the bins or bought
/// for gems.
/// </summary>
public sealed class NewLackBuildPanel : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_EquipmentBuild.prefab",
        Foreman = "Assets/Prefabs/Worker/Worker10.prefab";
    const float ForemanScale = 150;

    public EquipmentTile Tile;
    public NPCModelNode ModelNode;
    public Text EName,
        ProductTime,
        BuyPrice;
    public SceneObject BuyAll,
        SeniorMark,
        NormalMark,
        SeniorLock;
    public Button BuildBtn,
        SeniorBtn;
    public LackBuildResCell TmpCell;

    readonly List<LackBuildResCell> LackBuildResCellList = [];
    readonly AwaitedAnswer purchase = new();
    List<MaterialNeed> needs = [];
    ProductCheckerGroup pchecker;
    EquipmentKey itemkey;
    bool ForMachineWorker,
        is_advance_view;

    /// <summary>The item that material was last bought for.</summary>
    int boughtFor;

    long held;

    ProductChecker Shown => is_advance_view ? pchecker.AdvanceChecker : pchecker.NormalChecker;

    bool SeniorAvailable =>
        ForMachineWorker ? Me.Machine_UnlockedAdvMode : Me.GetAllProductSlots.Any(slot => slot is { SlotLevel: > 0, EquipmentDataID: < 1 });

    public static NewLackBuildPanel? GetInstance() => UIManager.TryGetWindow<NewLackBuildPanel>();

    /// <summary>Opens the panel, or shows this item if it is already open.</summary>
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

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        held = Me.MaterialsHeld;
        ModelNode.ShowFigure(Foreman, ForemanScale);
        // Update every second, because bins keep filling and bonuses end.
        Repeat(UpdateCells, 1, 1);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        StopRoutines();
        ModelNode.Cleaner();
    }

    void UpdateShow(BlueprintsInfo blueprint, bool machine)
    {
        (itemkey, ForMachineWorker, boughtFor) = (new(blueprint.EquipmentDataID, blueprint.CanBuildQuality), machine, 0);
        NewEquipmentViewCell.RequestingBuilding = false;
        Tile.Show(itemkey);
        EName.Value = MultiStringHelper.EquipName(itemkey.DataID);
        ChooseView();
        if (SeniorAvailable && !is_advance_view && !pchecker.NormalChecker.NoLackEquip)
            Me.DoOtherGuideCheck(TeachOtherConditions.FirstAdvanceProduct);
    }

    void CheckProduct() => pchecker = new ProductCheckerGroup(Me).TestProductCondition(itemkey, ForMachineWorker);

    /// <summary>Chooses the senior view if the slot that would be used is a senior one, or if the machine is in that mode.</summary>
    void ChooseView()
    {
        CheckProduct();
        bool called = ForMachineWorker
            ? Me.Machine_inAdvMode && !pchecker.NormalChecker.NoLackEquip
            : Me.GetProductSlot(Me.New_GetIdleProductSlotIndex(pchecker.NeedAdvanceProduct)) is { SlotLevel: > 0 };
        is_advance_view = called && pchecker.AdvanceChecker.CanBuild;
        InitAdvMode();
    }

    void UpdateCells()
    {
        CheckProduct();
        InitAdvMode();
    }

    void InitAdvMode()
    {
        (SeniorMark.Active, NormalMark.Active, SeniorLock.Active) = (is_advance_view, !is_advance_view, !SeniorAvailable);
        SeniorBtn.Style = is_advance_view ? "choice.chosen" : "choice";

        needs = MaterialNeed.Of(Shown);
        CreateCells();
        ProductTime.Value = EquipmentLook.Time(Shown);
        BuyAll.Active = Shown is { CanBuild: true, OnlyLackResource: true };
        BuyPrice.Value = $"{needs.Sum(need => need.GemPrice):N0}";
        EquipmentLook.Offer(BuildBtn, Shown);
    }

    void CreateCells() =>
        SystemUIHelper.FillCells(needs.Index(), LackBuildResCellList, TmpCell, (cell, row) =>
            cell.EnableMe(row.Item, ForMachineWorker, GuideID(row.Index))
        );

    /// <summary>Number by which guides find a row: 0 for raw materials and 1 for parts, or the row's own number in the senior view.</summary>
    int GuideID(int row) =>
        is_advance_view ? row + 1
        : needs[row].Part == null ? 0
        : 1;

    // ---- buttons

    public void DoOpenSeniorView()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        Me.DoGuideClick("SeniorProductOn");
        // The player must be able to leave the senior view even if the senior slot has been taken in the meantime.
        if (is_advance_view)
            SwitchView();
        else if (!SeniorAvailable)
            OfferSenior();
        else if (pchecker.AdvanceChecker.CanBuild)
            SwitchView();
        else
            BuildOrder.Explain(pchecker.AdvanceChecker, ForMachineWorker);
    }

    /// <summary>Switches between the two views. If the machine must change its mode first, the view changes once the server has answered.</summary>
    void SwitchView()
    {
        if (ForMachineWorker && Me.Machine_inAdvMode == is_advance_view)
        {
            Netware.Instance.RequestSwitchMachineAdvMode();
            return;
        }
        is_advance_view = !is_advance_view;
        InitAdvMode();
    }

    void OfferSenior()
    {
        if (ForMachineWorker)
            ProductSlotUpgradeWarning.OpenForMachine();
        else if (BuildOrder.IdleSlot(machine: false) is >= 0 and var slot)
            ProductSlotUpgradeWarning.Open(slot);
        else
            BuildOrder.NoSlot(machine: false);
    }

    public void BtnClick_BuildIt()
    {
        UpdateCells();
        BuildOrder.Try(Shown, pchecker.NeedHighLevelEquip, itemkey.DataID, ForMachineWorker, is_advance_view);
    }

    /// <summary>Buys all that is missing, for the price and in the amounts shown when the confirmation opened. The server deducts these gems itself.</summary>
    public void BuildBuyRes()
    {
        if (purchase.Pending)
            return;
        int price = needs.Sum(need => need.GemPrice),
            item = itemkey.DataID;
        List<ResourceValueSourceEntity> resources =
        [
            .. Shown.LackResource.Select(need => new ResourceValueSourceEntity { Type = need.Key, Value = need.Value }),
        ];
        List<IDValueSourceEntity> specials =
        [
            .. Shown.LackSpecialResource.Select(need => new IDValueSourceEntity { ID = need.Key, Value = need.Value }),
        ];
        SystemUIHelper.CreateCostGemConfirm(price, Words("Produce_BuyAllResource"), null, () =>
        {
            if (!Me.MoneyEnough(0, price))
                SystemUIHelper.CreateWarning_NoCurrency();
            else if (purchase.Begin())
            {
                boughtFor = item;
                Netware.Instance.BuyLackResourceTotal(resources, specials, price);
            }
        });
    }

    public void ReapRes() => Me.EmptyBins();

    // ---- events

    /// <summary>Raises RefreshUIResource when the amount of material has changed, because emptying the bins from here raises no event.</summary>
    protected override void OnUpdate(float seconds)
    {
        long now = Me.MaterialsHeld;
        if (now == held)
            return;
        held = now;
        ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
    }

    [Observer(GameLogType.RefreshUIResource), Observer(GameLogType.RefreshUISpecResource), Observer(GameLogType.GotNewBlueprints)]
    [Observer(GameLogType.InventoryUpdate), Observer(GameLogType.GatherProduceDoneEquipment), Observer(GameLogType.SyncProducingEquipment)]
    public void UpdateResource(GameEvent e) => UpdateCells();

    [Observer(GameLogType.MachineInfoUpdated)]
    public void ResetModePage(GameEvent e)
    {
        if (!ForMachineWorker)
            return;
        CheckProduct();
        is_advance_view = Me.Machine_inAdvMode && pchecker.AdvanceChecker.CanBuild;
        InitAdvMode();
    }

    [Observer(GameLogType.BuyLackResForProductDone)]
    public void BuyLackResForProductDone(GameEvent e)
    {
        purchase.End();
        if (boughtFor != itemkey.DataID)
            return;
        boughtFor = 0;
        BtnClick_BuildIt();
    }

    /// <summary>Closes the panel, and the sale that it was opened from. The customer of that sale keeps waiting in the shop.</summary>
    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProductCanStart(GameEvent e)
    {
        Close();
        if (NewWindowProductList.GetInstance() == null)
            UIManager.TryCloseWindow<WindowSale>();
    }
}
