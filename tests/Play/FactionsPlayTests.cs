using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

public sealed class FactionsPlayTests
{
    [Fact]
    public void AKeeperAloneOnHisRealmFillsAnOrderAndHelpsInBothStagesOfARaid()
    {
        using var house = new RealmHouse(neighbours: true);
        var ann = house.Raider("Ann");
        var (order, need) = ann.Ask(player => (player.FactionOrders[0], player.War.PrepareRequirements[0]));
        order.PurchaseItems[..^1].ForEach(line => ann.Stock(line.EquipmentID, order.PuchaseCount));
        ann.Stock(need.EquipmentID, need.BatchCount);
        var chronicle = new Keeper(house, ann) { Only = "Faction|Raid|JoinGuild" }
            .Play(4)
            .Rest(TimeSpan.FromHours(1))
            .Play(14)
            .Chronicle;
        Assert.Empty(chronicle.Refusals);
        Assert.All(
            [
                "delivers to a faction",
                "asks the guild",
                "settles a faction's order",
                "supplies the raid",
                "calls his team from the raid",
                "takes the raid's rewards",
            ],
            act => Assert.True(chronicle.Count(act) > 0, act)
        );
    }
}
