/*
 * Checks that a realm brings old saved games up to date when it starts. The test makes a current
 * player, alters the records to look old, takes the store back to version 1 and restarts. Then it
 * compares the result with what a new player has, and restarts once more to see that later
 * progress is left alone.
 */
using Morvex.Lib;
using Morvex.Realm;
using Morvex.Tests.Client;

namespace Morvex.Tests.Realm;

/// Games that were saved in version 1 of the data.
public sealed class CatchUpTests
{
    /// <summary>
    /// Tasks 4 and 14 go on where they were; 8, 27 and 6 lead to 41. The recipes expected depend on
    /// the task.
    /// </summary>
    [Theory]
    [InlineData(4, 4, new[] { 11, 21, 1 }), InlineData(14, 14, new[] { 11, 21, 1, 31, 51 })]
    [
        InlineData(8, 41, new[] { 11, 21, 1, 31, 51 }),
        InlineData(27, 41, new[] { 11, 21, 1, 31, 51 }),
        InlineData(6, 41, new[] { 11, 21, 1, 31, 51 })
    ]
    public void The_player_keeps_what_he_has_and_can_go_on(int task, int goesOnWith, int[] recipes)
    {
        using var house = RealmHouse.Running();
        house.Play("Ann", out var account).Dispose();
        house.Change(account.id, player =>
        {
            var detail = player.DetailData;
            (detail.LongCoin, detail.CurrentTask) = (
                1234,
                new()
                {
                    DataID = task,
                    Progress = 2,
                    GroupType = TaskGroup.MainTask,
                }
            );
            // Leaves one bench with its default level, so that the others have to be supplied.
            detail.WorkBenchInfos = [new() { DataID = detail.WorkBenchInfos[0].DataID }];
            player.BriefData.FeatureUnlocked.Remove(Feature.UnlockWorkerExp);
        });
        // The block closes this second connection before the realm restarts.
        using (var store = new Store(Path.Combine(house.Folder, "realm.db")))
            store.Run("drop table behind; alter table records drop column sum; pragma user_version = 1");

        Restart();
        house.Change(account.id, player =>
        {
            var detail = player.DetailData;
            Assert.Equal((1234L, 0), (detail.LongCoin, player.Exp));
            // Progress 2 survives with its task, but a replaced task starts from 0.
            Assert.Equal((goesOnWith, task == goesOnWith ? 2 : 0), (detail.CurrentTask!.DataID, detail.CurrentTask.Progress));
            Assert.Equal(recipes, player.Blueprints.Select(recipe => recipe.EquipmentDataID));
            Assert.Equal(
                PlayerRecords.New().Detail.WorkBenchInfos.Select(bench => (bench.DataID, bench.Level)),
                detail.WorkBenchInfos.Select(bench => (bench.DataID, bench.Level))
            );
            Assert.True(player.BriefData.HasUnlockFeature(Feature.UnlockWorkerExp));
            // The task asks for a bin, which must be on sale.
            if (goesOnWith == 41)
                Assert.False(player.CheckLocked(ConfigCache.ResourceBinSource.GetBySourceID(detail.CurrentTask.GetTaskParam2())!));
            detail.CurrentTask = new() { DataID = 43, GroupType = TaskGroup.MainTask };
        });

        Restart();
        house.Change(account.id, player => Assert.Equal(43, player.DetailData.CurrentTask!.DataID));

        void Restart()
        {
            // Waiting for Ready keeps the checks from reading records too early.
            house.Restart(TimeSpan.Zero);
            house.Server.Game.Ready.Wait();
        }
    }
}
