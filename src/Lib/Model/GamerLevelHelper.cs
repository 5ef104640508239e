namespace Morvex.Lib;

/// <summary>The shopkeeper's levels. They count from 0, but the game displays them from 1.</summary>
public static class GamerLevelHelper
{
    /// <summary>The level reached with this experience, or -1 if it isn't enough for the first one.</summary>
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
