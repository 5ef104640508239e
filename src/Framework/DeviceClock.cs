namespace Brevatis.Framework;

/// <summary>The device's clock and time zone. All code reads the time here, so that a test or an option can change it.</summary>
public class DeviceClock
{
    public static DeviceClock Instance => Host.Get<DeviceClock>();

    /// <summary>How far this clock runs ahead of the machine's clock, which stays unchanged.</summary>
    public TimeSpan Offset { get; set; }

    /// <summary>Freezes the clock at this time; null follows the machine's clock.</summary>
    public DateTime? Fixed { get; set; }

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    public DateTime UtcNow => (Fixed ?? DateTime.UtcNow) + Offset;

    public DateTime LocalNow => ToLocal(UtcNow);

    public DateTime ToUtc(DateTime local) =>
        DateTime.SpecifyKind(local - Zone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified)), DateTimeKind.Utc);

    public DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Zone);
}
