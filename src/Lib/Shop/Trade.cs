namespace Morvex.Lib;

/// Trading with a customer, as the window shows it and the realm books it.
public static class Trade
{
    /// The price of the piece under trade, with all that was bargained so far.
    public static int CalcSellPrice(this IPlayerState player, CustomerInfo customer, EquipmentKey item)
    {
        int price;
        if (!customer.isBuyOrSale)
        {
            price = customer.NpcBaseSellPrice;
            for (int i = 0; i < customer.decrPriceTimes_InSell && price > 0; i++) price = GameFormula.PriceByDiscount_inNpcSell(price);
            return price;
        }
        price = GameFormula.getExcitedStateEquipmentSellPrice(item.DataID, item.eQuality, player.DetailData,
            player.GetUnlockedBlueprintInfo(item.DataID), player.GetHeroOrderAndTradeBonus() / 100f);
        if (customer.incrPrice) price = GameFormula.PriceBySurcharge(price);
        if (customer.decrPrice) price = GameFormula.PriceByDiscount(price);
        return price;
    }

    /// The energy that closing the trade brings; a sale fever brings none.
    public static int TradeEnergy(this IPlayerState player, CustomerInfo customer) => player.DetailData.IsExcitedState() ? 0
        : GameCalculator.Calculate_Sell_EnergyChange(customer.isBuyOrSale, customer.TradedItem.DataID, player.DetailData);
}
