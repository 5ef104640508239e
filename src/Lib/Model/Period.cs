using Brevatis.Framework;

namespace Morvex.Lib;

/// A stretch of the server's calendar, in UTC. The end is the first moment of the next one.
public readonly record struct Period(DateTime Start, DateTime End)
{
    public static Period Day(DateTime utc) => new(SystemClock.ServerDayStart(utc), SystemClock.NextServerDay(utc));

    public static Period Week(DateTime utc, DayOfWeek firstDay = DayOfWeek.Monday)
    {
        int daysGone = (SystemClock.ServerDate(utc).DayOfWeek - firstDay + 7) % 7;
        var start = SystemClock.ServerDayStart(utc).AddDays(-daysGone);
        return new(start, start.AddDays(7));
    }

    public static Period Month(DateTime utc)
    {
        var date = SystemClock.ServerDate(utc);
        var start = SystemClock.ServerDayStart(utc).AddDays(1 - date.Day);
        return new(start, start.AddDays(DateTime.DaysInMonth(date.Year, date.Month)));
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

    /// It began after that moment. Ask this rather than "is another": clock and zone can go back.
    public bool Follows(DateTime stored) => Start > stored;

    public bool Holds(DateTime utc) => Start <= utc && utc < End;
}
