/*
 * Lets a well-off citizen of level 20 play the town's features for two sessions with a day between
 * them, then checks that the realm refused nothing and that each listed act took place.
 */
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

public sealed class TownPlayTests
{
    [Fact]
    public void AKeeperOfMeansBuildsHelpsAndSaves()
    {
        using var house = new RealmHouse();
        var ann = house.Citizen(level: 20, Feature.Bank, Feature.UnlockDailyTask, Feature.UnlockTownTask);
        // The day of rest gives a deposit time to bear interest for the last session.
        var chronicle = new Keeper(house, ann).Play(25).Rest(TimeSpan.FromDays(1)).Play(3).Chronicle;
        Assert.Empty(chronicle.Refusals);
        Assert.All(
            [
                "invests",
                "hears a request",
                "helps the townsfolk",
                "meets a request",
                "claims a task of a set",
                "deposits",
                "collects interest",
            ],
            act => Assert.True(chronicle.Count(act) > 0, act)
        );
        Assert.Equal(4, ann.Ask(player => player.GetBuildingHallLevel()));
    }
}
