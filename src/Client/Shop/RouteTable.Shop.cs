namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteShop(IMessageRoutes on)
    {
        on.On(ShopMessages.RefillVisitors, customers =>
        {
            if (
                !Gamer.Instance.AddCustomers(customers)
                || ShopController.Instance == null
                || !Gamer.Instance.BriefData.HasUnlockFeature(Feature.UnlockNormalVisitor)
            )
                return;
            if (!LocalPlayer.CustomerON)
            {
                SimpleCustomerList.Instance?.Expect();
                return;
            }
            CheckAddStoreOrder();
            CheckAddCustomer();
        });
        on.On(ShopMessages.SyncExp, (total, _) => Gamer.Instance.SetExp(total));
        on.On(ShopMessages.UpdateShopValue, value => Gamer.Instance.SetShopValue(value));
        on.On(ShopMessages.UpdateReceptionDescView, (owned, current, bought) =>
            Gamer.Instance.UpdateReceptionDeskInfos(owned, current, bought)
        );
        on.On(ShopMessages.UnlockAuctioneerSystem, () =>
        {
            Gamer.Instance.DetailData.AuctioneerLocked = false;
            Front.Instance.Toast(Front.Text("UnlockAuctioneerSystemAlart"));
        });

        on.On(ShopMessages.SyncFeverTicks, tickets =>
        {
            Gamer.Instance.DetailData.MyHighSaleInfo.MyTickets = tickets;
            Tell(GameLogType.UpdateExcitedProgress);
        });
        on.On(ShopMessages.UpdateExcitedProgress, (progress, needed, running, energy, info, end) =>
            Gamer.Instance.SetFever(progress, needed, running, energy, info, end)
        );
        on.On(ShopMessages.FeverTimeAdd, seconds => Gamer.Instance.DetailData.ExcitedAddSec = seconds);
        on.On(ShopMessages.ExcitedSaleEndData, (total, single, ofAll, ofOne) =>
        {
            LastFeverList.SetRanks(total, single, ofAll, ofOne);
            Tell(GameLogType.SaleFeverRankListUpdated);
            LastFeverList.Announce();
        });
        on.On(ShopMessages.GetFeverRankList, (total, single, ofAll, ofOne) =>
        {
            LastFeverList.SetRanks(total, single, ofAll, ofOne);
            SaleFeverAccount.Open();
        });

        on.On(ShopMessages.UnlockStoreOrder, order =>
        {
            Gamer.Instance.AddStoreOrderInfo(order);
            UnlockNewStore.ShowNewStore(order.DataID);
        });
        on.On(ShopMessages.WaitAcceptStoreOrder, order => Gamer.Instance.UpdateWaitAcceptStoreOrder(order));
        on.On(ShopMessages.UpdateStoreOrder, order => Gamer.Instance.UpdateStoreOrder(order));
        on.On(ShopMessages.UpdateNextStoreOrderAssginTime, time => Gamer.Instance.UpdateNextStoreOrderAssignTime(time));
        on.On(ShopMessages.StoreOrderOTAccept, (id, over) => Gamer.Instance.TryStoreOrderOTResult(id, over));
        on.On(ShopMessages.UnlockStoreOrderSystem, () =>
        {
            Gamer.Instance.DetailData.StoreOrderLocked = false;
            Front.Instance.Toast(Front.Text("UnlockedStoreOrderAlart"));
        });
    }

    /// A store order that waits gets its customer.
    public static void CheckAddStoreOrder() => NPCController.GetInstance()?.UpdateStoreOrderNpc();

    /// The shop takes in as many customers as it holds.
    public static void CheckAddCustomer() => NPCController.GetInstance()?.UpdateGenerateVisitor();
}
