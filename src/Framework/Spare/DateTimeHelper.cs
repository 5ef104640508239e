/*
 * Converts, compares and describes dates. GetUnixTime reads a time that isn't UTC as wall time in
 * DeviceClock's zone, and limits in minutes count from DeviceClock's midnight. IsToday,
 * IsYesterday and ToDiffDisplay compare with SystemClock instead. The other methods calculate from
 * their arguments alone, without converting zones.
 */
using System.Globalization;
using System.Text;

namespace Brevatis.Framework;

public static class DateTimeHelper
{
    public static readonly DateTime epoch = DateTime.UnixEpoch;

    public static long GetUnixTime(DateTime datetime) => (long)(Utc(datetime) - epoch).TotalSeconds;

    /// <summary>
    /// Clears the Kind first, because ConvertTimeToUtc throws for a Local time unless the zone is
    /// the machine's own.
    /// </summary>
    static DateTime Utc(DateTime time) =>
        time.Kind == DateTimeKind.Utc
            ? time
            : TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), DeviceClock.Instance.Zone);

    public static int GetDay(DateTime datetime) => (int)(datetime - epoch).TotalDays;

    public static DateTime GetDate(int days) => epoch.AddDays(days);

    public static DateTime GetTodayZero(DateTime datetime) => DateTime.SpecifyKind(datetime.Date, DateTimeKind.Unspecified);

    public static bool IsBetween(DateTime time, DateTime startTime, DateTime endTime) => startTime <= time && time <= endTime;

    /// <summary>True if the time is within these limits, given in minutes since the start of the device's current day.</summary>
    public static bool IsBetween(DateTime time, int startTime, int endTime)
    {
        // A range across midnight needs an end above 1440: 1320 to 1560 runs from 22:00 to 02:00
        // tomorrow.
        var today = DeviceClock.Instance.LocalNow.Date;
        return IsBetween(time, today.AddMinutes(startTime), today.AddMinutes(endTime));
    }

    /// <summary>
    /// Keeps a default DateTime from reaching AddHours, which would throw on going below the
    /// minimum.
    /// </summary>
    static bool IsReal(DateTime time) => time > DateTime.MinValue && time < DateTime.MaxValue;

    /// <summary>True if the time is between `fixHour` o'clock today and `fixHour` o'clock tomorrow.</summary>
    public static bool IsToday(DateTime time, int fixHour = 0) => IsReal(time) && time.AddHours(-fixHour).Date == SystemClock.Now.Date;

    public static bool IsYesterday(DateTime time, int fixHour = 0)
    {
        if (!IsReal(time))
            return false;
        var (then, now) = (time.AddHours(-fixHour), SystemClock.Now);
        // The remainder lets Sunday (0) follow Saturday (6). The limit of two days rules out the
        // same weekday in earlier weeks.
        return (int)now.DayOfWeek == ((int)then.DayOfWeek + 1) % 7 && (now - then).TotalDays < 2;
    }

    public static DateTime GetTimeOfNextDayOfWeek(DateTime time, DayOfWeek day, int hour, int minute, int second)
    {
        // Parts may be negative, since TimeSpan adds them up. From Wednesday 10:00 to Monday 09:30
        // is -2 days -30 minutes, and a week more lands on the coming Monday.
        var left = new TimeSpan(day - time.DayOfWeek, hour - time.Hour, minute - time.Minute, second - time.Second);
        return time + (left < TimeSpan.Zero ? left + TimeSpan.FromDays(7) : left);
    }

    /// <summary>Returns the week of the month, counted from 1. Weeks begin on Monday.</summary>
    public static int WeekOfMonth(DateTime day)
    {
        int first = (int)day.AddDays(1 - day.Day).DayOfWeek;
        // The offset is the number of days from Monday to the 1st, minus one. If the 1st is a
        // Sunday, day 1 gives 6 / 7 + 1 = 1 and day 2 gives 7 / 7 + 1 = 2.
        return (day.Day + (first == 0 ? 5 : first - 2)) / 7 + 1;
    }

    public static int WeekInMonth(DateTime day) => WeekOfMonth(day.AddDays(DateTime.DaysInMonth(day.Year, day.Month) - day.Day));

    public static string ToDisplay(DateTime datetime) => datetime.ToString("yyyy/M/d H:mm:ss", CultureInfo.InvariantCulture);

    public static string ToDiffDisplay(DateTime specifyTime, int maxDetailLevel) =>
        ToDiffDisplay2(specifyTime, SystemClock.Now, maxDetailLevel);

    /// <summary>Describes the time between two dates in at most `maxDetailLevel` units. Days are never left out.</summary>
    public static string ToDiffDisplay2(DateTime specifyTime, DateTime startTime, int maxDetailLevel)
    {
        var left = (specifyTime - startTime).Duration();
        var text = new StringBuilder();
        int units = 0;
        if (left.Days > 0)
            Say(left.Days, "天");
        // Units that are zero use up no level: 1 day, 0 hours and 5 minutes at level 2 still shows
        // the minutes.
        if (left.Hours > 0 && units < maxDetailLevel)
            Say(left.Hours, "小时");
        if (left.Minutes > 0 && units < maxDetailLevel)
            Say(left.Minutes, "分钟");
        if (left.Seconds > 0 && units < maxDetailLevel)
            Say(left.Seconds, "秒");
        return text.ToString();

        void Say(int number, string unit)
        {
            text.Append(number).Append(unit);
            units++;
        }
    }
}
