namespace Morvex;

/// <summary>The bee hovers beside the shop with a board above her. A tap shows her offers; when none is left she flies off.</summary>
public sealed class LevelLimitPurchaseNpcTrigger : Component, IPointerDown, IPointerClick, IShopSceneNavAgentListener
{
    const float Speed = 2.4f,
        Acceleration = 4 * 12;

    FloatboardElem? board;
    WalkBlock? block;
    bool clickable = true;

    public bool FocusModel { get; set; }

    protected override void OnStart()
    {
        Object.Get<BoxCollider>()?.Trigger = true;
        block = Object.Add<WalkBlock>();
        board = WindowFloatBoard.Add(
            FloatBeeNpc.PrefabFile,
            Transform,
            FloatRelativePositionType.CenterTop,
            made => made?.Get<FloatBeeNpc>()?.InitBoard(FocusModel),
            FloatboardElemType.Shopmain
        );
    }

    protected override void OnDestroy() => OnBeginLeave();

    public void OnPointerDown(PointerEvent? e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (clickable && e is not { Dragging: true })
            FloatBeeNpc.GetInstance()?.OpenLimitPurchases();
    }

    /// <summary>Puts the bee on the ground and lets her walk. She only needs this for leaving.</summary>
    ShopSceneNavAgent SetupAgent(Shop shop)
    {
        float hurry = NPCController.GetInstance()?.ShoppingHeroSpeedMultiParam ?? 1;
        if (World.Walking.Nearest(Transform.Position, 10, Walking.AllAreas, out var ground))
            Transform.Position = ground;
        var (agent, way) = (Object.GetOrAdd<Walker>(), Object.GetOrAdd<ShopSceneNavAgent>());
        (agent.Speed, agent.Acceleration) = (Speed * hurry, Acceleration * hurry);
        way.Init(agent, shop, this);
        return way;
    }

    public void DoLeave()
    {
        if (!clickable || ShopController.Instance?.Shop is not { } shop)
            return;
        clickable = false;
        block?.Enabled = false;
        SetupAgent(shop).LeaveShop();
    }

    public void OnBeginLeave()
    {
        clickable = false;
        if (board != null)
            WindowFloatBoard.Remove(board);
        board = null;
    }

    /// <summary>Removes the bee. She comes back if there is a new offer by now.</summary>
    public void OnEndLeave()
    {
        NPCController.GetInstance()?.RemoveBeeNpc();
        ShopController.Instance?.CreateBeeNpc(false);
    }

    /// <summary>If the way out is blocked, the bee simply disappears.</summary>
    public void OnInterruptLeave() => OnEndLeave();

    public void OnBeginEnter() { }

    public void OnInterruptEnter() { }

    public void OnEndEnter() { }
}

/// <summary>The board above the bee: whether an offer is new, and how long the oldest one lasts. Hidden if no offer is left.</summary>
public sealed class FloatBeeNpc : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/BeeNpc/Obj_FloatingBeeNpc.prefab";

    public SceneObject Bubble,
        Greeting,
        Main,
        NewFlag;
    public Countdown Time;

    public static FloatBeeNpc? GetInstance() => Host.Find<FloatBeeNpc>().Live();

    protected override void OnCreate() => Host.Set(this);

    public void InitBoard(bool focus)
    {
        var offers = Me.GetVaildLevelLimitPurchase();
        (Bubble.Active, Greeting.Active, Main.Active) = (offers.Count > 0, focus, !focus);
        NewFlag.Active = offers.Keys.Any(static offer => LocalPlayer.LevelLimitPurchaseIds_Read.Contains(offer.SourceID));
        if (offers.Count == 0)
            return;
        var (oldest, start) = offers.MinBy(static offer => offer.Value);
        Time.CountTo(start.AddHours(oldest.LimitHours), () => InitBoard(false));
    }

    public void OpenLimitPurchases()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (Greeting.Active)
        {
            InitBoard(false);
            return;
        }
        NewFlag.Active = false;
        SystemUIHelper.CloseAllSetWindow();
        WindowBeeNpc.Open();
    }
}
