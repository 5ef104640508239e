namespace Morvex;

/// <summary>The workspaces around the shop, and the work shown in them.</summary>
public sealed partial class ShopController
{
    /// <summary>Updates all workspaces from the player's records, and registers what the tutorial can point at.</summary>
    void UpdateWorkspaces()
    {
        foreach (var room in Workspaces)
            room.UpdateWorkspace();
        GuideFocus.Add("Workspace", id => getWorkspaceByID(id)?.FocusMe());
        GuideFocus.Add("ImprovingBench", _ => (GetUpgradingWorkbench() ?? getWorkspaceByID(1))?.FocusMe());
        GuideFocus.Add("Machine", _ => RobotTrigger.Standing?.Transform);
        GuideFocus.Add("LevelUpWorker", _ =>
            People.GetWorkerModel(Me.DetailData.WorkerInfos.Find(worker => worker is { Hired: true, AwaitsPoints: true })?.DataID ?? 0)
        );
    }

    public Workspace? getWorkspaceByID(int id) => Array.Find(Workspaces, room => room.DataID == id);

    public void UpdateWorkspace(int id) => getWorkspaceByID(id)?.UpdateWorkspace();

    public Workspace? GetWorkspace(CraftType craft) => Array.Find(Workspaces, room => room.GetWorkbench(craft) != null);

    public Workbench? GetFreeWorkbench(CraftType craft) =>
        GetWorkspace(craft)?.GetWorkbench(craft) is { Using: false, Info: not null } bench ? bench : null;

    public Workspace? GetUpgradingWorkbench() =>
        Array.Find(Workspaces, room => room.ContainWorkbenchs.Any(bench => bench.Info is { Upgrading: true }));

    /// <summary>Starts the free benches that a piece needs, and sends free workers there.</summary>
    public void ShowWork(ProductSlotInfo slot)
    {
        foreach (var craft in ConfigCache.EquipmentConfig.Equipments.GetBySourceID(slot.EquipmentDataID)?.Blueprints.RequireCraft ?? [])
        {
            if (GetFreeWorkbench(craft.Type) is not { } bench)
                continue;
            bench.BeginWork(slot);
            People.GetFreeWorker(craft.Type)?.GotoProduct(bench, slot);
        }
    }

    /// <summary>Shows the work on all unfinished pieces: some were begun before the scene loaded, or while their bench was taken.</summary>
    public void ResumeWork()
    {
        foreach (var slot in Me.GetProductingSlots())
            if (!slot.EquipmentHasDone)
                ShowWork(slot);
    }

    public void OnProductionDone(ProductSlotInfo slot)
    {
        foreach (var room in Workspaces)
            room.Live()?.OnProductionDone(slot);
    }
}
