namespace Morvex.Lib;

/// The town's buildings that a player has, and what holds them back.
public static class PlayerBuildings
{
    public static BuildingInfo? GetBuildingInfo(this IPlayerState player, int buildingID) =>
        player.DetailData.BuildingInfos.Find(building => building.DataID == buildingID);

    static BuildingInfo? First(IPlayerState player, BuildingType type) =>
        player.DetailData.BuildingInfos.Find(building => building.Source?.Type == type);

    public static BuildingInfo? GetHallBuilding(this IPlayerState player) => First(player, BuildingType.Hall);

    public static BuildingInfo? GetMallBuilding(this IPlayerState player) => First(player, BuildingType.Mall);

    /// Without a hall nothing is held back by it.
    public static int GetBuildingHallLevel(this IPlayerState player) => player.GetHallBuilding()?.Level ?? int.MaxValue;

    /// Whether something else must rise before the building can.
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

    /// All steps of its level are paid, and nothing holds it.
    public static bool MayLevelUp(this IPlayerState player, BuildingInfo building) =>
        building.StepsLeft == 0 && !player.LevelupLimit(building);
}
