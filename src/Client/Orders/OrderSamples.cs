/*
 * Builds a prepared player whose store orders stand at different stages, and opens the order
 * windows so that each can be looked at by itself. Deal starts the world with a fresh Merchant and
 * hands one order, picked by its place in the list, to PanelStoreOrder. That dialog chooses its
 * page from the order's state and times, so the values set in Merchant decide what a sample shows.
 */
namespace Morvex;

static class OrderSamples
{
    /// <summary>Six stores: one waits for an answer, two for their goods, one rests.</summary>
    public static PlayerRecords Merchant()
    {
        var (player, now) = (Veteran.WithShop(9), SystemClock.UtcNow);
        // Takes the first stores of the configuration in their order. The lines below index up to
        // place 4, so at least five must exist.
        var orders = player.Detail.StoreOrderInfos = [.. ConfigCache.StoreOrderConfig.Orders.Take(6).Select(Order)];
        (orders[0].State, orders[0].CurOrderAcceptEndTime) = (StoreOrderState.WaitAccept, now.AddMinutes(97));
        (orders[1].State, orders[1].CurOrderEndTime) = (StoreOrderState.Dealing, now.AddHours(5.4));
        (orders[3].State, orders[3].CurOrderEndTime) = (StoreOrderState.Dealing, now.AddMinutes(-3));
        orders[4].NextOrderValidTime = now.AddHours(2.2);
        orders[1].RequireItems[0].HaveSubmitted = orders[3].RequireItems[0].HaveSubmitted = orders[3].RequireItems[2].HaveSubmitted = true;
        // Stocks just what the second line of order 1 still wants: Count is 2 + i, so 3 pieces for
        // i = 1, each with a new UID from the player's counter.
        var ready = orders[1].RequireItems[1];
        for (int i = 0; i < ready.Count; i++)
            player.Equipments.Add(new() { UID = ++player.Detail.LastEquipGenerateID, DataID = ready.DataID });
        return player;
    }

    static StoreOrderInfo Order(StoreOrderSource store) =>
        new()
        {
            DataID = store.SourceID,
            FavorValue = 7 * store.SourceID + 3,
            RequireItems =
            [
                .. store
                    .OrderItemDataList[2]
                    .Items.Select(
                        (id, i) =>
                            new StoreOrderRequireItem
                            {
                                DataID = id,
                                Count = 2 + i,
                                eQuality = i == 2 ? Quality.Good : Quality.Common,
                            }
                    ),
            ],
            RewardItems =
            [
                new(GamerCommandType.Add_Coin, 240),
                new(GamerCommandType.Add_SpecUpgradeItem_Count, (int)UpgradeToolType.Type_Workbench, 2),
                new(GamerCommandType.Add_Currency, 6),
            ],
        };

    static void Deal(int place) => PanelStoreOrder.Open(SampleWorld.Play(Merchant()).DetailData.StoreOrderInfos[place]);

    [Sample]
    static void OrderOffered() => Deal(0);

    /// <summary>The first offer, with the guide that explains it.</summary>
    [Sample(Idle = ["DialogpassLayer"])]
    static void OrderExplained()
    {
        ShopSamples.Enter(Merchant);
        Me.ResetGuide(110);
        PanelStoreOrder.Open(Me.DetailData.StoreOrderInfos[0]);
    }

    [Sample]
    static void OrderHandIn() => Deal(1);

    [Sample(Idle = ["Over"])]
    static void OrderSettled() => Deal(3);

    [Sample]
    static void OrderList()
    {
        var player = Merchant();
        // Recipes of level 8 stay. The list is cut before the world starts with this player.
        player.Blueprints.RemoveAll(recipe => recipe.ProductEquipmentSource!.Level > 8);
        SampleWorld.Play(player);
        WindowOrderList.Open();
    }

    [Sample]
    static void NewStore() => UnlockNewStore.ShowNewStore(7);
}
