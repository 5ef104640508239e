using Morvex.Lib;

namespace Morvex.Tests.Lib;

public sealed class ShopRulesTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(3, EquipmentHobbyType.Like, 4, 4, 2)]
    [InlineData(3, EquipmentHobbyType.Common, 3, 6, 4)]
    [InlineData(3, EquipmentHobbyType.Unlike, 2, 8, 8)]
    [InlineData(0, EquipmentHobbyType.Common, 1, 2, 1)]
    [InlineData(4, EquipmentHobbyType.Like, 5, 5, 3)]
    [InlineData(4, EquipmentHobbyType.None, 0, 0, 0)]
    public void BargainingMovesEnergy(int itemLevel, EquipmentHobbyType hobby, int discount, int surcharge, int recommend)
    {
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
        Assert.Equal(6, GameCalculator.Calculate_Sell_EnergyChange(true, 1, detail));
        Assert.Equal(1, GameCalculator.Calculate_Sell_EnergyChange(false, 1, detail));
        Assert.All(detail.RackInfos, rack => Assert.Equal(0, rack.AdditionalEnergyCount));
        GameCalculator.Book_Sell_Energy(1, detail);
        Assert.Equal([2L, 3L, 0L], detail.RackInfos.Select(rack => rack.AdditionalEnergyCount));
    }

    [Theory]
    [InlineData(3600, 10.9, 15)]
    [InlineData(7200, 10.9, 15)]
    [InlineData(1920, 10.9, 15)]
    [InlineData(1, 3599, 5)]
    [InlineData(1, 3600, 6)]
    [InlineData(3600, -10.9, 15)]
    [InlineData(3600, 1e9, 100)]
    public void BinsFill(int perHour, double secondsAgo, int stock)
    {
        ConfigCache.ResourceBinSource = [new() { SourceID = 1, LevelDatas = [new() { RefillCapacity = 100 }] }];
        var bin = new ResourceBinInfo
        {
            DataID = 1,
            Placed = true,
            PerHourGetNumber = perHour,
            CurrentResource = 5,
            LastCalcResourceTime = Game.Now.AddSeconds(-secondsAgo),
        };
        Assert.Equal(stock, GameCalculator.GetResourcebinResCountByUTCTime(bin, Game.Now));
    }

    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(7, 3, 10)]
    [InlineData(12, 5, -1)]
    public void KeeperLevelsLimitFurniture(int level, int limit, int next)
    {
        var row = new RackSource
        {
            OwnLimitDatas =
            [
                new() { keeperlevel = 0, ownlimitcount = 1 },
                new() { keeperlevel = 5, ownlimitcount = 3 },
                new() { keeperlevel = 10, ownlimitcount = 5 },
            ],
        };
        Assert.Equal((limit, next), (row.OwnCountLimit(level, out int change), change));
    }

    [Theory]
    [InlineData(2, 2, false, 1)]
    [InlineData(5, 2, false, -1)]
    [InlineData(0, 0, true, -1)]
    public void PiecesKnowTheirLevels(int level, int current, bool hasNext, int previous)
    {
        ConfigCache.StorageSource =
        [
            new() { SourceID = 1, LevelDatas = [new() { CostCoins = 10 }, new() { CostCoins = 20 }, new() { CostCoins = 40 }] },
        ];
        var info = new StorageInfo { DataID = 1, Level = level };
        var levels = info.Source!.LevelDatas;
        Assert.Same(levels[current], info.GetCurLevelInfo());
        Assert.Equal(hasNext, info.GetNxtLevelInfo() != null);
        Assert.Same(previous < 0 ? null : levels[previous], info.GetPreLevelInfo());
        Assert.Equal(10, info.PriceValue(-1));
    }

    [Theory]
    [InlineData(0, 0, 0, 10, 0f)]
    [InlineData(9, 0, 9, 10, 0.9f)]
    [InlineData(10, 0, 10, 30, 10 / 30f)]
    [InlineData(11, 10, 1, 30, 0.05f)]
    [InlineData(60, 30, 30, 60, 1f)]
    [InlineData(75, 30, 45, 60, 1f)]
    public void BlueprintsClimbTheirLadder(int made, int begin, int current, int end, float part)
    {
        ConfigCache.EquipmentConfig.Equipments[0].Blueprints = new()
        {
            Stages = [new() { LevelupProductCount = 10 }, new() { LevelupProductCount = 30 }, new() { LevelupProductCount = 60 }],
        };
        var blueprint = new BlueprintsInfo { EquipmentDataID = 1, ProduceCount = made };
        Assert.Equal(part, blueprint.CurrentProductStep(out int from, out int now, out int to));
        Assert.Equal((begin, current, end), (from, now, to));
    }

    [Fact]
    public void StagesLowerNeedsToNothingAtMost()
    {
        static ProductStageSourceEntity Less(int count, int less) =>
            new()
            {
                LevelupProductCount = count,
                BoundsType = ProductStageBoundsType.ReduceResourceRequirement,
                BoundsIntParam1 = 2,
                BoundsIntParam2 = less,
            };
        ConfigCache.EquipmentConfig.Equipments[0].Blueprints = new()
        {
            RequireResources = [new() { Type = ResourceType.Tong, Value = 5 }, new() { Type = ResourceType.Tie, Value = 5 }],
            Stages = [Less(1, 3), Less(2, 4), Less(3, -9)],
        };
        int[] Needs(int made) =>
            [.. new BlueprintsInfo { EquipmentDataID = 1, ProduceCount = made }.RequireResources.Select(need => need.Value)];
        Assert.Equal([2, 5], Needs(1));
        Assert.Equal([0, 5], Needs(3));
    }

    [Fact]
    public void MaterialTextsComeBack()
    {
        List<ResourceValueSourceEntity> resources = [new() { Value = 1 }];
        List<IDValueSourceEntity> specials = [];
        List<RequireEquipmentSourceEntity> pieces = [];
        var slot = new ProductSlotInfo();
        slot.UpdateStuffList(
            new Dictionary<ResourceType, int>(),
            null,
            new Dictionary<EquipmentKey, int> { [new(1201, Quality.Great)] = 1 }
        );
        Assert.Equal("NULL_NULL_1201,2,1", slot.StuffList);
        slot.ReadStuffList(ref resources, ref specials, ref pieces);
        Assert.Equal((1, 0, 1201), (resources[0].Value, specials.Count, pieces[0].ID));
        slot.StuffList = "3,20,5_NULL_NULL";
        Assert.Throws<FormatException>(() => slot.ReadStuffList(ref resources, ref specials, ref pieces));
    }

    [Fact]
    public void MachinePointsStayInsideTheirBounds()
    {
        ConfigCache.src_MachineWorker = new()
        {
            Crafts =
            [
                new()
                {
                    Type = CraftType.ArmorCrafting,
                    Value = 10,
                    ValueForTime = 30,
                },
            ],
            LevelInfo = [new(), new() { LevelupExp = 100, CraftPoints = 4 }],
        };
        var machine = new QueueMachineInfo
        {
            CraftValues = "3,5_3,7_1,2,3",
            CraftPtNotSign = 14,
            Exp = 40,
        };
        Assert.Equal(17, machine.getCraftPt(CraftType.ArmorCrafting));
        Assert.True(machine.AssignPt(CraftType.ArmorCrafting, 13));
        Assert.False(machine.AssignPt(CraftType.ArmorCrafting, 1));
        machine.UpdateCraftValues();
        Assert.Equal("0,0_1,0_2,0_3,20_4,0_5,0_6,0_7,0_8,0_9,0_10,0", machine.CraftValues);
        Assert.True(machine.AddExp(1000));
        Assert.False(machine.AddExp(1));
        Assert.True(machine.DoLevelUp());
        Assert.Equal((100, 5, true), (machine.Exp, machine.CraftPtNotSign, machine.isMaxLevel));
    }

    [Theory]
    [InlineData(7, "2001-02-03T04:05:06.789")]
    [InlineData(12345, "2024-05-10")]
    [InlineData(123456, "2024-05-10T00:00:01")]
    [InlineData(int.MaxValue, "2023-11-05T10:20:30.123")]
    public void DisplayIdsLeadBack(int id, string time)
    {
        string shown = ShowIDConvertor.ConvertFirmID(id, DateTime.Parse(time));
        Assert.Equal(id, ShowIDConvertor.InverseFirmID(shown));
        Assert.Equal(Math.Max(8, id.ToString().Length + 3) + 1, shown.Length);
    }

    [Theory]
    [InlineData("1234567")]
    [InlineData("1903xx56")]
    [InlineData("9999999999999999")]
    public void OtherTextsAreNoDisplayIds(string text) => Assert.Equal(0, ShowIDConvertor.Inverse(text));
}
