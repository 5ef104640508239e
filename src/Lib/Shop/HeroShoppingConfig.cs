/*
 * Weights the purposes that Visitors draws for customers, and bounds sellers' item levels relative
 * to the best level produced, both ends included.
 */
namespace Morvex.Lib;

public class HeroShoppingConfig
{
    public CustomerWeight[] CustomTypesWeight { get; set; } = [];
    public float HeroOrderPriceZoneL { get; set; }
    public float HeroOrderPriceZoneH { get; set; }
    public int NPCSaleItemZoneD { get; set; }
    public int NPCSaleItemZoneU { get; set; }
}

public class CustomerWeight
{
    public ShoppingType Type { get; set; }
    public int Weight { get; set; }
}
