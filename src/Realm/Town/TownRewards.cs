using Morvex.Lib;

namespace Morvex.Realm;

sealed class TownRewards : Area
{
    public TownRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Unlock_Building, (player, reward, _) =>
        {
            var buildings = player.DetailData.BuildingInfos;
            if (
                buildings.Exists(known => known.DataID == reward.Value)
                || ConfigCache.BuildingSourceArray.GetBySourceID(reward.Value) is not { } row
            )
                return;
            var building = new BuildingInfo { DataID = row.SourceID };
            buildings.Add(building);
            player.Send(TownMessages.UnlockBuildng, building);
            // Its first level brings people and goods of its own.
            if (row.LevelDatas is [var first, ..])
                foreach (var effect in first.LevelEffect)
                    server.Rewards.Give(player, effect, GainSource.BuildingAdded);
        });
        Gives(GamerCommandType.Unlock_Resource, (player, reward, _) =>
        {
            var type = (ResourceType)reward.Value;
            int speed = ConfigCache.PlayerConfig.GetInitialProductSpeed(type);
            if (player.DetailData.ResourcesProductionSpeed.TryAdd(type, speed))
                player.Send(FurnitureMessages.UnlockResource, type, speed);
        });
        Gives(GamerCommandType.Set_Resource_ProductSpeed, (player, reward, _) =>
        {
            player.DetailData.ResourcesProductionSpeed[(ResourceType)reward.Target] = reward.Value;
            player.Send(FurnitureMessages.RenewResourceProductionUpgrade, (ResourceType)reward.Target, reward.Value);
        });
        Gives(GamerCommandType.Set_ResourceBuildingLevelLimit, (player, reward, _) =>
            player.Send(TownMessages.UpdateResourceBuildingLevelLimit, player.DetailData.ResourceBuildingLevelLimit = reward.Value)
        );
    }
}
