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
            for (int i = 0; i < customer.decrPriceTimes_InSell && price > 0; i++)
                price = GameFormula.PriceByDiscount_inNpcSell(price);
            return price;
        }
        price = GameFormula.getExcitedStateEquipmentSellPrice(
            item.DataID,
            item.eQuality,
            player.DetailData,
            player.GetUnlockedBlueprintInfo(item.DataID),
            player.GetHeroOrderAndTradeBonus() / 100f
        );
        if (customer.incrPrice)
            price = GameFormula.PriceBySurcharge(price);
        if (customer.decrPrice)
            price = GameFormula.PriceByDiscount(price);
        return price;
    }

    /// What is for sale of the kinds that the customer takes: any of it can be recommended to him.
    public static List<EquipmentInfo> GoodsFor(this IPlayerState player, CustomerInfo customer) =>
        customer.mHumanType == HumanType.Hero
            ? customer.GetHeroSource() is { } hero
                ? player.GetHeroHobbyEquipmentInventory(hero, includeEquiping: false, includeCanntSale: false, includeLocked: false)
                : []
            : customer.GetCivilianSource() is { } civilian
                ? player.GetCivilianHobbyEquipmentInventory(civilian, includeEquiping: false, includeCanntSale: false, includeLocked: false)
                : [];

    /// The energy that closing the trade brings; a sale fever brings none.
    public static int TradeEnergy(this IPlayerState player, CustomerInfo customer) =>
        player.DetailData.IsExcitedState()
            ? 0
            : GameCalculator.Calculate_Sell_EnergyChange(customer.isBuyOrSale, customer.TradedItem.DataID, player.DetailData);

    // ---- energy; the client previews what the realm books

    static int ItemLevel(CustomerInfo customer) =>
        ConfigCache.EquipmentConfig.Equipments.GetBySourceID(customer.TradedItem.DataID)?.Level ?? 0;

    /// What a higher price costs.
    public static int SurchargeEnergy(this CustomerInfo customer) =>
        GameCalculator.Calculate_Surcharge_EnergyChange(customer, customer.TradedItem.DataID, ItemLevel(customer));

    /// What a discount brings, and what one bargain with a seller costs.
    public static int DiscountEnergy(this CustomerInfo customer) =>
        GameCalculator.Calculate_Discount_EnergyChange(customer, customer.TradedItem.DataID, ItemLevel(customer));

    /// What sending the customer away changes: all that was bargained is undone.
    public static int RefuseEnergy(this CustomerInfo customer)
    {
        int change = GameCalculator.Calculate_Refuse_EnergyChange();
        if (customer.incrPrice)
            change += customer.SurchargeEnergy();
        if (customer.decrPrice)
            change -= customer.DiscountEnergy() * (customer.isBuyOrSale ? 1 : customer.decrPriceTimes_InSell);
        return customer.isBuyOrSale ? change : -change;
    }

    public static int EnergyLimit(this IPlayerState player) => GameCalculator.getCurrentShopMaxEnergy(player.OwnDecorations);

    /// Energy never falls below 0, nor rises above what the decorations hold.
    public static int EnergyAfter(this IPlayerState player, int change) =>
        (int)Math.Max(0, Math.Min((long)player.DetailData.Energy + change, player.EnergyLimit()));

    /// A seller stops listening after so many bargains.
    public const int MostBargains = 5;

    const float ExpPerCoin = 0.2f;

    /// What the keeper learns from a piece, whether it is sold or goes into a store order.
    public static int SaleExp(EquipmentKey item) =>
        (int)MathF.Ceiling(GameFormula.getEquipmentBasePrice(item.DataID, item.eQuality) * ExpPerCoin);
}
