using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

public sealed class FactionPlayTests
{
    [Fact]
    public void AKeeperAloneOnHisRealmFillsAnOrderAndHelpsInBothStagesOfARaid()
    {
        using var house = new RealmHouse(neighbours: true);
        var chronicle = new Keeper(house, house.Raider("Ann")).Play(25).Rest(TimeSpan.FromHours(1)).Play(15).Chronicle;
        File.WriteAllText("/tmp/factions/diary.txt", string.Join("\n", chronicle.Acts.Select(a => $"{a.Key} {a.Value.Count} {a.Value[0]}").Concat(chronicle.Diary)));
        Assert.Empty(chronicle.Refusals);
        Assert.All(
            ["delivers to a faction", "asks the guild", "settles a faction's order", "supplies the raid", "calls his team from the raid", "takes the raid's rewards"],
            act => Assert.True(chronicle.Count(act) > 0, act)
        );
    }
}
