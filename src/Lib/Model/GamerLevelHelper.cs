namespace Morvex.Lib;

/// The shopkeeper's levels. They count from 0 and are shown plus one.
public static class GamerLevelHelper
{
    /// -1 below the first level's experience.
    public static int ExpToLevel(int exp)
    {
        var rows = ConfigCache.ShopKeeperSourceArray;
        int level = 0;
        while (level < rows.Length && rows[level].Exp <= exp)
            level++;
        return level - 1;
    }

    public static int LevelToExp(int level) => ConfigCache.ShopKeeperSourceArray is { Length: > 0 } rows ? rows.GetByIndex(level).Exp : 0;
}
