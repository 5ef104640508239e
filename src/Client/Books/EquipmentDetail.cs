namespace Morvex;

/// All about one kind of equipment: its worth, what it takes, the stages of its recipe, how its pieces have turned out, and where the recipe comes from.
/// It keeps the kind, not the cell that opened it: cells are used again.
public abstract class EquipmentDetail : Component, IWindow
{
    public EquipmentTile Tile;
    public QualityChip Chip;
    public Text EName,
        ItemDescText,
        ItemPower,
        PriceValue,
        ProductTime,
        ECount,
        Info_ProductCount,
        Info_SellCount,
        Info_GainCount,
        Info_UnlockTime;
    public Text[] QualityItemAccountValue = [];
    public Image ItemPowerIcon;
    public SceneObject KnownItem1,
        KnownItem2,
        UnKnownItem,
        TabRes,
        TabAccount,
        BuffTimeGroup;
    public Countdown BuffTime;
    public NewTableList DetailTab;
    public NewTabCell TmpTab;
    public RequirementCell TmpCellRes,
        TmpCellCraft;
    public StageRow TMPProcessCell;
    public QualityDescPanel TheQualityDescPanel;
    public EquipmentSourceGroup ItemGroupObj;
    public EquipSourceDescPanel WayToIt,
        TheEquipSourceDescPanel;

    readonly List<RequirementCell> rescell = [],
        craftcell = [];
    readonly List<StageRow> btstagecells = [];

    protected EquipmentKey Key { get; private set; }
    protected bool ForMachineWorker { get; private set; }
    protected EquipmentSource Row => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(Key.DataID)!;

    /// None while the recipe is locked.
    protected BlueprintsInfo? bpInfo => Me.GetUnlockedBlueprintInfo(Key.DataID);

    protected virtual int Count => Me.GetEquipmentsCount(Key.DataID, Key.eQuality, false, false, true, true);

    /// It shows a recipe and not a piece.
    protected abstract bool AsRecipe { get; }

    public abstract void CloseMe();

    protected override void OnCreate() =>
        EquipmentTabs.Make(DetailTab, TmpTab, [new("Detail_Stages", "icon.up"), new("Detail_Record", "icon.book")], tab =>
        {
            (TabRes.Active, TabAccount.Active, TheQualityDescPanel.Object.Active) = (tab == 0, tab == 1, false);
            return true;
        });

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    protected void Show(EquipmentKey key, bool machine)
    {
        (Key, ForMachineWorker, TheEquipSourceDescPanel.Object.Active) = (key, machine, false);
        DetailTab.DoSelect(0);
        ItemGroupObj.InitGroupItem(key.DataID, this);
        InitDetail();
    }

    protected virtual void InitDetail()
    {
        var (id, quality, blueprint) = (Key.DataID, Key.eQuality, bpInfo);
        Tile.Show(Key, AsRecipe);
        Chip.Show(quality);
        (EName.Value, ItemDescText.Value) = (MultiStringHelper.EquipName(id), MultiStringHelper.EquipDescInfo($"EquipmentInfo_{id}"));
        EquipmentLook.Power(id, quality, ItemPower, ItemPowerIcon);
        (PriceValue.Value, ECount.Value) = ($"{GameFormula.getEquipmentPriceInDeatailShow(id, quality, blueprint):n0}", $"{Count}");
        KnownItem1.Active = KnownItem2.Active = blueprint != null;
        UnKnownItem.Active = blueprint == null;
        CheckBuild(new ProductChecker(Me).TestProductCondition(BuildOrder.KeyOf(id), ForMachineWorker, isAdvanceMode: false));
        if (blueprint == null)
        {
            WayToIt.InitPanel(ItemGroupObj.Origin);
            return;
        }
        UpdateBPAccountInfo(blueprint);
        UpdateProcess(blueprint.ProduceCount);
    }

    protected virtual void CheckBuild(ProductChecker check)
    {
        int materials = 0,
            crafts = 0;
        foreach (var need in MaterialNeed.Of(check))
            SystemUIHelper.GetObj(materials++, rescell, TmpCellRes).updateResCell(need);
        foreach (var craft in Row.Blueprints.RequireCraft)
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
        BuffTimeGroup.Active = check.FirstBonusEnd != null;
        if (check.FirstBonusEnd is { } ends)
            BuffTime.CountTo(ends, InitDetail);
    }

    void UpdateBPAccountInfo(BlueprintsInfo blueprint)
    {
        (Info_ProductCount.Value, Info_SellCount.Value) = (
            MathHelper.ToDigital(blueprint.ProduceCount),
            MathHelper.ToDigital(blueprint.SellCount)
        );
        (Info_GainCount.Value, Info_UnlockTime.Value) = (
            MathHelper.ToDigital(blueprint.SellPriceCount),
            $"{DeviceClock.Instance.ToLocal(blueprint.UnlockTime):yyyy-MM-dd}"
        );
        for (int i = 0; i < QualityItemAccountValue.Length; i++)
            QualityItemAccountValue[i].Value = $"x{blueprint.QualityGotCount.ElementAtOrDefault(i)}";
    }

    void UpdateProcess(long made)
    {
        int stages = Row.Blueprints.Stages.Length;
        for (int i = 0; i < stages; i++)
            SystemUIHelper.GetObj(i, btstagecells, TMPProcessCell).Show(Row, i, made);
        SystemUIHelper.HideOtherObj(stages, btstagecells);
    }

    public void OpenQualityDescPanel(int quality)
    {
        TheQualityDescPanel.Object.Active = true;
        TheQualityDescPanel.InitPanel((Quality)quality);
    }

    public void OpenEquipSourceDesc(RecipeOrigin origin) => TheEquipSourceDescPanel.InitPanel(origin);

    [
        Observer(GameLogType.RefreshUIResource),
        Observer(GameLogType.RefreshUISpecResource),
        Observer(GameLogType.InventoryUpdate),
        Observer(GameLogType.GatherProduceDoneEquipment)
    ]
    public void UpdateDetail(GameEvent e) => InitDetail();
}

/// A page of the books of equipment: it only tells.
public sealed class EquipCollectDetailPanel : EquipmentDetail
{
    const string PrefabFile = "Assets/Prefabs/UI/Books/EquipCollectDetail.prefab";

    protected override bool AsRecipe => true;

    public static void Open(int equipment) =>
        UIManager.Instance?.OpenWindow<EquipCollectDetailPanel>(PrefabFile, root =>
            root.Get<EquipCollectDetailPanel>()!.Show(BuildOrder.KeyOf(equipment), machine: false)
        );

    public override void CloseMe() => UIManager.TryCloseWindow<EquipCollectDetailPanel>();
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
