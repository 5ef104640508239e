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
}
