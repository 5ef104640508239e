namespace Morvex.Lib;

/// The calendar's rules. Days are dates of the server.
public static class SignInRules
{
    /// How many days back a missed one can be made up.
    public const int MakeUpDays = 7;

    public static bool CanMakeUp(DateTime day)
    {
        var today = SystemClock.ServerDate(SystemClock.UtcNow);
        return (today - day).Days is > 0 and <= MakeUpDays && day >= FirstOfMonth(today);
    }

    /// Signed days that the rewards of a month ask for.
    public static IReadOnlyList<int> Thresholds { get; } = [3, 7, 14, 21, 28];

    public static DateTime FirstOfMonth(DateTime day) => new(day.Year, day.Month, 1);

    public static bool IsInMonth(this SignInInfo signed, DateTime month) =>
        FirstOfMonth(SystemClock.ServerDate(signed.UtcDate)) == FirstOfMonth(month);

    /// How full the month's bar is: each threshold stands at another sixth of it.
    public static float Progress(int signedDays, int daysInMonth)
    {
        int before = 0;
        for (int step = 0; step < Thresholds.Count; before = Thresholds[step++])
            if (signedDays <= Thresholds[step])
                return (step + (float)(signedDays - before) / (Thresholds[step] - before)) / (Thresholds.Count + 1);
        return Math.Min(1, (float)signedDays / daysInMonth);
    }
}
