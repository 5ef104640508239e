namespace Morvex;

/// Customers who find their piece sold out change their minds.
public sealed partial class NPCController
{
    bool reviewing;

    /// At the next turn: whatever has changed the stock tells the server first, or it would not see why anybody wants something else.
    public void ReviewWishes() => reviewing = true;

    [Observer(GameLogType.InventoryUpdate)]
    public void OnStockChanged(GameEvent evt) => ReviewWishes();

    protected override void OnUpdate(float seconds)
    {
        if (!reviewing || Gamer.Maybe is not { } gamer)
            return;
        reviewing = false;
        foreach (var customer in gamer.DetailData.CustomerInfos)
            if (HasShownWish(customer))
                gamer.CheckNeedAgain(customer, looksAround: !LocalPlayer.CustomerON);
    }

    bool HasShownWish(CustomerInfo customer) =>
        LocalPlayer.CustomerON
            ? getShoppingHero(customer) is { State: ShopingHero.Status.Shopping }
            : SimpleCustomerList.Instance != null && SimpleCustomerList.ExistCustomer(customer);
}
