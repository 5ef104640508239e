using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

public sealed class GuildPlayTests
{
    [Fact]
    public void AKeeperAloneOnHisRealmFindsAGuildAndEarnsCreditInIt()
    {
        using var house = new RealmHouse(neighbours: true);
        var chronicle = new Keeper(house, house.Keeper("Ann")) { Only = "Mail|Guild|Mission|Credit" }
            .Play(4)
            .Rest(TimeSpan.FromHours(1))
            .Play(12)
            .Chronicle;
        Assert.Empty(chronicle.Refusals);
        Assert.All(["takes his post", "joins a guild", "sends a hero on a mission", "takes a mission's reward", "spends credit"], act =>
            Assert.True(chronicle.Count(act) > 0, act)
        );
    }
}
