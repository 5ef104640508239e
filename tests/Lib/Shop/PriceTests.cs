/*
 * Pins down how prices in coins and gems are calculated, above all how they round and where they
 * stop. The tests adjust the tables that Game has set up, or replace single ones, then call the
 * formulas directly with small numbers that can be followed by hand. Rounding differs from formula
 * to formula: bargaining cuts fractions off, while repairs and waiting time round up. A change of
 * number type or of the order of steps can therefore shift a price by one.
 */
namespace Morvex.Tests.Lib;

public sealed class PriceTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Gives the first equipment one price stage per percentage, reached at 10, 20, 30 and so on
    /// products, and returns a blueprint with 20 made. The first two stages are thus reached and a
    /// third is not. It changes the current EquipmentConfig, so Game must have filled that first.
    /// </summary>
    static BlueprintsInfo Blueprint(params int[] percents)
    {
        ConfigCache.EquipmentConfig.Equipments[0].Blueprints = new()
        {
            Stages =
            [
                .. percents.Select(
                    (percent, i) =>
                        new ProductStageSourceEntity
                        {
                            LevelupProductCount = (i + 1) * 10,
                            BoundsType = ProductStageBoundsType.IncresePrice,
                            BoundsIntParam1 = percent,
                        }
                ),
            ],
        };
        return new() { EquipmentDataID = 1, ProduceCount = 20 };
    }

    [Fact]
    public void SellPricesRoundInSinglePrecision()
    {
        // Only the last stage reached counts. In double precision this would be 171.
        var blueprint = Blueprint(10, 20, 90);
        Assert.Equal(170, GameFormula.getEquipmentSellPrice(1, Quality.Common, blueprint, 0.5f));
        // An equipment without a table row sells for 0 instead of throwing.
        Assert.Equal(0, GameFormula.getEquipmentSellPrice(99, Quality.Common, blueprint, 0.5f));

        // Fever doubles the price while its end lies ahead, even by one second. Once the end time
        // equals the present it is over, although InExcitMode is still 1.
        var fever = new GamerDetailData { InExcitMode = 1, ExcitedEndTime = Game.Now.AddSeconds(1) };
        Assert.Equal(340, GameFormula.getExcitedStateEquipmentSellPrice(1, Quality.Common, fever, blueprint, 0.5f));
        fever.ExcitedEndTime = Game.Now;
        Assert.Equal(170, GameFormula.getExcitedStateEquipmentSellPrice(1, Quality.Common, fever, blueprint, 0.5f));
    }

    /// <summary>
    /// With false, the item already handed in is paid; with true, all of them are. The trade
    /// upgrade adds 10 percent: 50 coins become 55, and 250 become 275.
    /// </summary>
    [Theory]
    [InlineData(false, 55)]
    [InlineData(true, 275)]
    public void StoreOrdersPayWhatWasHandedIn(bool all, int coins)
    {
        ConfigCache.StoreOrderConfig = new() { OrderPriceSaleRate = 1 };
        var order = new StoreOrderInfo
        {
            RequireItems =
            {
                new() { DataID = 1, Count = 2 },
                new()
                {
                    DataID = 2,
                    Count = 1,
                    HaveSubmitted = true,
                },
            },
        };
        Assert.Equal(coins, GameFormula.GetStoreOrderGainCoin(order, new() { StoreOrderTradeUpgrade = 10 }, [], all));
    }

    /// <summary>
    /// A quarter more than 7 is 8.75 and a quarter less is 5.25, cut off to 8 and 5. Buying from a
    /// visitor takes off a tenth instead, so 10 becomes 9.
    /// </summary>
    [Fact]
    public void BargainingCutsOff() =>
        Assert.Equal(
            (8, 5, 9),
            (GameFormula.PriceBySurcharge(7), GameFormula.PriceByDiscount(7), GameFormula.PriceByDiscount_inNpcSell(10))
        );

    /// <summary>
    /// A minute that has begun costs as much as a full one: 61 seconds cost 2 gems and 60 cost 1.
    /// Time that has already run out costs 0, since a negative price would hand gems to the player.
    /// </summary>
    [Theory]
    [InlineData(61, 2)]
    [InlineData(60, 1)]
    [InlineData(0, 0)]
    [InlineData(-500, 0)]
    public void WaitingTimeNeverPaysGems(int seconds, int gems)
    {
        ConfigCache.QuestConfig = new()
        {
            TimeParam = 60,
            TimeGemDisCountParam = 1,
            TimeGemBaseParam = 1,
        };
        Assert.Equal(gems, GameCalculator.QuestTimePriceByCurrency(seconds));
    }

    [Fact]
    public void LargeAmountsDoNotTurnNegative()
    {
        ConfigCache.SpecialResourceSourceArray = [new() { SourceID = 4, ExchangeCurrency = 50 }];
        // 50 times 100,000,000 is 5 billion, more than an int can hold. The price stops at
        // int.MaxValue instead of wrapping round, and a negative amount costs 0.
        Assert.Equal(int.MaxValue, GameCalculator.SpecResourcePriceByCurrency(4, 100_000_000));
        Assert.Equal(0, GameCalculator.SpecResourcePriceByCurrency(4, -3));
        Assert.Equal(0, GameCalculator.CoinPriceByCurrency(0));
    }

    [Fact]
    public void BeyondTheLastPlaceThereIsNoneToBuy()
    {
        ConfigCache.ProductQueueUnlockSourceArray =
        [
            new() { SourceID = 1 },
            new()
            {
                SourceID = 2,
                Coin = 500,
                NeedLevel = 4,
            },
        ];
        // The argument is the number of places already owned, and the row with the next id sets
        // the price: owning 1 reads row 2. Owning 2 would need a row 3, so the answer is false.
        Assert.True(GameCalculator.GetBuyProductSlotCost(1, out int coin, out _, out int level));
        Assert.Equal((500, 4), (coin, level));
        Assert.False(GameCalculator.GetBuyProductSlotCost(2, out _, out _, out _));
    }

    /// <summary>
    /// The numbers fit these steps: 100 plus the 10 percent bonus is 110, and a quarter more is
    /// 137.5, cut off to 137. A quarter off that is 102.75, cut off to 102; starting from the uncut
    /// 137.5 would give 103. When a visitor sells, the bonus doesn't apply, and two discounts of a
    /// tenth lead from 100 through 90 to 81.
    /// </summary>
    [Theory]
    [InlineData(ShoppingType.Hero_Buy_Inventory, true, false, 0, 137)]
    [InlineData(ShoppingType.Hero_Buy_Inventory, true, true, 0, 102)]
    [InlineData(ShoppingType.NPC_Sale_Equipment, false, true, 2, 81)]
    public void BargainsAddUp(ShoppingType type, bool up, bool down, int times, int price)
    {
        var player = new Player
        {
            Buffers =
            {
                new() { Type = BufferType.SetHeroTradeBonus, Value = 10 },
            },
        };
        var customer = new CustomerInfo
        {
            mShoppingType = type,
            wannaEquipmentDataID = 1,
            incrPrice = up,
            decrPrice = down,
            decrPriceTimes_InSell = times,
            NpcBaseSellPrice = 100,
        };
        Assert.Equal(price, player.CalcSellPrice(customer, customer.TradedItem));
    }

    [Fact]
    public void RepairsRoundUpOneByOne()
    {
        ConfigCache.EquipmentConfig.FixEquipParam = 0.5f;
        ConfigCache.EquipmentConfig.Equipments[0].Price = 101;
        // Half of 101 is 50.5, so an odd price is needed to tell rounding up from cutting off.
        Assert.Equal(51, GameCalculator.GetFixEquipmentCost(new() { DataID = 1 }));
    }

    [Fact]
    public void MissionChancesAddUp()
    {
        ConfigCache.FirmMissionConfig = new()
        {
            PerfectWinParamCompress = 1,
            PerfectWinParamAdjust = 1,
            NarrowVictoryParamCompress = 1,
            NarrowVictoryParamAdjust = 1,
        };
        // With equal inputs and all parameters at 1, the three outcomes are equally likely and
        // share the whole chance. They are compared to 12 decimals because a third has no exact
        // double.
        GameFormula.CalcFirmMissionResult(1000, 1000, out double perfect, out double complete, out double narrow);
        Assert.All([perfect, complete, narrow], share => Assert.Equal(1 / 3d, share, 12));
    }
}
