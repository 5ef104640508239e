namespace Morvex;

/// Workspaces and their benches, whose upgrades take time and then wait for a tap.
public sealed partial class Gamer
{
    readonly Dictionary<WorkBenchInfo, TickInfo> _workbenchTicks = [];

    void InitWorkbench()
    {
        foreach (var bench in DetailData.WorkBenchInfos)
            if (bench.Upgrading)
                TickUpgradeInLocal(bench);
    }

    void ReleaseWorkbench()
    {
        foreach (var tick in _workbenchTicks.Values)
            Ticks.Instance.Remove(tick);
        _workbenchTicks.Clear();
    }

    public WorkBenchInfo? GetWorkbenchInfo(int dataID) => DetailData.WorkBenchInfos.Find(bench => bench.DataID == dataID);

    /// A bench that was just built.
    public WorkBenchInfo Add(WorkbenchSource source)
    {
        var bench = new WorkBenchInfo { DataID = source.SourceID };
        DetailData.WorkBenchInfos.Add(bench);
        return bench;
    }

    /// Begins an upgrade that is paid for.
    public void Upgrade(WorkBenchInfo bench)
    {
        if (bench.Upgrading || bench.GetNxtLevelInfo() is not { } next)
            return;
        bench.Upgrading = true;
        bench.UpgradeBeginTime = SystemClock.UtcNow;
        bench.UpgradeDoneTime = bench.UpgradeBeginTime.AddSeconds(next.BuildSeconds);
        TickUpgradeInLocal(bench);
        Netware.Instance.RequestWorkbenchUpgradeBegin(bench);
    }

    void TickUpgradeInLocal(WorkBenchInfo bench)
    {
        removeworkbenchTicks(bench);
        if ((bench.UpgradeDoneTime - SystemClock.UtcNow).TotalSeconds < 1)
            bench.WaitCheckUpgrading = true;
        else
            _workbenchTicks[bench] = Ticks.Instance.Add(bench.UpgradeDoneTime, () => bench.WaitCheckUpgrading = true);
    }

    public void removeworkbenchTicks(WorkBenchInfo bench)
    {
        if (_workbenchTicks.Remove(bench, out var tick))
            Ticks.Instance.Remove(tick);
    }

    /// Somebody has seen by the clock that its time is over.
    public void WorkbenchUpgradeTimeover(WorkBenchInfo bench)
    {
        removeworkbenchTicks(bench);
        bench.WaitCheckUpgrading = bench.Upgrading;
    }

    /// The player has tapped a bench whose time is over.
    public void FinishUpgrade(WorkBenchInfo bench)
    {
        if (!bench.Upgrading || !bench.WaitCheckUpgrading && bench.UpgradeDoneTime > SystemClock.UtcNow)
            return;
        RaiseLevel(bench);
        Netware.Instance.RequestWorkbenchUpgradeDone(bench.DataID);
        ClientNotifier.Instance.NotifyAll(GameLogType.WorkbenchUpgradeDone, new(bench));
    }

    /// The rest of the time is paid for.
    public void QuickDoneUpgrade(WorkBenchInfo bench, DateTime Calltime)
    {
        if (!bench.Upgrading)
            return;
        bench.UpgradeDoneTime = Calltime;
        RaiseLevel(bench);
        Netware.Instance.RequestWorkbenchUpgradeQuickDone(bench.DataID, Calltime);
        ClientNotifier.Instance.NotifyAll(GameLogType.WorkbenchUpgradeDone, new(bench));
    }

    /// The whole level is paid for in gems.
    public void UpgradeImmediately(Workbench workbench)
    {
        if (workbench.Info is not { Upgrading: false } bench)
            return;
        RaiseLevel(bench);
        Netware.Instance.RequestWorkbenchUpgradeDoneImm(bench.DataID);
        ClientNotifier.Instance.NotifyAll(GameLogType.WorkbenchUpgradeDoneImm, new(workbench));
    }

    void RaiseLevel(WorkBenchInfo bench)
    {
        removeworkbenchTicks(bench);
        (bench.Upgrading, bench.WaitCheckUpgrading) = (false, false);
        bench.Level++;
    }

    // ---- workspaces

    public WorkspaceInfo? GetWorkspaceInfo(int dataid) => DetailData.WorkspaceInfos.Find(room => room.DataID == dataid);

    public void UpdateWorkspaceInfo(WorkspaceInfo workspaceInfo)
    {
        DetailData.WorkspaceInfos.RemoveAll(room => room.DataID == workspaceInfo.DataID);
        DetailData.WorkspaceInfos.Add(workspaceInfo);
    }

    /// The workspace in which a bench is being upgraded.
    public static Workspace? HasBenchUpgradeProgress() => ShopController.Instance?.GetUpgradingWorkbench();
}
