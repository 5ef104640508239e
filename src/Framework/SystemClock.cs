namespace Brevatis.Framework;

/// The server's time: the device's clock, corrected by what the last synchronisation measured.
public sealed class SystemClock
{
    public static SystemClock GetInstance() => Host.Get<SystemClock>();

    double localtimeOffset;

    /// The server's offset from UTC. It decides when a server day begins.
    public TimeSpan SeverSpan { get; private set; }

    /// Raised after each synchronisation: whoever planned by the old time plans again.
    public event Action? Changed;

    // Whole milliseconds, so that equal moments stay equal however the offset was measured.
    public static DateTime UtcNow =>
        DeviceClock.Instance.UtcNow.AddMilliseconds(Math.Round(GetInstance().localtimeOffset * 1000, MidpointRounding.AwayFromZero));

    /// The server-aligned moment on the device's calendar, for display.
    public static DateTime Now => DeviceClock.Instance.ToLocal(UtcNow);

    public static TimeSpan Server_Span => GetInstance().SeverSpan;

    public void setLocalTimeOffset(DateTime datetime, TimeSpan span)
    {
        localtimeOffset = (datetime - DeviceClock.Instance.UtcNow).TotalSeconds;
        SeverSpan = span;
        Changed?.Invoke();
    }
}
