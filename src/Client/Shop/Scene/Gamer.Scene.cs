namespace Morvex;

/// <summary>What the shop's scene shows of the player's state.</summary>
public sealed partial class Gamer
{
    /// <summary>Shows the enlarged shop, in another street if it needs one.</summary>
    void ShowShopLevelup(ShopSource old, ShopSource next)
    {
        if (ShopController.Instance is { } controller)
        {
            if (old.SceneFile != next.SceneFile)
                controller.ChangeShopSceneLevel(next.SceneFile);
            var shop = controller.Shop;
            var (rows, columns) = (next.Row - shop.Row, next.Column - shop.Column);
            var (inside, corner) = (
                World.Instance.Walking.Walkers.Where(walker => Shop.InShopArea(walker.Transform.Position)).ToList(),
                shop.Transform.Position
            );
            shop.SetGridSize(next.Row, next.Column);
            // the floor moves back with all that stands on it, or people would end up inside the furniture
            foreach (var walker in inside)
                walker.Transform.Position += shop.Transform.Position - corner;
            shop.ShowNewGridEffect(rows, columns);
            controller.Run(ShopGrownSign.Follow(old, next));
            ShopCamera.GetInstance?.ShowWholeShop();
        }
        WindowFurniture.Instance?.UpdateFurnitureCapacity();
    }

    /// <summary>The piece of furniture that is being upgraded, or null; there is only one at a time.</summary>
    public Furniture? HasFurnitureInUpgradeProgress => ShopController.Instance?.Shop.GetUpgradingFurniture();
}
