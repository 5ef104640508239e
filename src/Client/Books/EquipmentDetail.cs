namespace Morvex;

/// <summary>
/// Everything about one kind of equipment: price, materials, the stages and origin of its recipe, and the qualities made so far.
/// It stores the kind and not the cell that opened it, because cells are reused.
/// </summary>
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
        TimeGroup,
        BuffTimeGroup;
    public Countdown BuffTime;
    public NewTableList DetailTab;
    public NewTabCell TmpTab;
    public RequirementCell TmpCellRes,
        TmpCellCraft,
        TmpCellBench;
    public StageLadder Ladder;
    public QualityDescPanel TheQualityDescPanel;
    public EquipmentSourceGroup ItemGroupObj;
    public EquipSourceDescPanel WayToIt,
        TheEquipSourceDescPanel;

    readonly List<RequirementCell> rescell = [],
        craftcell = [],
        benchcell = [];

    protected ProductCheckerGroup pchecker { get; private set; }
    protected EquipmentKey Key { get; private set; }
    protected bool ForMachineWorker { get; private set; }
    protected EquipmentSource Row => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(Key.DataID)!;

    /// <summary>The player's recipe for this equipment, or null while it is locked.</summary>
    protected BlueprintsInfo? bpInfo => Me.GetUnlockedBlueprintInfo(Key.DataID);

    /// <summary>Number of pieces that the player has. For a recipe, better qualities count, too.</summary>
    protected virtual int Count =>
        Me.GetEquipmentsCount(
            Key.DataID,
            Key.eQuality,
            includeBetterQuality: AsRecipe,
            includeEquiping: false,
            includeCanntSale: true,
            includeLocked: true
        );

    /// <summary>True if the page shows a recipe instead of a piece.</summary>
    protected abstract bool AsRecipe { get; }

    public abstract void CloseMe();

    protected override void OnCreate() =>
        EquipmentTabs.Make(DetailTab, TmpTab, [new("Detail_Takes", "icon.craft"), new("Detail_Record", "icon.book")], tab =>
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
        var blueprint = bpInfo;
        updateName();
        updateEIcon();
        (KnownItem1.Active, KnownItem2.Active, UnKnownItem.Active) = (blueprint != null, blueprint != null || !AsRecipe, blueprint == null);
        CheckBuild();
        if (blueprint == null)
        {
            WayToIt.InitPanel(ItemGroupObj.Origin);
            return;
        }
        UpdateBPAccountInfo(blueprint);
        Ladder.UpdateProcess(blueprint);
    }

    void updateName() =>
        (EName.Value, ItemDescText.Value) = (
            MultiStringHelper.EquipName(Key.DataID),
            MultiStringHelper.EquipDescInfo($"EquipmentInfo_{Key.DataID}")
        );

    void updateEIcon()
    {
        Tile.Show(Key, AsRecipe);
        Chip.Show(Key.eQuality);
        ECount.Value = $"×{Count:N0}";
    }

    protected virtual void CheckBuild()
    {
        pchecker = new ProductCheckerGroup(Me).TestProductCondition(Key, ForMachineWorker);
        var (check, crafts) = (pchecker.NormalChecker, Row.Blueprints.RequireCraft);
        SystemUIHelper.FillCells(MaterialNeed.Of(check), rescell, TmpCellRes, (cell, need) => cell.updateResCell(need));
        SystemUIHelper.FillCells(crafts, craftcell, TmpCellCraft, (cell, craft) => cell.updateCraftCell(craft, ForMachineWorker));
        SystemUIHelper.FillCells(crafts, benchcell, TmpCellBench, (cell, craft) => cell.updateBenchCell(craft, ForMachineWorker));
        BuffTimeGroup.Active = check.FirstBonusEnd != null;
        if (check.FirstBonusEnd is { } ends)
            BuffTime.CountTo(ends, CheckBuild);
        UpdatePowerPriceTime();
    }

    void UpdatePowerPriceTime()
    {
        EquipmentLook.Power(Key.DataID, Key.eQuality, ItemPower, ItemPowerIcon);
        PriceValue.Value = $"{GameFormula.getEquipmentPriceInDeatailShow(Key.DataID, Key.eQuality, bpInfo):n0}";
        (TimeGroup.Active, ProductTime.Value) = (AsRecipe, EquipmentLook.Time(pchecker.NormalChecker));
    }

    void UpdateBPAccountInfo(BlueprintsInfo blueprint)
    {
        (Info_ProductCount.Value, Info_SellCount.Value) = (Digits.Short(blueprint.ProduceCount), Digits.Short(blueprint.SellCount));
        (Info_GainCount.Value, Info_UnlockTime.Value) = (
            Digits.Short(blueprint.SellPriceCount),
            $"{DeviceClock.Instance.ToLocal(blueprint.UnlockTime):yyyy-MM-dd}"
        );
        for (int i = 0; i < QualityItemAccountValue.Length; i++)
            QualityItemAccountValue[i].Value = $"×{blueprint.QualityGotCount.ElementAtOrDefault(i):N0}";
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

/// <summary>A page of the equipment books. It only informs: nothing can be made or sold here.</summary>
public sealed class EquipCollectDetailPanel : EquipmentDetail
{
    const string PrefabFile = "Assets/Prefabs/UI/Books/EquipCollectDetail.prefab";

    protected override bool AsRecipe => true;

    public static void Open(int equipment) =>
        UIManager.Instance?.OpenWindow<EquipCollectDetailPanel>(PrefabFile, root =>
            root.Get<EquipCollectDetailPanel>()!.Show(BlueprintLook.KeyOf(equipment), machine: false)
        );

    public override void CloseMe() => UIManager.TryCloseWindow<EquipCollectDetailPanel>();
}
