namespace Morvex.Lib;

public static class Yearly
{
    /// <summary>The current occurrence of a period that repeats every year, or else the next one.</summary>
    public static Period Next(DateTime begin, DateTime end)
    {
        var now = SystemClock.UtcNow;
        int years = Math.Max(0, now.Year - end.Year);
        if (end.AddYears(years) <= now)
            years++;
        return new(begin.AddYears(years), end.AddYears(years));
    }
}
