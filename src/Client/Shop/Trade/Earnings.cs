namespace Morvex;

/// The price rises from a served customer, and coins and experience fly to where they are counted.
static class Earnings
{
    const int FewestCoins = 3,
        MostCoins = 9;

    /// Below 0 for what was bought from him.
    public static void Fly(Transform customer, int price)
    {
        if (ScenePlace.Camera is not { } camera || WindowShopMain.GetInstance() is not { } screen)
            return;
        SystemUIHelper.CreateFlyAmount(price, customer, camera);
        if (price < 0)
            return;
        SystemUIHelper.CreateFlyItem(GameCommandType.AddExp, 0, customer, default, camera);
        for (int i = 0; i < Math.Clamp(int.Log2(price) - 1, FewestCoins, MostCoins); i++)
            Ticks.Instance.Add(0.3f + i * 0.07f, () =>
            {
                // The shop is back by then, and its counters with it; or the next trade has begun.
                if (customer.Live() != null && screen.Live() != null && WindowSale.GetInstance() == null && screen.CoinPosition is { } end)
                    SystemUIHelper.CreateFlyItem(GameCommandType.AddCoin, 0, customer, end, camera);
            });
    }
}
