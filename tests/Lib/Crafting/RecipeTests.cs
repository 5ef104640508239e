/*
 * Checks crafting arithmetic: blueprint progress, cheaper materials, the text form of a slot's
 * materials, and a queue machine's points and experience. xUnit builds a new instance for each
 * case, so each starts with its own Game. A test then replaces the ConfigCache tables it needs,
 * sets up an info object that depends on them, and compares exact numbers.
 */
namespace Morvex.Tests.Lib;

public sealed class RecipeTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The begin moves one item later than the end: 10 made still counts from 0 but already aims at
    /// 30, giving 10 / 30, while 11 made gives (11 - 10) / (30 - 10) = 0.05. Past the last stage
    /// the share stops at 1, though the count runs on.
    /// </summary>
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
        // With 1 made only the first stage counts, so Tong falls from 5 to 2. With 3 made, the
        // cuts of 3 and 4 would go below zero; the need stops at 0 and the -9 doesn't raise it
        // again.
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
        // A NULL section leaves its list as it was, so the resource put in above keeps its value
        // of 1.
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
        // The table's 10 plus 7: the later of the two entries for type 3 wins, and the entry with
        // three numbers adds nothing.
        Assert.Equal(17, machine.getCraftPt(CraftType.ArmorCrafting));
        // 17 + 13 reaches the bound of 30, so the next point is refused although one of the 14 is
        // left.
        Assert.True(machine.AssignPt(CraftType.ArmorCrafting, 13));
        Assert.False(machine.AssignPt(CraftType.ArmorCrafting, 1));
        // The text holds only what was added to the table's 10, so type 3 gets 7 + 13 = 20.
        machine.UpdateCraftValues();
        Assert.Equal("0,0_1,0_2,0_3,20_4,0_5,0_6,0_7,0_8,0_9,0_10,0", machine.CraftValues);
        // Experience stops at the 100 needed, so a second gain is refused. Levelling up keeps that
        // 100 and adds 4 points to the 1 left over.
        Assert.True(machine.AddExp(1000));
        Assert.False(machine.AddExp(1));
        Assert.True(machine.DoLevelUp());
        Assert.Equal((100, 5, true), (machine.Exp, machine.CraftPtNotSign, machine.isMaxLevel));
    }
}
