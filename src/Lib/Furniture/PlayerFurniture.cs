namespace Morvex.Lib;

/// <summary>What a player's furniture adds up to: the space it takes, and its decoration points.</summary>
public static class PlayerFurniture
{
    const int ReceptionDesk = 1;

    static int Cells(IEnumerable<ISceneFurniture> pieces) =>
        pieces.Where(piece => piece.Placed).Sum(piece => piece.GridSize.x * piece.GridSize.y);

    /// <summary>Number of cells under the placed racks, bins and storages.</summary>
    public static int GetPlacedFurnitureSizeCount(this IPlayerState player) =>
        Cells(player.DetailData.RackInfos) + Cells(player.DetailData.ResourceBinInfos) + Cells(player.DetailData.StorageInfos);

    /// <summary>Number of cells under the placed decorations. Carpets, murals and the reception desk take none.</summary>
    public static int GetPlacedDecorationSizeCount(this IPlayerState player) =>
        Cells(player.OwnDecorations.Where(piece => piece.DataID != ReceptionDesk && piece.Source?.PlaceLayer == PlaceLayer.Furniture));

    /// <summary>Whether the shop's level allows this many more cells of furniture. Also returns the limit and the cells in use.</summary>
    public static bool HasRoom(this IPlayerState player, FurnitureType type, int cells, out int limit, out int taken)
    {
        var shop = player.GetCurrentShopSource();
        (limit, taken) =
            type == FurnitureType.Decoration
                ? (shop.DecorationCapacity, player.GetPlacedDecorationSizeCount())
                : (shop.FurnitureCapacity, player.GetPlacedFurnitureSizeCount());
        return limit >= cells + taken;
    }

    /// <summary>How many bought pieces of a design count against its limit.</summary>
    public static int BoughtCount(IEnumerable<ISceneFurniture> pieces, int dataID) =>
        pieces.Count(piece => piece.DataID == dataID && piece.ownsrc == OwnSource.GameBuy);

    /// <summary>Units that a new bin produces per hour: the resource's current speed, which buildings raise.</summary>
    public static int ProductionSpeed(this IPlayerState player, ResourceType type) =>
        player.DetailData.ResourcesProductionSpeed.TryGetValue(type, out int speed)
            ? speed
            : ConfigCache.PlayerConfig.GetInitialProductSpeed(type);

    /// <summary>Sets `dislikeit` of all copies of a decoration to the value that most of them have, and returns it. A tie clears it.</summary>
    public static bool CheckDecorationDislike(IEnumerable<DecorationInfo> decorations, int dataID)
    {
        var copies = decorations.Where(info => info.DataID == dataID).ToList();
        bool dislike = copies.Count(info => info.dislikeit) * 2 > copies.Count;
        foreach (var copy in copies)
            copy.dislikeit = dislike;
        return dislike;
    }

    /// <summary>The shop's decoration points. They also raise the quality of what is produced.</summary>
    public static int GetDecorationPoints(this IPlayerState player) =>
        player.OwnDecorations.Sum(piece => piece.Placed ? piece.Source?.DecorationPoints ?? 0 : 0)
        + player.PuzzlePoints
        + player.DeskPoints()
        + player.SuitePoints()
        + player.DetailData.HeroInfos.Sum(hero => hero.AvatarDecoration)
        + SkinPoints(player.DetailData.UsingShopFloor)
        + SkinPoints(player.DetailData.UsingShopWall);

    /// <summary>Decoration points for complete suites. Their pieces needn't be placed.</summary>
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

    /// <summary>How many customers the shop admits. There are more during a sale fever.</summary>
    public static int GetVisitorLimit(this IPlayerState player)
    {
        int limit = player.GetCurrentShopSource().VisitorCount;
        return player.DetailData.IsExcitedState() ? (int)(GlobalVar.ExcitedVisitorMultiParam * limit) : limit;
    }
}
