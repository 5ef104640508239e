namespace Morvex;

/// The tour serves customers: a newcomer's first one, then ten with every kind of bargaining, and one who sells.
static class TradeStops
{
    /// Seconds until somebody has come in, looked round and made up his mind.
    const float Visit = 240;

    [Tour.Stop(200)]
    static void FirstSale(Tour tour)
    {
        long coins = Gamer.Instance.Coin;
        Serve(tour, HasGoods, "first-customer", "Accept");
        tour.Until("the coins", () => Gamer.Instance.Coin > coins);
        tour.Picture("first-sale");
    }

    /// In an account with something of everything.
    [Tour.Stop(912)]
    static void Merchant(Tour tour)
    {
        tour.Press("ToRegister");
        tour.Write("_panelRegister/Input_UserName", Tour.RichAccount);
        tour.Write("_panelRegister/Input_Password", "a long secret");
        tour.Press("_panelRegister/Register");
        tour.Press("_panelServerList/Enter");
        tour.See<PanelName>();
        tour.Press("ContinueItem");
        tour.Press("Random");
        tour.Press("NameLayer/Enter");
        tour.See<WindowShopMain>();
        tour.Picture("merchant");
    }

    [Tour.Stop(916)]
    static void Customers(Tour tour)
    {
        Serve(tour, static customer => !customer.isBuyOrSale, "seller", "Raise", "Raise", "Accept");
        string[][] ways = [["Accept"], ["Raise", "Accept"], ["Lower", "Accept"], ["Raise", "Refuse"], ["Lower", "Refuse"], ["Offer", "Accept"], ["Offer", "Raise", "Accept"], ["Accept"], ["Raise", "Accept"], ["Accept"]];
        for (int i = 0; i < ways.Length; i++) Serve(tour, HasGoods, $"customer-{i + 1}", ways[i]);
        for (int quiet = 0; quiet < 3; quiet++)
        {
            tour.Rest(1);
            if (Celebrated(tour)) quiet = -1;
        }
        tour.Picture("served");
    }

    /// Puts away what tells of a new level or of what it opened; false: there was nothing.
    static bool Celebrated(Tour tour)
    {
        if (UIManager.TryGetWindow<PlayerLevelUP>() is { } level) level.ClosePanel();
        else if (UIManager.TryGetWindow<UnlockNewFurniture>() is { } design && tour.Hand.Reach(design.Object) != null) tour.Hand.Click(design.Object);
        else return false;
        return true;
    }

    static bool HasGoods(CustomerInfo customer) => customer.isBuyOrSale && Gamer.Instance.HasEquipmentToSell(customer.TradedItem.DataID, customer.TradedItem.eQuality, true) > 0;

    /// Waits for somebody like that, takes his bubble, and presses the buttons in turn.
    static void Serve(Tour tour, Predicate<CustomerInfo> wanted, string picture, params string[] presses)
    {
        // A full shop lets nobody new in: others are sent away after a while.
        while (!Meet(tour, wanted, picture, 15))
        {
            tour.Press("WindowSale/Refuse");
            tour.Until("the shop", () => !tour.Sees<WindowSale>());
        }
        tour.Picture(picture);
        foreach (string press in presses)
        {
            if (press == "Offer")
            {
                var cells = WindowSale.GetInstance()!._panelTradeRecommend._cellRecommendEquipments;
                if (cells.Find(cell => tour.Hand.Reach(cell.Object) != null) is not { } cell) continue;
                tour.Hand.Click(cell.Object);
                tour.Rest(0.8f);
            }
            else tour.Press("WindowSale/" + press);
            if (press is not ("Accept" or "Refuse")) tour.Picture($"{picture}-{press.ToLowerInvariant()}", rest: 0.3f);
        }
        tour.Until("the shop", () => !tour.Sees<WindowSale>());
        tour.Rest(0.5f);
    }

    /// Opens the trade with such a customer; false: with anybody, for none such has come in so many seconds.
    static bool Meet(Tour tour, Predicate<CustomerInfo> wanted, string name, float patience)
    {
        bool found = false;
        double end = tour.World.Time + patience;
        tour.Until($"{name} at the desk", () =>
        {
            if (Celebrated(tour)) return false;
            if (tour.Sees<WindowSale>()) return true;
            if (Bubble(tour, wanted) is { } bubble) Take(bubble, true);
            else if (tour.World.Time > end && Bubble(tour, static _ => true) is { } other) Take(other, false);
            return tour.Sees<WindowSale>();

            void Take(SceneObject bubble, bool right)
            {
                tour.Hand.Click(bubble);
                found = right;
            }
        }, Visit);
        tour.Rest(0.5f);
        while (tour.Reaches("DialogpassLayer"))         // the guide has a word to say
        {
            tour.Hand.Click("DialogpassLayer");
            tour.Rest(0.4f);
        }
        return found;
    }

    static SceneObject? Bubble(Tour tour, Predicate<CustomerInfo> wanted)
    {
        foreach (var person in NPCController.GetInstance()?.ShopingHeros ?? [])
            if (person.State == ShopingHero.Status.Shopping && person.TheShoppingHeroInfo.TradedItem.DataID > 0 && wanted(person.TheShoppingHeroInfo)
                && person.FloatShoppingIcon is { MainFrame.Active: true } icon && icon.MainFrame.GetBelow<Button>()?.Object is { } bubble && tour.Hand.Reach(bubble) != null) return bubble;
        return null;
    }
}
