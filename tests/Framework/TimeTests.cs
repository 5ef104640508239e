namespace Morvex.Tests.Framework;

public sealed class TimeTests : IDisposable
{
    readonly Room room = new();

    public TimeTests() => TextLookup.Instance.Find = key => key[^1] + ":{0}" + (key[^1] is '2' or '4' or '6' ? ",{1}" : "");

    public void Dispose() => room.Dispose();

    [Fact]
    public void EachSynchronisationReplacesTheLast()
    {
        var now = room.Clock.UtcNow;
        int moved = 0;
        SystemClock.Instance.Moved += () => moved++;
        SystemClock.Instance.setLocalTimeOffset(now.AddSeconds(90), TimeSpan.FromHours(8));
        SystemClock.Instance.setLocalTimeOffset(now.AddSeconds(-1.0004), TimeSpan.FromHours(8));
        Assert.Equal((now.AddSeconds(-1), 2), (SystemClock.UtcNow, moved));

        Assert.Equal(new(2024, 3, 2), SystemClock.ServerDate(now));
        Assert.Equal(new(2024, 3, 1, 16, 0, 0), SystemClock.ServerDayStart(now));
        Assert.Equal(new(2024, 3, 2, 16, 0, 0), SystemClock.NextServerDay(now));
    }

    [Theory]
    [InlineData(0, "1:0")]
    [InlineData(60, "5:1")]
    [InlineData(61, "2:1,1")]
    [InlineData(3600, "8:1")]
    [InlineData(3660, "4:1,1")]
    [InlineData(86400, "7:1")]
    [InlineData(90000, "6:1,1")]
    [InlineData(-61, "1:-1")]
    public void RemainingTimesLeaveOutZeros(int seconds, string text) => Assert.Equal(text, TimeHelper.GetRemainTimeStrAuto(seconds));

    [Theory]
    [InlineData(86400, false, "6:1,0")]
    [InlineData(86400, true, "7:1")]
    [InlineData(59, false, "1:59")]
    [InlineData(-5, false, "1:0")]
    public void LeftTimesKeepThem(int seconds, bool brief, string text) =>
        Assert.Equal(text, TimeHelper.GetLeftTimeDescription(TimeSpan.FromSeconds(seconds), brief));

    [Fact]
    public void DigitalTimes()
    {
        Assert.Equal(
            ["00:01", "00:00", "Error", "09:59", "10:00", "60:00"],
            new[] { 0.2f, -0.5f, -1.5f, 599, 600, 3600 }.Select(TimeHelper.GetRemainTimeStr2)
        );
        Assert.Equal(
            ("25:03:04", "01:02:06", "00:00:00"),
            (
                TimeHelper.GetRemainTimeStr3(new TimeSpan(25, 3, 4)),
                TimeHelper.GetRemainTimeStr3(3725.2f),
                TimeHelper.GetRemainTimeStr3(TimeSpan.FromSeconds(-1))
            )
        );
    }

    [Fact]
    public void Calendars()
    {
        var wednesday = new DateTime(2024, 2, 28, 10, 0, 0);
        Assert.Equal(new(2024, 3, 4, 9, 0, 0), DateTimeHelper.GetTimeOfNextDayOfWeek(wednesday, DayOfWeek.Monday, 9, 0, 0));
        Assert.Equal(wednesday, DateTimeHelper.GetTimeOfNextDayOfWeek(wednesday, DayOfWeek.Wednesday, 10, 0, 0));
        Assert.Equal((2, 6), (DateTimeHelper.WeekOfMonth(new(2024, 9, 2)), DateTimeHelper.WeekInMonth(new(2025, 3, 10))));
        Assert.Equal("1天2分钟", DateTimeHelper.ToDiffDisplay2(wednesday, wednesday.AddDays(1).AddSeconds(125), 2));
        Assert.True(
            DateTimeHelper.IsYesterday(new(2024, 2, 29, 1, 0, 0))
                && DateTimeHelper.IsToday(new(2024, 3, 1))
                && !DateTimeHelper.IsToday(DateTime.MaxValue)
        );
    }
}
