namespace Morvex.Lib;

/// Something that a timed upgrade can run on.
public interface IUpgrading
{
    DateTime UpgradeBeginTime { get; set; }
    DateTime UpgradeDoneTime { get; set; }
    bool Upgrading { get; set; }
}

/// Entry n of a design's levels: what reaching level n costs, and how the thing then looks.
public interface ILevelSourceEntity
{
    int BuildSeconds { get; }
    int CostCoins { get; }
    int CostCurrency { get; }
    string Prefab { get; }
    UpgradeToolType SpecialUpgradeItemType { get; }
    int SpecialUpgradeItemCount { get; }
}

public interface ILeveledSource<TLevel>
{
    TLevel[] LevelDatas { get; }
}

/// The record of a piece that climbs the levels of its design: furniture and workbenches.
public abstract class UpgradingInfo<TSource, TLevel> : IUpgrading
    where TSource : class, ILeveledSource<TLevel>
    where TLevel : class, ILevelSourceEntity
{
    TSource? source;

    public abstract int DataID { get; set; }
    public abstract int Level { get; set; }
    public abstract DateTime UpgradeBeginTime { get; set; }
    public abstract DateTime UpgradeDoneTime { get; set; }
    public abstract bool Upgrading { get; set; }

    protected abstract TSource? FindSource();

    public TSource? Source => source ??= FindSource();

    TLevel[] Levels => Source?.LevelDatas ?? [];

    /// The entry of the level that the piece stands at. A level beyond the table reads the last one.
    public TLevel? GetCurLevelInfo() => Levels is { Length: > 0 } levels ? levels[Math.Clamp(Level, 0, levels.Length - 1)] : null;

    /// None at the last level.
    public TLevel? GetNxtLevelInfo() => Level < Levels.Length - 1 ? Levels[Level + 1] : null;

    public TLevel? GetPreLevelInfo() => Level >= 1 && Level < Levels.Length ? Levels[Level - 1] : null;

    public string Prefab => GetCurLevelInfo()?.Prefab ?? "";

    /// The coins that went into the piece up to a level.
    public virtual int PriceValue(int level)
    {
        int sum = 0;
        for (int i = 0; i <= Math.Clamp(level, 0, Level) && Levels.Length > 0; i++)
            sum += Levels[Math.Min(i, Levels.Length - 1)].CostCoins;
        return sum;
    }
}
