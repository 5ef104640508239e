namespace Morvex.Lib;

/// A furniture design of any kind.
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

/// What the design tables of racks, storages, resource bins and decorations share.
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

    /// The level that opens the design: of a building, or of the shopkeeper.
    public int Param1 { get; set; }

    /// The building that opens the design.
    public int Param2 { get; set; }
    public string DescInfo { get; set; } = "";
    public int SourceVersion { get; set; }

    public IFurnitureLevelSourceEntity[] FurinitureLevelDatas => LevelDatas;
    public IFurnitureOwnCountLimitSourceEntity[] FurinitureOwnLimitDatas => OwnLimitDatas;
    public int UnlockByBuildingID => Param2;
    public int UnlockByBuildingLevel => Param1;
    public int UnlockByKeeperLevel => Param1;

    /// How many bought pieces a shopkeeper of this level may own, and the level that changes the number (-1: none).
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

/// How many pieces may be owned from a level of the shopkeeper on.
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
