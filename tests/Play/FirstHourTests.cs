using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

[Trait("Category", "slow")]
public sealed class FirstHourTests : IDisposable
{
    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    /// <summary>One keeper serves customers first, the other makes goods first.</summary>
    [Theory]
    [InlineData("seller", false)]
    [InlineData("maker", true)]
    public void ANewShopKeepsItsKeeperBusy(string keeper, bool makesFirst)
    {
        var hour = new Keeper(house, house.Seat("Ann")) { MakesFirst = makesFirst }
            .Play(60)
            .Chronicle;
        hour.Write($"first-hour-{keeper}");
        Assert.Empty(hour.Refusals);
        // Always something to do and something to save for, and something new every 20 minutes.
        Assert.InRange(hour.LongestWait(60), 0, 60);
        Assert.InRange(hour.Moments[60].Waited, 0, 8);
        Assert.InRange(hour.Moments.Max(moment => moment.Coins), 700, 5500);
        Assert.True(
            hour.Count("sells") + hour.Count("equips") + hour.Moments[60].Stock > 0.8 * hour.Count("collects"),
            "what is made is of no use"
        );
        Assert.InRange(hour.Moments[60].Level, 8, 14);
        Assert.InRange(hour.Moments[60].Kinds, 12, 25);
        for (int minute = 20; minute <= 60; minute += 20)
        {
            Assert.True(
                hour.Moments[minute].Makes + hour.Moments[minute].Level > hour.Moments[minute - 20].Makes + hour.Moments[minute - 20].Level,
                $"nothing new before minute {minute}"
            );
            Assert.Contains(hour.Acts["finishes a task"], paid => paid > minute - 20 && paid <= minute);
        }
    }

    /// <summary>The player has all workers and benches, but only the recipes that come from main tasks and practice. No gems are spent.</summary>
    [Fact]
    public void EveryKindCanBeMadeInFourTiers() =>
        house
            .Seat("Ann")
            .Change(me =>
            {
                foreach (var task in TaskSource.Chain)
                    me.Give(task.RewardItems, GainSource.TaskAchievement);
                var grown = PlayerRecords.WellStocked().Detail;
                (me.DetailData.WorkerInfos, me.DetailData.WorkBenchInfos, me.DetailData.BuildingInfos) = (
                    grown.WorkerInfos,
                    grown.WorkBenchInfos,
                    grown.BuildingInfos
                );
                me.DetailData.SpecialResourcesInfo = grown.SpecialResourcesInfo;
                foreach (var worker in me.DetailData.WorkerInfos)
                {
                    worker.Hired = true;
                    worker.CraftPointsAssign[(int)worker.Source!.Crafts[0].Type] = worker.Source.GetWorkerTotalCraftPointsByLevel(15);
                }
                foreach (var bin in ConfigCache.ResourceBinSource.Where(bin => !me.CheckLocked(bin)))
                    me.DetailData.ResourceBinInfos.Add(
                        new()
                        {
                            ID = me.NextFurnitureID(),
                            DataID = bin.SourceID,
                            Placed = true,
                        }
                    );
                for (int round = 0; round < 60; round++)
                    foreach (var recipe in me.Blueprints.FindAll(recipe => recipe.ProduceCount < 15 && me.CanMake(recipe)))
                        me.CountProduction(recipe.EquipmentDataID, Quality.Common, default);
                var made = me.Blueprints.Where(recipe => recipe.ProduceCount > 0).ToLookup(recipe => recipe.ProductEquipmentSource!.Type);
                Assert.All(Enum.GetValues<EquipmentType>(), kind => Assert.True(made[kind].Count() >= 4, $"{kind}: {made[kind].Count()}"));
            });
}
