/*
 * Leads one player through a year and compares how often each recurring thing came with the number
 * of periods that began. The loop moves the clock, or restarts the realm in another zone, and then
 * asks for the gifts and looks for new tasks. What the realm gave is added up in came. The dates
 * and festivals seen are gathered in expected, a set, so visiting a period again adds nothing to
 * it.
 */
using static Morvex.Lib.FestivalMessages;
using static Morvex.Lib.GiftMessages;
using static Morvex.Lib.OfferMessages;

namespace Morvex.Tests.Realm;

/// <summary>A year with clock changes and journeys. Whatever comes once a day, a week or a festival must come exactly once.</summary>
[Trait("Category", "slow")]
public sealed class ZoneTests
{
    /// <summary>
    /// The five extra hours let each journey fall at another time of day.
    /// </summary>
    const int HoursOfAYear = 366 * 24,
        HoursBetweenJourneys = 31 * 24 + 5;

    [Theory]
    [InlineData("Europe/Berlin")]
    [InlineData("Australia/Lord_Howe")] // summer time in the southern hemisphere, with a change of half an hour
    [InlineData("Europe/Berlin", "America/New_York")]
    public void WhateverComesOnceAPeriodComesOnce(params string[] zones)
    {
        using var house = new RealmHouse(zone: zones[0]);
        var ann = house.Seat("Ann", player => player.Role.Exp = GamerLevelHelper.LevelToExp(30), stocked: true);
        // Longer than the year of the test, so the daily VIP gems never stop for want of VIP days.
        ann.Change(player => player.ProlongVip(400));
        var (came, expected) = (new SortedDictionary<string, int>(), new HashSet<(string What, DateTime Since)>());
        void Count(string what, bool comes) => came[what] = came.GetValueOrDefault(what) + (comes ? 1 : 0);
        for (int hour = 0; hour < HoursOfAYear; hour++)
        {
            // Only some hours are visited, to save time: each twelfth, the first 30 after a
            // journey and those near a clock change.
            int sinceJourney = hour % HoursBetweenJourneys;
            if (zones.Length > 1 && sinceJourney == 0 && hour > 0)
            {
                // The time is counted from the start and is no step from the last visit. With two
                // zones, hour 749 moves to the second and hour 1498 back to the first. A journey
                // west can bring back yesterday's date, which must not pay again.
                house.Restart(TimeSpan.FromHours(hour), zone: zones[hour / HoursBetweenJourneys % zones.Length]);
                ann.Reconnect();
            }
            else if (hour % 12 == 0 || sinceJourney < 30 || ClocksChange(house))
                house.MoveClock(TimeSpan.FromHours(hour));
            else
                continue;

            var date = house.Ask(() => SystemClock.ServerDate(SystemClock.UtcNow));
            // The remainder keeps the minus sign, so this goes back to the week's Monday: for a
            // Monday -7 % 7 is 0, for a Sunday -6 % 7 is -6.
            var monday = date.AddDays(-((int)date.DayOfWeek + 6) % 7);
            ann.Listen(); // skips the rewards of expired mail
            Count("morning gift", ann.Do(GetAccumulateLoginReward).Has(NetMessages.OnGetGameReward));
            Count("VIP gems", ann.Do(GetVipDailyReward).One(GetVipDailyRewardResult).Item1 == ErrorType.NoError);
            expected.UnionWith([
                ("morning gift", date),
                ("VIP gems", date),
                ("daily tasks", date),
                ("weekly tasks", monday),
                ("challenges", monday),
            ]);
            if (ann.Ask(player => player.Festival.Info?.FestivalID) is { } festival)
            {
                Count("free spin", ann.Do(PlayFestivalTurntable, festival, true).One(ResultPlayFestivalTurntable).Item1);
                expected.UnionWith([("free spin", date), ("festival", ann.Ask(player => player.Festival.Begin))]);
            }
            // marks each one, because only a new one lacks the mark
            ann.Change(player =>
            {
                var detail = player.DetailData;
                Count("daily tasks", detail.CurrentDailyTask!.mParam2 == 0);
                Count("weekly tasks", detail.CurrentWeekTask!.mParam2 == 0);
                Count("challenges", player.Challenges.Refreshes == 0);
                detail.CurrentDailyTask.mParam2 = detail.CurrentWeekTask.mParam2 = player.Challenges.Refreshes = 1;
                detail.AccumulateLoginCount = 0; // starts the gifts again, which are fewer than the days
                if (player.Festival.Info is { } info)
                {
                    Count("festival", info.GoodsBought[0] == 0);
                    info.GoodsBought[0] = 1;
                }
            });
        }
        // A number too high means that something came twice in a period, one too low that it was
        // missed.
        Assert.Equal(expected.CountBy(one => one.What).OrderBy(one => one.Key, StringComparer.Ordinal), came);
        // The row of daily visits must be as long as the number of days, so neither a journey nor
        // a clock change may break it.
        Assert.Equal(came["daily tasks"], ann.Ask(player => player.Visits.InARow));
    }

    static bool ClocksChange(RealmHouse house)
    {
        var (zone, now) = (house.Options.Zone, house.Now);
        // Comparing the offsets a day before and a day after finds the hours around a change
        // without a list of dates.
        return zone.GetUtcOffset(now.AddDays(-1)) != zone.GetUtcOffset(now.AddDays(1));
    }
}
