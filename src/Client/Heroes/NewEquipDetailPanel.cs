namespace Morvex;

/// All about one kind of equipment: its worth, what it takes, the stages of its recipe, and how its pieces have turned out.
/// It keeps the kind, not the cell that opened it: cells are used again.
public sealed class NewEquipDetailPanel : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_EquipDetail.prefab";

    public EquipmentTile Tile;
    public QualityChip Chip;
    public Text EName,
        ItemDescText,
        ItemPower,
        PriceValue,
        ProductTime,
        ECount,
        MadeAndSold;
    public Text[] QualityItemAccountValue = [];
    public Image ItemPowerIcon;
    public RequirementCell TmpCellRes,
        TmpCellCraft;
    public StageRow TMPProcessCell;
    public Button BuildBtn;
    public QualityDescPanel TheQualityDescPanel;

    readonly List<RequirementCell> rescell = [],
        craftcell = [];
    readonly List<StageRow> btstagecells = [];
    EquipmentKey key;
    bool forProduct,
        ForMachineWorker;

    public static void OpenForProductWindow(NewEquipmentViewCell cell) => Open(cell.CurrentKey, forProduct: true, cell.ForMachineWorker);

    public static void OpenForStorageWindow(NewEquipmentStorageCell cell) => Open(cell.CurrentKey, forProduct: false, machine: false);

    public static void Open(EquipmentKey key, bool forProduct, bool machine) =>
        UIManager.Instance?.OpenWindow<NewEquipDetailPanel>(PrefabFile, root =>
        {
            var panel = root.Get<NewEquipDetailPanel>()!;
            (panel.key, panel.forProduct, panel.ForMachineWorker, panel.TheQualityDescPanel.Object.Active) = (
                key,
                forProduct,
                machine,
                false
            );
            panel.InitDetail();
        });

    public static void Close() => UIManager.TryCloseWindow<NewEquipDetailPanel>();

    public void CloseMe() => Close();

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    void InitDetail()
    {
        var (id, quality) = (key.DataID, key.eQuality);
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id) is not { } row)
            return;
        var blueprint = Me.GetUnlockedBlueprintInfo(id);
        Tile.Show(key, asRecipe: forProduct && blueprint == null);
        Chip.Show(quality);
        (EName.Value, ItemDescText.Value) = (MultiStringHelper.EquipName(id), MultiStringHelper.EquipDescInfo($"EquipmentInfo_{id}"));
        EquipmentLook.Power(id, quality, ItemPower, ItemPowerIcon);
        PriceValue.Value = $"{GameFormula.getEquipmentPriceInDeatailShow(id, quality, blueprint):n0}";
        ECount.Value = $"{Me.GetEquipmentsCount(id, forProduct ? Quality.Common : quality, forProduct, false, true, true)}";
        CheckBuild(row);

        long made = blueprint?.ProduceCount ?? 0;
        MadeAndSold.Value = MultiStringHelper.Format("Product_MadeAndSold", made, blueprint?.SellCount ?? 0);
        for (int i = 0; i < QualityItemAccountValue.Length; i++)
            QualityItemAccountValue[i].Value = $"x{blueprint?.QualityGotCount.ElementAtOrDefault(i) ?? 0}";
        var stages = row.Blueprints.Stages;
        for (int i = 0; i < stages.Length; i++)
            SystemUIHelper.GetObj(i, btstagecells, TMPProcessCell).Show(row, i, made);
        SystemUIHelper.HideOtherObj(stages.Length, btstagecells);
    }

    void CheckBuild(EquipmentSource row)
    {
        var check = new ProductChecker(Me).TestProductCondition(BuildOrder.KeyOf(row.SourceID), ForMachineWorker, isAdvanceMode: false);
        int materials = 0,
            crafts = 0;
        foreach (var need in MaterialNeed.Of(check))
            SystemUIHelper.GetObj(materials++, rescell, TmpCellRes).updateResCell(need);
        foreach (var craft in row.Blueprints.RequireCraft)
        {
            var cell = SystemUIHelper.GetObj(crafts++, craftcell, TmpCellCraft);
            if (check.LackWorkbench.ContainsKey(craft.Type))
                cell.updateBenchCell(craft);
            else
                cell.updateCraftCell(craft, ForMachineWorker);
        }
        SystemUIHelper.HideOtherObj(materials, rescell);
        SystemUIHelper.HideOtherObj(crafts, craftcell);
        ProductTime.Value = EquipmentLook.Time(check);
        BuildBtn.Object.Active = forProduct;
        EquipmentLook.Offer(BuildBtn, check);
    }

    public void BtnClick_Build() => BuildOrder.Place(key.DataID, ForMachineWorker);

    public void OpenQualityDescPanel(int quality)
    {
        TheQualityDescPanel.Object.Active = true;
        TheQualityDescPanel.InitPanel((Quality)quality);
    }

    [
        Observer(GameLogType.RefreshUIResource),
        Observer(GameLogType.RefreshUISpecResource),
        Observer(GameLogType.InventoryUpdate),
        Observer(GameLogType.GatherProduceDoneEquipment)
    ]
    public void UpdateDetail(GameEvent e) => InitDetail();

    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProduceEquipmentCanStart(GameEvent e) => Close();
}

/// A step of a recipe's ladder: reached, the next, or still far.
public sealed class StageRow : Component
{
    public NewBPStageCell Award;
    public ProgressBar Bar;
    public Text Count;
    public SceneObject Reached;

    public void Show(EquipmentSource row, int index, long made)
    {
        var stages = row.Blueprints.Stages;
        int wanted = stages[index].LevelupProductCount;
        Award.UpdateData(stages[index], row.SourceID);
        (Bar.Value, Count.Value, Reached.Active) = ((float)made / wanted, $"{Math.Min(made, wanted)}/{wanted}", made >= wanted);
        Object.GetOrAdd<Opacity>().Alpha = index == 0 || made >= stages[index - 1].LevelupProductCount ? 1 : 0.6f;
    }
}
