using System.Collections;
using System.Numerics;

namespace Morvex;

/// A customer: looks round, wants something, waits for the player, and goes.
public sealed class ShopingHero : ShopGuest
{
    public enum Status { Entering = 0, Shopping = 1, Leaving = 2 }

    /// Seconds that a last word can be read.
    const float LastWord = 2.8f;

    ShoppingResultType? result;

    public Status State { get; private set; }
    public int PeopleID => TheShoppingHeroInfo.PeopleDataID;

    /// He has come in.
    public bool PastDoor { get; set; }

    /// Shared with the player's state.
    public CustomerInfo TheShoppingHeroInfo { get; private set; }

    bool IsHero => TheShoppingHeroInfo.mHumanType == HumanType.Hero;

    protected override string Looks =>
        (IsHero ? Gamer.Instance.GetCurrentHeroAvatar(PeopleID) : TheShoppingHeroInfo.GetCivilianSource()?.Avatars.FirstOrDefault())?.Prefab ?? "";

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.GetOrAdd<ShoppingHeroTrigger>();
        Gamer.DelegateOnHeroInfoChanged.Add(HeroAvatarDressResult);
    }

    protected override void OnDestroy()
    {
        Gamer.DelegateOnHeroInfoChanged.Remove(HeroAvatarDressResult);
        base.OnDestroy();
    }

    public void Init(CustomerInfo shoppingHeroInfo, Shop shop, float wait = 0)
    {
        TheShoppingHeroInfo = shoppingHeroInfo;
        Come(shop, wait);
    }

    void HeroAvatarDressResult(HeroInfo info)
    {
        if (IsHero && PeopleID == info.DataID) RefreshLooks();
    }

    // ---- in the shop

    protected override IEnumerator Stay()
    {
        for (int sights = MathHelper.GetRandom(1, 3); sights > 0 && !Gamer.Instance.IsExcitedState; sights--)
        {
            if (!shop.FindSight(Agent, out var stand, out var sight)) break;
            yield return _navAgent.Stroll(stand);
            yield return Facing.Point(Transform, sight);
            yield return Muse();
        }
        yield return FacePlayer();
        State = Status.Shopping;
        ShowWish();
        while (true)
        {
            yield return Stand(MathHelper.GetRandom(8, 18));
            yield return PassTime();
            yield return FacePlayer();
        }
    }

    /// Looks at something, and may have a thought about it.
    IEnumerator Muse()
    {
        if (MathHelper.GetRandom(0, 2) == 0) AddFace(static icon => icon.Say(FloatingShoppingIcons.AnyLine("NPC_Look_")));
        _animator?.SetTrigger("idle02");
        yield return Stand(MathHelper.GetRandom(3, 6));
        FloatShoppingIcon?.HideMe(true);
    }

    /// Waiting is long: he says something, goes to look at something else, or at what stands beside him. Not while the player attends to a customer.
    IEnumerator PassTime()
    {
        if (UIManager.TryGetWindow<WindowSale>() != null) yield break;
        int whim = MathHelper.GetRandom(0, 5);
        if (whim == 0 && shop.FindSight(Agent, out var stand, out var sight))
        {
            yield return _navAgent.Stroll(stand);
            yield return LookAt(sight);
        }
        else if (whim < 3 && shop.FindNearSight(Transform.Position, out sight)) yield return LookAt(sight);
        else
        {
            string words = Words(0);
            AddFace(icon => icon.Say(words));
            yield return Wait.Seconds(FloatingShoppingIcons.ReadingTime(words));
            FloatShoppingIcon?.CloseDialog(false);
        }
    }

    IEnumerator LookAt(Vector3 sight)
    {
        yield return Facing.Point(Transform, sight);
        yield return Wait.Seconds(2.5f);
    }

    /// One of his own lines.
    string Words(int status) => IsHero ? MultiStringHelper.getSellWindowDialog_Hero(PeopleID, status) : MultiStringHelper.getSellWindowDialog_Npc(PeopleID, status);

    void ShowWish()
    {
        var item = TheShoppingHeroInfo.TradedItem;
        if (item.DataID < 1)
        {
            EmptyCustomerSpeakingLeave();
            return;
        }
        AddFace(icon =>
        {
            icon.UpdateShow(TheShoppingHeroInfo);
            icon.setEquipmentImage(item.DataID, item.eQuality, !TheShoppingHeroInfo.isBuyOrSale);
            Gamer.Instance.DoOtherGuideCheck(TeachOtherConditions.FirstHeroVisitor);
        });
    }

    // ---- his end

    /// Nothing here for him: he says so, and goes when it was read.
    public void EmptyCustomerSpeakingLeave()
    {
        State = Status.Leaving;
        AddFace(static icon => icon.emptybuy_error());
        Refuse();
        StopRoutines();
        Run(LeaveLater(LastWord));
    }

    void Refuse()
    {
        Gamer.Instance.RemoveCustomer(TheShoppingHeroInfo);
        Netware.Instance.RequestRefuseTradeWithHero(TheShoppingHeroInfo);
    }

    IEnumerator LeaveLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Leave();
    }

    /// How the trade went. Call it before Leave.
    public void ChangeFaceicon(ShoppingResultType type)
    {
        result = type;
        if (FloatShoppingIcon is not { } icon) return;
        icon.Object.GetBelow<Button>()?.Interactable = false;
        icon.setFace(type, "");
    }

    public void Leave()
    {
        State = Status.Leaving;
        StopRoutines();
        Run(GoOut());
    }

    /// He shows how he liked the trade, then he is off with a last word.
    IEnumerator GoOut()
    {
        if (result is not { } liked || Agent.HasPath)
        {
            _navAgent.LeaveShop();
            yield break;
        }
        bool glad = liked == ShoppingResultType.Satisfy;
        string clip = glad ? "win" : "lose", words = Words(glad ? 5 : 6);
        _animator?.SetTrigger(clip);
        yield return Wait.Seconds(AnimatorHelper.GetAnimationClipTime(_animator, clip));
        _navAgent.LeaveShop();
        FloatShoppingIcon?.Say(words);
        yield return Wait.Seconds(FloatingShoppingIcons.ReadingTime(words));
        FloatShoppingIcon?.HideMe(true);
    }

    protected override void OnGone()
    {
        if (State != Status.Leaving) Refuse();          // without a figure he could never be served
        NPCController.GetInstance()?.OnShopingHeroLeave(this);
    }
}
