namespace Morvex;

/// <summary>The bubble over a customer: what they want, how they feel, or what they say.</summary>
public sealed class FloatingShoppingIcons : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Obj_FloatingShoppingInfo.prefab";

    /// <summary>Name by which guides find a wish; faces and orders don't have it.</summary>
    const string WishMarker = "ShopMain_SellItemIcon";

    static readonly Color excited = new(1, 0.86f, 0.45f),
        missing = new(1, 1, 1, 0.5f),
        unlit = new(0.58f, 0.58f, 0.64f);

    // The frames for the wish or face, and for speech.
    public SceneObject MainFrame,
        DialogFrame;
    public Text DialogText,
        LackCount,
        _leftTimes;
    public Image EquipmentIcon,
        BgImage,
        BgImageSell,
        Plate,
        OfferSign,
        LackSign,
        OrderImg,
        FaceImage;
    public QualityImage QImage;
    public TeachGuideUnit Marker;

    CustomerInfo? mycustomer;
    StoreOrderInfo? _storeOrderInfo;
    Func<bool>? waiting;
    TickInfo? _leftTimesTick;
    bool inerrorstate,
        filled;

    /// <summary>The customer whom the bubble belongs to.</summary>
    public Walker Owner { get; private set; }

    public Balloon Wish { get; private set; }
    public Balloon Speech { get; private set; }

    public int EquipID { get; private set; }
    public Quality EquipQuality { get; private set; }

    /// <summary>True if the customer offers the item to the shop.</summary>
    public bool isSell { get; private set; }

    public bool haveEquipment { get; private set; }

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnEnable() => CheckNeedAgain(new());

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        StopCountdown();
    }

    /// <summary>Registers the bubble with <see cref="BubbleRoom"/>, which places it from now on.</summary>
    public void Init(Walker owner)
    {
        (Owner, Wish, Speech) = (owner, MainFrame.Get<Balloon>()!, DialogFrame.Get<Balloon>()!);
        Object.Parent!.GetOrAdd<BubbleRoom>().Add(this);
    }

    // ---- a customer

    public void UpdateShow(CustomerInfo customer)
    {
        (mycustomer, _storeOrderInfo, filled) = (customer, null, true);
        Marker.SubID = customer.PeopleDataID;
        StopCountdown();
        CloseDialog(false);
    }

    /// <summary>Shows the item that the customer wants to buy, or offers. Returns true if the shop has it.</summary>
    public bool setEquipmentImage(int id, Quality quality, bool offering)
    {
        (EquipID, EquipQuality, isSell) = (id, quality, offering);
        if (offering)
            Show(BgImageSell, OfferSign, Plate, EquipmentIcon, QImage);
        else
            Show(BgImage, Plate, EquipmentIcon, QImage);
        ShowItem();
        SetExcitedTime(Me.IsExcitedState);
        return haveEquipment;
    }

    void ShowItem()
    {
        SystemUIHelper.UpdateSpriteAsync(EquipmentIcon, IconPath.getEquipmentIconPath(EquipID, true), CheckExist);
        ShowQuality();
        CheckExist();
    }

    void ShowQuality()
    {
        Plate.Sprite = Styles.Instance.Sprite($"bubble.plate.{EquipQuality.ToString().ToLowerInvariant()}");
        QImage.SetQuality(EquipQuality);
    }

    /// <summary>Fades an item that the shop doesn't have; the dark plate keeps it recognizable.</summary>
    void CheckExist()
    {
        haveEquipment = Me.HasEquipmentToSell(EquipID, EquipQuality, true) > 0;
        Wish.Eager = isSell || haveEquipment;
        (EquipmentIcon.Color, Plate.Color) = Wish.Eager ? (Color.White, Color.White) : (missing, unlit);
        LackSign.Object.Active = !Wish.Eager && Plate.Object.Active;
        // A plus sign shows that the player can recommend a better one from stock.
        bool finer =
            LackSign.Object.Active
            && mycustomer is { } customer
            && WindowSale.TakesAdvice(customer)
            && Me.HasEquipmentToSell(EquipID, EquipQuality + 1, forceequle: false) > 0;
        (LackSign.Sprite, LackCount.Value) = (Styles.Instance.Sprite(finer ? "badge.leaf" : "badge.red"), finer ? "+" : "0");
    }

    public void SetExcitedTime(bool excited)
    {
        if (BgImage.Object.Active)
            Wish.Tail.Color = BgImage.Color = excited ? FloatingShoppingIcons.excited : Color.White;
    }

    /// <summary>Updates the wished item when the stock, or what is for sale, has changed.</summary>
    [Observer(GameLogType.InventoryUpdate), Observer(GameLogType.EquipLockForSaleChanged)]
    public void CheckNeedAgain(GameEvent e)
    {
        if (mycustomer != null && EquipID > 0 && Gamer.Maybe != null)
            CheckExist();
    }

    /// <summary>Shows the new wish after a recommendation, or after the wanted item has sold out.</summary>
    [Observer(GameLogType.SaleAdvEquipmentChange)]
    public void SaleAdvEquipmentChange(GameEvent e)
    {
        if (mycustomer == null || e.Get<CustomerInfo>(0)?.Is(mycustomer) != true)
            return;
        (EquipID, EquipQuality) = (mycustomer.TradedItem.DataID, mycustomer.TradedItem.eQuality);
        ShowItem();
    }

    // ---- an order for later

    /// <summary>Shows a store order and the time left to accept it. Clicks count only while `waits` returns true.</summary>
    public void UpdateShow(StoreOrderInfo order, Func<bool> waits)
    {
        mycustomer = null;
        _storeOrderInfo = order;
        waiting = waits;
        filled = true;
        Show(BgImage, OrderImg, _leftTimes);
        StopCountdown();
        if (order.CurOrderAcceptEndTime > SystemClock.UtcNow)
            _leftTimesTick = Ticks.Instance.Add(
                order.CurOrderAcceptEndTime,
                1,
                left => _leftTimes.Value = TimeHelper.GetRemainTimeStr3(left),
                EndOrder,
                immediatelyInvoke: true
            );
        else
            EndOrder();
        CloseDialog(false);
    }

    void StopCountdown()
    {
        Ticks.Instance.Remove(_leftTimesTick);
        _leftTimesTick = null;
    }

    void EndOrder()
    {
        StopCountdown();
        _leftTimes.Object.Active = false;
        waiting = null;
    }

    [Observer(GameLogType.StoreOrderAccept)]
    public void OnStoreOrderAccept(GameEvent e)
    {
        if (_storeOrderInfo == null || e.Get<StoreOrderInfo>(0) != _storeOrderInfo)
            return;
        EndOrder();
        Say(Words("SeeYouInInn"));
    }

    [Observer(GameLogType.StoreOrderRefuse)]
    public void OnStoreOrderRefuse(GameEvent e)
    {
        if (_storeOrderInfo == null || e.Get<StoreOrderInfo>(0) != _storeOrderInfo)
            return;
        EndOrder();
        setFace(ShoppingResultType.Angry, "");
    }

    // ---- the player's tap

    public void OnClick()
    {
        if (mycustomer is { TradedItem.DataID: > 0 } customer)
        {
            AudioManager.TryPlaySFX(AudioManager.sound_click);
            Me.DoGuideClick("SellItemIconClick");
            WindowSale.Open(customer);
            CloseDialog(false);
        }
        else if (_storeOrderInfo != null && waiting?.Invoke() == true)
        {
            AudioManager.TryPlaySFX(AudioManager.sound_click);
            PanelStoreOrder.Open(_storeOrderInfo);
        }
    }

    // ---- faces and words

    static ReadOnlySpan<int> Faces(ShoppingResultType type) =>
        type switch
        {
            ShoppingResultType.Satisfy => [2, 10, 4, 5, 11],
            ShoppingResultType.Angry => [7, 8, 12, 0, 6, 9],
            ShoppingResultType.Disappoint => [13, 3, 6, 1, 9],
            _ => [3],
        };

    /// <summary>Returns the index of a random picture for this feeling.</summary>
    public static int ShoppingResult(ShoppingResultType type) =>
        Faces(type) is var faces ? faces[MathHelper.GetRandom(0, faces.Length - 1)] : 0;

    public void setFace(ShoppingResultType type, string words)
    {
        if (type == ShoppingResultType.DialogStatus)
        {
            Say(words);
            return;
        }
        (inerrorstate, filled, mycustomer) = (false, true, null);
        Show(BgImage, FaceImage);
        SystemUIHelper.UpdateSpriteAsyncByAltas(FaceImage, IconPath.Facial, ShoppingResult(type), true);
        (MainFrame.Active, DialogFrame.Active) = (true, false);
    }

    /// <summary>Shows these words instead of the wish or face.</summary>
    public void Say(string words)
    {
        if (words == "")
            return;
        DialogText.Value = words;
        (MainFrame.Active, DialogFrame.Active) = (false, true);
        Speech.Leave();
        Speech.Pop();
    }

    /// <summary>Returns one of the lines whose keys start with `family` and end with a number from 0.</summary>
    public static string AnyLine(string family)
    {
        int count = ConfigCache.LanguageSource.Count(row => row.SourceName.StartsWith(family, StringComparison.Ordinal));
        return Sayings.Next(family, count);
    }

    /// <summary>The customer complains about not getting in.</summary>
    public void entererror() => Complain("NPC_DM_");

    /// <summary>The customer complains about not getting out.</summary>
    public void outerror() => Complain("NPC_BackDM_");

    /// <summary>The customer complains that there is nothing to buy.</summary>
    public void emptybuy_error() => Complain("NPC_ItemAllLocked_");

    /// <summary>Makes the customer complain. Further complaints are ignored until this one is over.</summary>
    void Complain(string family)
    {
        if (inerrorstate)
            return;
        inerrorstate = true;
        Say(AnyLine(family));
    }

    /// <summary>Shows the wish again, or hides the bubble if there is none yet.</summary>
    public void CloseDialog(bool onlyFromError)
    {
        if (onlyFromError && !inerrorstate)
            return;
        inerrorstate = false;
        HideMe(!filled);
    }

    public void HideMe(bool hide)
    {
        inerrorstate = false;
        (MainFrame.Active, DialogFrame.Active) = (!hide, false);
    }

    void Show(params ReadOnlySpan<Component> parts)
    {
        foreach (
            var part in (ReadOnlySpan<Component>)
                [BgImage, BgImageSell, Plate, OfferSign, LackSign, EquipmentIcon, QImage, OrderImg, FaceImage, _leftTimes]
        )
            part.Object.Active = parts.Contains(part);
        Marker.UnitName = EquipmentIcon.Object.Active ? WishMarker : "";
        Wish.Tail.Color = (BgImage.Object.Active ? BgImage : BgImageSell).Color;
        Wish.Pop();
    }
}
