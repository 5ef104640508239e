namespace Morvex.Tests;

/// <summary>Makes hosts with a fixed clock, time zone and random seed, so that tests give the same result on every run.</summary>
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

    /// <summary>Sets the clocks to <see cref="MondayNoon"/> and restarts the random numbers.</summary>
    public static void Reset()
    {
        var clock = DeviceClock.Instance;
        (clock.Fixed, clock.Offset, clock.Zone) = (MondayNoon, TimeSpan.Zero, TimeZoneInfo.Utc);
        SystemClock.Instance.setLocalTimeOffset(MondayNoon, TimeSpan.Zero);
        MathHelper.SetSeed(1);
    }

    /// <summary>Silences the current host's log and collects its warnings and errors in `complaints`.</summary>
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
