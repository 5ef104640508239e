namespace Brevatis.Framework;

/// The device's clock and time zone. Everything asks here, so a test or an option can move the time.
public class DeviceClock
{
    public static DeviceClock Instance => Host.Get<DeviceClock>();

    /// Added to the real time: moves this clock without touching the machine's.
    public TimeSpan Offset { get; set; }

    /// Set to stand still at one moment; none runs with the machine.
    public DateTime? Fixed { get; set; }

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    public DateTime UtcNow => (Fixed ?? DateTime.UtcNow) + Offset;

    public DateTime LocalNow => ToLocal(UtcNow);

    public DateTime ToUtc(DateTime local) =>
        DateTime.SpecifyKind(local - Zone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified)), DateTimeKind.Utc);

    public DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Zone);
}
