namespace Morvex;

/// <summary>The town's buildings that the player has.</summary>
public sealed partial class Gamer
{
    public void UpdateBuildingInfo(BuildingInfo info)
    {
        if (this.GetBuildingInfo(info.DataID) is not { } building)
        {
            UnlockBuildng(info);
            return;
        }
        bool rises = info.Level > building.Level;
        (building.Level, building.CurLevelInvestCount, building.LastInvestTime) = (
            info.Level,
            info.CurLevelInvestCount,
            info.LastInvestTime
        );
        if (rises)
        {
            TakeOrderBonus(building);
            CheckBuilding(building);
        }
        TellOf(building);
    }

    /// <summary>Refreshes all resource buildings, because some may have been waiting for the new limit.</summary>
    public void UpdateResourceBuildingLevelLimit(int limit)
    {
        DetailData.ResourceBuildingLevelLimit = limit;
        foreach (var mine in DetailData.BuildingInfos.FindAll(static building => building.Source?.Type == BuildingType.Resource))
            TellOf(mine);
    }

    static void TellOf(BuildingInfo building)
    {
        ShowBuilding(building);
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateBuildingInfo, new(building));
    }

    public void UnlockBuildng(BuildingInfo building)
    {
        if (this.GetBuildingInfo(building.DataID) != null)
        {
            UpdateBuildingInfo(building);
            return;
        }
        DetailData.BuildingInfos.Add(building);
        ShowBuilding(building);
        CheckBuilding(building);
        ClientNotifier.Instance.NotifyAll(GameLogType.UnlockBuilding, new(building));
    }

    /// <summary>Applies the building's bonus for store orders, the only level effect for which the realm sends no message.</summary>
    void TakeOrderBonus(BuildingInfo building)
    {
        if (building.LevelData?.LevelEffect.FindByType(GamerCommandType.Set_StoreOrderGainBonus) is { } bonus)
            DetailData.StoreOrderTradeUpgrade = bonus.Value;
    }

    static void ShowBuilding(BuildingInfo building) => TownController.Instance?.UpdateBuildingInfo(building);

    // ---- which building helps

    static BuildingSource? FindBuilding(BuildingType type, Func<BuildingLevelEntity, bool> helps) =>
        Array.Find(ConfigCache.BuildingSourceArray, row => row.Type == type && row.LevelDatas.Any(helps));

    static bool Raises(BuildingLevelEntity level, GamerCommandType unlocks, GamerCommandType limits, int id) =>
        Array.Exists(level.LevelEffect, effect =>
            effect.Type == unlocks && effect.Value == id || effect.Type == limits && effect.Target == id
        );

    /// <summary>Returns the building that unlocks a hero or raises their level limit.</summary>
    public static BuildingSource? FindBuildingByHero(int heroID) =>
        FindBuilding(BuildingType.Hero, level => Raises(level, GamerCommandType.Unlock_Hero, GamerCommandType.Set_Hero_LevelLimit, heroID));

    public static BuildingSource? FindBuildingByWorkerID(int workerID) =>
        FindBuilding(BuildingType.Worker, level =>
            Raises(level, GamerCommandType.Unlock_Worker, GamerCommandType.Set_Worker_LevelLimit, workerID)
        );

    /// <summary>The building whose investments help a craft.</summary>
    public static BuildingSource? FindBuildingByCraft(CraftType craft) =>
        FindBuilding(BuildingType.Worker, level =>
            Array.Exists(level.InvestEffect, effect =>
                effect.Type == GamerCommandType.Add_Object_Buffer
                && effect.Target == (int)craft
                && GamerCommandHelper.GetAddObjBufferSource(effect)?.Type == BufferType.IncreCraftPoint
            )
        );

    /// <summary>Returns what to craft to unlock a blueprint, last step first. Ends with an item that the player can already make.</summary>
    public List<EquipmentSource> GetRelation(int equipmentID)
    {
        var way = new List<EquipmentSource>();
        while (Array.Find(ConfigCache.EquipmentConfig.Equipments, row => Gives(row, equipmentID)) is { } next && !way.Contains(next))
        {
            way.Add(next);
            if (OwnBlueprint(next.SourceID))
                break;
            equipmentID = next.SourceID;
        }
        return way;

        static bool Gives(EquipmentSource row, int id) => Array.Exists(row.Blueprints.Stages, stage => stage.Teaches(id));
    }
}
