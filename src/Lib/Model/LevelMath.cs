namespace Morvex.Lib;

public static class LevelMath
{
    /// <summary>Index of the level reached with this total experience, at most the last. `exp` is what a single level takes, not a running total.</summary>
    public static int Reached<T>(T[] levels, Func<T, int> exp, int total)
    {
        long sum = 0;
        int reached = 0;
        while (reached < levels.Length && (sum += exp(levels[reached])) <= total)
            reached++;
        return Math.Max(0, Math.Min(reached, levels.Length - 1));
    }
}
