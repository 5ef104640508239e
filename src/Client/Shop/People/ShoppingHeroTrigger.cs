namespace Morvex;

/// <summary>Opens the sale when the player clicks a customer.</summary>
public sealed class ShoppingHeroTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is { Dragging: true } || Object.Get<ShopingHero>() is not { State: ShopingHero.Status.Shopping } customer)
            return;
        // A guide that points at a wish also accepts a click on its owner.
        Me.DoGuideClick("SellItemIconClick");
        WindowSale.Open(customer.TheShoppingHeroInfo);
    }
}
