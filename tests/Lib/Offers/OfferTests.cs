/*
 * Checks limited-time offers in the repository's own tables. Each test enters its own test host,
 * loads the tables, then moves the fixed device clock and looks at what the offers say at that
 * moment.
 */
namespace Morvex.Tests.Lib;

public class OfferTests
{
    [Fact]
    public void MoreGemsComeAlsoOnTheLastDayThatTheShopNames()
    {
        using var host = TestHost.Make();
        using var entered = host.Enter();
        ConfigCache.Use(new TablesFolder(Repository.Tables).Read("local"));
        Assert.All(ConfigCache.CurrencyBagSourceArray, pack =>
        {
            // Noon on the end date lies after that day's midnight, so a bonus that stopped when
            // the day began would fail.
            DeviceClock.Instance.Fixed = pack.BonusEndTime.Date.AddHours(12);
            Assert.Equal(pack.CurrencyCount + pack.Bonus, pack.TrulyGainCurrency);
        });
    }

    [Fact]
    public void EachWeekHasAnAdvertOfItsOwn()
    {
        using var host = TestHost.Make();
        using var entered = host.Enter();
        ConfigCache.Use(new TablesFolder(Repository.Tables).Read("local"));
        var adverts = Array.FindAll(ConfigCache.EventADSources, row => row.JumpDestination != EventADJumpType.FestivalPage);

        // Covers as many whole weeks from a Monday as there are adverts: 3 adverts give 21 days in
        // 3 chunks. One id per chunk and as many ids as adverts mean that none repeats or is left
        // out.
        int[] shown = [.. Enumerable.Range(0, 7 * adverts.Length).Select(AdvertOn)];

        Assert.All(shown.Chunk(7), week => Assert.Single(week.Distinct()));
        Assert.Equal(adverts.Length, shown.Distinct().Count());

        int AdvertOn(int day)
        {
            DeviceClock.Instance.Fixed = TestHost.MondayNoon.AddDays(day);
            // Begin is inclusive and end exclusive, so two adverts that meet at one instant don't
            // overlap. A day with no advert or with two fails here.
            return Assert.Single(adverts, row => row.BeginTime <= SystemClock.UtcNow && SystemClock.UtcNow < row.EndTime).SourceID;
        }
    }
}
