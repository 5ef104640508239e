namespace Morvex;

/// A customer who walks in, wants something, and goes.
public sealed class ShopingHero : Component
{
    public enum Status { Entering, Shopping, Leaving }

    public Status State { get; private set; }
    public Walker? Agent { get; private set; }
    public int PeopleID { get; private set; }
    public CustomerInfo TheShoppingHeroInfo { get; private set; } = null!;

    public void Init(CustomerInfo shoppingHeroInfo) => (TheShoppingHeroInfo, PeopleID) = (shoppingHeroInfo, shoppingHeroInfo.PeopleDataID);

    /// Sends the customer out, after a sale or a refusal.
    public void Leave() { }

    /// Shows on the bubble how the trade went.
    public void ChangeFaceicon(ShoppingResultType type) { }
}
