namespace Morvex;

/// <summary>Shows what a trade has earned: the price rises from the customer, and coins and experience fly to their counters.</summary>
static class Earnings
{
    const int FewestCoins = 3,
        MostCoins = 9;

    /// <summary>`price` is negative if the shop has bought from the customer.</summary>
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
                // By then the shop's counters are back, unless the next trade has begun.
                if (customer.Live() != null && screen.Live() != null && WindowSale.GetInstance() == null && screen.CoinPosition is { } end)
                    SystemUIHelper.CreateFlyItem(GameCommandType.AddCoin, 0, customer, end, camera);
            });
    }
}
