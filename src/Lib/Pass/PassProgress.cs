namespace Morvex.Lib;

/// <summary>A player's business pass progress: levels earned with badges plus levels bought.</summary>
public readonly record struct PassProgress(int Badges, int LevelsBought)
{
    static BusinessLevelSource[] Levels => ConfigCache.BusinessConfig.LevelData;

    /// <summary>Levels earned with badges, and the number of badges they took.</summary>
    (int Level, int Spent) ByBadges
    {
        get
        {
            var (levels, level, spent) = (Levels, 0, 0);
            while (level < levels.Length && Badges >= spent + levels[level].NeedBadge)
                spent += levels[level++].NeedBadge;
            return (level, spent);
        }
    }

    /// <summary>The pass level, counted from 0.</summary>
    public int Level => Math.Max(0, Math.Min(ByBadges.Level + LevelsBought, Levels.Length - 1));
    public bool IsAtTop => Level >= Levels.Length - 1;
    public int BadgesInStep => Badges - ByBadges.Spent;
    public int StepNeeds => Levels.ElementAtOrDefault(ByBadges.Level)?.NeedBadge ?? 0;

    /// <summary>Gems for the next level.</summary>
    public int Price => Levels.ElementAtOrDefault(Level)?.CurrencyCost ?? 0;

    /// <summary>The reward of a level, which counts from 1 here as in the table. Null if it isn't reached yet or has no reward.</summary>
    public GamerCommand? Reached(int level, bool normal) => level <= Level + 1 ? Levels.GetBySourceID(level)?.Reward(normal) : null;
}
