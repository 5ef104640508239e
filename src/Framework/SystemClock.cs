namespace Brevatis.Framework;

/// <summary>The game's current time: the device's clock, corrected by the server's time at the last synchronisation.</summary>
public sealed class SystemClock
{
    /// <summary>Seconds that the server is ahead of the device.</summary>
    double localtimeOffset;

    public static SystemClock Instance => Host.Get<SystemClock>();

    public static SystemClock GetInstance() => Instance;

    public static DateTime UtcNow => Instance.Read(DeviceClock.Instance);

    /// <summary>Returns a function that reads <see cref="UtcNow"/> on any thread. Get it on a thread that has a host.</summary>
    public static Func<DateTime> Reader
    {
        get
        {
            var (clock, device) = (Instance, DeviceClock.Instance);
            return () => clock.Read(device);
        }
    }

    DateTime Read(DeviceClock device) =>
        device.UtcNow.AddTicks((long)Math.Round(localtimeOffset * 1000, MidpointRounding.AwayFromZero) * TimeSpan.TicksPerMillisecond);

    /// <summary>The current time in the device's time zone, for display.</summary>
    public static DateTime Now => DateTime.SpecifyKind(DeviceClock.Instance.ToLocal(UtcNow), DateTimeKind.Local);

    /// <summary>The server's offset from UTC: it decides when the server's days begin.</summary>
    public static TimeSpan Server_Span => Instance.SeverSpan;

    public TimeSpan SeverSpan { get; private set; }

    /// <summary>Raised after each synchronisation, so that timers can be rescheduled.</summary>
    public event Action? Moved;

    /// <summary>Asks the server for its time if there is a connection.</summary>
    public Action? AskServer { get; set; }

    public void setLocalTimeOffset(DateTime datetime, TimeSpan span)
    {
        SeverSpan = span;
        localtimeOffset = (datetime - DeviceClock.Instance.UtcNow).TotalSeconds;
        Moved?.Invoke();
    }

    /// <summary>Asks the server for its time when the player returns to the game, because the device may have slept.</summary>
    public void OnApplicationFocus(bool focus)
    {
        if (focus)
            AskServer?.Invoke();
    }

    // ---- the server's days

    public static DateTime ServerDate(DateTime utc) => (utc + Server_Span).Date;

    /// <summary>When the server's day containing this UTC time began, in UTC.</summary>
    public static DateTime ServerDayStart(DateTime utc) => DateTime.SpecifyKind(ServerDate(utc) - Server_Span, DateTimeKind.Utc);

    public static DateTime NextServerDay(DateTime utc) => ServerDayStart(utc).AddDays(1);
}
