/*
 * Holds numeric furniture settings, each 0 until assigned, and the text table that rack and
 * decoration designs name in their Texts attributes.
 */
namespace Morvex.Lib;

public class FurnitureConfig
{
    public float UpgradeTimeParam { get; set; }
    public float UpgradeGemDisCountParam { get; set; }
    public float UpgradeGemBaseParam { get; set; }
    public float ShopValue_Furniture_Param { get; set; }
    public int FurnitureExchange_Time { get; set; }
    public int FurnitureExchange_Quantity { get; set; }
}

public class FurnitureDescInfoSource : TextSource;
