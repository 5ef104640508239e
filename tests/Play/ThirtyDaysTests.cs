using Morvex.Lib;

namespace Morvex.Tests.Play;

/// Any change to the realm gives him other luck, so the bounds lie well outside of what different dice bring.
[Trait("Category", "slow")]
public sealed class ThirtyDaysTests(Month month) : IClassFixture<Month>
{
    const int FirstHours = 360;

    Chronicle Chronicle => month.Chronicle;

    [Fact]
    public void The_realm_refuses_nothing_that_the_game_offers() => Assert.Empty(Chronicle.Refusals);

    [Fact]
    public void The_first_hours_have_no_idle_minute() => Assert.InRange(Chronicle.LongestWait(FirstHours), 0, 60);
}
