namespace Morvex;

/// Upgrades a piece of furniture.
[NotBuilt]
public sealed class Panel_ItemUpgrade : Component
{
    public static void Open(Furniture furniture, Action<Panel_ItemUpgrade>? onloaded = null) => NotBuilt.Tell<Panel_ItemUpgrade>();
}
