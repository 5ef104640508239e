namespace Morvex.Tests.Realm;

public sealed class CustomersTests
{
    /// <summary>A new customer comes for each one who leaves, and never the one who has just left.</summary>
    [Fact]
    public void TheShopNeverRunsOutOfNewFaces()
    {
        using var house = RealmHouse.Running();
        using var client = house.Play("Ann", out var account);
        var waiting = new List<(int, HumanType)>();
        int needed = 0;
        house.Change(account.id, player =>
        {
            waiting.AddRange(player.DetailData.CustomerInfos.Select(customer => (customer.PeopleDataID, customer.mHumanType)));
            needed = player.GetVisitorLimit() + 1;
        });
        Assert.True(waiting.Count >= needed);
        var served = new List<(int, HumanType)>();
        for (int i = 0; i < 40; i++)
        {
            var (person, kind) = waiting[i % 3];
            waiting.RemoveAt(i % 3);
            served.Add((person, kind));
            house.Pass(TimeSpan.FromSeconds(1));
            client.Send(ShopMessages.RefuseTradeWithHero, person, kind);
            var next = Assert.Single(SerializationHelper.Deserialize<List<CustomerInfo>>(client.Until(SCMsgID.RefillVisitors).Obj[0]));
            Assert.DoesNotContain((next.PeopleDataID, next.mHumanType), waiting);
            Assert.DoesNotContain((next.PeopleDataID, next.mHumanType), served.TakeLast(5));
            waiting.Add((next.PeopleDataID, next.mHumanType));
        }
    }

    [Theory, InlineData(0, ErrorType.Forbid), InlineData(1, ErrorType.NoError)]
    public void APriceIsLoweredOnlyForEnergyThatHasRoom(int room, ErrorType answer)
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann", stocked: true);
        var buyer = ann.Ask(player =>
            player.DetailData.CustomerInfos.Find(customer => customer is { isBuyOrSale: true, TradedItem.DataID: > 0 })
        )!;
        ann.Change(player => player.DetailData.Energy = player.EnergyLimit() - room);
        Assert.Equal(answer, ann.Do(ShopMessages.DecrPriceTradeWithHero, buyer.PeopleDataID, buyer.mHumanType).Error);
    }

    [Fact]
    public void WishesFitTheShop()
    {
        using var house = RealmHouse.Bare();
        house.UseRealTables();
        using var client = house.Play("Ann", out var account);
        house.Change(account.id, player =>
        {
            const int shield = 111;
            player.Unlock(Feature.UnlockNPCSellItem);
            player.LearnBlueprint(shield, GainSource.GMGrant); // which nobody here can make
            var random = new Random(7);
            var come = new List<CustomerInfo>();
            for (int round = 0; round < 50; round++)
            {
                var waiting = player.DetailData.CustomerInfos = [];
                while (waiting.Count < player.Needed())
                    waiting.Add(player.NextVisitor([], random, trades: true)!);
                come.AddRange(waiting);
                Assert.InRange(waiting.Count(customer => !customer.isBuyOrSale), 0, 1); // or sellers would take all the room
                // The one good sword is not promised twice.
                Assert.InRange(
                    waiting.Count(customer => customer.isBuyOrSale && customer.TradedItem == new EquipmentKey(11, Quality.Good)),
                    0,
                    1
                );
            }
            Assert.DoesNotContain(come, customer => customer.isBuyOrSale && customer.TradedItem.DataID is shield or 0);
            var sellers = come.FindAll(customer => !customer.isBuyOrSale);
            Assert.InRange(sellers.Count, come.Count / 12, come.Count / 4);
            Assert.All(sellers, seller =>
                Assert.InRange(
                    seller.NpcBaseSellPrice,
                    1,
                    GameFormula.getEquipmentBasePrice(seller.TradedItem.DataID, seller.TradedItem.eQuality) - 1
                )
            );
        });
    }
}
