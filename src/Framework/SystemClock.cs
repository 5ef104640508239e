namespace Brevatis.Framework;

/// The game's one "now": the device's clock, moved by what the server's clock showed at the last synchronisation.
public sealed class SystemClock
{
    /// Seconds that the server is ahead of the device.
    double localtimeOffset;

    public static SystemClock Instance => Host.Get<SystemClock>();

    public static SystemClock GetInstance() => Instance;

    public static DateTime UtcNow => Instance.Read(DeviceClock.Instance);

    /// The same, for a thread that has no host.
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

    /// In the device's time zone, for showing.
    public static DateTime Now => DateTime.SpecifyKind(DeviceClock.Instance.ToLocal(UtcNow), DateTimeKind.Local);

    /// The server's offset from UTC: it decides when the server's days begin.
    public static TimeSpan Server_Span => Instance.SeverSpan;

    public TimeSpan SeverSpan { get; private set; }

    /// After each synchronisation; whoever waits for a time plans anew.
    public event Action? Moved;

    /// Asks the server for its time if there is a connection.
    public Action? AskServer { get; set; }

    public void setLocalTimeOffset(DateTime datetime, TimeSpan span)
    {
        SeverSpan = span;
        localtimeOffset = (datetime - DeviceClock.Instance.UtcNow).TotalSeconds;
        Moved?.Invoke();
    }

    /// A device that slept may have lost time.
    public void OnApplicationFocus(bool focus)
    {
        if (focus)
            AskServer?.Invoke();
    }

    // ---- the server's days

    public static DateTime ServerDate(DateTime utc) => (utc + Server_Span).Date;

    /// In UTC, like the moment it is asked for.
    public static DateTime ServerDayStart(DateTime utc) => DateTime.SpecifyKind(ServerDate(utc) - Server_Span, DateTimeKind.Utc);

    public static DateTime NextServerDay(DateTime utc) => ServerDayStart(utc).AddDays(1);
}
