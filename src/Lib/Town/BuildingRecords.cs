namespace Morvex.Lib;

public enum BuildingType
{
    Hero,
    Worker,
    Resource,
    Hall,
    Mall,
}

/// The player's state of one building.
[ProtoContract]
public sealed class BuildingInfo
{
    BuildingSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    /// Index into the row's LevelDatas; shown plus one.
    [ProtoMember(2)]
    public int Level { get; set; }

    [ProtoMember(3)]
    public int CurLevelInvestCount { get; set; }

    /// The smallest date marks a building that the player has never opened.
    [ProtoMember(4)]
    public DateTime LastInvestTime { get; set; }

    public BuildingSource? Source
    {
        get => source ??= ConfigCache.BuildingSourceArray.GetBySourceID(DataID);
        set => source = value;
    }

    public BuildingLevelEntity? LevelData => Source is { LevelDatas.Length: > 0 } row ? row.LevelDatas.GetByIndex(Level) : null;

    /// Investments that its level still takes.
    public int StepsLeft => Math.Max(0, (LevelData?.LevelupInvestCount ?? 0) - CurLevelInvestCount);
    public bool ReachMaxLevel => Source is { } row && Level + 1 >= row.LevelDatas.Length;
}
