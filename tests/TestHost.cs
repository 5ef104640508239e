namespace Morvex.Tests;

/// What a test finds is the same on every day, in every time zone and at every run.
static class TestHost
{
    public static readonly DateTime MondayNoon = new(2030, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    public static Host Make()
    {
        var host = new Host();
        using (host.Enter())
            Reset();
        return host;
    }

    /// The clocks stand at noon, and the dice begin anew.
    public static void Reset()
    {
        var clock = DeviceClock.Instance;
        (clock.Fixed, clock.Offset, clock.Zone) = (MondayNoon, TimeSpan.Zero, TimeZoneInfo.Utc);
        SystemClock.Instance.setLocalTimeOffset(MondayNoon, TimeSpan.Zero);
        MathHelper.SetSeed(1);
    }

    /// Silences the log of the host that is entered, and keeps its warnings and errors.
    public static void KeepComplaints(List<string> complaints)
    {
        Log.Instance.Output = null;
        Log.Instance.Written += (text, _, kind) =>
        {
            if (kind != LogKind.Log)
                complaints.Add(text);
        };
    }
}
