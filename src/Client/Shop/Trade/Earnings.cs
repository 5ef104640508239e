namespace Morvex;

/// Coins and experience fly from a served customer to where they are counted.
static class Earnings
{
    const int Coins = 5;

    public static void Fly(Transform customer)
    {
        if (ScenePlace.Camera is not { } camera || WindowShopMain.GetInstance() is not { } screen) return;
        SystemUIHelper.CreateFlyItem(GameCommandType.AddExp, 0, customer, default, camera);
        for (int i = 0; i < Coins; i++) Ticks.Instance.Add(0.3f + i * 0.07f, () =>
        {
            // The shop is back by then, and its counters with it.
            if (customer.Live() != null && screen.Live() != null && screen.CoinPosition is { } end) SystemUIHelper.CreateFlyItem(GameCommandType.AddCoin, 0, customer, end, camera);
        });
    }
}
