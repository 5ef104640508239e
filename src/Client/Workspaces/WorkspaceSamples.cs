namespace Morvex;

static class WorkspaceSamples
{
    /// <summary>The first workspace with three of its benches, the second one bare, the third one locked.</summary>
    static PlayerRecords Settling()
    {
        var records = WorkerSamples.Staffed();
        var (rooms, benches) = (records.Detail.WorkspaceInfos, records.Detail.WorkBenchInfos);
        rooms.RemoveAll(room => room.DataID == 3);
        benches.RemoveAll(bench => bench.DataID > 3);
        foreach (var bench in benches)
            bench.Level = bench.DataID - 1;
        return records;
    }

    static Workspace Visit(int id, Func<PlayerRecords>? records = null)
    {
        ShopSamples.Enter(records ?? Settling);
        var room = ShopController.Instance!.getWorkspaceByID(id)!;
        SystemUIHelper.OpenWorkspace(room);
        SampleWorld.Settle(World.Instance, 2);
        return room;
    }

    static Workbench FirstBuilt(Workspace room) => room.ContainWorkbenchs.First(bench => bench.Info != null);

    [Sample]
    static void WorkspaceOpen() => Visit(1);

    [Sample]
    static void WorkspaceOfABeginner() => Visit(1, PlayerRecords.New);

    [Sample]
    static void WorkspaceBare() => Visit(2);

    [Sample]
    static void WorkspaceLocked() => Visit(3);

    [Sample]
    static void WorkspaceFull() => Visit(3, () => Veteran.WithShop(19));

    [Sample]
    static void WorkspaceBuilt() => WorkspaceBuildDone.Open(2);

    [Sample(Idle = ["BtnOperation_CanUpgrade", "Page", "Improve", "BuildMe", "close"])]
    static void BenchUpgrade()
    {
        var bench = FirstBuilt(Visit(1));
        WindowWorkspace.GetInstance()!.Openconfirmupgrade(bench);
    }

    [Sample(Idle = ["BtnOperation_CanUpgrade", "Page", "Improve", "BuildMe", "close"])]
    static void BenchImproved()
    {
        var bench = FirstBuilt(Visit(1));
        WindowWorkspace.GetInstance()!.ConfirmWarning(bench, price: 0);
    }

    [Sample]
    static void BenchBook()
    {
        SampleWorld.Play(Settling());
        WindowBenchCollect.Open(3, single: false);
    }
}
