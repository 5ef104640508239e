namespace Morvex.Lib;

public static class Yearly
{
    /// A stretch of time that comes again every year: the one that runs now, or else the next.
    public static Period Next(DateTime begin, DateTime end)
    {
        var now = SystemClock.UtcNow;
        int years = Math.Max(0, now.Year - end.Year);
        if (end.AddYears(years) <= now)
            years++;
        return new(begin.AddYears(years), end.AddYears(years));
    }
}
