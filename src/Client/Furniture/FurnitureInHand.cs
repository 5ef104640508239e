namespace Morvex;

/// <summary>Brings a piece from the catalogue into the shop, where the player places it.</summary>
static class FurnitureInHand
{
    /// <summary>Tells the player that the shop has no room for this kind of furniture.</summary>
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

    /// <summary>Ends the editing of any other piece, and gives this one the first free position. Returns false, and says so, if there is none.</summary>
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
