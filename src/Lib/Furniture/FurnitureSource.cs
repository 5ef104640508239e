namespace Morvex.Lib;

/// <summary>A furniture design of any kind.</summary>
public interface IFurnitureSource : ISource
{
    FurnitureType Type { get; }
    Source Source { get; }
    PlaceLayer PlaceLayer { get; }
    IFurnitureLevelSourceEntity[] FurinitureLevelDatas { get; }
    IFurnitureOwnCountLimitSourceEntity[] FurinitureOwnLimitDatas { get; }
    SourceUnlockType UnlockType { get; }
    int UnlockByBuildingID { get; }
    int UnlockByBuildingLevel { get; }
    int UnlockByKeeperLevel { get; }

    int OwnCountLimit(int level, out int nextlevel);
}

public interface IFurnitureLevelSourceEntity : ILevelSourceEntity
{
    int OccupyRows { get; }
    int OccupyColumns { get; }
}

public interface IFurnitureOwnCountLimitSourceEntity
{
    int keeperlevel { get; }
    int ownlimitcount { get; }
}

/// <summary>What the design tables of racks, storages, resource bins and decorations share.</summary>
public abstract class FurnitureSource<TLevel, TOwn> : IFurnitureSource, ILeveledSource<TLevel>
    where TLevel : class, IFurnitureLevelSourceEntity
    where TOwn : class, IFurnitureOwnCountLimitSourceEntity
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public abstract FurnitureType Type { get; }
    public TOwn[] OwnLimitDatas { get; set; } = [];
    public TLevel[] LevelDatas { get; set; } = [];
    public PlaceLayer PlaceLayer { get; set; }
    public Source Source { get; set; }
    public SourceUnlockType UnlockType { get; set; }

    /// <summary>The level of the building or shopkeeper that unlocks the design.</summary>
    public int Param1 { get; set; }

    /// <summary>The building that unlocks the design.</summary>
    public int Param2 { get; set; }
    public string DescInfo { get; set; } = "";
    public int SourceVersion { get; set; }

    public IFurnitureLevelSourceEntity[] FurinitureLevelDatas => LevelDatas;
    public IFurnitureOwnCountLimitSourceEntity[] FurinitureOwnLimitDatas => OwnLimitDatas;
    public int UnlockByBuildingID => Param2;
    public int UnlockByBuildingLevel => Param1;
    public int UnlockByKeeperLevel => Param1;

    /// <summary>How many bought pieces a shopkeeper of this level may own. `nextlevel` is the level that changes the limit, or -1.</summary>
    public int OwnCountLimit(int level, out int nextlevel)
    {
        nextlevel = -1;
        if (OwnLimitDatas.Length == 0)
            return int.MaxValue;
        int limit = 0;
        foreach (var entry in OwnLimitDatas)
        {
            if (entry.keeperlevel > level)
            {
                nextlevel = entry.keeperlevel;
                break;
            }
            limit = entry.ownlimitcount;
        }
        return limit;
    }
}

public abstract class FurnitureLevelSourceEntity : IFurnitureLevelSourceEntity
{
    public int BuildSeconds { get; set; }
    public int CostCoins { get; set; }
    public int CostCurrency { get; set; }
    public int OccupyRows { get; set; }
    public int OccupyColumns { get; set; }

    [Asset]
    public string Prefab { get; set; } = "";
    public UpgradeToolType SpecialUpgradeItemType { get; set; }
    public int SpecialUpgradeItemCount { get; set; }
}

/// <summary>How many pieces a player may own from this shopkeeper level on.</summary>
public abstract class FurnitureOwnSourceEntity : IFurnitureOwnCountLimitSourceEntity, ISourceEntity
{
    public int keeperlevel { get; set; }
    public int ownlimitcount { get; set; }

    public string Serialize() => $"{keeperlevel}${ownlimitcount}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        keeperlevel = text.Int(0);
        ownlimitcount = text.Int(1);
    }
}
