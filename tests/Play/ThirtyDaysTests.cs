/*
 * Judges the pace, variety and economy of one long simulated game. The Month fixture plays the
 * whole game in its constructor and xUnit hands that one instance to each test here, so the tests
 * just read its chronicle and the player's final records; a test that changed them would disturb
 * the others. Time is counted in minutes of play, not of the calendar, and a minute is also an
 * index into Chronicle.Moments. Month.MinutesUntil turns a day into such a minute: day 3 ends at
 * 180 + 90 + 90 = 360, and day 30 at 1980.
 */
namespace Morvex.Tests.Play;

/// <summary>Any change to the realm changes the player's luck, so the limits allow for more than different seeds bring.</summary>
[Trait("Category", "slow")]
public sealed class ThirtyDaysTests(Month month) : IClassFixture<Month>
{
    /// <summary>One act of each feature.</summary>
    static readonly string[] features =
    [
        "signs the calendar",
        "takes his post",
        "takes a reward of the pass",
        "hires a worker",
        "builds a bench",
        "invests",
        "meets a request",
        "hires a hero",
        "sends a team",
        "claims a task of a set",
        "starts a fever",
        "draws furniture",
        "enlarges the inn",
        "delivers an order",
        "takes a challenge",
        "sends a hero on a mission",
        "fills the machine",
        "deposits",
        "makes a slot senior",
        "wakes a soul",
        "goes down to the dungeon",
        "accepts a faction's order",
        "spins the wheel",
        "makes a quest slot senior",
    ];

    /// <summary>Acts that bring the player something new.</summary>
    static readonly string[] novelties =
    [
        "finishes a task",
        "hires a worker",
        "hires a hero",
        "builds a bench",
        "meets a request",
        "enlarges",
        "invests", // every investment brings a building closer to its next level
    ];

    /// <summary>The pace that prices and rewards are sized for.</summary>
    static readonly (int Minute, int Level, int Tier)[] pace =
    [
        (30, 8, 2),
        (60, 12, 3),
        (120, 16, 3),
        (Month.MinutesUntil(3), 25, 5),
        (Month.MinutesUntil(7), 30, 6),
        (Month.MinutesUntil(12), 35, 7),
        (Month.MinutesUntil(18), 40, 8),
        (Month.MinutesUntil(30), 48, 8),
    ];

    Chronicle Chronicle => month.Chronicle;

    /// <summary>
    /// Counts the waits before the first and after the last event too, by adding 0 and the end as
    /// bounds. Minutes 50, 10 and 130 until 120 become 0, 10, 50, 120 with gaps of 10, 40 and 70,
    /// so the result is 70. Without events it is the whole span.
    /// </summary>
    static double LongestGap(IEnumerable<double> minutes, double until)
    {
        // Callers join several lists, so the minutes arrive unsorted and have to be ordered before
        // neighbours are compared.
        double[] times = [0, .. minutes.Where(minute => minute < until).Order(), until];
        return times.Zip(times.Skip(1), (before, after) => after - before).Max();
    }

    [Fact]
    public void TheRealmRefusesNothingThatTheGameOffers() => Assert.Empty(Chronicle.Refusals);

    [Fact]
    public void TheFirstTwoHoursKeepBringingSomethingNew()
    {
        // DistinctBy keeps the first moment of each level, which is the minute in which that level
        // was reached.
        var levels = Chronicle.Moments.DistinctBy(moment => moment.Level).Select(moment => moment.Minute);
        double[] news = [.. novelties.SelectMany(Chronicle.Times), .. features.Select(Chronicle.First), .. levels];
        Assert.InRange(LongestGap(news, until: 120), 0, 20);
    }

    /// <summary>
    /// Six hours are the first three days of play, the introduction.
    /// </summary>
    [Fact]
    public void TheFirstSixHoursHaveNoIdleMinute() => Assert.InRange(Chronicle.LongestWait(360), 0, 60);

    [Fact]
    public void EveryFeatureIsMetInTheFirstDays()
    {
        // Two days of grace after the introduction: day 5 ends at minute 480.
        Assert.All(features, act => Assert.InRange(Chronicle.First(act), 0, Month.MinutesUntil(Month.IntroductionDays + 2)));
        // The raid has its own schedule.
        Assert.InRange(Chronicle.First("takes the raid's rewards"), 0, Month.MinutesUntil(Month.IntroductionDays + 5));
    }

    [Fact]
    public void LevelsAndTiersKeepTheirPace() => Assert.All(pace, goal =>
        {
            // A goal of level 25 admits 21.25 to 28.75, so levels 22 to 28; its tier 5 admits 4 to
            // 6.
            Assert.InRange(Chronicle.Moments[goal.Minute].Level, goal.Level * 0.85, goal.Level * 1.15);
            Assert.InRange(Chronicle.Moments[goal.Minute].Tier, goal.Tier - 1, goal.Tier + 1);
        });

    /// <summary>
    /// The index found is the minute of play. A level that isn't passed gives -1, which both
    /// callers below turn into zero nights of saving.
    /// </summary>
    int Reaches(LevelPurchaseSource offer) => Chronicle.Moments.FindIndex(moment => moment.Level > offer.RequireLevel);

    /// <summary>Returns the beans in a new purse after this many nights, if none are spent.</summary>
    static double Beans(int nights)
    {
        // A fixed start keeps today's date out of the result.
        var begin = new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);
        var purse = new BeanPurse { Day = begin };
        purse.Fill(begin.AddDays(nights));
        return purse.Beans;
    }

    /// <summary>Even this player, who levels up faster than anyone, has a day to spare.</summary>
    [Fact]
    public void WhoeverSavesForAnOfferOfTheBeeCanBuyItWhileItStands() =>
        month.Look(_ =>
        {
            Assert.All(ConfigCache.LevelPurchaseArray, offer =>
            {
                // Counts the days that were over when the offer appeared. If it appears at minute
                // 300, days 1 and 2 have ended, at 180 and 270, which makes two nights.
                int nights = Enumerable.Range(1, month.Days).Count(day => Month.MinutesUntil(day) <= Reaches(offer));
                // The offer's own time adds whole days, and one is taken off as the day to spare:
                // two nights and 48 hours give Beans(2 + 2 - 1).
                Assert.InRange(offer.Price, 0, Beans(nights + (int)offer.LimitHours / 24 - 1));
            });
            // Look needs an answer, but the assertions are what counts here.
            return true;
        });

    /// <summary>
    /// Stretches the brisk player's minutes over slower or faster habits: a level reached at minute
    /// 300 takes 5 days at 60 minutes a day, but 10 days at 30.
    /// </summary>
    [Theory, InlineData(30), InlineData(60), InlineData(180)]
    public void NobodyCanBuyAllOfThem(int minutesADay) =>
        month.Look(_ =>
        {
            double spent = 0;
            // The sum grows as Contains walks the offers in table order. It's enough that at one
            // offer the price of this and the earlier ones exceeds what could be saved by its last
            // day.
            Assert.Contains(ConfigCache.LevelPurchaseArray, offer =>
                (spent += offer.Price) > Beans(Reaches(offer) / minutesADay + (int)offer.LimitHours / 24)
            );
            return true;
        });

    [Fact]
    public void HeIsNeverStuck()
    {
        int end = Month.MinutesUntil(month.Days);
        // Seven hours are a week of play at the later pace of an hour a day.
        Assert.InRange(LongestGap(Chronicle.Times("finishes a task"), until: end), 0, 7 * 60);
        // Compares days 5 and 0, then 10 and 5, and so on. Day 0 is minute 0, the first moment.
        Assert.All(Enumerable.Range(1, month.Days / 5), step => Assert.True(month.After(5 * step).Level > month.After(5 * step - 5).Level));
    }

    [Fact]
    public void TheMonthEndsNearTheLastTasksWithMuchLeftToWant()
    {
        // The casts to double matter: as whole numbers, an unfinished share would be cut to 0.
        var (tasks, recipes, houses) = month.Look(me =>
            (
                (double)Chronicle.Times("finishes a task").Count / TaskSource.Chain.Count(),
                (double)month.After(month.Days).Recipes / ConfigCache.EquipmentConfig.Equipments.Length,
                me.DetailData.BuildingInfos.Average(building => building.ReachMaxLevel ? 1 : 0)
            )
        );
        Assert.InRange(tasks, 0.8, 1);
        Assert.InRange(recipes, 0.5, 0.85);
        Assert.InRange(houses, 0, 0.75);
    }

    /// <summary>Skips the rarest finds, the souls' items and the exchange of decorations, which the player has only just begun to use by then.</summary>
    [Fact]
    public void WhateverHeCollectsHasASourceAndAUse() =>
        Assert.All(
            Chronicle.Ledger.Accounts.Where(account => account.Name is not ("find 13" or "find 53" or "soul items" or "split coins")),
            account =>
                Assert.True(
                    account.Earned > 0 && account.Spent > (account.Name.StartsWith("material") ? 0 : account.Earned / 5),
                    $"{account}"
                )
        );

    [Fact]
    public void HeLivesByHisOwnGoodsAndHasGemsToSpend()
    {
        var (coins, gems, goods) = (Chronicle.Ledger["coins"], Chronicle.Ledger["gems"], Chronicle.Ledger["goods"]);
        // Income must make up at least half of the coins earned in the whole run.
        Assert.InRange(month.After(month.Days).Income, coins.Earned / 2, coins.Earned);
        // Purchased goods must occur, but stay within a fifth of the goods earned.
        Assert.InRange(goods.Income["buys"], 1, goods.Earned / 5);
        Assert.InRange(gems.Earned, 3000, 6000);
    }
}
