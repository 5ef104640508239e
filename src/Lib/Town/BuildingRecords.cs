namespace Morvex.Lib;

public enum BuildingType
{
    Hero,
    Worker,
    Resource,
    Hall,
    Mall,
}

/// <summary>The player's state of one building.</summary>
[ProtoContract]
public sealed class BuildingInfo
{
    BuildingSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    /// <summary>Index into the row's LevelDatas. Displayed plus one.</summary>
    [ProtoMember(2)]
    public int Level { get; set; }

    [ProtoMember(3)]
    public int CurLevelInvestCount { get; set; }

    /// <summary>DateTime.MinValue if the player has never opened the building.</summary>
    [ProtoMember(4)]
    public DateTime LastInvestTime { get; set; }

    public BuildingSource? Source
    {
        get => source ??= ConfigCache.BuildingSourceArray.GetBySourceID(DataID);
        set => source = value;
    }

    public BuildingLevelEntity? LevelData => Source is { LevelDatas.Length: > 0 } row ? row.LevelDatas.GetByIndex(Level) : null;

    /// <summary>Investments still missing for the next level.</summary>
    public int StepsLeft => Math.Max(0, (LevelData?.LevelupInvestCount ?? 0) - CurLevelInvestCount);
    public bool ReachMaxLevel => Source is { } row && Level + 1 >= row.LevelDatas.Length;
}
