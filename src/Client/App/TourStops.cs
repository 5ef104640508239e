using System.Diagnostics;

namespace Morvex;

/// The road into the game and out of it.
static class TourStops
{
    [Tour.Stop(10)]
    static void FirstStart(Tour tour)
    {
        tour.Until("the splash", () => tour.Hand.Find("_imgLogo")?.Get<Opacity>()?.Alpha > 0.6f);
        tour.Picture("splash", rest: 0);
        tour.See<WindowLogin>();
        tour.Picture("login");
    }

    [Tour.Stop(20)]
    static void Login(Tour tour)
    {
        tour.Press("_panelLogin/Enter");
        tour.Until("the server list", () => tour.Hand.Find("_panelServerList") != null);
        tour.Picture("servers");
        tour.Press("_panelServerList/Enter");
        tour.Picture("curtain");
    }

    [Tour.Stop(30)]
    static void Naming(Tour tour)
    {
        tour.See<PanelName>();
        tour.Picture("story");
        tour.Press("ContinueItem");
        tour.Press("Random");
        tour.Picture("naming");
        tour.Press("ToMan");
        tour.Write("nameField", "Odilon");
        tour.Picture("naming-man");
        tour.Press("NameLayer/Enter");
    }

    [Tour.Stop(40)]
    static void Shop(Tour tour)
    {
        tour.See<WindowShopMain>();
        tour.Picture("shop");
    }

    [Tour.Stop(50)]
    static void Language(Tour tour)
    {
        tour.Press("WindowShopMain/Settings");
        tour.See<KeeperPage>();
        tour.Picture("settings");
        foreach (string language in (string[])["tw", "cn", "en"])
        {
            tour.Press($"KeeperPage/{language}");
            tour.See<WindowWarning>();
            tour.Picture($"language-{language}");
            tour.Press("Tp2_Button2");
            tour.Until("the settings", () => !tour.Sees<WindowWarning>());
            tour.Picture($"settings-{language}");
        }
        tour.Hand.Press(Key.Escape);
        tour.Until("the shop", () => !tour.Sees<KeeperPage>());
    }

    [Tour.Stop(900)]
    static void KilledRealm(Tour tour)
    {
        int old = Kill();
        tour.See<WindowWarning>();
        tour.Picture("connection-lost");
        AwaitRealm(tour, old);
        tour.Press("Tp1_Button");
        tour.Until("the shop again", () => Netware.Instance.isConnected && tour.Sees<WindowShopMain>() && !tour.Sees<WindowWaiting>() && !tour.Sees<PanelLoading>());
        tour.Picture("reconnected");
    }

    static int Kill()
    {
        int old = LocalRealm.Instance!.ProcessId;
        using var process = Process.GetProcessById(old);
        process.Kill();
        return old;
    }

    static void AwaitRealm(Tour tour, int old) => tour.Until("the realm again", () => LocalRealm.Instance is { State: RealmState.Ready } realm && realm.ProcessId != old);

    /// A guide that was left in the middle begins anew: hears it out.
    static void Listen(Tour tour)
    {
        tour.Rest(1);
        for (int i = 0; i < 10 && tour.Reaches("DialogpassLayer"); i++)
        {
            tour.Hand.Click("DialogpassLayer");
            tour.Rest(0.7f);
        }
    }

    [Tour.Stop(910)]
    static void Logout(Tour tour)
    {
        Leave(tour);
        tour.Picture("logged-out");
    }

    static void Leave(Tour tour)
    {
        Listen(tour);
        tour.Press("WindowShopMain/Keeper");
        tour.See<KeeperPage>();
        Listen(tour);
        tour.Press("KeeperPage/Logout");
        tour.Press("Tp2_Button2");
        tour.See<WindowLogin>();
    }

    /// What a player has is there again when the realm has died and he comes back.
    [Tour.Stop(918)]
    static void Return(Tour tour)
    {
        string before = Belongings();
        Leave(tour);
        AwaitRealm(tour, Kill());
        tour.Write("_panelLogin/Input_UserName", Tour.RichAccount);
        tour.Write("_panelLogin/Input_Password", "a long secret");
        tour.Press("_panelLogin/Enter");
        tour.Press("_panelServerList/Enter");
        tour.See<WindowShopMain>();
        tour.Picture("back");
        if (Belongings() is var after && after != before) throw new InvalidOperationException($"What came back differs. Before: {before}. After: {after}.");
        Leave(tour);

        string Belongings()
        {
            var me = Gamer.Instance;
            var pieces = tour.World.FindAll<Furniture>().Select(piece => piece.LocationInfo);
            return $"{me.Coin} coins, {me.Currency} gems, experience {me.Exp}, shop {me.BriefData.ShopLevel}, {string.Join(' ', pieces.Select(piece => $"{piece.DataID}.{piece.ID}@{piece.Row},{piece.Column},{piece.Rotation}").Order())}";
        }
    }

    [Tour.Stop(920)]
    static void Registration(Tour tour)
    {
        tour.Press("ToRegister");
        tour.Write("_panelRegister/Input_UserName", "Second");
        tour.Write("_panelRegister/Input_Password", "a long secret");
        tour.Picture("register");
        tour.Press("_panelRegister/Register");
        tour.Press("_panelServerList/Enter");
        tour.See<PanelName>();
        tour.Picture("second-story");
    }
}
