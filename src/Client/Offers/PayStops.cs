namespace Morvex;

/// <summary>Tour stops that buy gems and VIP with play money, and use a gift code.</summary>
static class PayStops
{
    [Tour.Stop(1700)]
    static void Gems(Tour tour)
    {
        int gems = Me.Currency;
        tour.Press("WindowShopMain/node_Currency/Button");
        tour.See<MoneyShop>();
        // a new player's purse isn't enough for more
        tour.Press(MoneyShop.Instance!.Tab1Items[0].Object.GetBelow<Button>()!.Object);
        tour.See<PlayMoneyDialog>();
        tour.Press("PlayMoneyDialog/PayButton");
        tour.Until("the gems", () => Me.Currency > gems);
        tour.See<GetItem>();
        tour.BackToShop();
    }

    [Tour.Stop(1710)]
    static void Vip(Tour tour)
    {
        tour.Press("WindowShopMain/Offers");
        tour.See<WindowPay>();
        tour.Press("WindowPay/vip");
        tour.Press("WindowPay/Cards");
        tour.Press("DialogVipCards/Buy");
        tour.Press("PlayMoneyDialog/PayButton");
        tour.Until("VIP", () => Me.IsVip);
        tour.BackToShop();
    }

    [Tour.Stop(1720)]
    static void Gift(Tour tour)
    {
        // The tour can only create a gift code in the files of the player's own realm.
        if (LocalRealm.Instance == null)
            return;
        File.WriteAllText(
            Path.Combine(Platform.Instance.DataFolder, "realm", "gifts.json"),
            """[{ "Code": "LANTERN", "Rewards": [{ "Type": "Add_Currency", "Value": 50 }, { "Type": "Add_Coin", "Value": 500 }] }]"""
        );
        tour.Press("WindowShopMain/Settings");
        tour.Press("KeeperPage/Gift");
        tour.Write("DialogExchangeGiftCode/_inputFirmName", "lantern");
        tour.Press("DialogExchangeGiftCode/Exchange");
        tour.See<GetItem>();
        tour.BackToShop();
    }
}
