namespace Morvex;

/// Takes the player's tap on a customer.
public sealed class ShoppingHeroTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is { Dragging: true } || Object.Get<ShopingHero>() is not { State: ShopingHero.Status.Shopping } customer)
            return;
        // For a guide that points at a wish, the one who has it is as good.
        Me.DoGuideClick("SellItemIconClick");
        WindowSale.Open(customer.TheShoppingHeroInfo);
    }
}
