namespace Morvex.Tests.Lib;

public sealed class CraftingTests : IDisposable
{
    readonly Game game = new();
    readonly Player player = new();

    public void Dispose() => game.Dispose();

    /// <summary>A sword (1) takes two hats (2) and five copper, a hat takes three copper. One worker with 10 points knows both crafts.</summary>
    public CraftingTests()
    {
        var sword = ConfigCache.EquipmentConfig.Equipments[0];
        var hat = ConfigCache.EquipmentConfig.Equipments[1];
        CraftSourceEntity[] craft =
        [
            new()
            {
                Type = CraftType.MetalWorking,
                Value = 10,
                ValueForTime = 100,
            },
        ];
        sword.Blueprints = new()
        {
            RequireCraft = craft,
            RequireResources = [new() { Type = ResourceType.Tong, Value = 5 }],
            RequireEquipments = [new() { ID = 2, Count = 2 }],
        };
        hat.Blueprints = new() { RequireCraft = craft, RequireResources = [new() { Type = ResourceType.Tong, Value = 3 }] };
        ConfigCache.WorkbenchSourceArray = [new() { SourceID = 7, CraftType = CraftType.MetalWorking }];
        ConfigCache.WorkerSourceArray = [new() { SourceID = 1, Crafts = [new() { Type = CraftType.MetalWorking, Value = 10 }] }];
        player.DetailData.WorkBenchInfos.Add(new() { DataID = 7 });
        player.DetailData.WorkerInfos.Add(new() { DataID = 1, Hired = true });
        player.DetailData.ResourcesInfo[ResourceType.Tong] = new() { CurrentCount = 10 };
        foreach (int id in new[] { 1, 2 })
            player.Blueprints.Add(new() { EquipmentDataID = id, UnlockTime = Game.Now });
    }

    static readonly EquipmentKey sword = new(1, Quality.Common);

    [Fact]
    public void PartsComeFromTheStockOrAreMadeAlong()
    {
        player.Equipments.Add(new() { DataID = 2, eQuality = Quality.Epic });
        player.Equipments.Add(new() { DataID = 2, EquippedHeroID = 4 });
        var check = new ProductCheckerGroup(player).TestProductCondition(sword, isMachineWorker: false);

        Assert.True(check.CanProduct);
        Assert.Equal(1, check.NormalChecker.LackEquip[new(2, Quality.Common)]);
        Assert.Equal(600, check.NormalChecker.ProductCostSec);
        Assert.Equal(
            (11, 1),
            (check.AdvanceChecker.NeedCostResource[ResourceType.Tong], check.AdvanceChecker.LackResource[ResourceType.Tong])
        );
        Assert.Equal(1800, check.AdvanceChecker.ProductCostSec);
        Assert.True(check.NeedAdvanceProduct);
    }

    [Fact]
    public void WithoutAnyPointsItLastsAsLongAsAnything()
    {
        player.DetailData.WorkerInfos[0].Hired = false;
        var check = new ProductChecker(player).TestProductCondition(sword, isMachineWorker: false, isAdvanceMode: true);
        Assert.Equal(36000, check.ProductCostSec);
        Assert.Equal(10, check.LackCraft[CraftType.MetalWorking]);
        Assert.False(check.CanBuild);
    }

    [Fact]
    public void EveryReasonIsTold()
    {
        player.Blueprints.Clear();
        player.DetailData.WorkBenchInfos.Clear();
        var check = new ProductChecker(player).TestProductCondition(sword, isMachineWorker: true, isAdvanceMode: false);
        Assert.Equal(
            [CannotProductReason.NoBlueprint, CannotProductReason.LackWorkbench, CannotProductReason.LackCraft],
            check.FailReasons
        );
        Assert.Single(check.NotEnoughCraftSourceEntity);
    }

    [Fact]
    public void ARecipeThatContainsItselfEnds()
    {
        ConfigCache.EquipmentConfig.Equipments[1].Blueprints.RequireEquipments = [new() { ID = 1, Count = 1 }];
        Assert.Throws<InvalidOperationException>(() =>
            new ProductChecker(player).TestProductCondition(sword, isMachineWorker: false, isAdvanceMode: true)
        );
    }

    [Fact]
    public void ARunningBonusHelpsOut()
    {
        player.DetailData.WorkerInfos[0].Hired = false;
        player.Buffers.Add(
            new()
            {
                Type = BufferType.IncreCraftPoint,
                TargetID = (int)CraftType.MetalWorking,
                Value = 50,
                EndTime = Game.Now,
            }
        );
        Assert.False(new ProductChecker(player).TestProductCondition(sword, false, false).CanBuild);
        player.Buffers.Add(
            new()
            {
                Type = BufferType.IncreCraftPoint,
                TargetID = (int)CraftType.MetalWorking,
                Value = 10,
                EndTime = Game.Now.AddSeconds(1),
            }
        );
        var check = new ProductChecker(player).TestProductCondition(sword, false, false);
        Assert.True(check.CanBuild);
        Assert.Same(player.Buffers[1], check.NeedBuffer[CraftType.MetalWorking]);
    }
}
