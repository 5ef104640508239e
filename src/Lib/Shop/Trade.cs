namespace Morvex.Lib;

/// <summary>Rules for trading with a customer, shared by the trade window and the realm.</summary>
public static class Trade
{
    /// <summary>The price of the item being traded, including all bargaining so far.</summary>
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

    /// <summary>Items for sale that the customer could use. Any of them can be recommended.</summary>
    public static List<EquipmentInfo> GoodsFor(this IPlayerState player, CustomerInfo customer) =>
        customer.mHumanType == HumanType.Hero
            ? customer.GetHeroSource() is { } hero
                ? player.GetHeroHobbyEquipmentInventory(hero, includeEquiping: false, includeCanntSale: false, includeLocked: false)
                : []
            : customer.GetCivilianSource() is { } civilian
                ? player.GetCivilianHobbyEquipmentInventory(civilian, includeEquiping: false, includeCanntSale: false, includeLocked: false)
                : [];

    /// <summary>Energy gained by closing the trade. There is none during a sale fever.</summary>
    public static int TradeEnergy(this IPlayerState player, CustomerInfo customer) =>
        player.DetailData.IsExcitedState()
            ? 0
            : GameCalculator.Calculate_Sell_EnergyChange(customer.isBuyOrSale, customer.TradedItem.DataID, player.DetailData);

    // ---- energy: previewed by the client, charged by the realm

    static int ItemLevel(CustomerInfo customer) =>
        ConfigCache.EquipmentConfig.Equipments.GetBySourceID(customer.TradedItem.DataID)?.Level ?? 0;

    /// <summary>Energy spent on a higher price.</summary>
    public static int SurchargeEnergy(this CustomerInfo customer) =>
        GameCalculator.Calculate_Surcharge_EnergyChange(customer, customer.TradedItem.DataID, ItemLevel(customer));

    /// <summary>Energy gained by giving a buyer a discount, or spent on bargaining once with a seller.</summary>
    public static int DiscountEnergy(this CustomerInfo customer) =>
        GameCalculator.Calculate_Discount_EnergyChange(customer, customer.TradedItem.DataID, ItemLevel(customer));

    /// <summary>Energy change when the customer is sent away. It undoes that of all bargaining.</summary>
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

    /// <summary>Energy after this change. It never falls below 0 nor rises above the decorations' limit.</summary>
    public static int EnergyAfter(this IPlayerState player, int change) =>
        (int)Math.Max(0, Math.Min((long)player.DetailData.Energy + change, player.EnergyLimit()));

    /// <summary>How many times the player can bargain with a seller.</summary>
    public const int MostBargains = 5;

    const float ExpPerCoin = 0.2f;

    /// <summary>Experience that the keeper gains from an item, whether sold or delivered to a store order.</summary>
    public static int SaleExp(EquipmentKey item) =>
        (int)MathF.Ceiling(GameFormula.getEquipmentBasePrice(item.DataID, item.eQuality) * ExpPerCoin);
}
