/*
 * Holds the records that PlayerRecords makes against the configuration tables. The constructor
 * enters a test host and then puts the tables to use there; the tests follow ids from the records
 * to their rows instead of expecting fixed numbers, so a changed table is checked as it is.
 */
namespace Morvex.Tests.Realm;

/// <summary>New accounts must work with the real tables, however those are changed.</summary>
public sealed class NewPlayerTests : IDisposable
{
    readonly Host host = TestHost.Make();
    readonly IDisposable entered;

    public NewPlayerTests()
    {
        entered = host.Enter();
        ConfigCache.Use(RealTables.All);
    }

    /// <summary>
    /// The host is closed while it is still entered, and left last.
    /// </summary>
    public void Dispose()
    {
        host.Dispose();
        entered.Dispose();
    }

    [Fact]
    public void TheFirstTaskCanBeDoneAtOnce()
    {
        var player = PlayerRecords.New();
        var detail = player.Detail;
        // The task's first parameter names the product to make. Single demands that the player has
        // exactly one blueprint for it.
        var task = ConfigCache.TaskSourceArray.GetBySourceID(detail.CurrentTask!.DataID)!;
        var recipe = player.Blueprints.Single(blueprint => blueprint.EquipmentDataID == task.Param1).Source!;
        foreach (var need in recipe.RequireResources)
            Assert.True(detail.ResourcesInfo[need.Type].CurrentCount >= need.Value, $"{need.Type}");
        // Hired workers add up their points for a craft: 6 and 5 together meet a need of 10. The
        // bench isn't summed; one of the right craft must have the level by itself.
        foreach (var craft in recipe.RequireCraft)
        {
            Assert.True(
                detail.WorkerInfos.Where(worker => worker.Hired).Sum(worker => worker.GetFinalCraftPoints(craft.Type)) >= craft.Value,
                $"{craft.Type}"
            );
            Assert.Contains(detail.WorkBenchInfos, bench => bench.Source!.CraftType == craft.Type && bench.Level >= craft.BenchLevel);
        }
        Assert.Contains(player.ProductSlots, slot => slot.SlotIndex == 0);
        Assert.True(detail.Energy > 0 && detail.LongCoin > 0);
    }

    [Fact]
    public void NothingIsOwnedThatTheTablesLack()
    {
        foreach (var player in new[] { PlayerRecords.New(), PlayerRecords.WellStocked() })
        {
            var detail = player.Detail;
            // Source is null where a record names a row that the table lacks.
            object?[] rows =
            [
                .. detail.HeroInfos.Select(info => info.Source),
                .. detail.WorkerInfos.Select(info => info.Source),
                .. detail.WorkBenchInfos.Select(info => info.Source),
                .. detail.BuildingInfos.Select(info => info.Source),
                .. detail.ResourceBinInfos.Select(info => info.Source),
                .. detail.RackInfos.Select(info => info.Source),
                .. player.Decorations.Select(info => info.Source),
                .. player.Blueprints.Select(info => info.Source),
                .. player.Equipments.Select(info => info.Source),
                .. detail.AvatarInfos.Select(info => info.Source),
            ];
            Assert.DoesNotContain(null, rows);
            // Decorations, bins, racks and storage share one sequence of numbers, so a rack may
            // not have the number of a bin. The last number given must be the highest in use, or a
            // later one could repeat it.
            var numbers = player
                .Decorations.Select(info => info.ID)
                .Concat(detail.ResourceBinInfos.Select(info => info.ID))
                .Concat(detail.RackInfos.Select(info => info.ID))
                .Concat(detail.StorageInfos.Select(info => info.ID))
                .ToList();
            Assert.Equal(numbers.Count, numbers.Distinct().Count());
            Assert.Equal(detail.LastGenerateID, numbers.Max());
            foreach (bool male in new[] { true, false })
            {
                // Dresses the same records twice. If the second outfit didn't replace the first,
                // two faces would be selected and Single would fail.
                PlayerRecords.Dress(detail, male);
                var worn = detail.AvatarInfos.Where(part => part.Selected).Select(part => part.Source!).ToList();
                Assert.All(worn.Where(part => part.IsMountOnKeeperOrCat), part => Assert.True(part.Suits(male), part.SourceName));
                foreach (var needed in new[] { AvatarPart.Face, AvatarPart.Hair, AvatarPart.Body })
                    Assert.Single(worn, part => part.PartIndex == needed);
            }
        }
    }
}
