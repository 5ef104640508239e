namespace Morvex;

/// Enlarges the shop.
[NotBuilt]
public sealed class Panel_ShopUpgrade : Component
{
    public static void Open(Action<Panel_ShopUpgrade?>? onloaded = null) => NotBuilt.Tell<Panel_ShopUpgrade>();
}
