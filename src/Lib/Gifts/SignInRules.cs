namespace Morvex.Lib;

/// <summary>Rules of the sign-in calendar. Days are dates in server time.</summary>
public static class SignInRules
{
    /// <summary>How many days back the player can still sign in for a missed day.</summary>
    public const int MakeUpDays = 7;

    public static bool CanMakeUp(DateTime day)
    {
        var today = SystemClock.ServerDate(SystemClock.UtcNow);
        return (today - day).Days is > 0 and <= MakeUpDays && day >= FirstOfMonth(today);
    }

    /// <summary>Number of signed days required for each reward of a month.</summary>
    public static IReadOnlyList<int> Thresholds { get; } = [3, 7, 14, 21, 28];

    public static DateTime FirstOfMonth(DateTime day) => new(day.Year, day.Month, 1);

    public static bool IsInMonth(this SignInInfo signed, DateTime month) =>
        FirstOfMonth(SystemClock.ServerDate(signed.UtcDate)) == FirstOfMonth(month);

    /// <summary>Fill level of the month's progress bar, from 0 to 1. The thresholds divide it into six equal parts.</summary>
    public static float Progress(int signedDays, int daysInMonth)
    {
        int before = 0;
        for (int step = 0; step < Thresholds.Count; before = Thresholds[step++])
            if (signedDays <= Thresholds[step])
                return (step + (float)(signedDays - before) / (Thresholds[step] - before)) / (Thresholds.Count + 1);
        return Math.Min(1, (float)signedDays / daysInMonth);
    }
}
