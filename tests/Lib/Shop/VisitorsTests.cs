/*
 * Draws 500 visitors for a well-stocked player and checks that what each one wants can be done.
 * Buyers must ask for goods that are in stock or can be made, and sellers must name a price. The
 * tables come from the client's sample stage, and the constructor enters the host before loading
 * them, because ConfigCache belongs to the host entered.
 */
namespace Morvex.Tests.Lib;

public sealed class VisitorsTests : IDisposable
{
    readonly Host host = TestHost.Make();
    readonly IDisposable entered;

    public VisitorsTests()
    {
        entered = host.Enter();
        ConfigCache.Use(new TablesFolder(Path.Combine(Client.SampleStage.Folder, "content", "Tables")).Read("local"));
    }

    public void Dispose()
    {
        host.Dispose();
        entered.Dispose();
    }

    [Fact]
    public void WishesCanComeTrue()
    {
        var player = Gamer.NewInstance(PlayerRecords.WellStocked());
        // The fixed seed repeats the same draws from this source, so a failure can be reproduced.
        var random = new Random(5);
        int buyers = 0,
            sellers = 0;
        for (int i = 0; i < 500; i++)
        {
            // Without this, visitors from earlier rounds would stay in the shop and could
            // influence the next draw.
            player.DetailData.CustomerInfos.Clear();
            var customer = player.NextVisitor([], random, trades: true)!;
            var item = customer.TradedItem;
            // Some visitors want no item; they count neither as buyers nor as sellers.
            if (item.DataID < 1)
                continue;
            var row = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(item.DataID)!;
            Assert.False(row.CantSale);
            if (customer.isBuyOrSale)
            {
                buyers++;
                // These two kinds buy from the shelf, so the item must be there in the quality
                // wanted. Other buyers need an unlocked blueprint instead.
                bool inStock = customer.mShoppingType is ShoppingType.Hero_Buy_Inventory or ShoppingType.NPC_Buy_Inventory;
                Assert.True(
                    inStock
                        ? player.HasEquipmentToSell(item.DataID, item.eQuality, true) > 0
                        : player.GetUnlockedBlueprintInfo(item.DataID) != null,
                    $"{customer.mShoppingType} {row.SourceName}"
                );
            }
            else
            {
                sellers++;
                Assert.True(customer.NpcBaseSellPrice > 0);
            }
        }
        // The loop would also pass if it skipped every visitor, so enough of both kinds must have
        // been checked.
        Assert.True(buyers > 300 && sellers > 5, $"{buyers} buyers, {sellers} sellers");
    }
}
