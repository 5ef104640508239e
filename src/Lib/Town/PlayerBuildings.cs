namespace Morvex.Lib;

/// <summary>Finds a player's buildings in the town, and what limits their levels.</summary>
public static class PlayerBuildings
{
    public static BuildingInfo? GetBuildingInfo(this IPlayerState player, int buildingID) =>
        player.DetailData.BuildingInfos.Find(building => building.DataID == buildingID);

    static BuildingInfo? First(IPlayerState player, BuildingType type) =>
        player.DetailData.BuildingInfos.Find(building => building.Source?.Type == type);

    public static BuildingInfo? GetHallBuilding(this IPlayerState player) => First(player, BuildingType.Hall);

    public static BuildingInfo? GetMallBuilding(this IPlayerState player) => First(player, BuildingType.Mall);

    /// <summary>The level of the town hall. int.MaxValue if the player has none, so that it doesn't limit other buildings.</summary>
    public static int GetBuildingHallLevel(this IPlayerState player) => player.GetHallBuilding()?.Level ?? int.MaxValue;

    /// <summary>Whether the building can't level up, either because it is at the top or because something else must level up first.</summary>
    public static bool LevelupLimit(this IPlayerState player, BuildingInfo building)
    {
        if (building.Source is not { } row || building.ReachMaxLevel)
            return true;
        return row.Type switch
        {
            BuildingType.Hall => player.KeeperLevel() < row.LevelDatas[building.Level + 1].NeedKeeperLevel,
            BuildingType.Resource => building.Level >= player.DetailData.ResourceBuildingLevelLimit,
            _ => building.Level >= player.GetBuildingHallLevel(),
        };
    }

    /// <summary>Whether all investments for the next level are paid and nothing else limits it.</summary>
    public static bool MayLevelUp(this IPlayerState player, BuildingInfo building) =>
        building.StepsLeft == 0 && !player.LevelupLimit(building);
}
