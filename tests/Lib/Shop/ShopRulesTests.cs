/*
 * Checks how much energy the shop's dealings move: bargaining and recommending by the customer's
 * taste and the item's level, and selling by the racks on display. For sales, calculating and
 * booking are separate calls. The calculation may be repeated freely, while Book_Sell_Energy
 * writes to the racks.
 */
namespace Morvex.Tests.Lib;

public sealed class ShopRulesTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// At level 3, going from Like through Common to Unlike, a discount moves less energy (4, 3,
    /// 2), while a surcharge (4, 6, 8) and a recommendation (2, 4, 8) move more. A customer with no
    /// hobby for the item moves none at all.
    /// </summary>
    [Theory]
    [InlineData(3, EquipmentHobbyType.Like, 4, 4, 2)]
    [InlineData(3, EquipmentHobbyType.Common, 3, 6, 4)]
    [InlineData(3, EquipmentHobbyType.Unlike, 2, 8, 8)]
    [InlineData(0, EquipmentHobbyType.Common, 1, 2, 1)]
    [InlineData(4, EquipmentHobbyType.Like, 5, 5, 3)]
    [InlineData(4, EquipmentHobbyType.None, 0, 0, 0)]
    public void BargainingMovesEnergy(int itemLevel, EquipmentHobbyType hobby, int discount, int surcharge, int recommend)
    {
        // The taste is found through the customer's id and the type of equipment 1, which
        // therefore has to be Swords in the tables that Game sets up.
        ConfigCache.CivilianSourceArray =
        [
            new() { SourceID = 5, EquipmentsHobby = [new() { Equipment = EquipmentType.Swords, Hobby = hobby }] },
        ];
        var customer = new CustomerInfo { PeopleDataID = 5, mHumanType = HumanType.Civilian };
        Assert.Equal(discount, GameCalculator.Calculate_Discount_EnergyChange(customer, 1, itemLevel));
        Assert.Equal(surcharge, GameCalculator.Calculate_Surcharge_EnergyChange(customer, 1, itemLevel));
        Assert.Equal(recommend, GameCalculator.Calculate_Recommend_EnergyChange(1, itemLevel, customer));
    }

    [Fact]
    public void LookingAtASaleBooksNothing()
    {
        ConfigCache.RackSource =
        [
            new()
            {
                SourceID = 1,
                EquipmentType = [EquipmentType.Swords],
                LevelDatas = [new() { EnergySalesValue = 2 }, new() { EnergySalesValue = 3 }],
            },
        ];
        var detail = new GamerDetailData
        {
            RackInfos =
            {
                new() { DataID = 1, Placed = true },
                new()
                {
                    DataID = 1,
                    Placed = true,
                    Level = 7,
                },
                new() { DataID = 1 },
            },
        };
        // A sale is worth 1, plus 2 from the placed rack at level 0 and 3 from the one at level 7,
        // which is beyond the two rows and takes the last. The third rack isn't placed and adds
        // nothing. With false, the racks are left out.
        Assert.Equal(6, GameCalculator.Calculate_Sell_EnergyChange(true, 1, detail));
        Assert.Equal(1, GameCalculator.Calculate_Sell_EnergyChange(false, 1, detail));
        Assert.All(detail.RackInfos, rack => Assert.Equal(0, rack.AdditionalEnergyCount));
        // Booking credits each placed rack with its own share, without the sale's basic 1.
        GameCalculator.Book_Sell_Energy(1, detail);
        Assert.Equal([2L, 3L, 0L], detail.RackInfos.Select(rack => rack.AdditionalEnergyCount));
    }
}
