using System.Collections;
using System.Numerics;

namespace Morvex;

/// A customer: looks round, wants something, waits for the player, and goes.
public sealed class ShopingHero : ShopGuest
{
    public enum Status
    {
        Entering = 0,
        Shopping = 1,
        Leaving = 2,
    }

    /// Seconds that a last word can be read.
    const float LastWord = 4;

    /// Metres within which nobody can ignore the cat.
    const float CatRange = 2.5f;

    ShoppingResultType? result;
    (Vector3 Stand, Vector3 Point)? sight;
    bool greeted;

    public Status State { get; private set; }
    public int PeopleID => TheShoppingHeroInfo.PeopleDataID;

    /// He has come in.
    public bool PastDoor { get; set; }

    /// Shared with the player's state.
    public CustomerInfo TheShoppingHeroInfo { get; private set; }

    bool IsHero => TheShoppingHeroInfo.mHumanType == HumanType.Hero;

    protected override string Looks =>
        (IsHero ? Gamer.Instance.GetCurrentHeroAvatar(PeopleID) : TheShoppingHeroInfo.GetCivilianSource()?.Avatars.FirstOrDefault())?.Prefab
        ?? "";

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
        _navAgent.FirstChoice = ChooseSight;
        Come(shop, wait);
    }

    void HeroAvatarDressResult(HeroInfo info)
    {
        if (IsHero && PeopleID == info.DataID)
            RefreshLooks();
    }

    // ---- in the shop

    /// The kind of goods that he has in mind.
    EquipmentType? Goods => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(TheShoppingHeroInfo.TradedItem.DataID)?.Type;

    protected override IEnumerator Stay()
    {
        yield return Muse();
        if (MathHelper.GetRandom(0, 3) == 0)
            yield return Browse();
        yield return Settle();
        State = Status.Shopping;
        ChangeEquipmentIcon();
        while (true)
        {
            yield return Stand(MathHelper.GetRandom(8, 18));
            if (UIManager.TryGetWindow<WindowSale>() == null)
                yield return PassTime();
        }
    }

    /// Where to stand for it. In a sale fever nobody has time to look.
    Vector3? ChooseSight()
    {
        sight = !Gamer.Instance.IsExcitedState && shop.FindSight(Agent, Goods, out var stand, out var point) ? (stand, point) : null;
        return sight?.Stand;
    }

    IEnumerator Browse()
    {
        if (ChooseSight() is not { } stand)
            yield break;
        yield return _navAgent.Stroll(stand);
        yield return Muse();
    }

    /// Looks at what he came for, if he got there, and may have a thought about it.
    IEnumerator Muse()
    {
        if (sight is not var (stand, point) || Vector3.Distance(stand, Transform.Position) > 0.5f)
            yield break;
        yield return Facing.Point(Transform, point);
        _animator?.SetTrigger("browse");
        if (State == Status.Entering && MathHelper.GetRandom(0, 1) == 0 && !BubbleRoom.Talking)
            yield return Remark(FloatingShoppingIcons.AnyLine("NPC_Look_"));
        else
            yield return Stand(3);
    }

    /// He waits where he is in nobody's way and can be seen, and leaves the racks to others more often than not.
    IEnumerator Settle()
    {
        if (
            !shop.HasRoom(Transform.Position, Agent)
            || shop.FindNearSight(Transform.Position, out _) && MathHelper.GetRandom(0, 2) > 0 && !Gamer.Instance.IsExcitedState
        )
            yield return _navAgent.FindRoom();
        yield return FacePlayer();
    }

    /// Waiting is long. His wish stays in sight whatever he does, and mostly where it is.
    IEnumerator PassTime()
    {
        switch (MathHelper.GetRandom(0, 7))
        {
            case 0:
                yield return Browse();
                yield return Settle();
                break;
            case 1 or 2 when !greeted && !BubbleRoom.Talking:
                greeted = true;
                _animator?.SetTrigger("hianim");
                yield return Remark(TheShoppingHeroInfo.Says(CustomerWords.Greeting));
                break;
            case 3
            or 4
                when NPCController.GetInstance()?.Cat?.Transform.Position is { } cat
                    && Vector3.Distance(cat, Transform.Position) < CatRange:
                yield return LookAt(cat);
                break;
            case < 6 when shop.FindNearSight(Transform.Position, out var thing):
                yield return LookAt(thing);
                break;
            default:
                _animator?.SetTrigger("fidget");
                break;
        }
    }

    IEnumerator Remark(string words)
    {
        AddFace(icon => icon.Say(words, besideWish: true));
        yield return Wait.Seconds(FloatingShoppingIcons.ReadingTime(words));
        FloatShoppingIcon?.CloseDialog(false);
    }

    IEnumerator LookAt(Vector3 point)
    {
        yield return Facing.Point(Transform, point);
        _animator?.SetTrigger("browse");
        yield return Stand(3);
        yield return FacePlayer();
    }

    /// His wish, or what the player recommended instead.
    public void ChangeEquipmentIcon()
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
        Gamer.Instance.RemoveCustomer(TheShoppingHeroInfo);
        Netware.Instance.RequestRefuseTradeWithHero(TheShoppingHeroInfo);
        StopRoutines();
        Run(LeaveLater(LastWord));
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
        if (FloatShoppingIcon is not { } icon)
            return;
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
        if (result is not { } liked)
        {
            FloatShoppingIcon?.HideMe(true);
            Go();
            yield break;
        }
        Agent.ResetPath();
        bool glad = liked == ShoppingResultType.Satisfy;
        string clip = glad ? "win" : "lose",
            words = TheShoppingHeroInfo.Says(glad ? CustomerWords.Glad : CustomerWords.Refused);
        _animator?.SetTrigger(clip);
        yield return Wait.Seconds(AnimatorHelper.GetAnimationClipTime(_animator, clip));
        Go();
        FloatShoppingIcon?.Say(words);
        yield return Wait.Seconds(FloatingShoppingIcons.ReadingTime(words));
        FloatShoppingIcon?.HideMe(true);
    }

    protected override void OnGone() => NPCController.GetInstance()?.OnShopingHeroLeave(this);
}
