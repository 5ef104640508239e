namespace Morvex;

public static partial class RouteTable
{
    static void RouteShop(IMessageRoutes on)
    {
        on.On(ShopMessages.RefillVisitors, customers =>
        {
            if (
                !Me.AddCustomers(customers)
                || ShopController.Instance == null
                || !Me.BriefData.HasUnlockFeature(Feature.UnlockNormalVisitor)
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
        on.On(ShopMessages.SyncExp, (total, _) => Me.SetExp(total));
        on.On(ShopMessages.UpdateShopValue, value => Me.SetShopValue(value));
        on.On(ShopMessages.UpdateReceptionDescView, (owned, current, bought) => Me.UpdateReceptionDeskInfos(owned, current, bought));
        on.On(ShopMessages.UnlockAuctioneerSystem, () =>
        {
            Me.DetailData.AuctioneerLocked = false;
            ClientUi.Instance.Toast(ClientUi.Text("UnlockAuctioneerSystemAlart"));
        });

        on.On(ShopMessages.SyncFeverTicks, tickets =>
        {
            Me.DetailData.MyHighSaleInfo.MyTickets = tickets;
            Tell(GameLogType.UpdateExcitedProgress);
        });
        on.On(ShopMessages.UpdateExcitedProgress, (progress, needed, running, energy, info, end) =>
            Me.SetFever(progress, needed, running, energy, info, end)
        );
        on.On(ShopMessages.FeverTimeAdd, seconds => Me.DetailData.ExcitedAddSec = seconds);
        on.On(ShopMessages.ExcitedSaleEndData, (total, single, ofAll, ofOne) =>
        {
            LastFeverList.SetRanks(total, single, ofAll, ofOne);
            Tell(GameLogType.SaleFeverRankListUpdated);
            LastFeverList.Announce();
        });
        on.On(ShopMessages.GetFeverRankList, (total, single, ofAll, ofOne) =>
        {
            LastFeverList.SetRanks(total, single, ofAll, ofOne);
            WindowShopMain.GetInstance()?.ShowAccount();
        });

        on.On(ShopMessages.UnlockStoreOrder, order =>
        {
            Me.AddStoreOrderInfo(order);
            UnlockNewStore.ShowNewStore(order.DataID);
        });
        on.On(ShopMessages.WaitAcceptStoreOrder, order => Me.UpdateWaitAcceptStoreOrder(order));
        on.On(ShopMessages.UpdateStoreOrder, order => Me.UpdateStoreOrder(order));
        on.On(ShopMessages.UpdateNextStoreOrderAssginTime, time => Me.UpdateNextStoreOrderAssignTime(time));
        on.On(ShopMessages.StoreOrderOTAccept, (id, over) => Me.TryStoreOrderOTResult(id, over));
        on.On(ShopMessages.UnlockStoreOrderSystem, () =>
        {
            Me.DetailData.StoreOrderLocked = false;
            ClientUi.Instance.Toast(ClientUi.Text("UnlockedStoreOrderAlart"));
        });
    }

    /// <summary>Lets in the customer of the next store order that is waiting to be accepted.</summary>
    public static void CheckAddStoreOrder() => NPCController.GetInstance()?.UpdateStoreOrderNpc();

    /// <summary>Lets customers in until the shop is full.</summary>
    public static void CheckAddCustomer() => NPCController.GetInstance()?.UpdateGenerateVisitor();
}
