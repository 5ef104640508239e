/*
 * Plays one faction order from beginning to end in four stops of the same trip. Donate gives to a
 * neighbour, Deliver accepts the order and asks the guild for its last line, Settle ends it, and
 * Rewards spends keys and waits for the next offer. The stops share no fields but rely on what
 * earlier ones left in the game, so their numbers must keep this order.
 */
namespace Morvex;

/// <summary>Tour stops for factions: an order from offer to settlement, help within the guild, and the rewards.</summary>
static class FactionStops
{
    const string Trip = "factions";
    const int Crown = 1,
        LastLine = 3;

    /// <summary>
    /// Looked up on each use, because Gamer.RenewLegionOrder replaces the object and a kept
    /// reference would go stale.
    /// </summary>
    static LegionOrderInfo Order => Me.GetLegionOrder(Crown)!;

    static void VisitCrown(Tour tour)
    {
        tour.Press("WindowShopMain/Inn");
        tour.Press("LegionEnterance");
        // While the window is missing the comparison with null is false, so the wait simply goes
        // on.
        tour.Until("the factions' news", () => LegionListView.GetInstance()?.MainLSR.Total > 0);
        tour.Picture("factions");
        tour.Press(tour.World.FindAll<LegionListCell>().Find(cell => cell.LegionID == Crown)!.Object);
    }

    static void LeaveInn(Tour tour)
    {
        tour.BackTo<WindowInn>();
        tour.Hand.Press(Key.Escape);
        tour.BackToShop();
    }

    static LegionOrderProcessCell Line(Tour tour, int index) =>
        tour.World.FindAll<LegionOrderProcessCell>().Find(cell => cell.Index == index)!;

    [Tour.Stop(10, Trip = Trip)]
    static void Donate(Tour tour)
    {
        tour.Press("Guild");
        tour.Press("_objApply");
        // Waits for exactly two appeals. A different number would never satisfy it.
        tour.Until("the neighbours' appeals", () => Me.FirmLegionOrderAppeals.Count == 2);
        tour.Press("WindowFirm/OrdersTab");
        tour.Picture("appeals");
        // Taken before the gift, to compare with below.
        int credit = Me.DetailData.Credit;
        tour.Press("submitbtn");
        tour.Press("SingleItemSubmitPanel/Submit");
        tour.Until("credit for the gift", () => Me.DetailData.Credit > credit && Me.DetailData.AppealOrderDonateCount > 0);
        tour.BackToShop();
    }

    [Tour.Stop(20, Trip = Trip)]
    static void Deliver(Tour tour)
    {
        VisitCrown(tour);
        tour.Picture("offer");
        tour.Press("Accept");
        tour.Until("the order", () => Order.Runs);
        for (int index = 0; index < LastLine; index++)
        {
            tour.Press(Line(tour, index).ProcessButtonGroup);
            tour.Picture("deliver");
            tour.Press("SingleItemSubmitPanel/Submit");
            tour.Until("a full line", () => Order.Stage > index);
        }
        tour.Press(Line(tour, LastLine)._btnFirmAppeal.Object);
        tour.Press("OrderHelpWarning/Ask");
        tour.Until("the appeal", () => Me.GetAppealOrder(Me.UserID, Crown) != null);
        // Help is expected only after some time, so the clock moves on before the wait for the
        // first piece.
        tour.Pass(TimeSpan.FromMinutes(11));
        tour.Until("first help", () => Order.PurchaseItems[LastLine].SubmittedCount > 0);
        tour.Picture("order");
        tour.Press(Line(tour, LastLine)._btnFirmAppeal2);
        tour.Picture("donors");
        LeaveInn(tour);
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void Settle(Tour tour)
    {
        // Gives the neighbours another hour to fill the last line, which Deliver left open.
        tour.Pass(TimeSpan.FromHours(1));
        VisitCrown(tour);
        tour.Until("the rest of the help", () => Order.HasCompleted);
        // Read before the order ends. The check below wants the exact sum, so coins from anywhere
        // else in between would make it fail.
        long coins = Me.Coin;
        tour.Press("BtnEndOrder");
        tour.See<LegionOrder_Account>();
        tour.Picture("settlement");
        tour.Press("gainrewarditem");
        Tour.Expect(Me.Coin == coins + Order.EarnedCoins, "The order has not paid what its settlement says.");
    }

    [Tour.Stop(1020, Trip = Trip)]
    static void Rewards(Tour tour)
    {
        tour.Press("Unlocked");
        tour.Until("the prestige reward", () => Me.GetLegionRelationInfo(Crown)!.HasGotPrestigeStageReward(0));
        // TakeNews is itself the condition and is called until it returns true.
        tour.Until("the piece of furniture it brings", tour.TakeNews);
        tour.Press("ChestsTab");
        // Read before buying, because the wait below wants exactly one key more.
        int keys = Me.DetailData.KeyCount;
        tour.Press("BuyKeys");
        tour.Press("PanelBuyItem/Buy");
        tour.Press("KBtn");
        tour.Until("a key more", () => Me.DetailData.KeyCount == keys + 1);
        tour.Press("Open0");
        tour.Until("the open chest", () => tour.Hand.Find("Opened") != null);
        tour.Rest(0.3f);
        // Taken before the stop waits for GetItem, to show the chest itself.
        tour.Picture("chest", atOnce: true);
        tour.See<GetItem>();
        tour.Picture("from-the-chest");
        tour.Press("OrdersTab");
        // Time passes up to the next offer. Order is then looked up afresh, and HaveAccepted is
        // false once the new offer is there.
        tour.PassUntil(Order.NextOfferTime);
        tour.Until("the next offer", () => !Order.HaveAccepted);
        LeaveInn(tour);
    }
}
