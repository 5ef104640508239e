/*
 * Drives the offer windows as an automated tour that buys with play money, takes pictures and
 * checks what arrives. The stops are numbered 10 to 60 and build on each other. The purchase from
 * the bee also makes the first-purchase reward claimable for the next stop, and the fund and the
 * cascade steps continue in the pay window that the bag stop opened.
 */
namespace Morvex;

/// <summary>Tour stops for offers: buys one of each kind, with play money.</summary>
static class OfferStops
{
    const string Trip = "offers",
        Pay = "PlayMoneyDialog/PayButton";

    [Tour.Stop(10, Trip = Trip)]
    static void Bee(Tour tour)
    {
        var people = NPCController.GetInstance()!;
        // The board is added only when the bee's trigger starts, so it can come later than the
        // bee; the presses below need both.
        tour.Until("the bee", () => people.Bee != null && FloatBeeNpc.GetInstance() != null);
        tour.Picture("bee");
        // While the greeting is up, a press merely swaps it for the main board. The offers open
        // with the press after that.
        if (tour.Reaches("Greeting"))
            tour.Press("Greeting");
        tour.Press(FloatBeeNpc.GetInstance()!.Main);
        tour.Picture("bee-offer");
        tour.Press("WindowBeeNpc/BuyBtn");
        // Expects the first row of the table, so the tour's player must be at a level where that
        // row is the one on offer.
        tour.Receive(Pay, [.. ConfigCache.LevelPurchaseArray[0].Content]);
        tour.Picture("bee-sold");
        tour.Press("WindowBeeNpc/close");
        tour.Until("the bee to leave", () => people.Bee == null, 90);
    }

    [Tour.Stop(20, Trip = Trip)]
    static void FirstPurchase(Tour tour)
    {
        tour.Press("WindowShopMain/Present");
        tour.Picture("first-purchase");
        tour.Receive("GetReward", [.. Me.CurrentChargeReward!.RewardItems]);
        tour.Picture("first-purchase-taken");
        tour.BackToShop();
        Tour.Expect(!tour.Reaches("WindowShopMain/Present"), "The present is still on offer.");
    }

    [Tour.Stop(30, Trip = Trip)]
    static void Bag(Tour tour)
    {
        tour.Press("WindowShopMain/Offers");
        tour.Press("WindowPay/Goods");
        tour.Picture("bags");
        var shown = UIManager.TryGetWindow<WindowPay>()!.Object.GetBelow<PanelGoodsBag>()!.Object.GetAllBelow<CellGameCommand>();
        // Read from the cells before buying, so the delivery is compared with what the window
        // promised. Cells without a command are dropped.
        GamerCommand[] inside = [.. shown.Select(static cell => cell.MyCurrentCmd).OfType<GamerCommand>()];
        // An empty list would leave Receive with nothing to check.
        Tour.Expect(inside.Length > 0, "The bag shows nothing.");
        tour.Press("_btnPurchase");
        tour.Receive(Pay, inside);
    }

    [Tour.Stop(40, Trip = Trip)]
    static void Fund(Tour tour)
    {
        tour.Press("WindowPay/Growbag");
        tour.Press("BuyFund");
        tour.Press(Pay);
        // Needs more than the payment: the player must also have reached a level whose reward
        // isn't taken yet.
        tour.Until("a reward of the fund", () => Me.HaveGrowthFundReward);
        tour.BackTo<WindowPay>();
        tour.Picture("fund");
        var first = ConfigCache.GrowthFundConfig!.LevelRewards[0];
        // The object's name counts one above the level: a first level of 10 is looked up as
        // Stage11.
        tour.Receive($"Stage{first.Level + 1}", first.Gems!);
    }

    [Tour.Stop(50, Trip = Trip)]
    static void Steps(Tour tour)
    {
        tour.Press("WindowPay/CascadePurchase");
        // One button sells whichever step is next, so the steps must be expected in the order of
        // the table.
        foreach (var step in CascadePurchaseSource.OnSale!.Purchases)
        {
            tour.Press("WindowPay/BuyBtn");
            tour.Receive(Pay, [.. step.Goods]);
            tour.BackTo<WindowPay>();
        }
        tour.Picture("steps-bought");
    }

    [Tour.Stop(60, Trip = Trip)]
    static void Vip(Tour tour)
    {
        // Taken before the purchase, because the player may own flames already: with 5 now, the
        // wait below ends at 6 or more.
        int flames = Me.FireCount;
        tour.BackToShop();
        tour.Press("WindowShopMain/Board");
        tour.Press("PanelGamerBoard/BuyVip");
        tour.Press("DialogVipCards/Buy");
        tour.Press(Pay);
        tour.Until("VIP and its flames", () => Me.IsVip && Me.FireCount > flames);
        tour.Picture("vip-bought");
        tour.BackTo<PanelGamerBoard>();
        // Compares the board's text with the player's data, which shows whether the board was
        // redrawn after the purchase.
        Tour.Expect(PanelGamerBoard.GetInstance()!.vipgroup.FireCount.Value == $"{Me.FireCount}", "The board has missed the new flames.");
        tour.Press("PanelGamerBoard/VipPage");
        tour.Receive("WindowPay/Take", new GamerCommand(GamerCommandType.Add_Currency, ConfigCache.VipGuardianConfig.DailyCurrency));
        tour.Press("Guardian1");
        tour.Press("Light");
        tour.Press("Confirm");
        // The guardian counts as working once the player's data gives swords an acceleration, not
        // merely once the button was pressed.
        tour.Until("faster swords", () => Me.GetVipGuardianAcceleratePercent(EquipmentType.Swords) > 0);
        tour.Picture("guardian-lit");
        tour.BackTo<WindowPay>();
        tour.Press("MoreFlames");
        tour.Picture("more-flames");
        tour.BackToShop();
    }
}
