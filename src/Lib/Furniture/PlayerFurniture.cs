namespace Morvex.Lib;

/// The room that a player's furniture takes.
public static class PlayerFurniture
{
    const int ReceptionDesk = 1;

    static int Cells(IEnumerable<ISceneFurniture> pieces) =>
        pieces.Where(piece => piece.Placed).Sum(piece => piece.GridSize.x * piece.GridSize.y);

    /// Cells under the placed racks, bins and storages.
    public static int GetPlacedFurnitureSizeCount(this IPlayerState player) =>
        Cells(player.DetailData.RackInfos) + Cells(player.DetailData.ResourceBinInfos) + Cells(player.DetailData.StorageInfos);

    /// Cells under the placed decorations. Carpets, murals and the reception desk take none.
    public static int GetPlacedDecorationSizeCount(this IPlayerState player) =>
        Cells(player.OwnDecorations.Where(piece => piece.DataID != ReceptionDesk && piece.Source?.PlaceLayer == PlaceLayer.Furniture));

    /// Whether so many more cells keep within what the shop's level allows; also that limit, and what is taken.
    public static bool HasRoom(this IPlayerState player, FurnitureType type, int cells, out int limit, out int taken)
    {
        var shop = player.GetCurrentShopSource();
        (limit, taken) =
            type == FurnitureType.Decoration
                ? (shop.DecorationCapacity, player.GetPlacedDecorationSizeCount())
                : (shop.FurnitureCapacity, player.GetPlacedFurnitureSizeCount());
        return limit >= cells + taken;
    }

    /// How many bought pieces of a design count against its limit.
    public static int BoughtCount(IEnumerable<ISceneFurniture> pieces, int dataID) =>
        pieces.Count(piece => piece.DataID == dataID && piece.ownsrc == OwnSource.GameBuy);

    /// What a new bin of a resource yields in an hour: the resource's present speed, which buildings raise.
    public static int ProductionSpeed(this IPlayerState player, ResourceType type) =>
        player.DetailData.ResourcesProductionSpeed.TryGetValue(type, out int speed)
            ? speed
            : ConfigCache.PlayerConfig.GetInitialProductSpeed(type);

    /// Gives all copies of a decoration the mark that most of them carry, and tells it. A tie clears it.
    public static bool CheckDecorationDislike(IEnumerable<DecorationInfo> decorations, int dataID)
    {
        var copies = decorations.Where(info => info.DataID == dataID).ToList();
        bool dislike = copies.Count(info => info.dislikeit) * 2 > copies.Count;
        foreach (var copy in copies)
            copy.dislikeit = dislike;
        return dislike;
    }

    /// How well the shop is decorated. These points also lift the quality of what is made in it.
    public static int GetDecorationPoints(this IPlayerState player) =>
        player.OwnDecorations.Sum(piece => piece.Placed ? piece.Source?.DecorationPoints ?? 0 : 0)
        + player.PuzzlePoints
        + player.DeskPoints()
        + player.SuitePoints()
        + player.DetailData.HeroInfos.Sum(hero => hero.AvatarDecoration)
        + SkinPoints(player.DetailData.UsingShopFloor)
        + SkinPoints(player.DetailData.UsingShopWall);

    /// A suite counts when all of it is owned, placed or not.
    static int SuitePoints(this IPlayerState player)
    {
        var owned = new OwnedDesigns(player.OwnDecorations);
        return ConfigCache.DecorationGroupSourceArray.Sum(suite => owned.HasAll(suite) ? suite.TotalDecoration : 0);
    }

    static int DeskPoints(this IPlayerState player) =>
        player.OwnDecorations.FirstOrDefault(piece => piece.Source?.subtype == SubFurnitureType.Jiedaitai) is { } desk
            ? ConfigCache.ReceptionDeskSourceArray.GetBySourceID(player.CurrentReceptionDeskID)?.GetCurrentModel(desk.Level)?.DecorationPT
                ?? 0
            : 0;

    static int SkinPoints(int skin) => ConfigCache.ShopAvatarSourceArray.GetBySourceID(skin)?.DecorationPoints ?? 0;

    public static ShopSource GetCurrentShopSource(this IPlayerState player) =>
        ConfigCache.ShopSourceArray.GetByIndex(player.BriefData.ShopLevel);

    /// How many customers the shop holds; a sale fever draws more.
    public static int GetVisitorLimit(this IPlayerState player)
    {
        int limit = player.GetCurrentShopSource().VisitorCount;
        return player.DetailData.IsExcitedState() ? (int)(GlobalVar.ExcitedVisitorMultiParam * limit) : limit;
    }
}
