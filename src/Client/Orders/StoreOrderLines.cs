/*
 * Shows one wanted piece of an order in three forms: in the offer, during delivery and in the
 * settlement. The base class keeps the required item and draws its tile and name, and each form
 * adds its own counts or marks. Only the delivery form follows events and has buttons. It passes a
 * hand-in to the PanelStoreOrder above it, which changes the order, and offers the animation for a
 * delivered piece.
 */
namespace Morvex;

/// <summary>One wanted piece of an order, on any of the dialog's pages.</summary>
public abstract class StoreOrderLine : Component
{
    public EquipmentTile Tile;
    public Text _txtName;

    /// <summary>
    /// Set only by ShowPiece, so it is null until the line is first filled.
    /// </summary>
    [NotCopied]
    public StoreOrderRequireItem RequireItem { get; private set; }

    /// <summary>Number of pieces that could be handed in, but no more than are wanted.</summary>
    protected int Owned => Math.Min(Me.PiecesFor(RequireItem).Count, RequireItem.Count);

    /// <summary>
    /// Must run before Owned or the delivery form's checks are used, since they read RequireItem.
    /// </summary>
    protected void ShowPiece(StoreOrderRequireItem item)
    {
        RequireItem = item;
        Tile.Show(new(item.DataID, item.eQuality));
        _txtName.Value = MultiStringHelper.EquipName(item.DataID);
    }
}

public sealed class StoreOrderUIWaitAcceptRequireItem : StoreOrderLine
{
    public Text _txtOwn,
        _txtRequire;

    /// <summary>
    /// Owned stops at the wanted number: with 5 pieces and 3 wanted, both texts show 3.
    /// </summary>
    public void SetRequireItem(StoreOrderRequireItem item)
    {
        ShowPiece(item);
        (_txtOwn.Value, _txtRequire.Value) = ($"{Owned}", $"{item.Count}");
    }
}

public sealed class StoreOrderUISettlementItem : StoreOrderLine
{
    public SceneObject _imgSubmitCheck,
        _imgUnsubmitCheck;

    /// <summary>
    /// Reads the flag once and does not follow later changes, so it needs an order whose deliveries
    /// are final.
    /// </summary>
    public void SetOrderItem(StoreOrderRequireItem item)
    {
        ShowPiece(item);
        (_imgSubmitCheck.Active, _imgUnsubmitCheck.Active) = (item.HaveSubmitted, !item.HaveSubmitted);
    }
}

/// <summary>Offers to hand the pieces in if there are enough, or else to craft them.</summary>
public sealed class StoreOrderSubmitItem : StoreOrderLine
{
    public ProgressBar _imgSubmitProgress;
    public SceneObject _imgCheck,
        _btnSubmit,
        _btnProduct;
    public Text _txtOwnAndRequire;
    public Color _normalColor,
        _satisfyColor;
    public ItemSetNotForSale? ISNFS;

    /// <summary>True if an epic or better piece would be handed in, although lower qualities go first.</summary>
    bool haveHighLevelItem => Me.PiecesFor(RequireItem).Take(RequireItem.Count).Any(piece => piece.eQuality >= Quality.Epic);

    /// <summary>
    /// Events reach the line only while it is enabled. SetOrderItem counts afresh, which makes up
    /// for those missed before.
    /// </summary>
    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// Also serves to redraw a line whose animation was cut short, so it sets the check mark's
    /// scale, the bar, the text and the buttons anew.
    /// </summary>
    public void SetOrderItem(StoreOrderRequireItem item)
    {
        ShowPiece(item);
        ISNFS?.InitItem(item.DataID);
        (_imgCheck.Active, _imgCheck.Transform.LocalScale) = (item.HaveSubmitted, Vector3.One);
        if (!item.HaveSubmitted)
            checkcount(new());
        else
        {
            (_btnSubmit.Active, _btnProduct.Active, _imgSubmitProgress.Value) = (false, false, 1);
            (_txtOwnAndRequire.Value, _txtOwnAndRequire.Color) = (Words("HaveSubmited"), _normalColor);
        }
    }

    /// <summary>Updates the count after a piece was made, used up, locked or unlocked.</summary>
    [Observer(GameLogType.EquipLockForSaleChanged)]
    [Observer(GameLogType.GatherProduceDoneEquipment)]
    [Observer(GameLogType.InventoryUpdate)]
    public void checkcount(GameEvent e)
    {
        // Events can come before the line is filled, and a delivered line must keep its final
        // look. The pattern turns away both null and delivered items.
        if (RequireItem is not { HaveSubmitted: false })
            return;
        // Equality is enough because Owned is capped: 5 pieces for 3 wanted give 3/3 and the
        // submit button, 2 give 2/3 and the craft button.
        bool enough = Owned == RequireItem.Count;
        (_txtOwnAndRequire.Value, _txtOwnAndRequire.Color) = ($"{Owned}/{RequireItem.Count}", enough ? _satisfyColor : _normalColor);
        (_btnSubmit.Active, _btnProduct.Active, _imgSubmitProgress.Value) = (enough, !enough, 0);
    }

    public void OnClickSubmit()
    {
        if (haveHighLevelItem)
            PanelStoreOrder.Ask(Words("ConfirmSubmitHighLevelItem"), Submit);
        else
            Submit();
    }

    /// <summary>
    /// The dialog does the delivery and may still turn it down, for instance if its delivery page
    /// has stopped running while the question was open. Without a dialog above, nothing happens.
    /// </summary>
    void Submit() => Object.GetAbove<PanelStoreOrder>()?.OnClickSubmitRequireItem(this);

    public void OnClickProduct()
    {
        // Kept in locals so that the callback below still means this piece if the line is filled
        // with another one meanwhile.
        var (id, quality) = (RequireItem.DataID, RequireItem.eQuality);
        var checker = new ProductCheckerGroup(Me).TestProductCondition(new(id, quality), isMachineWorker: false);
        SystemUIHelper.ProductClick(checker, id, Me.New_GetIdleProductSlotIndex(checker.NeedAdvanceProduct) >= 0, formachine: false, () =>
        {
            // CanProduce supplies the blueprint, so the panel opens only when it returns true.
            if (Me.CanProduce(id, quality, out var blueprint))
                NewLackBuildPanel.OpenLackBuildPanel(blueprint!, machineworker: false);
        });
    }

    /// <summary>
    /// Hides the buttons at once, so that the piece can't be submitted twice. The joined motions
    /// run beside the bar, all within one Step, and end in the look that SetOrderItem gives a
    /// delivered line.
    /// </summary>
    public Sequence DoSubmittedAnim()
    {
        const float seconds = StoreOrderSubmitting.Step;
        _btnSubmit.Active = _btnProduct.Active = false;
        _imgCheck.Active = true;
        _imgCheck.Transform.LocalScale = Vector3.Zero;
        return new Sequence()
            .Append(ProgressBarHelper._DoValue(_imgSubmitProgress, 1, seconds))
            .Join(_txtOwnAndRequire.TypeTo(Words("HaveSubmited"), seconds))
            .Join(_txtOwnAndRequire.ColorTo(_normalColor, seconds))
            .Join(_imgCheck.Transform.ScaleTo(1, seconds).Ease(Ease.InOutBounce));
    }
}
