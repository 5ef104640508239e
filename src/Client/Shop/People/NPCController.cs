namespace Morvex;

/// <summary>
/// Manages everyone in the shop, for as long as its scene exists. This file has the customers and their limits;
/// the keeper and the others who belong to the shop are in NPCController.Household.cs.
/// A visit is one routine, `ShopingHero._OnArrivedShop`. `Shop` assigns cells from the middle outwards, `Elbowroom` lets figures pass
/// each other, and `BubbleRoom` places what they say.
/// </summary>
public sealed partial class NPCController : Component
{
    readonly List<ShopingHero> _shopingHeros = [];
    bool _generatingVisitor;

    public static NPCController? GetInstance() => Host.Find<NPCController>().Live();

    public IReadOnlyList<ShopingHero> ShopingHeros => _shopingHeros;

    /// <summary>Speed factor for customers; the sale fever doubles it.</summary>
    public float ShoppingHeroSpeedMultiParam { get; private set; } = 1;

    protected override void OnCreate()
    {
        Host.Set(this);
        ClientNotifier.Instance.Bind(this);
        Object.GetOrAdd<ShopDoorTrigger>();
    }

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        if (Host.Find<NPCController>() == this)
            Host.Forget<NPCController>();
    }

    static bool Open => Gamer.Maybe?.BriefData.HasUnlockFeature(Feature.UnlockNormalVisitor) == true;

    // ---- who is here

    public ShopingHero? getShoppingHero(CustomerInfo info) => _shopingHeros.Find(hero => hero.TheShoppingHeroInfo.Is(info));

    /// <summary>Returns a customer's figure, for the tutorial to point at.</summary>
    public Transform? GetShoppingHeroModel(int id) =>
        _shopingHeros.Find(hero => hero.PeopleID == id)?.Object.GetBelow<Animator>()?.Transform;

    public List<Walker> GetShopNavMeshAgents() =>
        [.. _shopingHeros.Select(hero => hero.Agent), .. ShopKeeper.Live() is { } keeper ? [keeper.Agent] : Array.Empty<Walker>()];

    // ---- who comes

    /// <summary>Lets customers in until the shop is full. Those who were inside when the player left get in again in any case.</summary>
    public void UpdateGenerateVisitor()
    {
        if (_generatingVisitor || ShopController.Instance?.Context == null)
            return;
        _generatingVisitor = true;
        try
        {
            int limit = Me.GetVisitorLimit();
            foreach (var customer in Me.DetailData.CustomerInfos.OrderByDescending(ShopGuest.StoodHere).ToArray())
            {
                if (
                    (LocalPlayer.CustomerON ? _shopingHeros.Count : SimpleCustomerList.CustomerCount) >= limit
                    && !ShopGuest.StoodHere(customer)
                )
                    break;
                if (!HasCreatedShoppingHeroOrExistSameHuman(customer))
                    CreateShoppingHero(customer);
            }
        }
        finally
        {
            _generatingVisitor = false;
        }
    }

    bool HasCreatedShoppingHeroOrExistSameHuman(CustomerInfo info) =>
        LocalPlayer.CustomerON ? getShoppingHero(info) != null : SimpleCustomerList.ExistCustomer(info);

    void CreateShoppingHero(CustomerInfo info)
    {
        if (!LocalPlayer.CustomerON)
        {
            Gamer.DelegateOnAddCustomerInfo.Raise(call => call(info));
            ReviewWishes();
            return;
        }
        string name =
            info.mHumanType == HumanType.Civilian
                ? MultiStringHelper.CivilianName(info.PeopleDataID)
                : MultiStringHelper.HeroName(info.PeopleDataID);
        var hero = new SceneObject(name, Object).Add<ShopingHero>();
        _shopingHeros.Add(hero);
        hero.Init(info, ShopController.Instance!.Shop);
    }

    public void RecoverAllCustomer()
    {
        if (!Open)
            return;
        UpdateStoreOrderNpc();
        UpdateGenerateVisitor();
    }

    // ---- who goes

    public void OnShopingHeroLeave(ShopingHero? hero)
    {
        if (hero != null)
            _shopingHeros.Remove(hero);
        if (Open)
            UpdateGenerateVisitor();
    }

    public void RemoveAllCustomer()
    {
        foreach (var hero in _shopingHeros)
            hero.Object.Destroy();
        _shopingHeros.Clear();
        foreach (var customer in _storeOrderNPCs)
            customer.Object.Destroy();
        _storeOrderNPCs.Clear();
    }

    // ---- the sale fever

    public void SetExcitedState(bool excited)
    {
        ShoppingHeroSpeedMultiParam = excited ? 2 : 1;
        foreach (var hero in _shopingHeros)
        {
            hero.FloatShoppingIcon?.SetExcitedTime(excited);
            hero.UpdateSpeed(ShoppingHeroSpeedMultiParam);
        }
        if (excited && Open)
            UpdateGenerateVisitor();
    }

    // ---- customers with orders for later

    readonly List<StoreOrderNPC> _storeOrderNPCs = [];

    public Transform? GetOrderNpcModel(int id) =>
        _storeOrderNPCs.Find(one => one.StoreOrderInfo.DataID == id)?.Object.GetBelow<Animator>()?.Transform;

    public bool containStoreOrderNPC(StoreOrderInfo info) =>
        LocalPlayer.CustomerON ? _storeOrderNPCs.Exists(one => one.StoreOrderInfo == info) : SimpleCustomerList.isContainStoreOrder(info);

    /// <summary>Lets in the next customer with a store order; returns false if there is none.</summary>
    public bool UpdateStoreOrderNpc()
    {
        if (!Open || ShopController.Instance?.Context == null)
            return false;
        if (Me.DetailData.StoreOrderInfos.Find(order => order.IsWaitingAccept && !containStoreOrderNPC(order)) is not { } next)
            return false;
        CreateStoreOrderNpc(next);
        return true;
    }

    void CreateStoreOrderNpc(StoreOrderInfo info)
    {
        if (!LocalPlayer.CustomerON)
        {
            Gamer.DelegateOnAddStoreOrderInfo.Raise(call => call(info));
            return;
        }
        var customer = new SceneObject(info.Source?.SourceName ?? "", Object).Add<StoreOrderNPC>();
        _storeOrderNPCs.Add(customer);
        customer.Init(info, ShopController.Instance!.Shop);
    }

    [Observer(GameLogType.StoreOrderWaitAccept)]
    public void OnStoreOrderWaitAccept(GameEvent evt) => UpdateStoreOrderNpc();

    public void OnStoreOrderNpcLeave(StoreOrderNPC? npc)
    {
        if (npc != null)
            _storeOrderNPCs.Remove(npc);
        UpdateStoreOrderNpc();
    }
}
