using System.Collections;

namespace Morvex;

/// <summary>A customer: comes in, wants something, waits for the player, and goes.</summary>
public sealed class ShopingHero : ShopGuest
{
    public enum Status
    {
        Entering = 0,
        Shopping = 1,
        Leaving = 2,
    }

    /// <summary>Only a customer who stands in the shop can be clicked: those who walk in or out must not block the others.</summary>
    public Status State
    {
        get;
        private set
        {
            field = value;
            Object.GetOrAdd<ShoppingHeroTrigger>().Enabled = value == Status.Shopping;
        }
    }
    public int PeopleID => TheShoppingHeroInfo.PeopleDataID;

    /// <summary>The customer's record, shared with the player's state.</summary>
    public CustomerInfo TheShoppingHeroInfo { get; private set; }

    bool IsHero => TheShoppingHeroInfo.mHumanType == HumanType.Hero;

    protected override object Visit => TheShoppingHeroInfo;

    protected override string Looks =>
        (IsHero ? Me.CurrentHeroAvatar(PeopleID) : TheShoppingHeroInfo.GetCivilianSource()?.Avatars.FirstOrDefault())?.Prefab ?? "";

    protected override void OnCreate()
    {
        base.OnCreate();
        State = Status.Entering;
        Gamer.DelegateOnHeroInfoChanged.Add(HeroAvatarDressResult);
    }

    protected override void OnDestroy()
    {
        Gamer.DelegateOnHeroInfoChanged.Remove(HeroAvatarDressResult);
        base.OnDestroy();
    }

    public void Init(CustomerInfo shoppingHeroInfo, Shop shop)
    {
        TheShoppingHeroInfo = shoppingHeroInfo;
        Come(shop);
    }

    void HeroAvatarDressResult(HeroInfo info)
    {
        if (IsHero && PeopleID == info.DataID)
            RefreshLooks();
    }

    // ---- in the shop

    protected override IEnumerator _OnArrivedShop()
    {
        yield return FacePlayer();
        State = Status.Shopping;
        ChangeEquipmentIcon();
        NPCController.GetInstance()?.ReviewWishes();
        yield return KeepPlace();
    }

    /// <summary>Shows the customer's wish, or what the player recommended instead.</summary>
    public void ChangeEquipmentIcon()
    {
        if (TheShoppingHeroInfo.TradedItem.DataID < 1)
        {
            EmptyCustomerSpeakingLeave();
            return;
        }
        AddFace(icon =>
        {
            var item = TheShoppingHeroInfo.TradedItem; // the customer may have changed their mind while the bubble was loading
            icon.UpdateShow(TheShoppingHeroInfo);
            icon.setEquipmentImage(item.DataID, item.eQuality, !TheShoppingHeroInfo.isBuyOrSale);
            Me.DoOtherGuideCheck(TeachOtherConditions.FirstHeroVisitor);
        });
    }

    // ---- leaving

    /// <summary>The customer finds nothing to buy, says so and leaves.</summary>
    public void EmptyCustomerSpeakingLeave()
    {
        AddFace(static icon => icon.emptybuy_error());
        Me.RemoveCustomer(TheShoppingHeroInfo);
        Netware.Instance.RequestRefuseTradeWithHero(TheShoppingHeroInfo);
        Leave();
    }

    /// <summary>Shows on the customer's face how the trade went. Call it before Leave.</summary>
    public void ChangeFaceicon(ShoppingResultType type)
    {
        if (FloatShoppingIcon is not { } icon)
            return;
        icon.Object.GetBelow<Button>()?.Interactable = false;
        icon.setFace(type, "");
    }

    public void Leave()
    {
        State = Status.Leaving;
        StopRoutines();
        Go();
    }

    protected override void OnGone() => NPCController.GetInstance()?.OnShopingHeroLeave(this);
}
