namespace Morvex.Lib;

public static class LevelMath
{
    /// The level index that a total experience reaches, when each row tells what its level takes. At most the last one.
    public static int Reached<T>(T[] levels, Func<T, int> exp, int total)
    {
        long sum = 0;
        int reached = 0;
        while (reached < levels.Length && (sum += exp(levels[reached])) <= total)
            reached++;
        return Math.Max(0, Math.Min(reached, levels.Length - 1));
    }
}
