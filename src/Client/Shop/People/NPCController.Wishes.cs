namespace Morvex;

/// <summary>Changes the wishes of customers whose item has sold out.</summary>
public sealed partial class NPCController
{
    bool reviewing;

    /// <summary>Reviews the wishes in the next frame. The server must be told of the change in stock first, or it couldn't see why a wish changes.</summary>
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
