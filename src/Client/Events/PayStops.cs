/*
 * Plays through three purchases in the shop's interface as tour stops: gems, VIP and a gift code.
 * A stop presses controls by their path, waits with See or Until for the effect, and takes
 * pictures on the way. At the end it closes its windows with PutAway, the topmost first.
 */
namespace Morvex;

/// Buying with play money, and a gift code.
static class PayStops
{
    [Tour.Stop(700)]
    static void Gems(Tour tour)
    {
        // Noted before the purchase, so that the wait below can tell that the balance has risen.
        // Any rise will do.
        int gems = Gamer.Instance.Currency;
        tour.Press("WindowShopMain/node_Currency/Button");
        tour.See<MoneyShop>();
        tour.Picture("gem-shop");
        tour.Press("MoneyShop/Buy");
        tour.See<PlayMoneyDialog>();
        tour.Picture("play-money");
        tour.Press("PlayMoneyDialog/PayButton");
        tour.Until("the gems", () => Gamer.Instance.Currency > gems);
        tour.See<GetItem>();
        tour.Picture("gems-bought", rest: 1.5f);
        PutAway<GetItem>(tour);
        PutAway<MoneyShop>(tour);
    }

    [Tour.Stop(710)]
    static void Vip(Tour tour)
    {
        tour.Press("WindowShopMain/Offers");
        tour.See<WindowPay>();
        tour.Picture("offers");
        tour.Press("WindowPay/vip");
        tour.Press("WindowPay/Buy");
        tour.Press("PlayMoneyDialog/PayButton");
        tour.Until("VIP", () => Gamer.Instance.IsVip);
        tour.Rest(1.5f);
        tour.Picture("vip");
        PutAway<GetItem>(tour);
        // Looked for only once GetItem has been put away.
        tour.See<DLCActive>();
        tour.Picture("vip-active", rest: 1.2f);
        PutAway<DLCActive>(tour);
        tour.Picture("offers-vip");
        PutAway<WindowPay>(tour);
    }

    [Tour.Stop(720)]
    static void Gift(Tour tour)
    {
        // Only the player's own realm takes codes from here.
        if (LocalRealm.Instance == null) return;
        // Replaces the whole file before the code is typed. The code is in capitals here and in
        // small letters below, so the stop also depends on case not mattering.
        File.WriteAllText(Path.Combine(Platform.Instance.DataFolder, "realm", "gifts.json"), """[{ "Code": "LANTERN", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }, { "Type": "Add_Coin", "Value": 500 }] }]""");
        tour.Press("WindowShopMain/Settings");
        tour.Press("KeeperPage/Gift");
        tour.Write("DialogExchangeGiftCode/_inputFirmName", "lantern");
        tour.Picture("gift-code");
        tour.Press("DialogExchangeGiftCode/Exchange");
        tour.See<GetItem>();
        tour.Picture("gift", rest: 1.5f);
        PutAway<GetItem>(tour);
        PutAway<KeeperPage>(tour);
    }

    /// As often as it takes: some windows want to be seen first.
    static void PutAway<T>(Tour tour) where T : Component => tour.Until($"{typeof(T).Name} to close", () =>
    {
        // Checked before each press, so a window that has already gone gets no further Escape,
        // which could close the one beneath it.
        if (!tour.Sees<T>()) return true;
        tour.Hand.Press(Key.Escape);
        tour.Rest(0.5f);
        return false;
    });
}
