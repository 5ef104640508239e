namespace Morvex;

/// A recipe in the list of products: what it makes, what that takes, and the button that makes it.
public sealed partial class NewEquipmentViewCell : Component, IListCell
{
    public SceneObject LikeFlag, DislikeFlag, FlagGroup, NewFlag, OrderFlag, WarFlag, UseResource, OtherInfoGroup, LockedInfoGroup, BuffTimeGroup, NormalProcess, MaxProcess;
    public SceneObject TmpCellRes, TmpCellCraft;
    public Image EIconBG, EIconImg, QualityChip, PowerValueIcon, ProcessItemBG, ProcessItemImage;
    public QualityImage QImage;
    public Text ECount, EName, ELevel, QualityName, BuffTime, ProcessValue, ProcessItemValue, PowerValue, PriceValue, ProductTimeValue;
    public ProgressBar ProcessImg;
    public Button BuildBtn;

    readonly List<SceneObject> rescell = [], craftcell = [];
    TickInfo? BuffTicks;
    ProductChecker? pchecker;

    [NotCopied] public int EquipmentID { get; private set; }
    [NotCopied] public EquipmentKey CurrentKey { get; private set; }
    [NotCopied] public BlueprintsInfo? bpInfo { get; private set; }
    [NotCopied] public int EquipmentCount { get; private set; }

    /// The machine builds, in its own queue.
    [NotCopied] public bool ForMachineWorker { get; private set; }

    static Gamer Me => Gamer.Instance;
    static string Words(string key) => MultiStringHelper.GetLanguageString(key);

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        StopBuffTime();
    }

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not NewWindowProductList.ListData data || data.Blueprints.Count <= index) return;
        ForMachineWorker = data.ForMachine;
        InitCell(data.Blueprints[index]);
        ShowOtherInfo(NewWindowProductList.ShowOtherInfo);
    }

    void InitCell(BlueprintsInfo blueprint)
    {
        var (id, quality) = (blueprint.EquipmentDataID, blueprint.CanBuildQuality);
        (bpInfo, EquipmentID, CurrentKey) = (blueprint, id, new(id, quality));
        updateFavor();
        QImage.SetQuality(quality);
        SystemUIHelper.UpdateSpriteAsync(EIconBG, IconPath.getEquipmentQualityBG(quality, blueprint.ProductEquipmentSource?.CantSale == true));
        SystemUIHelper.UpdateSpriteAsync(EIconImg, IconPath.getEquipmentIconPath(id, true));
        string chip = $"chip.{quality}".ToLowerInvariant();
        Styles.Instance.Apply(QualityChip.Object, chip);
        Styles.Instance.Apply(QualityName.Object, Styles.Instance.Find(chip).Text);
        QualityName.Value = Words($"{quality}");
        EName.Value = MultiStringHelper.EquipName(id);
        ELevel.Value = $"{blueprint.ProductEquipmentSource?.Level + 1}";
        CountOwned();
        checkflag();
        CheckCanBuild();
        UpdateProcess();
    }

    void CountOwned() => ECount.Value = $"{EquipmentCount = Me.GetEquipmentsCount(EquipmentID, Quality.Common, true, false, true, true)}";

    // ---- marks

    void checkflag()
    {
        bool fresh = ProduceFavoriteAndHistory.HasInNewBluePrintList(EquipmentID);
        if (fresh && bpInfo is not { ProduceCount: 0 })
        {
            ProduceFavoriteAndHistory.RemoveNewBluePrint(EquipmentID);
            fresh = false;
        }
        (NewFlag.Active, OrderFlag.Active, WarFlag.Active) = (fresh, IsOrdered(EquipmentID), IsWantedForWar(EquipmentID));
        FlagGroup.Active = NewFlag.Active || OrderFlag.Active || WarFlag.Active;
    }

    static bool IsOrdered(int id) =>
        Me.DetailData.StoreOrderInfos.Exists(order => order.State == StoreOrderState.Dealing && order.RequireItems.Exists(item => item.DataID == id))
        || Array.Exists(ConfigCache.LegionConfig.Legions, legion => Me.GetLegionOrder(legion.SourceID) is { CanSubmitItem: true } order && order.PurchaseItems.Exists(item => item.EquipmentID == id));

    static bool IsWantedForWar(int id) =>
        Me.EvilWar is { } war && war.State == EvilWarState.Preparing && Me.BriefData.HasUnlockFeature(Feature.UnlockEvilWar) && war.PrepareRequirements.Exists(need => need.EquipmentID == id);

    /// The player has looked at it.
    void ViewNew()
    {
        if (!NewFlag.Active) return;
        ProduceFavoriteAndHistory.RemoveNewBluePrint(EquipmentID);
        checkflag();
    }

    void updateFavor() => (LikeFlag.Active, DislikeFlag.Active) = (bpInfo!.IsFavor, !bpInfo.IsFavor);

    public void Btn_LikeIt()
    {
        Me.AddFavorite(EquipmentID);
        updateFavor();
    }

    public void Btn_DislikeIt()
    {
        Me.RemoveFavorite(EquipmentID);
        updateFavor();
    }

    /// Swaps the material for what the item can do. By size, so that what is shown or hidden for other reasons stays so.
    public void ShowOtherInfo(bool show)
    {
        OtherInfoGroup.Transform.LocalScale = new(show ? 1 : 0);
        UseResource.Transform.LocalScale = LockedInfoGroup.Transform.LocalScale = new(show ? 0 : 1);
    }

    // ---- numbers

    void UpdatePowerPriceTime()
    {
        EquipmentLook.Power(EquipmentID, CurrentKey.eQuality, PowerValue, PowerValueIcon);
        PriceValue.Value = $"{GameFormula.getEquipmentPriceInDeatailShow(EquipmentID, CurrentKey.eQuality, bpInfo):n0}";
        ProductTimeValue.Value = pchecker!.CanBuild ? TimeHelper.GetRemainTimeStrAuto(pchecker.ProductCostSec) : Words("CannotProduct");
    }

    /// The way to the recipe's next stage, and what that gives.
    void UpdateProcess()
    {
        if (bpInfo is not { ProductEquipmentSource: { } row } blueprint) return;
        blueprint.CurrentProductStep(out int begin, out int count, out int end);
        bool under = begin + count < end;
        (NormalProcess.Active, MaxProcess.Active) = (under, !under);
        if (under)
        {
            ProcessImg.Value = (float)(begin + count) / end;
            ProcessValue.Value = $"{begin + count}/{end}";
        }
        if (row.Blueprints.Stages is { Length: > 0 } stages)
            SystemUIHelper.BuildAwardIconUpdate(row, stages[Math.Min(blueprint.CurrentLevel, stages.Length - 1)], ProcessItemImage, ProcessItemValue, ProcessItemBG);
    }

    // ---- news

    [Observer(GameLogType.RefreshUIResource), Observer(GameLogType.RefreshUISpecResource), Observer(GameLogType.GotNewBlueprints)]
    public void UpdateResourceOutSide(GameEvent e)
    {
        if (bpInfo != null) CheckCanBuild();
    }

    [Observer(GameLogType.InventoryUpdate)]
    public void InventoryUpdate(GameEvent e)
    {
        if (bpInfo == null) return;
        CountOwned();
        CheckCanBuild();
    }

    [Observer(GameLogType.GatherProduceDoneEquipment)]
    public void GatherProduceDoneEquipment(GameEvent e)
    {
        if (bpInfo != null && e.Get<int>(2) == EquipmentID) UpdateProcess();
    }
}
