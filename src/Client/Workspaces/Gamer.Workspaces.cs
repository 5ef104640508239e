namespace Morvex;

/// <summary>Workspaces and their benches, whose upgrades take time and then wait for a tap.</summary>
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

    /// <summary>Adds a newly built bench.</summary>
    public WorkBenchInfo Add(WorkbenchSource source)
    {
        var bench = new WorkBenchInfo { DataID = source.SourceID };
        DetailData.WorkBenchInfos.Add(bench);
        return bench;
    }

    /// <summary>Starts an upgrade that the player has already paid for.</summary>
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

    /// <summary>Marks an upgrade as ready to complete, because its time is over.</summary>
    public void WorkbenchUpgradeTimeover(WorkBenchInfo bench)
    {
        removeworkbenchTicks(bench);
        bench.WaitCheckUpgrading = bench.Upgrading;
    }

    /// <summary>Completes an upgrade whose time is over, when the player taps the bench.</summary>
    public void FinishUpgrade(WorkBenchInfo bench)
    {
        if (!bench.Upgrading || !bench.WaitCheckUpgrading && bench.UpgradeDoneTime > SystemClock.UtcNow)
            return;
        RaiseLevel(bench);
        Netware.Instance.RequestWorkbenchUpgradeDone(bench.DataID);
        ClientNotifier.Instance.NotifyAll(GameLogType.WorkbenchUpgradeDone, new(bench));
    }

    /// <summary>Completes an upgrade early. The player has already paid for the remaining time.</summary>
    public void QuickDoneUpgrade(WorkBenchInfo bench, DateTime Calltime)
    {
        if (!bench.Upgrading)
            return;
        bench.UpgradeDoneTime = Calltime;
        RaiseLevel(bench);
        Netware.Instance.RequestWorkbenchUpgradeQuickDone(bench.DataID, Calltime);
        ClientNotifier.Instance.NotifyAll(GameLogType.WorkbenchUpgradeDone, new(bench));
    }

    /// <summary>Raises the level immediately. The player has already paid for it with gems.</summary>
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

    /// <summary>Returns the workspace in which a bench is being upgraded, or null.</summary>
    public static Workspace? HasBenchUpgradeProgress() => ShopController.Instance?.GetUpgradingWorkbench();
}
