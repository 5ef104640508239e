namespace Morvex;

/// <summary>
/// Tour stops for the first minutes of a slow and wilful player, who reads for a minute, presses Escape, and does things before being told to.
/// </summary>
static class DawdlerStops
{
    const string Trip = "dawdler";
    const float Minute = 60;

    static bool Guided => TeachguideMgr.Instance.Guiding;

    static TaskInfo Task => Me.DetailData.CurrentTask!;

    [Tour.Stop(10, Trip = Trip, Account = TourAccount.Outside)]
    static void Linger(Tour tour)
    {
        TourStops.Enter(tour);
        tour.Until("the story", () => tour.Reaches("ContinueItem"));
        tour.Rest(Minute);
        tour.Press("ContinueItem");
        tour.Rest(Minute);
        tour.Write("nameField", new string('W', 16));
        tour.Hand.Press(Key.Enter);
        tour.See<UITalk>();
        tour.Rest(Minute);
        Tour.Expect(!WindowDailySign.Entered, "The calendar has opened over the story.");
        while (tour.Sees<UITalk>())
            tour.TakeNews();
        tour.See<WindowDailySign>();
        tour.Rest(1);
        Tour.Expect(!tour.Reaches("LeftGuideTip"), "The guide speaks over the calendar.");
    }

    [Tour.Stop(20, Trip = Trip)]
    static void EscapeFromTheWorkshop(Tour tour)
    {
        TeachStops.Follow(tour, "ShopMain_CraftSlot", "a-long-name");
        TeachStops.AwaitArrow(tour, "Product_Build");
        tour.Hand.Press(Key.Escape);
        tour.Rest(1);
        Tour.Expect(Guided, "Escape has left the player without his guide.");
        TeachStops.Follow(tour, "Product_Build");
        TeachStops.TakeFirstPiece(tour);
        TaskStops.Claim(tour);
    }

    /// <summary>The player logs out while the guide explains wishes, and must find the guide there again.</summary>
    [Tour.Stop(30, Trip = Trip)]
    static void LeaveInTheMiddle(Tour tour)
    {
        TeachStops.AwaitArrow(tour, "ShopMain_SellItemIcon");
        tour.Rest(Minute);
        tour.Picture("wishes");
        Tour.Expect(
            TradeStops.Waiting.All(person => person.FloatShoppingIcon?.EquipmentIcon.Object.ActiveInTree == true),
            "A customer waits without showing his wish."
        );
        TourStops.Leave(tour);
        Tour.Expect(!Guided, "The guide has followed the player to the login form.");
        TourStops.Enter(tour);
        tour.Until("the shop", () => !tour.TakeNews() && tour.Sees<WindowShopMain>() && !tour.Sees<PanelLoading>());
        TeachStops.AwaitArrow(tour, "ShopMain_SellItemIcon");
    }

    /// <summary>The player ignores the framed bubble and the guide's words.</summary>
    [Tour.Stop(40, Trip = Trip)]
    static void SellHisOwnWay(Tour tour)
    {
        TaskStops.KeepShop(tour, "the first sale", () => Task.HaveAchievement);
        Tour.Expect(!Guided, "The guide explains a sale that is over.");
        TaskStops.Claim(tour);
    }

    /// <summary>The player leaves the catalogue, looks at another page, and finds the rack without help.</summary>
    [Tour.Stop(50, Trip = Trip)]
    static void Stray(Tour tour)
    {
        TeachStops.Follow(tour, "ShopMain_FurnitureIcon");
        TeachStops.AwaitArrow(tour, "Furniture_RackTab");
        tour.BackToShop();
        tour.Press("WindowShopMain/Furniture");
        TeachStops.AwaitArrow(tour, "Furniture_RackTab");
        tour.Press("_toggleExchange");
        TeachStops.AwaitArrow(tour, "Furniture_RackTab");
        tour.Picture("another-page");
        tour.Press("_toggleOnSale");
        tour.BackToShop();
        TaskStops.KeepShop(tour, "the tasks of haggling", () => TaskStops.Goal?.Type == TaskType.RecommendEquipment);
        Tour.Expect(!Guided, "A guide has stayed behind.");
        tour.Picture("on-his-own");
    }
}
