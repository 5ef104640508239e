namespace Morvex;

/// <summary>The tour's player watches the customers, and trades with them in every way.</summary>
static class TradeStops
{
    enum Way
    {
        AsAsked,
        Dearer,
        Cheaper,
        Instead,
        InsteadAndDearer,
    }

    const string Bought = "bought",
        Refused = "refused",
        Sold = "sold";

    static IEnumerable<ShopingHero> Customers => NPCController.GetInstance()?.ShopingHeros ?? [];

    public static IEnumerable<ShopingHero> Waiting => Customers.Where(person => person.State == ShopingHero.Status.Shopping);

    /// <summary>Watches customers come and go for some minutes, while the tour looks after the shop and serves them.</summary>
    [Tour.Stop(100)]
    static void Watch(Tour tour)
    {
        const float minutes = 4,
            longestWalk = 90;
        var seen = new Dictionary<ShopingHero, (ShopingHero.Status State, double Since)>();
        HashSet<ShopingHero> came = [];
        tour.Stepped += Look;
        double end = tour.World.Time + minutes * 60;
        TaskStops.KeepShop(tour, "the end of watching", () => tour.World.Time > end);
        tour.Stepped -= Look;
        int gone = seen.Count(one => one.Key.Gone && one.Value.State == ShopingHero.Status.Leaving);
        Tour.Expect(came.Count >= 5 && gone >= 3, $"In {minutes} minutes {came.Count} customers came and {gone} went.");
        Log.Info($"Tour: {came.Count} customers came, {gone} went");

        void Look()
        {
            double now = tour.World.Time;
            foreach (var person in Customers)
            {
                if (!seen.TryGetValue(person, out var last) || last.State != person.State)
                    seen[person] = last = (person.State, now);
                if (person.State == ShopingHero.Status.Shopping)
                    came.Add(person);
                Tour.Expect(
                    person.State == ShopingHero.Status.Shopping || now - last.Since < longestWalk,
                    $"Customer {person.PeopleID} is stuck while {person.State}."
                );
            }
        }
    }

    [Tour.Stop(300)]
    static void Haggle(Tour tour)
    {
        TaskStops.KeepShop(tour, "every kind of trade", () =>
            tour.Done(Sold) >= 10
            && tour.Done(Bought) > 0
            && tour.Done(Refused) > 0
            && Enum.GetValues<Way>().All(way => tour.Done(Name(way)) > 0)
        );
    }

    /// <summary>Waits until some customers know what they want.</summary>
    public static void AwaitCustomers(Tour tour)
    {
        tour.Until("customers with wishes", () => Waiting.Count() >= Math.Max(2, Me.GetVisitorLimit() / 2 + 1), seconds: 180);
        tour.BackToShop();
    }

    static string Name(Way way) => $"{Sold} {way}";

    static bool Stocked(CustomerInfo customer) => Me.HasEquipmentToSell(customer.TradedItem.DataID, customer.TradedItem.eQuality, true) > 0;

    static bool Coming(CustomerInfo customer) => Me.GetAllProductSlots.Any(slot => slot.EquipmentDataID == customer.TradedItem.DataID);

    /// <summary>Trades with a waiting customer whose item isn't still being made. Returns false if nobody was served.</summary>
    public static bool Serve(Tour tour)
    {
        var bubble = Waiting
            .Where(person => person.TheShoppingHeroInfo is var wish && (!wish.isBuyOrSale || Stocked(wish) || !Coming(wish)))
            .Select(person => person.FloatShoppingIcon?.MainFrame.GetBelow<Button>()?.Object)
            .FirstOrDefault(bubble => bubble != null && tour.Hand.Reach(bubble) != null);
        if (bubble == null)
            return false;
        tour.Hand.Click(bubble);
        tour.Rest(0.8f);
        while (tour.TakeNews()) { }
        if (WindowSale.GetInstance() is not { CurrentCustomerInfo: var customer } window)
            return false; // the customer has stepped aside
        if (customer.isBuyOrSale)
            Sell(tour, window, customer);
        else
            Buy(tour, customer);
        return true;
    }

    static int Price(CustomerInfo customer) => Me.CalcSellPrice(customer, customer.TradedItem);

    /// <summary>Sells in the way that was tried least, of those that are possible now. One customer is refused, to test that too.</summary>
    static void Sell(Tour tour, WindowSale window, CustomerInfo customer)
    {
        int energy = Me.DetailData.Energy;
        bool haggles = Me.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale),
            stocked = Stocked(customer);
        var offer = window
            ._panelTradeRecommend._cellRecommendEquipments.Where(cell => cell.EnergyCost <= energy && tour.Hand.Reach(cell.Object) != null)
            .MinBy(cell => cell.EnergyCost);
        var ways = Enum.GetValues<Way>()
            .Where(way =>
                way switch
                {
                    Way.AsAsked => stocked,
                    Way.Dearer => stocked && haggles && energy >= customer.SurchargeEnergy(),
                    Way.Cheaper => stocked && haggles && energy < Me.EnergyLimit,
                    _ => offer != null,
                }
            )
            .OrderBy(way => tour.Done(Name(way)))
            .ToList();
        if (ways.Count == 0 || haggles && tour.Done(Refused) == 0)
        {
            Refuse(tour);
            return;
        }
        var way = ways[0];
        if (way is Way.Instead or Way.InsteadAndDearer)
        {
            if (window._panelTradeRecommend._cellRecommendEquipments.Count(cell => cell.Running) >= 2)
                tour.Picture("recommending");
            int item = offer!.EquipmentSourceID;
            tour.Press(offer.Object);
            tour.Until("the other piece", () => customer.TradedItem.DataID == item && !window.DuringEquipmentChange);
            if (Me.DetailData.Energy < customer.SurchargeEnergy())
                way = Way.Instead;
        }
        if (way is Way.Dearer or Way.InsteadAndDearer)
            Bargain(tour, customer, "Raise", +1, "a-higher-price");
        if (way is Way.Cheaper)
            Bargain(tour, customer, "Lower", -1, null);
        // The end of a fever would change the price just before the click.
        tour.Until("a price that holds", () => !Me.IsExcitedState || Me.DetailData.ExcitedEndTime > SystemClock.UtcNow.AddSeconds(3));
        Close(tour, "Accept", Price(customer), -1);
        tour.Did(Name(way));
        tour.Did(Sold);
    }

    static void Buy(Tour tour, CustomerInfo customer)
    {
        if (Me.IsInventoryFull() || Me.Coin < Price(customer) || Me.DetailData.Energy < customer.DiscountEnergy() || tour.Done(Bought) > 0)
        {
            Refuse(tour);
            return;
        }
        Bargain(tour, customer, "Raise", -1, "a-seller");
        Close(tour, "Accept", -Price(customer), +1);
        tour.Did(Bought);
    }

    static void Refuse(Tour tour)
    {
        Close(tour, "Refuse", 0, 0);
        tour.Did(Refused);
    }

    static void Bargain(Tour tour, CustomerInfo customer, string button, int direction, string? picture)
    {
        int before = Price(customer);
        tour.Press($"WindowSale/{button}");
        Tour.Expect(Math.Sign(Price(customer) - before) == direction, $"'{button}' has made {Price(customer)} of {before}.");
        if (picture != null)
            tour.Picture(picture);
    }

    /// <summary>Ends the trade, and checks coins and stock after the realm's answer.</summary>
    static void Close(Tour tour, string button, long coins, int pieces)
    {
        var expected = (Me.Coin + coins, Me.OwnEquipments.Count + pieces);
        tour.Press($"WindowSale/{button}");
        tour.Rest(1.5f);
        tour.Until($"coins and stock of {expected} after the trade", () =>
            (Me.Coin, Me.OwnEquipments.Count) == expected && !tour.Sees<WindowSale>()
        );
    }
}
