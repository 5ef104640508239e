/*
 * Leads a guest's board from greeting to offer to farewell. `InitHero` or `InitCustomer` must come
 * first, as they set the type and the guest that the other methods go by. `ShowTalk` plays the
 * bubble and ends in `SetIdleAnim`, which shows the button for hiring or for the order. Game
 * events about the same hero or order lead to `ExitInn`, after which `exitinnstatus` keeps the
 * offers closed while the guest walks out.
 */
namespace Morvex;

public enum InnNPCType
{
    Hero = 0,
    Boss = 1,
    UpgradeFunc = 2,
    EvilWarFunc = 3,
    Keeper = 4,
}

/// <summary>The board above a person in the inn. This file covers guests: what they say and offer, and their mood when they leave.</summary>
public sealed partial class InnNPC : Component
{
    public const string ThePath = "Assets/Prefabs/UI/Inn_Hero.prefab";

    /// <summary>In seconds: a bubble's pop animation, a talk, and the delays before the buttons of heroes and customers appear.</summary>
    const float Swell = 0.25f,
        Talk = 2.5f,
        HireDelay = 1,
        OrderDelay = 0.5f;

    public SceneObject TalkBG,
        HireBG,
        OrderBtn,
        orderimg1,
        orderimg2;
    public Text TalkText;
    public Countdown OrderTimeLabel;
    public Image OrderFacial;
    public TeachGuideUnit HireMarker;

    InnGuest? guest;
    Tween? talking;

    [NotCopied]
    public InnNPCType MyType { get; set; }

    [NotCopied]
    public int HeroID { get; private set; }

    [NotCopied]
    public StoreOrderInfo? OrderInfo { get; private set; }

    [NotCopied]
    public bool CanHireClick { get; private set; }

    [NotCopied]
    public bool exitinnstatus { get; private set; }

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// The bubble is active from the start but has size 0, so it stays invisible until the delay is
    /// over.
    /// </summary>
    static Tween Pop(SceneObject bubble, float delay)
    {
        (bubble.Active, bubble.Transform.LocalScale) = (true, Vector3.Zero);
        return bubble.Transform.ScaleTo(1, Swell).Delay(delay);
    }

    // ---- talk

    /// <summary>Shows a guest's greeting, which the innkeeper answers, and then the guest's offer.</summary>
    public void ShowTalk(bool show)
    {
        // An earlier talk has to stop, or its end would hide the new bubble too soon.
        talking?.Kill();
        TalkBG.Active = show;
        if (MyType == InnNPCType.Keeper)
            CheckShowEnterance();
        if (!show)
            return;
        // Takes 3 seconds: 0.25 to grow, 2.5 to read, 0.25 to shrink. Only a board with a guest
        // calls the innkeeper; his own has none, so his answer doesn't make him answer himself
        // again and again.
        talking = new Sequence()
            .Append(Pop(TalkBG, 0))
            .Call(() => (guest == null ? null : InnController.InnKeeper?.innpcobj.Live())?.KeeperAnswer(Words("Inn_Welcome")))
            .Wait(Talk)
            .Append(TalkBG.Transform.ScaleTo(0, Swell))
            .OnDone(() =>
            {
                ShowTalk(false);
                SetIdleAnim(true);
            });
    }

    public void SetTalk(string words)
    {
        // Empty words keep the text that the bubble already has.
        if (words != "")
            TalkText.Value = words;
        ShowTalk(true);
    }

    public void KeeperAnswer(string words)
    {
        if (MyType == InnNPCType.Keeper)
            SetTalk(words);
    }

    /// <summary>
    /// With false the guest talks first, and the end of that talk calls this again with true. With
    /// true the offer comes at once, as for guests who were here before.
    /// </summary>
    public void SetIdleAnim(bool showHire)
    {
        if (!showHire)
            ShowTalk(true);
        else if (MyType == InnNPCType.Boss)
            OrderBtn.Active = !exitinnstatus;
        else
            ShowHire();
    }

    public void SetMoveAnim() => HireBG.Active = false;

    // ---- a hero

    public void InitHero(InnHero hero)
    {
        MyType = InnNPCType.Hero;
        guest = hero;
        HeroID = HireMarker.SubID = hero.HeroID;
    }

    public void ShowHire()
    {
        if (MyType != InnNPCType.Hero || exitinnstatus)
            return;
        // Set before the button has grown, so a tap on the hero already works during the delay of
        // 1 second.
        CanHireClick = true;
        HireMarker.SetSatifyState(TeachUnitState.WaitingHireHero);
        Pop(HireBG, HireDelay).OnDone(() => Me.DoOtherGuideCheck(TeachOtherConditions.HeroInInn));
    }

    public void HireOpen()
    {
        // The state is looked up again, because the hero may have been hired since the button
        // appeared.
        if (CanHireClick && Me.GetHero(HeroID) is { State: HeroState.UnHired })
            SystemUIHelper.OpenHireHero(HeroID, inInn: true, opendetail: false);
    }

    [Observer(GameLogType.InnHireHero)]
    public void InnHireHero(GameEvent e)
    {
        // The boards of other guests get this event too, so the hero's number has to match.
        if (MyType == InnNPCType.Hero && e.Get<int>(0) == HeroID)
            ExitInn(ShoppingResultType.Satisfy);
    }

    // ---- the customer of an order

    public void InitCustomer(InnStoreNPC customer)
    {
        guest = customer;
        initOrderNPC(customer.Order);
    }

    /// <summary>
    /// Also called for an order that is already on the board, when it is terminated, to set
    /// pictures and countdown afresh from its current end time.
    /// </summary>
    public void initOrderNPC(StoreOrderInfo order)
    {
        MyType = InnNPCType.Boss;
        OrderInfo = order;
        TalkBG.Active = HireBG.Active = false;
        Pop(OrderBtn, OrderDelay);
        (orderimg1.Active, orderimg2.Active) = (true, false);
        // An end time that has passed shows the order as over at once; otherwise the countdown
        // does so when it runs out.
        if (order.CurOrderEndTime > SystemClock.UtcNow)
            OrderTimeLabel.CountTo(order.CurOrderEndTime, ShowOrderOver);
        else
            ShowOrderOver();
    }

    void ShowOrderOver()
    {
        (orderimg1.Active, orderimg2.Active) = (false, true);
        OrderTimeLabel.Stop(Words("GuideIconName_OrderOver"));
    }

    public void OrderOpen()
    {
        // Depends on the order's state and not on the countdown: an order whose time is up still
        // opens while it is `Dealing`.
        if (!exitinnstatus && OrderInfo is { State: StoreOrderState.Dealing })
            PanelStoreOrder.Open(OrderInfo);
    }

    [Observer(GameLogType.StoreOrderTerminate)]
    public void OnStoreOrderTerminate(GameEvent e)
    {
        if (OrderInfo != null && e.Get<StoreOrderInfo>(0) == OrderInfo)
            initOrderNPC(OrderInfo);
    }

    [Observer(GameLogType.StoreOrderTradeOver)]
    public void OnStoreOrderTrade(GameEvent e)
    {
        if (OrderInfo != null && e.Get<StoreOrderInfo>(0) == OrderInfo)
            ExitInn(OrderInfo.HaveSubmitAll ? ShoppingResultType.Satisfy : ShoppingResultType.Disappoint);
    }

    // ---- leaving

    public void ExitInn(ShoppingResultType mood)
    {
        // A second event must not send the guest off again, which would restart the walk to the
        // door.
        if (exitinnstatus)
            return;
        // Set before the talk is ended, so that neither `SetIdleAnim` nor `ShowHire` can bring a
        // button back.
        exitinnstatus = true;
        ShowTalk(false);
        HireBG.Active = false;
        ShowFacial(mood);
        // The guest forgets the saved place, walks to the door and is then removed.
        guest.Live()?.Exit();
    }

    void ShowFacial(ShoppingResultType mood)
    {
        // The button makes room for the face that shows the guest's mood on the way out.
        OrderBtn.Active = false;
        SystemUIHelper.UpdateSpriteAsyncByAltas(OrderFacial, IconPath.Facial, FloatingShoppingIcons.ShoppingResult(mood), true);
        Pop(OrderFacial.Object, 0);
    }
}
