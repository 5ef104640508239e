using System.Globalization;

namespace Morvex;

/// <summary>Asks the server for purchases with real money, and looks up an order's name and price.</summary>
public static class PurchaseManager
{
    public const int PendingItemPaymentRatio = 10,
        PendingItemCount = 1;

    public static void BuyCurrency(CurrencyBagSource pack)
    {
        if (pack.PurchaseIdentify != "")
            Apply(pack.PurchaseIdentify, PurchaseItemType.Currency, pack.Price, pack.SourceID);
    }

    public static void BuyGoodsBag(GoodsBagSource bag) => Apply(bag.PurchaseItemID, PurchaseItemType.GoodsBag, bag.Price, bag.SourceID);

    public static void BuyVipCard(VipCardSource card) => Apply(card.PurchaseID, PurchaseItemType.VipCard, card.CostPrice, card.SourceID);

    public static void BuyLevelPurchaseItem(LevelPurchaseSource? offer)
    {
        if (offer is { PurchaseIdentify: not "" })
            Apply(offer.PurchaseIdentify, PurchaseItemType.LevelLimit, offer.Price, offer.SourceID);
    }

    public static void BuyCascadePurchaseItem(CascadePurchaseItem? step, CascadePurchaseSource pack)
    {
        if (step is { PurchaseIdentifier: not "" })
            Apply(step.PurchaseIdentifier, PurchaseItemType.Cascade, step.Price, pack.SourceID);
    }

    public static void BuyGrowthFund()
    {
        if (ConfigCache.GrowthFundConfig is { } fund)
            Apply(fund.PurchaseIdentify, PurchaseItemType.GrowthFund, fund.Price, fund.SourceID);
    }

    public static void DoBusinessInvest()
    {
        if (ConfigCache.BusinessInvestSource is { } row)
            Apply(row.PurchaseID, PurchaseItemType.BusinessInvest, row.CostPrice, 0);
    }

    static void Apply(string product, PurchaseItemType kind, float price, int id) =>
        Netware.Instance.ApplyForPurchase(product, kind, price, id, MorvexConfig.GetPurchaseTag());

    /// <summary>Formats a price in real money for the player.</summary>
    public static string Money(float price) => MultiStringHelper.Format("MoneyUnit", price);

    /// <summary>The item's price in real money, as decimal text.</summary>
    public static string PendingItemPaymentAmount(PurchaseItemType type, string product, int id) =>
        (PurchaseOffer.Find(type, product, id)?.Price ?? 0).ToString(CultureInfo.InvariantCulture);

    public static string PendingItemName(PurchaseItemType type, string product, int id) =>
        PurchaseOffer.Find(type, product, id) is not { } offer
            ? "Unknow"
            : type switch
            {
                PurchaseItemType.Currency => Words("ItemName_Currency"),
                PurchaseItemType.GrowthFund => Words("ItemName_GrowthFund"),
                _ => offer.Name,
            };
}
