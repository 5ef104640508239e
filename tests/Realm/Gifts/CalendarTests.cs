/*
 * Lets Ann sign the calendar and take her login rewards while the test moves the clock by days.
 * Sign names a day counted back from the realm's own date, and Pays tells from the messages that
 * came back whether a reward was given. The house keeps the time, so each Pass changes which days
 * and months later requests are about.
 */
using static Morvex.Lib.GiftMessages;

namespace Morvex.Tests.Realm;

/// <summary>Signing in, and the rewards for each morning. It is Monday, the 4th of March.</summary>
public sealed class CalendarTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann;

    /// <summary>
    /// Plenty of gems, because signing a missed day costs some. The test about the price lowers
    /// them itself.
    /// </summary>
    public CalendarTests() => ann = house.Seat("Ann", player => player.DetailData.Currency = 1000);

    public void Dispose() => house.Dispose();

    /// <summary>
    /// A negative number names a day to come.
    /// </summary>
    Heard Sign(int daysAgo) => ann.Do(RequestSign.Pack(house.Ask(() => SystemClock.ServerDate(SystemClock.UtcNow)).AddDays(-daysAgo)));

    static bool Pays(Heard heard) => heard.Has(NetMessages.OnGetGameReward);

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, -1, false)] // tomorrow
    [InlineData(0, 3, true)]
    [InlineData(0, 4, false)] // last month
    [InlineData(10, 7, true)]
    [InlineData(10, 8, false)]
    public void ADayOfTheLastWeekAndOfThisMonthCanBeSignedOnce(int daysLater, int daysAgo, bool signed)
    {
        // Three days back from the 4th is the 1st of March, and a fourth would be February. Ten
        // days later it is the 14th, where the week sets the limit: the 7th can be signed, the 6th
        // can't.
        house.Pass(TimeSpan.FromDays(daysLater));
        Assert.Equal(signed, Pays(Sign(daysAgo)));
        var again = Sign(daysAgo);
        Assert.False(Pays(again));
        Assert.Equal(signed ? 1 : 0, again.One(MonthSignInfos).Item1.Count);
    }

    [Fact]
    public void AMissedDayCostsGemsAndTodayDoesNot()
    {
        // One gem too few for yesterday, which still has to be enough for today.
        ann.Change(player => player.DetailData.Currency = GlobalVar.MakeupSignInCostCurrency - 1);
        Assert.False(Pays(Sign(1)));
        Assert.True(Pays(Sign(0)));
    }

    [Fact]
    public void AMonthsRewardNeedsItsDaysPaysOnceAndComesAgainAYearLater()
    {
        for (int year = 0; year < 2; year++)
        {
            Sign(0);
            Sign(1);
            Assert.False(Pays(ann.Do(RequestMonthSignReward, 0)));
            Sign(2);
            Assert.True(Pays(ann.Do(RequestMonthSignReward, 0)));
            // Step 0 has just been taken, step 1 needs more than three days, and -1 and 5 are no
            // steps at all.
            Assert.All([-1, 0, 1, 5], step => Assert.False(Pays(ann.Do(RequestMonthSignReward, step))));
            // Leads to the same month of the next year, where the old signatures and the taken
            // reward must no longer count.
            house.Pass(TimeSpan.FromDays(365));
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void AMonthsRewardThatWasEarnedAndLeftComesByMailOnce(bool taken, int letters)
    {
        int Letters() => ann.Ask(player => player.Mails.Count);
        Sign(0);
        Sign(1);
        Sign(2);
        if (taken)
            ann.Do(RequestMonthSignReward, 0);
        int before = Letters();
        // The first step leads to the 1st of April, when the letter is due. The second shows that
        // the next day doesn't bring it again.
        foreach (int days in (int[])[28, 1])
        {
            house.Pass(TimeSpan.FromDays(days));
            Sign(0);
            Assert.Equal(before + letters, Letters());
        }
    }

    /// <summary>
    /// The bar isn't proportional to the days: 5 of 30 would be one sixth, but the first reward at
    /// 3 days already stands there, and 5 days reach half of the way to the second.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 1)]
    [InlineData(5, 1.5)]
    [InlineData(28, 5)]
    [InlineData(30, 6)]
    public void TheMonthsBarReachesEachRewardAtItsSixth(int signed, double sixths) =>
        Assert.Equal(sixths / 6, SignInRules.Progress(signed, 30), 4);

    [Fact]
    public void EachMorningBringsTheNextRewardWhateverTheClockDoes()
    {
        bool Takes() => Pays(ann.Do(GetAccumulateLoginReward));
        Assert.Equal((true, false), (Takes(), Takes()));
        house.Pass(TimeSpan.FromDays(3));
        Assert.Equal((true, false), (Takes(), Takes()));
        // Goes back to a day before the last reward. Nothing may be paid, and the count stays at
        // 2.
        house.Pass(TimeSpan.FromDays(-2));
        Assert.False(Takes());
        Assert.Equal(2, ann.Ask(player => player.DetailData.AccumulateLoginCount));
        house.Pass(TimeSpan.FromDays(60));
        Assert.Equal(1, ann.Do(GetAccumulateLoginReward).One(AccumulateLogin).Item1);
    }
}
