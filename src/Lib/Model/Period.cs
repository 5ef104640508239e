namespace Morvex.Lib;

/// A stretch of the server's calendar, in UTC. The end is the first moment of the next one.
/// Summer time and journeys move its borders by hours. Its middle stays in it: so that is what to keep of a period in which something was done.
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

    /// Of equal periods that follow each other from `first` on, and before it, the one that holds the moment.
    public static Period Every(DateTime first, TimeSpan length, DateTime utc)
    {
        var start = first.AddTicks(Count(first, length, utc) * length.Ticks);
        return new(start, start + length);
    }

    /// Which of those it is: 0 for the one that begins at `first`.
    public static long Count(DateTime first, TimeSpan length, DateTime utc)
    {
        var (whole, rest) = Math.DivRem((utc - first).Ticks, length.Ticks);
        return rest < 0 ? whole - 1 : whole;
    }

    /// Of turns of so many whole days of the server, the one that holds the moment, and which it is. The first begins on the day with that middle.
    public static (Period Turn, int Number) EveryDays(int days, DateTime first, DateTime utc)
    {
        int gone = (SystemClock.ServerDate(utc) - SystemClock.ServerDate(first)).Days,
            number = (int)Math.Floor((double)gone / days);
        var start = SystemClock.ServerDayStart(utc).AddDays(number * days - gone);
        return (new(start, start.AddDays(days)), number);
    }

    /// It comes after the one with that middle. Ask this rather than "is another": clock and zone can go back.
    public bool Follows(DateTime middle) => Start > middle;

    /// It comes after the one that was to end then.
    public bool FollowsEnd(DateTime end) => Middle > end;

    public bool Holds(DateTime utc) => Start <= utc && utc < End;
}
