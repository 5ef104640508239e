/*
 * Checks two cases in which the client's records could drift from the realm's: a refused purchase
 * of a workspace, and a recipe that needs a better bench after an update. Both compare what the
 * realm sends with what it holds, on a stocked seat of the test's own house.
 */
namespace Morvex.Tests.Realm;

public sealed class WorkspaceTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann;

    public WorkspaceTests() => ann = house.Seat("Ann", stocked: true);

    public void Dispose() => house.Dispose();

    [Fact]
    public void ARefusedWorkspaceGivesItsToolsBack()
    {
        var room = ann.Ask(_ => ConfigCache.WorkspaceSourceArray[^1]);
        // The room mustn't be owned already and the purse is empty, so the purchase fails for lack
        // of coins and not of tools.
        ann.Change(player =>
        {
            player.DetailData.WorkspaceInfos.RemoveAll(owned => owned.DataID == room.SourceID);
            player.DetailData.LongCoin = 0;
        });
        int held = ann.Ask(player => player.GetUpgradeToolCount(room.SpecialUpgradeItemType));
        var heard = ann.Do(CraftingMessages.BuyWorkspace, room.SourceID);
        Assert.True(heard.Has(CraftingMessages.BuyWorkspace_Fail));
        // The refusal also sends the tool count, which must equal the count before the attempt.
        Assert.Equal(held, heard.One(NetMessages.SpecUpgradeToolSync).Item2.CurrentCount);
    }

    /// <summary>
    /// An update made some recipes need a better bench for their second craft, too. The client keeps its own records of benches, so
    /// it must be told.
    /// </summary>
    [Theory]
    [InlineData(198, CraftType.Alchemy, 7, false)]
    [InlineData(198, CraftType.Alchemy, 7, true)]
    [InlineData(58, CraftType.Magic, 6, false)]
    public void WhoHasMadeAPieceGoesOnWhenItsRecipeAsksForABetterBench(int recipe, CraftType craft, int level, bool improving)
    {
        ann.Leave();
        ann.Change(player =>
        {
            // All benches get level 7 so that only the one under test, set in the next lines, can
            // be too low.
            player.DetailData.WorkBenchInfos.ForEach(bench => bench.Level = 7);
            var bench = player.GetWorkbenchInfo(craft, 0)!;
            (bench.Level, bench.Upgrading, bench.UpgradeDoneTime) = (level, improving, SystemClock.UtcNow);
            player.LearnBlueprint(recipe, GainSource.Init);
            // Having made the piece once is what entitles the player to go on with it.
            player.Blueprints.Find(known => known.EquipmentDataID == recipe)!.ProduceCount = 1;
        });
        house.Update(5);
        // This stands for the client's own records: the levels that it was told at login.
        var known = ann.Reconnect().One(NetMessages.GetGamerDetailData).WorkBenchInfos.ToDictionary(bench => bench.DataID);
        int id = ann.Ask(player => player.GetWorkbenchInfo(craft, 0)!.DataID);
        if (improving)
        {
            ann.Do(CraftingMessages.WorkbenchUpgradeDone, id, house.Now);
            // The client raises its record itself when an upgrade ends, so the realm has to arrive
            // at the same level.
            known[id].Level++;
        }
        house.Pass(TimeSpan.FromSeconds(1));
        // Other reasons, such as missing materials, may still prevent production; only the bench
        // mustn't.
        Assert.DoesNotContain(
            CannotProductReason.LackWorkbench,
            ann.Ask(player => new ProductChecker(player).TestProductCondition(new(recipe, Quality.Common), false, false).FailReasons)
        );
        Assert.Equal(known[id].Level, ann.Ask(player => player.GetWorkbenchInfo(craft, 0)!.Level));
    }
}
