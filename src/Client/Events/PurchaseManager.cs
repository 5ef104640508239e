/*
 * Reduces each kind of offer to a product, a PurchaseItemType, a price and an ID. Apply adds the
 * purchase tag and passes them to Netware.ApplyForPurchase, where the payment limits may still
 * stop the request.
 */
namespace Morvex;

/// Asks the server for what costs real money. An offer without a product of the store cannot be bought.
public static class PurchaseManager
{
    public static void BuyCurrency(CurrencyBagSource pack) => Apply(pack.PurchaseIdentify, PurchaseItemType.Currency, pack.Price, pack.SourceID);
    public static void BuyGoodsBag(GoodsBagSource bag) => Apply(bag.PurchaseItemID, PurchaseItemType.GoodsBag, bag.Price, bag.SourceID);
    public static void BuyVipCard(VipCardSource card) => Apply(card.PurchaseID, PurchaseItemType.VipCard, card.CostPrice, card.SourceID);
    public static void BuyLevelPurchaseItem(LevelPurchaseSource offer) => Apply(offer.PurchaseIdentify, PurchaseItemType.LevelLimit, offer.Price, offer.SourceID);

    /// <summary>
    /// The product and price belong to the single step, but the ID is that of the whole pack.
    /// </summary>
    public static void BuyCascadePurchaseItem(CascadePurchaseItem step, CascadePurchaseSource pack) =>
        Apply(step.PurchaseIdentifier, PurchaseItemType.Cascade, step.Price, pack.SourceID);

    public static void BuyGrowthFund()
    {
        if (ConfigCache.GrowthFundConfig is { } fund) Apply(fund.PurchaseIdentify, PurchaseItemType.GrowthFund, fund.Price, fund.SourceID);
    }

    public static void DoBusinessInvest()
    {
        // Does nothing without a configured row. The ID sent is 0, not a SourceID as for the other
        // offers.
        if (ConfigCache.BusinessInvestSource is { } row) Apply(row.PurchaseID, PurchaseItemType.BusinessInvest, row.CostPrice, 0);
    }

    static void Apply(string product, PurchaseItemType kind, float price, int id)
    {
        if (product != "") Netware.Instance.ApplyForPurchase(product, kind, price, id, MorvexConfig.GetPurchaseTag());
    }
}
