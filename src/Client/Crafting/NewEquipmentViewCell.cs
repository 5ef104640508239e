/*
 * Fills one row of the product list from the recipe at its index and keeps the row current while
 * it is enabled. ScrollCellIndex takes the recipe and the machine flag from the list's data, and
 * InitCell then derives the marks, owned count, requirements and progress from them. Later events
 * rerun just the steps they affect: CheckCanBuild for material, a recount as well for the
 * inventory, UpdateProcess for a finished item. A row can be given another recipe at any time, so
 * whatever depends on the recipe must be set again on that path.
 */
namespace Morvex;

/// <summary>A recipe in the list of products: what it makes, what that takes, and the button that makes it.</summary>
public sealed partial class NewEquipmentViewCell : Component, IListCell
{
    public SceneObject LikeFlag,
        DislikeFlag,
        FlagGroup,
        NewFlag,
        OrderFlag,
        WarFlag,
        UseResource,
        OtherInfoGroup,
        LockedInfoGroup,
        BuffTimeGroup;
    public RequirementCell TmpCellRes,
        TmpCellCraft;
    public EquipmentTile Tile;
    public QualityChip Chip;
    public StageProgress Process;
    public Image PowerValueIcon;
    public Text ECount,
        EName,
        PowerValue,
        PriceValue,
        ProductTimeValue,
        MadeAndSold;
    public Button BuildBtn;
    public Countdown BuffTime;

    /// <summary>
    /// Requirement rows kept for reuse. Each refresh fills them from index 0 and hides those left
    /// over from a longer list.
    /// </summary>
    readonly List<RequirementCell> rescell = [],
        craftcell = [];

    /// <summary>The crafts that reach their points only with a bonus.</summary>
    List<CraftType> liskct = [];

    [NotCopied]
    public int EquipmentID { get; private set; }

    [NotCopied]
    public EquipmentKey CurrentKey { get; private set; }

    /// <summary>
    /// Null until the first ScrollCellIndex succeeds, which is why the event handlers test it.
    /// </summary>
    [NotCopied]
    public BlueprintsInfo? bpInfo { get; private set; }

    /// <summary>
    /// Set by CountOwned together with its text, so it is only as recent as the last count.
    /// </summary>
    [NotCopied]
    public int EquipmentCount { get; private set; }

    /// <summary>True if the machine makes the item, in its own queue.</summary>
    [NotCopied]
    public bool ForMachineWorker { get; private set; }

    public bool isFavorite => Me.HasInFavorList(EquipmentID);

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void ScrollCellIndex(int index)
    {
        // Without product list data above it the row keeps its previous content.
        if (Object.GetAbove<ScrollList>()?.Data is not NewWindowProductList.ListData data)
            return;
        (ForMachineWorker, bpInfo) = (data.ForMachine, data.Blueprints[index]);
        // Needs bpInfo and ForMachineWorker from the line above, because the marks, the check and
        // the progress read them.
        InitCell(bpInfo.EquipmentDataID, bpInfo.CanBuildQuality);
        // Runs after InitCell, which sets EquipmentID. Inactive markers are included so that those
        // shown later don't keep the ID of an earlier recipe.
        foreach (var marker in Object.GetAllBelow<TeachGuideUnit>(inactiveToo: true))
            marker.SubID = EquipmentID;
        // A row filled after the player switched the view has to take over the current choice.
        ShowOtherInfo(NewWindowProductList.ShowOtherInfo);
    }

    void InitCell(int id, Quality quality)
    {
        (EquipmentID, CurrentKey, EName.Value) = (id, new(id, quality), MultiStringHelper.EquipName(id));
        updateFavor();
        updateEIcon();
        checkflag();
        CheckCanBuild();
        UpdateProcess();
    }

    void updateEIcon()
    {
        Tile.Show(CurrentKey);
        Chip.Show(CurrentKey.eQuality);
        CountOwned();
    }

    /// <summary>
    /// Counts from Common upwards, locked and unsellable items included but equipped ones not. The
    /// assignment inside the string stores the number too.
    /// </summary>
    void CountOwned() =>
        ECount.Value =
            $"×{EquipmentCount = Me.GetEquipmentsCount(EquipmentID, Quality.Common, includeBetterQuality: true, includeEquiping: false, includeCanntSale: true, includeLocked: true)}";

    // ---- marks

    void checkflag()
    {
        bool fresh = ProduceFavoriteAndHistory.HasInNewBluePrintList(EquipmentID);
        // Also true if bpInfo is null. A recipe with ProduceCount 0 keeps its mark, while at 1 it
        // is taken off the list of new recipes here.
        if (fresh && bpInfo is not { ProduceCount: 0 })
        {
            ProduceFavoriteAndHistory.RemoveNewBluePrint(EquipmentID);
            fresh = false;
        }
        (NewFlag.Active, OrderFlag.Active, WarFlag.Active) = (fresh, IsOrdered(EquipmentID), IsWantedForWar(EquipmentID));
        FlagGroup.Active = NewFlag.Active || OrderFlag.Active || WarFlag.Active;
    }

    /// <summary>
    /// True if a store order in the Dealing state needs the item, or a legion order that can still
    /// take items does. Quality isn't compared.
    /// </summary>
    static bool IsOrdered(int id) =>
        Me.DetailData.StoreOrderInfos.Exists(order =>
            order.State == StoreOrderState.Dealing && order.RequireItems.Exists(item => item.DataID == id)
        )
        || Array.Exists(ConfigCache.LegionConfig.Legions, legion =>
            Me.GetLegionOrder(legion.SourceID) is { CanSubmitItem: true } order
            && order.PurchaseItems.Exists(item => item.EquipmentID == id)
        );

    static bool IsWantedForWar(int id) =>
        Me.EvilWar is { } war
        && war.State == EvilWarState.Preparing
        && Me.BriefData.HasUnlockFeature(Feature.UnlockEvilWar)
        && war.PrepareRequirements.Exists(need => need.EquipmentID == id);

    /// <summary>Removes the "new" mark, because the player has looked at the recipe.</summary>
    void ViewNew()
    {
        // Skips the refresh of the window's tabs when there is no mark to remove.
        if (!NewFlag.Active)
            return;
        ProduceFavoriteAndHistory.RemoveNewBluePrint(EquipmentID);
        // Reads the list again, so the removal must come first. FlagGroup stays on if an order or
        // the war still wants the item.
        checkflag();
        NewWindowProductList.GetInstance()?.MarkNews();
    }

    public void updateFavor() => (LikeFlag.Active, DislikeFlag.Active) = (isFavorite, !isFavorite);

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

    /// <summary>Shows what the item can do instead of the material. Changes only the scale, because Active is set for other reasons.</summary>
    public void ShowOtherInfo(bool show)
    {
        // With show true, OtherInfoGroup gets scale 1 and the two requirement groups 0.
        // CheckCanBuild can therefore switch their Active at any time without undoing this choice.
        OtherInfoGroup.Transform.LocalScale = new(show ? 1 : 0);
        UseResource.Transform.LocalScale = LockedInfoGroup.Transform.LocalScale = new(show ? 0 : 1);
    }

    // ---- numbers

    void UpdatePowerPriceTime(ProductChecker check)
    {
        EquipmentLook.Power(EquipmentID, CurrentKey.eQuality, PowerValue, PowerValueIcon);
        PriceValue.Value = $"{GameFormula.getEquipmentPriceInDeatailShow(EquipmentID, CurrentKey.eQuality, bpInfo):n0}";
        ProductTimeValue.Value = EquipmentLook.Time(check);
    }

    void UpdateProcess()
    {
        Process.UpdateProcess(bpInfo!);
        MadeAndSold.Value = MultiStringHelper.Format("Product_MadeAndSold", bpInfo!.ProduceCount, bpInfo.SellCount);
    }

    // ---- events

    [Observer(GameLogType.RefreshUIResource), Observer(GameLogType.RefreshUISpecResource), Observer(GameLogType.GotNewBlueprints)]
    public void UpdateResourceOutSide(GameEvent e)
    {
        // The row listens from OnEnable on, so an event can arrive before it has a recipe.
        if (bpInfo != null)
            CheckCanBuild();
    }

    [Observer(GameLogType.InventoryUpdate)]
    public void InventoryUpdate(GameEvent e)
    {
        if (bpInfo == null)
            return;
        CountOwned();
        CheckCanBuild();
    }

    [Observer(GameLogType.GatherProduceDoneEquipment)]
    public void GatherProduceDoneEquipment(GameEvent e)
    {
        // Value 2 of the event is compared with this row's item, so rows of other items skip the
        // update.
        if (bpInfo != null && e.Get<int>(2) == EquipmentID)
            UpdateProcess();
    }
}
