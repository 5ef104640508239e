namespace Morvex.Realm;

/// <summary>Rewards of the town's buildings that affect the shop's materials.</summary>
sealed class TownRewards : Area
{
    public TownRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Unlock_Resource, (player, reward, _) =>
        {
            var type = (ResourceType)reward.Value;
            int speed = ConfigCache.PlayerConfig.GetInitialProductSpeed(type);
            if (player.DetailData.ResourcesProductionSpeed.TryAdd(type, speed))
                player.Send(FurnitureMessages.UnlockResource, type, speed);
        });
        Gives(GamerCommandType.Set_Resource_ProductSpeed, (player, reward, _) =>
            SetSpeed(player, (ResourceType)reward.Target, reward.Value)
        );
        Gives(GamerCommandType.Set_ResourceBuildingLevelLimit, (player, reward, _) =>
            player.Send(TownMessages.UpdateResourceBuildingLevelLimit, player.DetailData.ResourceBuildingLevelLimit = reward.Value)
        );
    }

    /// <summary>Sets the production speed of a material. What its bins have gathered so far is still counted at the old speed.</summary>
    static void SetSpeed(Player player, ResourceType type, int speed)
    {
        speed = ResourceBinInfo.RateAfterUpgrade(player.ProductionSpeed(type), speed);
        player.DetailData.ResourcesProductionSpeed[type] = speed;
        player.Send(FurnitureMessages.RenewResourceProductionUpgrade, type, speed);
        foreach (var bin in player.DetailData.ResourceBinInfos.Where(bin => bin.Source?.ResourceType == type))
        {
            bin.Settle(SystemClock.UtcNow);
            bin.PerHourGetNumber = speed;
            FurnitureArea.SendBin(player, bin);
        }
    }
}
