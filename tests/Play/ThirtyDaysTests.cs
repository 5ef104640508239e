using Morvex.Lib;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// A brisk player who pays nothing: three hours on the first day, one and a half on the next two, then one a day.
/// MORVEX_DAYS says how many days he plays, MORVEX_SEED with which dice.
[Trait("Category", "slow")]
public sealed class ThirtyDaysTests
{
    static int Setting(string name, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : otherwise;

    static int Minutes(int day) =>
        day switch
        {
            1 => 180,
            2 or 3 => 90,
            _ => 60,
        };

    [Fact]
    public void A_keeper_meets_the_whole_game_and_is_never_stuck()
    {
        int days = Setting("MORVEX_DAYS", 3);
        using var house = new RealmHouse(seed: Setting("MORVEX_SEED", 1), neighbours: true);
        var keeper = new Keeper(house, house.Seat("Ann"));
        var chronicle = keeper.Chronicle;
        for (int day = 1; day <= days; day++)
        {
            keeper.Play(Minutes(day)).Rest(TimeSpan.FromDays(1) - TimeSpan.FromMinutes(Minutes(day)));
            chronicle.Diary.Add($"DAY {day} {chronicle.Moments[^1]}");
            chronicle.Write("thirty-days");
        }
        Assert.Empty(chronicle.Refusals);
    }
}
