namespace Morvex;

/// <summary>Tour stops for the first login, quitting, and logging in again.</summary>
static class TourStops
{
    const string Password = "a long secret";

    [Tour.Stop(10)]
    static void FirstStart(Tour tour)
    {
        tour.See<WindowLogin>();
        tour.Picture("login");
        Enter(tour);
        tour.See<PanelName>();
        tour.Picture("inheritance");
        tour.Press("ContinueItem");
        tour.Press("ToMan");
        tour.Write("nameField", "Odilon");
        tour.Picture("naming");
        tour.Press("NameLayer/Enter");
        tour.See<WindowShopMain>();
        Tour.Expect(Me is { Name: "Odilon", Male: true }, "The keeper is not the one who was chosen.");
    }

    /// <summary>Logs in, gives a new player a name, and goes to the shop. Most parts of a scripted play-through begin with this.</summary>
    public static void SetOut(Tour tour)
    {
        Enter(tour);
        tour.Until("the game", () => tour.Sees<PanelName>() || tour.Sees<WindowShopMain>() && Me.Name != "");
        if (tour.Sees<PanelName>())
            TakeName(tour);
        Arrive(tour);
    }

    static void TakeName(Tour tour)
    {
        tour.Press("ContinueItem");
        tour.Write("nameField", "Rosalind");
        tour.Press("NameLayer/Enter");
    }

    public static void Enter(Tour tour)
    {
        tour.Press("_panelLogin/Enter");
        tour.Press("_panelServerList/Enter");
    }

    public static void Arrive(Tour tour)
    {
        tour.Until("the shop", () =>
            Netware.Instance.isConnected
            && !tour.Sees<PanelLoading>()
            && !tour.TakeNews()
            && tour.Sees<WindowShopMain>()
            && !tour.Sees<WindowWaiting>()
        );
        tour.BackToShop();
    }

    /// <summary>Quits while the workbenches are busy.</summary>
    [Tour.Stop(900)]
    static void Quit(Tour tour)
    {
        CraftStops.LeaveWork(tour);
        tour.Notes.Belongings = Belongings(tour);
        tour.Hand.Press(Key.Escape);
        tour.Press("Tp2_Button2");
        Tour.Expect(Platform.Instance.Quitting, "The game does not end.");
    }

    [Tour.Stop(1010)]
    static void Restart(Tour tour)
    {
        Enter(tour);
        Arrive(tour);
        Compare(tour, tour.Notes.Belongings);
        TradeStops.AwaitCustomers(tour);
        tour.Picture("after-the-restart");
    }

    static List<string> Belongings(Tour tour)
    {
        var me = Me;
        return
        [
            $"{me.Name} of level {me.Level} with {me.Exp} experience",
            $"{me.Coin} coins",
            $"{me.Currency} gems",
            $"{me.DetailData.Energy} energy",
            $"a shop of size {me.BriefData.ShopLevel}",
            $"task {me.DetailData.CurrentTask?.DataID} at {me.DetailData.CurrentTask?.Progress}",
            .. Enum.GetValues<ResourceType>().Select(type => $"{me.getResourceCount(type)} {type}"),
            .. me.OwnEquipments.CountBy(piece => piece.Key).Select(kind => $"{kind.Value} of item {kind.Key.DataID}, {kind.Key.eQuality}"),
            .. me.OwnBlueprints.Select(recipe => $"recipe {recipe.EquipmentDataID}, made {recipe.ProduceCount} times"),
            .. me.GetAllProductSlots.Select(slot =>
                $"slot {slot.SlotIndex} "
                + (slot.EquipmentDataID > 0 ? $"makes {slot.EquipmentDataID} until {slot.CompletionTime:s}" : "is free")
            ),
            .. FurnitureStops.Owned.Select(piece =>
                $"{piece.Source!.SourceName} {piece.ID} "
                + (piece.Placed ? $"at {piece.Row},{piece.Column} turned by {piece.Rotation}" : "in the store")
            ),
            .. tour
                .World.FindAll<Furniture>()
                .Select(piece =>
                    $"the model of {piece.LocationInfo.ID} at {piece.Transform.Position:0.0;-0.0;0} facing {piece.Transform.Forward:0.0;-0.0;0}"
                ),
        ];
    }

    static void Compare(Tour tour, List<string> before)
    {
        var now = Belongings(tour);
        var (lost, gained) = (Without(before, now), Without(now, before));
        Tour.Expect(
            lost.Count + gained.Count == 0,
            $"Before there was: {string.Join("; ", lost)}. Now there is: {string.Join("; ", gained)}."
        );
        Log.Info($"Tour: all {now.Count} belongings are there again");

        static List<string> Without(List<string> all, List<string> others) => all.FindAll(one => !others.Exists(other => Same(one, other)));

        // the game starts crafting an item a moment before the realm does, so the end times may differ a little
        static bool Same(string one, string other) =>
            one == other
            || one.Split(" until ") is [var work, var end]
                && other.Split(" until ") is [var otherWork, var otherEnd]
                && work == otherWork
                && (DateTime.Parse(end) - DateTime.Parse(otherEnd)).Duration() <= TimeSpan.FromSeconds(5);
    }

    [Tour.Stop(1600)]
    static void Languages(Tour tour)
    {
        string[] all = ["en", "tw", "cn"];
        int own = GlobalVar.LanguageIndex;
        foreach (string language in (string[])[.. all[(own + 1)..], .. all[..(own + 1)]])
        {
            tour.Press("WindowShopMain/Settings");
            tour.Press($"KeeperPage/{language}");
            tour.Press("Tp2_Button2");
            tour.Until("the settings", () => !tour.Sees<WindowWarning>());
            tour.BackToShop();
            if (language == "tw")
                tour.Picture("shop-in-chinese");
        }
    }

    [Tour.Stop(1800)]
    static void KilledRealm(Tour tour)
    {
        if (tour.Lockstep is not { } lockstep)
            return;
        var before = Belongings(tour);
        lockstep.KillRealm();
        tour.Press("Tp1_Button");
        Arrive(tour);
        Compare(tour, before);
    }

    /// <summary>Plays an account whose shop has something of everything. After the logout, the login form must show its name.</summary>
    [Tour.Stop(1900)]
    static void SecondAccount(Tour tour)
    {
        Leave(tour);
        tour.Press("ToRegister");
        tour.Write("_panelRegister/Input_UserName", Tour.RichAccount);
        tour.Write("_panelRegister/Input_Password", Password);
        tour.Press("_panelRegister/Register");
        tour.Press("_panelServerList/Enter");
        TakeName(tour);
        Arrive(tour);
        Leave(tour);
        tour.Write("_panelLogin/Input_Password", Password);
        Enter(tour);
        Arrive(tour);
        Tour.Expect(Me.Name == "Rosalind", "The form has led into another account.");
        TradeStops.AwaitCustomers(tour);
        tour.Picture("a-grown-shop");
    }

    public static void Leave(Tour tour)
    {
        tour.Press("WindowShopMain/Settings");
        tour.Press("KeeperPage/Logout");
        tour.Press("Tp2_Button2");
        tour.See<WindowLogin>();
    }
}
