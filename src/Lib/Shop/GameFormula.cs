namespace Morvex.Lib;

/// The economy's formulas. Here: what equipment is worth. Every step rounds by itself, in single precision.
public static partial class GameFormula
{
    public static float GetQualityParam(Quality quality) => ConfigCache.EquipmentConfig.PriceQualityDatas[quality];

    /// The part that a blueprint's stages add to the price. The last reached price stage counts alone.
    public static float GetBlueprintLevelBuffParam(BlueprintsInfo? blueprint)
    {
        float bonus = 0;
        foreach (var stage in blueprint?.GetValidStageList() ?? [])
            if (stage.BoundsType == ProductStageBoundsType.IncresePrice)
                bonus = stage.BoundsIntParam1 / 100f;
        return bonus;
    }

    static EquipmentSource? Equipment(int id) => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id);

    static int RoundUp(float value) => (int)MathF.Ceiling(value);

    public static int getEquipmentBasePrice(EquipmentSource? row, Quality quality) =>
        row == null ? 0 : RoundUp(GetQualityParam(quality) * row.Price);

    public static int getEquipmentBasePrice(int id, Quality quality) => getEquipmentBasePrice(Equipment(id), quality);

    public static int getEquipmentSourceBasePrice(int id) =>
        Equipment(id) is { } row ? getEquipmentBasePrice(row, row.Blueprints.BaseQuality) : 0;

    /// The price that a piece's details show.
    public static int getEquipmentPriceInDeatailShow(int id, Quality quality, BlueprintsInfo? blueprint) =>
        getEquipmentSellPrice(id, quality, blueprint, 0);

    public static int getEquipmentSellPrice(int id, Quality quality, BlueprintsInfo? blueprint, float extraRate)
    {
        float rate = extraRate + (GetBlueprintLevelBuffParam(blueprint) + 1);
        return RoundUp(rate * getEquipmentBasePrice(id, quality));
    }

    /// The sell price of this moment: a running sale fever doubles it.
    public static int getExcitedStateEquipmentSellPrice(
        int id,
        Quality quality,
        GamerDetailData detail,
        BlueprintsInfo? blueprint,
        float bufferRate
    ) =>
        RoundUp(
            (detail.IsExcitedState() ? GlobalVar.ExcitedSellPriceMultiParam : 1) * getEquipmentSellPrice(id, quality, blueprint, bufferRate)
        );

    /// What a store order pays: for the pieces handed in, or for all of them.
    public static int GetStoreOrderGainCoin(
        StoreOrderInfo order,
        GamerDetailData detail,
        IReadOnlyList<BlueprintsInfo> blueprints,
        bool onlyshow
    )
    {
        int total = 0;
        foreach (var item in order.RequireItems)
        {
            if (!item.HaveSubmitted && !onlyshow)
                continue;
            var blueprint = blueprints.FirstOrDefault(info => info.EquipmentDataID == item.DataID);
            total += item.Count * getEquipmentPriceInDeatailShow(item.DataID, item.eQuality, blueprint);
        }
        float rate = ConfigCache.StoreOrderConfig.OrderPriceSaleRate + detail.StoreOrderTradeUpgrade / 100f;
        return RoundUp(rate * total);
    }

    // Bargained prices are cut off, not rounded up.
    public static int PriceBySurcharge(int price) => (int)(price * 1.25f);

    public static int PriceByDiscount(int price) => (int)(price * 0.75f);

    public static int PriceByDiscount_inNpcSell(int price) => (int)(price * 0.9f);
}
