using Morvex.Tests.Framework;

namespace Morvex.Tests.Client;

public sealed class AdvertTests : IDisposable
{
    readonly Room room = new();
    readonly string folder = Directory.CreateTempSubdirectory("morvex").FullName;

    public AdvertTests() => Platform.Instance.DataFolder = folder;

    public void Dispose()
    {
        room.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The player sees the posters half an hour after midnight, on the day when summer time ends.</summary>
    [Theory]
    [InlineData("Europe/Berlin", 12, true)]
    [InlineData("Europe/Berlin", 24, true)] // the day has 25 hours
    [InlineData("Europe/Berlin", 25, false)]
    [InlineData("America/New_York", 20, true)] // still the day on which the player set out
    [InlineData("America/New_York", 30, false)]
    public void PostersHangOnceADayAlsoWhenMidnightMoves(string zone, double hoursLater, bool rests)
    {
        var clock = DeviceClock.Instance;
        (LocalPlayer.UserID, LocalPlayer.LastSelectedServerID) = (1, "7");
        (clock.Fixed, clock.Zone) = (new DateTime(2030, 10, 26, 22, 30, 0, DateTimeKind.Utc), Find("Europe/Berlin"));
        Assert.False(PanelEventAD.RestsToday);
        PanelEventAD.RestToday(true);
        (clock.Offset, clock.Zone) = (TimeSpan.FromHours(hoursLater), Find(zone));
        Assert.Equal(rests, PanelEventAD.RestsToday);
    }

    static TimeZoneInfo Find(string zone) => TimeZoneInfo.FindSystemTimeZoneById(zone);
}
