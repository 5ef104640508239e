namespace Morvex.Lib;

/// <summary>Formulas of the economy. In this file: the value of equipment. Every step rounds separately, in single precision.</summary>
public static partial class GameFormula
{
    public static float GetQualityParam(Quality quality) => ConfigCache.EquipmentConfig.PriceQualityDatas[quality];

    /// <summary>The fraction that a blueprint's stages add to the price. Only the last price stage reached counts.</summary>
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

    /// <summary>The price shown in an item's details.</summary>
    public static int getEquipmentPriceInDeatailShow(int id, Quality quality, BlueprintsInfo? blueprint) =>
        getEquipmentSellPrice(id, quality, blueprint, 0);

    public static int getEquipmentSellPrice(int id, Quality quality, BlueprintsInfo? blueprint, float extraRate)
    {
        float rate = extraRate + (GetBlueprintLevelBuffParam(blueprint) + 1);
        return RoundUp(rate * getEquipmentBasePrice(id, quality));
    }

    /// <summary>The current sell price, doubled during a sale fever.</summary>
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

    /// <summary>What a store order pays: for the items delivered so far, or for all of them if `onlyshow` is set.</summary>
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

    // Unlike other prices, bargained ones are rounded down.
    public static int PriceBySurcharge(int price) => (int)(price * 1.25f);

    public static int PriceByDiscount(int price) => (int)(price * 0.75f);

    public static int PriceByDiscount_inNpcSell(int price) => (int)(price * 0.9f);
}
