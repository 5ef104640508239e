namespace Morvex.Lib;

/// <summary>Something that can have a timed upgrade.</summary>
public interface IUpgrading
{
    DateTime UpgradeBeginTime { get; set; }
    DateTime UpgradeDoneTime { get; set; }
    bool Upgrading { get; set; }
}

/// <summary>One level of a design: what it costs to reach, and how it looks.</summary>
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

/// <summary>State of a piece of furniture or a workbench that can be upgraded through the levels of its design.</summary>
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

    /// <summary>The row of the current level. Beyond the last level of the table, its last row.</summary>
    public TLevel? GetCurLevelInfo() => Levels is { Length: > 0 } levels ? levels[Math.Clamp(Level, 0, levels.Length - 1)] : null;

    /// <summary>The row of the next level, or null at the last level.</summary>
    public TLevel? GetNxtLevelInfo() => Level < Levels.Length - 1 ? Levels[Level + 1] : null;

    public TLevel? GetPreLevelInfo() => Level >= 1 && Level < Levels.Length ? Levels[Level - 1] : null;

    public string Prefab => GetCurLevelInfo()?.Prefab ?? "";

    /// <summary>Total coins spent to reach this level.</summary>
    public virtual int PriceValue(int level)
    {
        int sum = 0;
        for (int i = 0; i <= Math.Clamp(level, 0, Level) && Levels.Length > 0; i++)
            sum += Levels[Math.Min(i, Levels.Length - 1)].CostCoins;
        return sum;
    }
}
