namespace Morvex.Lib;

/// <summary>An offer for real money, as the tables define it.</summary>
public sealed record PurchaseOffer(string Product, float Price, string Name, GamerCommand[] Goods)
{
    /// <summary>Finds an offer by its row id, and in a pack with steps also by its product. Returns null if there is none.</summary>
    public static PurchaseOffer? Find(PurchaseItemType type, string product, int id) =>
        type switch
        {
            PurchaseItemType.Currency when ConfigCache.CurrencyBagSourceArray.GetBySourceID(id) is { } pack => new(
                pack.PurchaseIdentify,
                pack.Price,
                pack.SourceName,
                [new(GamerCommandType.Add_Currency, pack.TrulyGainCurrency)]
            ),
            PurchaseItemType.GoodsBag when ConfigCache.GoodsBagConfig.GetBagBySourceID(id) is { } bag => new(
                bag.PurchaseItemID,
                bag.Price,
                bag.SourceName,
                bag.Items
            ),
            PurchaseItemType.GrowthFund when ConfigCache.GrowthFundConfig is { } fund => new(
                fund.PurchaseIdentify,
                fund.Price,
                fund.SourceName,
                []
            ),
            PurchaseItemType.VipCard when ConfigCache.VipCardSourceArray.GetBySourceID(id) is { } card => new(
                card.PurchaseID,
                card.CostPrice,
                card.SourceName,
                [new(GamerCommandType.Add_Currency, card.InstantlyCurrency)]
            ),
            PurchaseItemType.LevelLimit when ConfigCache.LevelPurchaseArray.GetBySourceID(id) is { } row => new(
                row.PurchaseIdentify,
                row.Price,
                row.SourceName,
                row.Content
            ),
            PurchaseItemType.Cascade when ConfigCache.CascadePurchaseArray.GetBySourceID(id) is { } pack && pack.Get(product) is { } step =>
                new(step.PurchaseIdentifier, step.Price, pack.SourceName, step.Goods),
            PurchaseItemType.BusinessInvest when ConfigCache.BusinessInvestSource is { } pass => new(
                pass.PurchaseID,
                pass.CostPrice,
                pass.SourceName,
                []
            ),
            _ => null,
        };
}
