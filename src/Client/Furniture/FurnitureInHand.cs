namespace Morvex;

/// From the catalogue into the player's hand.
static class FurnitureInHand
{
    /// Whether the shop has room for a kind of piece is asked at several places. This is what the player hears when it has none.
    public static void WarnOfRoom(
        bool decoration,
        int size,
        int capacity,
        int placed,
        Action? putAway,
        Action? enlarge,
        bool guides = true
    ) =>
        SystemUIHelper.CreateWarning(
            Words("CantPlaceInfo1"),
            Words("CantPlaceInfo2"),
            true,
            putAway,
            enlarge,
            putAway == null ? null : Words("FuncItemName_Cleaner"),
            enlarge == null ? null : Words("BtnName_UpgradeShop"),
            window =>
            {
                window.ShowSize(decoration, size, capacity, placed);
                if (guides)
                    Me.DoUIGuideCheck(TeachUIConditions.FurnitureNoPlace);
            }
        );

    /// Frees the hand and gives the piece the first free place, or says that there is none.
    public static bool FindPlace(ISceneFurniture piece)
    {
        if (ShopController.Instance?.Shop is not { } shop || piece.Source is not { } row)
            return false;
        shop.CancelEditingFurniture();
        Int2 cell = default;
        if (!shop.GetSuitableGridPos(row.PlaceLayer, piece.GridSize, ref cell, out int rot))
        {
            WindowWarning.Open(Words("Attention_17"), "", true, WindowFurniture.EnlargeShop, Words("BtnName_UpgradeShop"));
            return false;
        }
        (piece.Row, piece.Column, piece.Rotation) = (cell.x, cell.y, rot);
        return true;
    }

    public static void Take(ISceneFurniture piece)
    {
        var made = Furniture.Create(piece, ShopController.Instance!.Shop);
        if (made.Source!.PlaceLayer == PlaceLayer.Wall)
        {
            made.FaceWall();
            piece.Rotation = made.Angle;
        }
        made.BeginEditingMode();
        ClientNotifier.Instance.NotifyAll(GameLogType.MaintainingUnplacedSceneFurnitureBegin, new(piece, 0));
    }
}
