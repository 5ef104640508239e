/*
 * Turns a remaining time into text and compares dates. The descriptive methods split the time into
 * units and pass them to Say, which fills a numbered format from the text tables. The
 * GetRemainTimeStr methods build fixed digit or letter forms without any lookup. Float inputs are
 * rounded up to whole seconds, while TimeSpan inputs lose their fraction.
 */
using System.Globalization;

namespace Brevatis.Framework;

/// <summary>Remaining times as texts: in the player's language, or as digits.</summary>
public static class TimeHelper
{
    /// <summary>
    /// The order of values belongs to the format: 6 takes days before hours, but 4 and 2 take the
    /// smaller unit first. Change a text and its calls together.
    /// </summary>
    static string Say(int format, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, TextLookup.Instance.Get("TimeFormat" + format, "未知"), values);

    /// <summary>
    /// The first matching arm wins, so the largest unit that isn't 0 decides. 26 hours give Say(6,
    /// 1, 2), or Say(7, 1) if short. Unlike GetRemainTimeStrAuto, this keeps a smaller unit of 0:
    /// exactly one day gives Say(6, 1, 0).
    /// </summary>
    public static string GetLeftTimeDescription(TimeSpan timeSpan, bool shortshow = false) =>
        timeSpan switch
        {
            { Ticks: <= 0 } => Say(1, 0),
            { Days: not 0 and var d, Hours: var h } => shortshow ? Say(7, d) : Say(6, d, h),
            { Hours: not 0 and var h, Minutes: var m } => shortshow ? Say(8, h) : Say(4, m, h),
            { Minutes: not 0 and var m, Seconds: var s } => shortshow ? Say(5, m) : Say(2, s, m),
            { Seconds: var s } => Say(1, s),
        };

    /// <summary>Returns the time in its two largest units, such as days and hours. Omits the smaller unit if it is 0.</summary>
    public static string GetRemainTimeStrAuto(int remainSeconds)
    {
        // allHours counts the hours of whole days too, hours only the rest: 93784 seconds are 1
        // day, 26 allHours, 2 hours, 3 minutes and 4 seconds.
        int days = remainSeconds / 86400,
            allHours = remainSeconds / 3600,
            hours = allHours - 24 * days;
        int minutes = remainSeconds / 60 - 60 * allHours,
            seconds = remainSeconds % 60;
        if (days > 0)
            return hours != 0 ? Say(6, days, hours) : Say(7, days);
        if (allHours != 0)
            return minutes != 0 ? Say(4, minutes, allHours) : Say(8, allHours);
        if (minutes > 0)
            return seconds != 0 ? Say(2, seconds, minutes) : Say(5, minutes);
        return Say(1, seconds);
    }

    /// <summary>Returns minutes and seconds: "75:08".</summary>
    public static string GetRemainTimeStr2(float remainTime)
    {
        // Rounding up shows 00:01 until the time has really run out. Values above -1 round to 0,
        // so they give "00:00", not "Error".
        int seconds = (int)MathF.Ceiling(remainTime);
        return seconds < 0 ? "Error" : $"{seconds / 60:00}:{seconds % 60:00}";
    }

    /// <summary>
    /// The cast drops the fraction before the other overload could round it up: 59.9 seconds give
    /// 00:59 here, but 01:00 as a float.
    /// </summary>
    public static string GetRemainTimeStr2(TimeSpan remainTime) =>
        remainTime < TimeSpan.Zero ? "Error" : GetRemainTimeStr2((int)remainTime.TotalSeconds);

    /// <summary>Returns hours, minutes and seconds: "25:03:04".</summary>
    public static string GetRemainTimeStr3(TimeSpan timeSpan) =>
        timeSpan < TimeSpan.Zero ? "00:00:00" : $"{(int)timeSpan.TotalHours:00}:{timeSpan.Minutes:00}:{timeSpan.Seconds:00}";

    public static string GetRemainTimeStr3(float remainTime)
    {
        // 90184 seconds give 25:03:04; hours aren't carried into days.
        int seconds = (int)MathF.Ceiling(remainTime);
        return $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    /// <summary>Returns the time rounded up to a single unit, such as "&lt;3H" or "&lt;15D".</summary>
    public static string GetRemainTimeStr(int remainSeconds) =>
        remainSeconds switch
        {
            > 2678399 => ">30D",
            >= 1296000 => "<30D",
            >= 604800 => "<15D",
            >= 86400 => $"<{remainSeconds / 86400 + 1}D",
            >= 3600 => $"<{remainSeconds / 3600 + 1}H",
            _ => $"<{remainSeconds / 60 + 1}M",
        };

    public static double GetTotalTime(DateTime dt1, DateTime dt2) => Math.Abs((dt2 - dt1).TotalSeconds);

    /// <summary>
    /// Compares calendar days, not a span of 24 hours: 23:59 and 00:01 are two minutes apart but
    /// give false. Neither time is converted between time zones.
    /// </summary>
    public static bool IsTimeOneDay(DateTime time1, DateTime time2) => time1.Date == time2.Date;
}
