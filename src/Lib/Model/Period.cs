namespace Morvex.Lib;

/// <summary>
/// A period of the server's calendar, in UTC. The end is exclusive.
/// Daylight saving and time zone changes can shift its start and end by hours, but its middle stays inside. So save the middle to remember a period.
/// </summary>
public readonly record struct Period(DateTime Start, DateTime End)
{
    public TimeSpan Length => End - Start;

    public DateTime Middle => Start + Length / 2;

    public static Period Day(DateTime utc) => new(SystemClock.ServerDayStart(utc), SystemClock.NextServerDay(utc));

    public static Period Week(DateTime utc, DayOfWeek firstDay = DayOfWeek.Monday)
    {
        int daysGone = (SystemClock.ServerDate(utc).DayOfWeek - firstDay + 7) % 7;
        var start = SystemClock.ServerDayStart(utc).AddDays(-daysGone);
        return new(start, start.AddDays(7));
    }

    /// <summary>The period containing `utc`, if periods of this length follow each other and one of them starts at `first`.</summary>
    public static Period Every(DateTime first, TimeSpan length, DateTime utc)
    {
        var start = first.AddTicks(Count(first, length, utc) * length.Ticks);
        return new(start, start + length);
    }

    /// <summary>The number of the period containing `utc`: 0 for the one that starts at `first`, negative before it.</summary>
    public static long Count(DateTime first, TimeSpan length, DateTime utc)
    {
        var (whole, rest) = Math.DivRem((utc - first).Ticks, length.Ticks);
        return rest < 0 ? whole - 1 : whole;
    }

    /// <summary>
    /// The period containing `utc`, if periods of this many server days follow each other, and its number. Number 0 starts on the day of `first`.
    /// </summary>
    public static (Period Turn, int Number) EveryDays(int days, DateTime first, DateTime utc)
    {
        int gone = (SystemClock.ServerDate(utc) - SystemClock.ServerDate(first)).Days,
            number = (int)Math.Floor((double)gone / days);
        var start = SystemClock.ServerDayStart(utc).AddDays(number * days - gone);
        return (new(start, start.AddDays(days)), number);
    }

    /// <summary>Whether this period comes after the one with that middle. Don't just check that they differ: clock and time zone can go back.</summary>
    public bool Follows(DateTime middle) => Start > middle;

    /// <summary>Whether this period comes after the one that was due to end at `end`.</summary>
    public bool FollowsEnd(DateTime end) => Middle > end;

    public bool Holds(DateTime utc) => Start <= utc && utc < End;
}
