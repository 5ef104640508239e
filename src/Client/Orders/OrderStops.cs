/*
 * Plays through the store orders, the inn, a fever and the shop's looks by pressing the game's own
 * buttons, then checks the player's data against sums worked out beforehand. The order stops share
 * a path: Answer waits for a customer and replies, VisitInInn opens the dialog at the bar, HandIn
 * delivers, and Settle checks the purse and leaves the inn. The stops build on each other through
 * the player's data, and their numbers give the order. Dress ends by noting the belongings, which
 * AllIsKept compares after the restart, so whatever changes them in between makes that last stop
 * fail.
 */
namespace Morvex;

/// <summary>Store orders with each possible ending, a sale fever, and new looks. All of it must still be there after a restart.</summary>
static class OrderStops
{
    const string Trip = "orders";

    static List<StoreOrderInfo> Orders => Me.DetailData.StoreOrderInfos;

    /// <summary>
    /// The pause before a store may order again, read from the configuration in minutes. Stops that
    /// need a new customer let it pass first.
    /// </summary>
    static TimeSpan Rest => TimeSpan.FromMinutes(ConfigCache.StoreOrderConfig.NextOrderMinitueCD);

    /// <summary>
    /// The first customer still waiting for an answer, or null. Once answered, a customer is no
    /// longer found here, so callers keep the result in a variable.
    /// </summary>
    static StoreOrderNPC? Caller =>
        World.Instance.FindAll<StoreOrderNPC>().Find(caller => caller.State == StoreOrderNPC.Status.WaitingAccept);

    // ---- orders

    [Tour.Stop(10, Trip = Trip)]
    static void WholeOrder(Tour tour)
    {
        // Answer returns the player's own order record, so the later checks see its state change
        // without looking it up again.
        var order = Answer(tour, "Accept");
        int favour = order.FavorValue;
        VisitInInn(tour, order);
        tour.Picture("handing-in");
        HandIn(tour, order);
        // Closing and reopening the dialog after one delivery shows that a partly delivered order
        // can be resumed from the bar.
        tour.Press("PanelStoreOrder/close");
        OpenAtBar(tour, order);
        tour.Until("the delivered line", () => order.GetSubmitCount == 1);
        // Both sums are taken before the remaining deliveries, because the last one settles the
        // order by itself and changes the purse. The first reward is read as coins, the last as
        // gems.
        var (coins, gems) = (
            Me.Coin + Me.StoreOrderCoins(order, onlyshow: true) + order.RewardItems[0].Value,
            Me.Currency + order.RewardItems[^1].Value
        );
        // Each round must deliver at least one line, or HandIn's expectation fails. With three
        // lines and one delivered, two rounds remain.
        while (!order.HaveSubmitAll)
            HandIn(tour, order);
        Settle(tour, order, coins, "order-settled");
        Tour.Expect(Me.Currency == gems && order.FavorValue > favour, "A whole order has brought no gems, or no favour.");
    }

    [Tour.Stop(20, Trip = Trip)]
    static void RefusedOrder(Tour tour)
    {
        tour.Pass(Rest);
        var order = Answer(tour, "Refuse");
        tour.Until("the refusal", () => order is { State: StoreOrderState.NotAssigned, RefuseCount: 1 });
    }

    /// <summary>
    /// Leaves the offer unanswered until its acceptance time is over. The customer must then walk
    /// off and the order become unassigned, as after a refusal.
    /// </summary>
    [Tour.Stop(30, Trip = Trip)]
    static void UnansweredOrder(Tour tour)
    {
        tour.Pass(Rest);
        var caller = AwaitCaller(tour);
        tour.PassUntil(caller.StoreOrderInfo.CurOrderAcceptEndTime);
        tour.Until("the customer's leaving", () => caller.Gone && caller.StoreOrderInfo.State == StoreOrderState.NotAssigned, seconds: 120);
    }

    /// <summary>Lets an order's deadline pass while its window is open.</summary>
    [Tour.Stop(40, Trip = Trip)]
    static void LateOrder(Tour tour)
    {
        tour.Pass(Rest);
        var order = Answer(tour, "Accept");
        VisitInInn(tour, order);
        HandIn(tour, order);
        // Worked out after one delivery and before the deadline, so it is the pay for a partly
        // delivered order. Settling changes both the purse and the order.
        long coins = Me.Coin + Me.StoreOrderCoins(order, onlyshow: false) + order.RewardItems[0].Value;
        // No button is pressed here: the open dialog has to notice the deadline and settle by
        // itself.
        tour.PassUntil(order.CurOrderEndTime);
        Settle(tour, order, coins, "order-late");
    }

    [Tour.Stop(50, Trip = Trip)]
    static void NoticeBoard(Tour tour)
    {
        tour.Press("OrderBar");
        tour.See<WindowOrderList>();
        tour.Picture("order-list");
        tour.BackToShop();
    }

    static StoreOrderNPC AwaitCaller(Tour tour)
    {
        // TakeNews is called again on each check, and the customer is looked for only when it
        // returns false. The icon is needed too, as Answer presses it.
        tour.Until("a customer with an order", () => !tour.TakeNews() && Caller?.FloatShoppingIcon != null, seconds: 180);
        tour.BackToShop();
        return Caller!;
    }

    static StoreOrderInfo Answer(Tour tour, string button)
    {
        // The customer is kept here because Caller finds only those still waiting, which this one
        // no longer is after the reply.
        var caller = AwaitCaller(tour);
        tour.Picture("order-in-shop");
        tour.Press(caller.FloatShoppingIcon!.Marker.Object);
        tour.See<PanelStoreOrder>();
        tour.Picture("order-offered");
        tour.Press($"PanelStoreOrder/{button}");
        tour.BackToShop();
        return caller.StoreOrderInfo;
    }

    static void VisitInInn(Tour tour, StoreOrderInfo order)
    {
        tour.Press("WindowShopMain/Inn");
        tour.Until("the customer at the bar", () => !tour.TakeNews() && LocalPlayer.GetInnStoreNPCData(order.DataID) != null);
        tour.Picture("customer-in-inn");
        OpenAtBar(tour, order);
    }

    static void OpenAtBar(Tour tour, StoreOrderInfo order)
    {
        // Single throws unless exactly one customer at the bar has this order, so a missing or
        // doubled customer ends the stop here.
        tour.Press(InnController.Instance.Customers.Single(customer => customer.Order == order).innpcobj!.OrderBtn);
        tour.See<PanelStoreOrder>();
    }

    /// <summary>
    /// Needs the dialog open on its delivery page. Compares the stock before and after: if a line
    /// of 3 goes from a stock of 10, 7 must be left.
    /// </summary>
    static void HandIn(Tour tour, StoreOrderInfo order)
    {
        // FindAll makes a new list, so the lines that were open before the press can still be
        // counted afterwards.
        var open = order.RequireItems.FindAll(line => !line.HaveSubmitted);
        int stock = Me.OwnEquipments.Count;
        tour.Press("PanelStoreOrder/HandIn");
        // Gives the delivery and its animation time to run before the lines and the stock are
        // read.
        tour.Rest(1.5f);
        int given = open.Where(line => line.HaveSubmitted).Sum(line => line.Count);
        Tour.Expect(
            given > 0 && Me.OwnEquipments.Count == stock - given,
            $"Of {stock} pieces {given} were handed in, and {Me.OwnEquipments.Count} are left."
        );
    }

    /// <summary>
    /// Expects the settlement to be under way already, through the last delivery or the deadline.
    /// The purse must match to the coin.
    /// </summary>
    static void Settle(Tour tour, StoreOrderInfo order, long coins, string picture)
    {
        tour.Until($"a purse of {coins}", () => Me.Coin == coins && order.State == StoreOrderState.NotAssigned);
        // The dialog ignores the press on Over until CanClose is true, so the picture and the
        // press wait for it.
        tour.Until("the settlement", () => !tour.TakeNews() && UIManager.TryGetWindow<PanelStoreOrder>()!._panelSettlement.CanClose);
        tour.Picture(picture);
        tour.Press("PanelStoreOrder/Over");
        // The customer must have gone before the inn is left, so that the next order finds an
        // empty bar.
        tour.Until("an empty bar", () => InnController.Instance.Customers.Count == 0);
        tour.Press("WindowInn/Leave");
        tour.BackToShop();
    }

    // ---- the inn

    /// <summary>Enlarges the inn and opens the keeper's page from the town: both must also work there, and lead back to it.</summary>
    [Tour.Stop(55, Trip = Trip)]
    static void LargerInn(Tour tour)
    {
        tour.Press("WindowShopMain/Town");
        tour.BackTo<TownMenuPanel>();
        tour.Press("TownMenuPanel/Inn");
        tour.Press("InnUpgradeEnterance");
        Confirm(tour);
        tour.See<NewQuestZone>();
        tour.Picture("larger-inn");
        tour.BackTo<WindowInn>();
        // The inn was entered from the town, so leaving must lead back there. The next press
        // relies on it.
        tour.Press("WindowInn/Leave");
        tour.Press("TownMenuPanel/Keeper");
        tour.See<KeeperPage>();
        tour.Picture("keeper-in-town");
        tour.BackTo<TownMenuPanel>();
        tour.Picture("back-in-town");
        tour.Press("TownMenuPanel/Shop");
        // Seeing the shop's window is not enough, since the loading panel may still lie over it.
        tour.Until("the shop", () => !tour.TakeNews() && tour.Sees<WindowShopMain>() && !tour.Sees<PanelLoading>());
        tour.BackToShop();
    }

    // ---- the fever

    [Tour.Stop(60, Trip = Trip)]
    static void Fever(Tour tour)
    {
        TaskStops.KeepShop(tour, "a full fever bar", () => tour.Reaches("StartFever"));
        // Read before the fever starts, as the crowd is measured against the normal limit: 6
        // visitors must become 12.
        int visitors = Me.GetVisitorLimit();
        tour.Press("StartFever");
        tour.See<WindowWarning>();
        tour.Press(UIManager.TryGetWindow<WindowWarning>()!.Tp2_Button2.Object);
        tour.Until("the fever's crowd", () => Me.IsExcitedState && NPCController.GetInstance()!.ShopingHeros.Count == 2 * visitors);
        tour.Rest(25);
        tour.Picture("fever");
        // Waits for the fever to end with at least one sale counted. The account's picture is not
        // taken in this class, so the next check looks for it in the notes.
        TaskStops.KeepShop(tour, "the fever's account", () => Me.DetailData is { InExcitMode: 0, MyHighSaleInfo.SaleCount: > 0 });
        Tour.Expect(
            tour.Notes.Pictures.Contains("fever-account") && LastFeverList.ranksingle >= 0,
            "The fever has no account, or no place."
        );
        tour.Press("WindowShopMain/Tickets");
        tour.See<SaleFeverAccount>();
        tour.Press(UIManager.TryGetWindow<SaleFeverAccount>()!.pages.Object.GetAllBelow<NewTabCell>()[1].Unactived);
        tour.Picture("fever-ranking");
        tour.BackToShop();
    }

    // ---- looks

    static AvatarSource Hat =>
        ConfigCache.AvatarSourceArray.First(part => part is { PartIndex: AvatarPart.Hair, CanBuy: true, CostCurrency: > 0 });

    /// <summary>
    /// Its price may be zero, unlike the hair's. Dress subtracts it in either case.
    /// </summary>
    static AvatarIconSource Picture =>
        ConfigCache.AvatarIconSourceArray.First(icon => icon is { Type: AvatarIconType.Center, CanBuy: true });

    static ReceptionDeskSource Desk => ConfigCache.ReceptionDeskSourceArray.First(look => look.CoinPrice > 0);

    [Tour.Stop(70, Trip = Trip)]
    static void Dress(Tour tour)
    {
        // The balance is worked out before anything is bought, and checked only after the
        // portrait, so it covers both purchases.
        int gems = Me.Currency - Hat.CostCurrency - Picture.CostCurrency;
        tour.Press("WindowShopMain/Keeper");
        tour.Press("KeeperPage/ToDress");
        var page = UIManager.TryGetWindow<KeeperPage>()!;
        PressTab(tour, page._panelKeeperAvatar._tabAvatarParts, 2);
        Choose(tour, page._panelKeeperAvatar.Shelf, Hat);
        tour.Press("KeeperPage/Save");
        tour.Press("KeeperPage/Buy");
        tour.Until("the new hair", () => Me.HasOwn(Hat));
        tour.BackTo<KeeperPage>();
        PressTab(tour, page.DressTabs, 2);
        Choose(tour, page._panelAvatarIconList.Shelf, Picture);
        Confirm(tour);
        tour.Until("the new portrait", () => Me.SelectingAvatarIconCenterSource == Picture && Me.Currency == gems);
        tour.BackToShop();
        tour.Picture("new-looks");
        // Noted last, when the orders, inn, fever and looks have all had their changes.
        tour.Notes.Belongings = Belongings();
    }

    /// <summary>Buys a new reception desk. Runs first, before a crowd hides the old one.</summary>
    [Tour.Stop(5, Trip = Trip)]
    static void NewDesk(Tour tour)
    {
        var desk = ShopController.Instance!.Shop.GetAnyDecorationByID(Me.CurrentReceptionDeskInfo!.DataID)!;
        // Read before the purchase, because the new desk must raise it.
        int charm = Me.DecorationPointsCount;
        // The condition also acts: each check tries to take the desk, but only once the hand can
        // reach it.
        tour.Until("the desk in the hand", () =>
            !tour.TakeNews() && tour.Hand.Reach(desk.Object) != null && FurnitureStops.Take(tour, desk)
        );
        tour.Press("WindowShopMain/Info");
        tour.See<WindowReceptionDesk>();
        tour.Press(tour.World.FindAll<CellReceptionDesk>().Find(cell => cell.theSrc == Desk)!.Object);
        tour.Press("WindowReceptionDesk/Buy");
        Confirm(tour);
        tour.Until("the new desk and its charm", () => Me.CurrentReceptionDeskID == Desk.id && Me.DecorationPointsCount > charm);
        tour.BackToShop();
        tour.Hand.Press(Key.Escape);
    }

    static void PressTab(Tour tour, NewTableList tabs, int index) => tour.Press(tabs.Object.GetAllBelow<NewTabCell>()[index].Unactived);

    /// <summary>
    /// Scrolls until the cell is there, then presses it. Looks are compared by reference, so the
    /// caller must pass the configuration's own object.
    /// </summary>
    static void Choose(Tour tour, AvatarShelf shelf, ILook look) =>
        tour.Press(tour.ScrollTo<LookCell>(shelf.Rows, cell => cell.Look == look, cell => cell.Object.Get<Button>()!));

    static void Confirm(Tour tour)
    {
        tour.See<UseGemConfirm>();
        tour.Press(UIManager.TryGetWindow<UseGemConfirm>()!.KBtn.Object);
    }

    /// <summary>
    /// Puts what must survive a restart into text, one line for each store and then the rest. The
    /// comparison is line by line, so a changed order of stores fails too.
    /// </summary>
    static List<string> Belongings() =>
        [
            .. Orders.Select(order =>
                $"store {order.DataID}: favour {order.FavorValue}, {order.AcceptCount} accepted, {order.RefuseCount} refused"
            ),
            $"inn {Me.BriefData.InnLevel}",
            $"fever takings {Me.DetailData.MyHighSaleInfo.SaleGainCount}",
            $"hair {Me.GetSelectedAvatarInfo(AvatarPart.Hair)?.DataID}, portrait {Me.SelectingAvatarIconCenterSource?.SourceID}, desk {Me.CurrentReceptionDeskID}",
        ];

    /// <summary>
    /// Needs the notes that Dress wrote before the restart. On failure both lists are printed, to
    /// show which entry differs.
    /// </summary>
    [Tour.Stop(1010, Trip = Trip)]
    static void AllIsKept(Tour tour)
    {
        Tour.Expect(
            Belongings().SequenceEqual(tour.Notes.Belongings),
            $"Before the restart: {string.Join("; ", tour.Notes.Belongings)}. Now: {string.Join("; ", Belongings())}."
        );
        tour.Press("WindowShopMain/Keeper");
        tour.Picture("keeper-after-restart");
        tour.BackToShop();
    }
}
