using System.Numerics;

namespace Morvex;

/// Everyone who stands or walks in the shop. It lives as long as the shop's scene.
public sealed class NPCController : Component
{
    readonly List<ShopingHero> _shopingHeros = [];

    public static NPCController? GetInstance() => Host.Find<NPCController>().Live();

    public Shopkeeper? ShopKeeper { get; private set; }

    /// Of customers; the sale fever doubles it.
    public float ShoppingHeroSpeedMultiParam { get; private set; } = 1;

    public IReadOnlyList<ShopingHero> ShopingHeros => _shopingHeros;

    protected override void OnCreate() => Host.Set(this);

    protected override void OnDestroy()
    {
        if (Host.Find<NPCController>() == this) Host.Forget<NPCController>();
    }

    // ---- who is here

    public Transform? GetShoppingHeroModel(int id) => null;
    public ShopingHero? getShoppingHero(CustomerInfo info) => null;
    public List<Walker> GetShopNavMeshAgents() => [];

    // ---- who comes

    /// Lets customers in until the shop has as many as it holds.
    public void UpdateGenerateVisitor() { }
    public void RecoverAllCustomer() { }
    public void CreateShopKeeper(Furniture? cashierDesk) { }
    public void CreateCat() { }
    public void CreateRobot(Vector3 setpos, bool fixanim) { }
    public void CreateCraftWorker(WorkerInfo workerinfo, bool standAtGarden) { }

    // ---- who goes

    public void OnShopingHeroLeave(ShopingHero? hero) { }
    public void RemoveAllCustomer() { }
    public void RemoveAllWorker() { }
    public void RemoveAllCharacters() { }

    // ---- the rest

    public void RefreshKeeper() => ShopKeeper.Live()?.UpdateView();
    public static void DoMachineLevelUpAnim() { }
    public void ShowOrHideAllNPC() { }
    public void SetExcitedState(bool excited) { }
}
