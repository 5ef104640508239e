using System.Numerics;

namespace Morvex;

/// The tour buys and places a piece, tries a wallpaper, and looks at the shop's next size.
static class FurnitureStops
{
    [Tour.Stop(110)]
    static void Furnish(Tour tour)
    {
        var shop = ShopController.Instance!.Shop;
        tour.Press("WindowShopMain/Furniture");
        tour.See<WindowFurniture>();
        tour.Picture("catalogue");
        tour.Press("categories/Decoration");
        tour.Rest(0.3f);
        tour.Hand.Click(WindowFurniture.Instance!.Object.GetBelow<NewFurnitureCell>()!.BuyBtn.Object);
        tour.Until("the piece in the hand", () => shop.EditingFurniture?.HaveAppearance() == true);
        tour.Press("OBJ_CFG_ROTATE");
        tour.Picture("new-piece");
        tour.Press("OBJ_Confirm");
        tour.See<UseGemConfirm>();
        tour.Picture("price");
        tour.Hand.Press(Key.Escape);
        tour.Until("the shop", () => !tour.Sees<UseGemConfirm>());
        long coins = Gamer.Instance.Coin;
        tour.Press("OBJ_Confirm");
        tour.Press("KBtn");
        tour.Until("the piece in the shop", () => shop.EditingFurniture == null && Gamer.Instance.Coin < coins);
        tour.Picture("placed");
    }

    [Tour.Stop(120)]
    static void Enlarge(Tour tour)
    {
        tour.Press("WindowShopMain/Furniture");
        tour.Press("WindowFurniture/_btnShopUpgrade");
        tour.See<Panel_ShopUpgrade>();
        tour.Picture("enlargement");
        if (tour.Reaches("DialogpassLayer")) tour.Press("DialogpassLayer");         // the guide has a word to say
        tour.Press("Panel_ShopUpgrade/close");
        tour.Until("the shop", () => !tour.Sees<Panel_ShopUpgrade>());
        if (tour.Sees<WindowFurniture>()) tour.Hand.Press(Key.Escape);
        tour.Until("the shop", () => !tour.Sees<WindowFurniture>());
    }

    /// In the account with something of everything: enlarges the shop, moves a piece and stores it.
    [Tour.Stop(914)]
    static void Rearrange(Tour tour)
    {
        var controller = ShopController.Instance!;
        int size = Gamer.Instance.BriefData.ShopLevel;
        tour.Press("WindowShopMain/Furniture");
        tour.Press("WindowFurniture/_btnShopUpgrade");
        tour.See<Panel_ShopUpgrade>();
        tour.Press("Panel_ShopUpgrade/WithGems");
        tour.Press("KBtn");
        tour.Until("the larger shop", () => Gamer.Instance.BriefData.ShopLevel > size && !tour.Sees<Panel_ShopUpgrade>());
        if (tour.Sees<WindowFurniture>()) tour.Hand.Press(Key.Escape);
        tour.Until("the shop", () => !tour.Sees<WindowFurniture>());
        tour.Picture("enlarged", rest: 3);

        var piece = tour.World.FindAll<Furniture>().Find(piece => piece is { LocationInfo.Placed: true, IsCashierDesk: false, Source: DecorationSource { PlaceLayer: PlaceLayer.Furniture } } && tour.Hand.Reach(piece.Object) != null)!;
        var record = piece.LocationInfo;
        var (row, column) = (record.Row, record.Column);
        tour.Hand.Click(piece.Object);
        tour.Until("the piece in the hand", () => controller.EditingFurniture == piece);
        tour.Rest(1);
        Vector2[] ways = [new(150, 75), new(-150, 75), new(150, -75), new(-150, -75)];
        for (int i = 0; i < 12 && (!piece.CanPlace() || (record.Row, record.Column) == (row, column)); i++)
        {
            tour.Hand.Drag(piece.Object, ways[i % 4] * (1 + i / 4));
            tour.Rest(0.3f);
        }
        tour.Picture("moved");
        tour.Press("OBJ_Confirm");
        tour.Until("the piece in its new place", () => controller.EditingFurniture == null && (record.Row, record.Column) != (row, column));

        tour.Rest(1);
        tour.Until("a free view of the piece", () => tour.Hand.Reach(piece.Object) != null);
        tour.Hand.Click(piece.Object);
        tour.Until("the piece in the hand again", () => controller.EditingFurniture == piece);
        tour.Press("OBJ_CFG_STORE");
        tour.Until("the stored piece", () => !record.Placed);
        tour.Picture("put-away");

        tour.Press("WindowShopMain/Furniture");
        tour.Press("WindowFurniture/_toggleInventory");
        tour.Press("categories/Decoration");
        tour.Picture("stored-pieces");
        tour.Press("PlaceBtn");
        tour.Until("a stored piece in the hand", () => controller.EditingFurniture?.HaveAppearance() == true);
        tour.Rest(1);
        tour.Press("OBJ_Confirm");
        tour.Until("the piece back in the shop", () => controller.EditingFurniture == null);
        tour.Rest(1);
        Improve(tour);
    }

    /// Begins an upgrade for coins and hurries it.
    static void Improve(Tour tour)
    {
        var rack = tour.World.FindAll<Furniture>().Find(piece => piece.Source is RackSource && tour.Hand.Reach(piece.Object) != null)!;
        int level = rack.LocationInfo.Level;
        Take();
        tour.Press("OBJ_CFG_UPGRADE");
        tour.See<Panel_ItemUpgrade>();
        tour.Picture("improvement");
        tour.Press("coinupgradeimg");
        tour.Until("the work on the rack", () => rack.LocationInfo.Upgrading);
        Take();
        tour.Press("Hurry");
        tour.See<UIFurnitureUpgradeDone>();
        tour.Picture("improved");
        tour.Press("UIFurnitureUpgradeDone");
        tour.Press("OBJ_Confirm");
        tour.Until("the better rack", () => ShopController.Instance!.EditingFurniture == null && rack.LocationInfo.Level == level + 1);

        void Take()
        {
            tour.Rest(1);
            tour.Until("a free view of the rack", () => tour.Hand.Reach(rack.Object) != null);
            tour.Hand.Click(rack.Object);
            tour.Until("the rack in the hand", () => ShopController.Instance!.EditingFurniture == rack);
            tour.Rest(1);
        }
    }
}
