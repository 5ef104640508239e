/*
 * Fills one reusable cell with either a customer or a store order: UpdateView sets one of cInfo
 * and sInfo and clears the other, and the rest of the code branches on which is set. UpdateStatus
 * then wipes what the previous occupant left and draws background, item and time. SetFace and
 * SetWord end the cell's use; both go through Leave, which blocks clicks and item updates and
 * hides the cell after Farewell seconds. SimpleCustomerList treats a cell with an inactive object
 * as free, so hiding it hands it back for reuse.
 */
namespace Morvex;

/// <summary>A customer or an order in the list beside the shop: who it is, and what is wanted. A click opens the trade or the order.</summary>
public sealed class SimpleCustomerCell : Component
{
    /// <summary>Seconds that a leaving customer's last words or face stay.</summary>
    const float Farewell = 2.5f;

    static readonly Color missing = new(1, 1, 1, 0.5f),
        fever = new(1, 0.86f, 0.45f);

    public Image MainBG,
        HeadIcon,
        EquipIcon,
        EquipBG,
        FaceImage;
    public SceneObject StoreOrderGroup,
        EquipGroup,
        Offers,
        Dialog;
    public Text Timelab,
        DialogLab;
    public QualityImage Qimage;

    TickInfo? leftTick,
        CloseTick;
    /// <summary>
    /// True from Leave until the next UpdateView. The cell's object is still active meanwhile, so
    /// the list goes on counting it as shown.
    /// </summary>
    bool waitingremove;

    public CustomerInfo? cInfo { get; private set; }
    public StoreOrderInfo? sInfo { get; private set; }

    public bool isActived => Object.Active;
    public bool isCustomerOrHeroOrder => cInfo != null;

    public bool isSame(CustomerInfo customer) => cInfo?.Is(customer) == true;

    public bool isSame(StoreOrderInfo order) => sInfo?.DataID == order.DataID;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    /// <summary>
    /// An inactive cell may be given to somebody else, so a CloseTick left running would hide the
    /// new occupant.
    /// </summary>
    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        Ticks.Instance.Remove(leftTick);
        Ticks.Instance.Remove(CloseTick);
        leftTick = CloseTick = null;
    }

    // ---- what it shows

    public void UpdateView(CustomerInfo customer)
    {
        (cInfo, sInfo) = (customer, null);
        UpdateHeadIcon();
        UpdateStatus();
    }

    public void UpdateView(StoreOrderInfo order)
    {
        (cInfo, sInfo) = (null, order);
        UpdateHeadIcon();
        UpdateStatus();
    }

    void UpdateHeadIcon()
    {
        // The null arm comes first, so the later arms can rely on cInfo. Heroes and civilians keep
        // their pictures in different places.
        string? head = cInfo switch
        {
            null => sInfo?.Source?.NPCIconPath,
            { mHumanType: HumanType.Hero } => Me.GetHeroListIcon(cInfo.PeopleDataID, true),
            _ => cInfo.GetCivilianSource()?.Avatars.FirstOrDefault()?.Icon,
        };
        SystemUIHelper.UpdateSpriteAsync(HeadIcon, head ?? "");
    }

    void UpdateStatus()
    {
        // Has to be cleared before UpdateIcon, which returns early while it is set.
        waitingremove = false;
        (FaceImage.Object.Active, Dialog.Active) = (false, false);
        (StoreOrderGroup.Active, EquipGroup.Active) = (!isCustomerOrHeroOrder, isCustomerOrHeroOrder);
        UpdateMainBG();
        UpdateIcon(new());
        // Comes last because an expired order makes it call SetFace, which hides the groups
        // switched on above and sets waitingremove again.
        UpdateTime();
    }

    /// <summary>Buyers glow while the fever lasts.</summary>
    public void UpdateMainBG() => MainBG.Color = cInfo is { isBuyOrSale: true } && Me.IsExcitedState ? fever : Color.White;

    [Observer(GameLogType.InventoryUpdate)]
    [Observer(GameLogType.EquipLockForSaleChanged)]
    [Observer(GameLogType.SaleAdvEquipmentChange)]
    public void UpdateIcon(GameEvent e)
    {
        // Skips orders, customers without an item and cells that are leaving. The event's content
        // isn't read, so UpdateStatus can pass an empty one.
        if (cInfo is not { TradedItem.DataID: > 0 } || waitingremove)
            return;
        var item = cInfo.TradedItem;
        // A seller's item counts as present; a buyer's is drawn half transparent unless at least
        // one piece can be sold.
        bool has = !cInfo.isBuyOrSale || Me.HasEquipmentToSell(item.DataID, item.eQuality, true) > 0;
        SystemUIHelper.UpdateSpriteAsync(EquipIcon, IconPath.getEquipmentIconPath(item.DataID, true), () =>
            EquipIcon.Color = has ? Color.White : missing
        );
        SystemUIHelper.UpdateSpriteAsync(EquipBG, IconPath.getEquipmentQualityBG(item.eQuality, false));
        Qimage.SetQuality(item.eQuality);
        Offers.Active = !cInfo.isBuyOrSale;
    }

    /// <summary>Shows how long an order can still be accepted.</summary>
    void UpdateTime()
    {
        // This method runs again for each new occupant and as a callback of its own tick, so the
        // old tick goes first. The comparison is strict: an order that ends at 12:00:00 is over at
        // exactly 12:00:00, and the cell then shows the angry face and leaves.
        Ticks.Instance.Remove(leftTick);
        leftTick = null;
        Timelab.Object.Active = sInfo != null && sInfo.CurOrderAcceptEndTime > SystemClock.UtcNow;
        if (sInfo == null)
            return;
        if (!Timelab.Object.Active)
            SetFace(ShoppingResultType.Angry);
        else
            leftTick = Ticks.Instance.Add(
                sInfo.CurOrderAcceptEndTime,
                1,
                left => Timelab.Value = TimeHelper.GetRemainTimeStr3(left),
                UpdateTime,
                immediatelyInvoke: true
            );
    }

    // ---- the player's tap

    public void Clicked()
    {
        // cInfo or sInfo is still set during the farewell, so without this a click would open a
        // trade that is over.
        if (waitingremove)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (cInfo != null)
            WindowSale.Open(cInfo);
        else if (sInfo != null)
        {
            SystemUIHelper.CloseAllSetWindow();
            PanelStoreOrder.Open(sInfo);
        }
    }

    // ---- leaving

    public void SetFace(ShoppingResultType result)
    {
        // Leave hides both face and dialog, so it must run before the wanted one is shown.
        Leave();
        FaceImage.Object.Active = true;
        SystemUIHelper.UpdateSpriteAsyncByAltas(FaceImage, IconPath.Facial, FloatingShoppingIcons.ShoppingResult(result), false);
    }

    public void SetWord(string words)
    {
        Leave();
        Dialog.Active = true;
        DialogLab.Value = words;
    }

    void Leave()
    {
        waitingremove = true;
        StoreOrderGroup.Active = EquipGroup.Active = FaceImage.Object.Active = Dialog.Active = Timelab.Object.Active = false;
        // A second call restarts the wait: called again after 1 second, the cell disappears 3.5
        // seconds after the first call.
        Ticks.Instance.Remove(CloseTick);
        CloseTick = Ticks.Instance.Add(Farewell, () =>
        {
            // Goes before CheckWindowSize, which counts the active cells.
            Object.Active = false;
            SimpleCustomerList.Instance?.CheckWindowSize();
        });
    }
}
