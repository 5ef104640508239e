namespace Morvex.Tests.Realm;

/// <summary>Games that were saved before the main tasks led through the whole game.</summary>
public sealed class CatchUpTests : IDisposable
{
    const int Ann = 1;

    readonly RealmHouse house = new();
    GamerDetailData saved = null!;
    int savedExp;

    public void Dispose() => house.Dispose();

    /// <summary>Starts the realm on the old data, with the player at that main task if one is named.</summary>
    Seat Open(int? task = null)
    {
        house.Open("saved-version-2.sql", TimeSpan.Zero, old =>
        {
            using var command = old.CreateCommand();
            object? Run(string sql)
            {
                command.CommandText = sql;
                return command.ExecuteScalar();
            }
            T Read<T>(string name) => SerializationHelper.Deserialize<T>((byte[])Run($"select data from records where name = '{name}'")!);

            using var host = TestHost.Make();
            using var entered = host.Enter();
            (saved, savedExp) = (Read<GamerDetailData>("detail"), Read<Role>("role").Exp);
            if (task is not { } id)
                return;
            saved.CurrentTask = new() { DataID = id, Progress = 1 };
            Run($"update records set data = x'{Convert.ToHexString(SerializationHelper.Serialize(saved))}' where name = 'detail'");
        });
        var ann = new Seat(house, "Ann", Ann);
        ann.Reconnect();
        return ann;
    }

    [Fact]
    public void NothingIsLostAndEveryBenchGetsItsWorkspace()
    {
        using var ann = Open();
        var now = ann.Lists.One(NetMessages.GetGamerDetailData);
        Assert.Equal(
            (saved.LongCoin, saved.Currency, saved.CurrentWorkerHireCapacity),
            (now.LongCoin, now.Currency, now.CurrentWorkerHireCapacity)
        );
        Assert.Equal(
            saved.WorkBenchInfos.Select(bench => (bench.DataID, bench.Level)),
            now.WorkBenchInfos.Select(bench => (bench.DataID, bench.Level))
        );
        Assert.Equal(
            saved.WorkerInfos.Select(worker => (worker.DataID, worker.Level, worker.Hired)),
            now.WorkerInfos.Select(worker => (worker.DataID, worker.Level, worker.Hired))
        );
        Assert.Empty(saved.BuildingInfos.Select(building => building.DataID).Except(now.BuildingInfos.Select(building => building.DataID)));
        Assert.Equal([1, 2, 3], now.WorkspaceInfos.Select(room => room.DataID));
        Assert.Equal((14_203, 21), (savedExp, ann.Ask(player => player.KeeperLevel() + 1)));
        Assert.True(now.CurrentTask is { DataID: 15, Progress: 1 }, "what he owns counts at once");
        Assert.True(ann.Ask(player => player.BriefData.HasUnlockFeature(Feature.UnlockGameChat)));
        Assert.Single(Directory.GetFiles(Path.Combine(house.Folder, "copies"), "*before-update.db"));
    }

    [Theory]
    [InlineData(4, 4), InlineData(14, 14), InlineData(6, 15), InlineData(27, 15)]
    public void WhoeverIsPastTheOpeningIsLedThroughWhatIsNewOnce(int task, int goesOnWith)
    {
        using var ann = Open(task);
        var (current, exp) = ann.Ask(player => (player.DetailData.CurrentTask!.DataID, player.Exp));
        Assert.Equal(goesOnWith, current);
        ann.Change(player => player.DetailData.CurrentTask = new() { DataID = 43 });
        house.Restart(TimeSpan.Zero);
        Assert.Equal((43, exp), ann.Ask(player => (player.DetailData.CurrentTask!.DataID, player.Exp)));
    }
}
