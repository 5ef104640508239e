namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteShop(IMessageRoutes on)
    {
        on.On(ShopMessages.RefillVisitors, customers =>
        {
            if (!Gamer.Instance.AddCustomers(customers) || !LocalPlayer.CustomerON) return;
            CheckAddStoreOrder();
            if (Gamer.Instance.BriefData.HasUnlockFeature(Feature.UnlockNormalVisitor)) FillShop();
        });
    }

    /// A store order that waits may get its customer.
    static partial void CheckAddStoreOrder();

    /// The shop takes in as many customers as it holds.
    static partial void FillShop();
}
