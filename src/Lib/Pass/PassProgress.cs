namespace Morvex.Lib;

/// Where a player stands on the business pass. Levels that were bought come on top of those that badges have passed.
public readonly record struct PassProgress(int Badges, int LevelsBought)
{
    static BusinessLevelSource[] Levels => ConfigCache.BusinessConfig.LevelData;

    /// Levels passed by badges, and the badges that went into them.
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

    /// From 0.
    public int Level => Math.Max(0, Math.Min(ByBadges.Level + LevelsBought, Levels.Length - 1));
    public bool IsAtTop => Level >= Levels.Length - 1;
    public int BadgesInStep => Badges - ByBadges.Spent;
    public int StepNeeds => Levels.ElementAtOrDefault(ByBadges.Level)?.NeedBadge ?? 0;

    /// Gems for the next level.
    public int Price => Levels.ElementAtOrDefault(Level)?.CurrencyCost ?? 0;

    /// The reward of a level that has been reached, numbered from 1 as its row is. None for any other, and for an empty place.
    public GamerCommand? Reached(int level, bool normal) => level <= Level + 1 ? Levels.GetBySourceID(level)?.Reward(normal) : null;
}
