namespace Morvex;

/// <summary>The hired workers in the scene.</summary>
public sealed partial class NPCController
{
    readonly List<CraftWorker> _craftWorkers = [];

    public IReadOnlyList<CraftWorker> GetWorkers() => _craftWorkers;

    public CraftWorker? Get(WorkerInfo worker) => _craftWorkers.Find(figure => figure.Info.DataID == worker.DataID && !figure.Leaving);

    /// <summary>Returns a worker's model, for the tutorial to point at.</summary>
    public Transform? GetWorkerModel(int id) => _craftWorkers.Find(figure => figure.Info.DataID == id)?.Agent?.Transform;

    public List<Walker> GetGardenNavMeshAgents() => [.. _craftWorkers.Select(figure => figure.Agent).OfType<Walker>()];

    /// <summary>Returns the idle worker with the most points in this craft, or null.</summary>
    public CraftWorker? GetFreeWorker(CraftType craft) =>
        _craftWorkers
            .Where(figure => figure is { Working: false, Leaving: false } && figure.Info.Source?.HaveCraft(craft) == true)
            .MaxBy(figure => figure.Info.GetFinalCraftPoints(craft));

    public void CreateCraftWorker(WorkerInfo workerinfo, bool standAtGarden)
    {
        if (Get(workerinfo) != null)
            return;
        var figure = new SceneObject(workerinfo.Source?.SourceName ?? "", Object).Add<CraftWorker>();
        _craftWorkers.Add(figure);
        figure.Init(workerinfo, standAtGarden);
    }

    /// <summary>Adds, removes or updates a worker's figure to match the record.</summary>
    public void MatchWorker(WorkerInfo worker)
    {
        if (!worker.Hired)
            FireCraftWorker(worker.DataID);
        else if (Get(worker) is { } figure)
            figure.TryCreateLevelUpFloatboard();
        else if (LocalPlayer.WorkerON && ShopController.Instance?.Context != null)
            CreateCraftWorker(worker, standAtGarden: false);
    }

    public void FireCraftWorker(int id) => _craftWorkers.Find(figure => figure.Info.DataID == id && !figure.Leaving)?.GoAway();

    public void Remove(CraftWorker figure) => _craftWorkers.Remove(figure);

    public void RemoveAllWorker()
    {
        foreach (var figure in _craftWorkers)
            figure.Object.DestroyNow();
        _craftWorkers.Clear();
    }

    /// <summary>Ends the work on a piece that was finished early.</summary>
    public void OnProductionDone(ProductSlotInfo slot)
    {
        foreach (var figure in _craftWorkers)
            if (figure.ProductingInfo?.SlotIndex == slot.SlotIndex)
                figure.FreeTime();
    }
}
