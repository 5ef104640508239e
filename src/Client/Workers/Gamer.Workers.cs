/*
 * Keeps the player's workers: lookups, the hire limit, the sorted list for display and the changes
 * sent by the server. UpdateWorkerInfo is the entry point for a server record; it changes a known
 * worker or adds a new one, then informs the windows, the scene and the subscribers. Beside the
 * workers' own points, a second copy is kept by worker ID, and it is renewed whenever a record is
 * applied or the list is sorted.
 */
namespace Morvex;

/// <summary>An entry in the list of workers, which includes those that the player hasn't unlocked yet.</summary>
public readonly record struct WorkerBriefInfo(WorkerSource Source, bool Unlocked, bool Hired)
{
    public int WorkerID => Source.SourceID;
}

public sealed partial class Gamer
{
    /// <summary>ID of the item that adds worker slots: one for each item owned.</summary>
    public const int WorkerPlaceItem = 1001;

    /// <summary>
    /// Remembered points by worker ID, then by craft number. Each array has CraftTypeCount entries.
    /// </summary>
    readonly Dictionary<int, int[]> WorkerSkillLastAssigned = [];

    List<WorkerBriefInfo> WorkerBriefInfoList = [];

    public IReadOnlyList<WorkerBriefInfo> Get_WorkerBriefInfoList() => WorkerBriefInfoList;

    /// <summary>
    /// With `hired` set, a worker who is unlocked but not hired gives null, just like an unknown
    /// ID.
    /// </summary>
    public WorkerInfo? GetWorker(int sourceID, bool hired = false) =>
        DetailData.WorkerInfos.Find(worker => worker.DataID == sourceID) is { } found && (found.Hired || !hired) ? found : null;

    public bool HasHiredWorker(int sourceID) => GetWorker(sourceID, hired: true) != null;

    public int GetHiredWorkerCount() => DetailData.WorkerInfos.Count(worker => worker.Hired);

    public int extraWorkerCount => GetMyItem(WorkerPlaceItem)?.Count ?? 0;

    /// <summary>
    /// Bought capacity and item slots add up: with 4 and 2, the limit is reached at 6 hired
    /// workers.
    /// </summary>
    public bool ReachHireLimit() => GetHiredWorkerCount() >= DetailData.CurrentWorkerHireCapacity + extraWorkerCount;

    /// <summary>Lists hired workers first, then unhired ones, then those still locked.</summary>
    public void SortWorker()
    {
        // Comparing b with a puts true before false, so hired workers come first. IDs decide ties,
        // because List.Sort alone doesn't keep equal entries in order.
        DetailData.WorkerInfos.Sort((a, b) => a.Hired == b.Hired ? a.DataID.CompareTo(b.DataID) : b.Hired.CompareTo(a.Hired));
        // Workers without a config row are left out. The second half takes the rows for which the
        // player has no worker record.
        WorkerBriefInfoList =
        [
            .. from worker in DetailData.WorkerInfos
            let row = worker.Source
            where row != null
            select new WorkerBriefInfo(row, true, worker.Hired),
            .. from row in ConfigCache.WorkerSourceArray
            where GetWorker(row.SourceID) == null
            select new WorkerBriefInfo(row, Unlocked: false, Hired: false),
        ];
        InitWorkerSkillLastAssigned();
    }

    /// <summary>Remembers the saved points of all workers, so that the list can restore them.</summary>
    public void InitWorkerSkillLastAssigned()
    {
        WorkerSkillLastAssigned.Clear();
        foreach (var worker in DetailData.WorkerInfos)
            KeepAssignment(worker);
    }

    void KeepAssignment(WorkerInfo worker)
    {
        // Copies the numbers into a new array, so later edits to the worker's list don't reach it.
        // A shorter list leaves zeros at the end, and a longer one is cut off.
        var kept = WorkerSkillLastAssigned[worker.DataID] = new int[GlobalVar.CraftTypeCount];
        for (int i = 0; i < Math.Min(kept.Length, worker.CraftPointsAssign.Count); i++)
            kept[i] = worker.CraftPointsAssign[i];
    }

    /// <summary>
    /// Changes only the remembered copy, not the worker's own points. The worker must have an entry
    /// already, otherwise the lookup throws.
    /// </summary>
    public void setLastAssignedSkillValue(int workerID, CraftType type, int newPoint) =>
        WorkerSkillLastAssigned[workerID][(int)type] = newPoint;

    /// <summary>Adds a worker who isn't hired and has no points assigned.</summary>
    public WorkerInfo AddWorker(int sourceID)
    {
        var worker = new WorkerInfo
        {
            DataID = sourceID,
            NewPointsAssigned = true,
            CraftPointsAssign = [.. new int[GlobalVar.CraftTypeCount]],
        };
        // The list for display isn't rebuilt here; SortWorker does that.
        DetailData.WorkerInfos.Add(worker);
        KeepAssignment(worker);
        return worker;
    }

    /// <summary>Applies the server's record of a worker, who may be new.</summary>
    public void UpdateWorkerInfo(WorkerInfo info)
    {
        var worker = GetWorker(info.DataID);
        if (worker != null)
            Update(worker, info);
        else
        {
            // Union keeps an ID from being listed twice.
            LocalPlayer.UnlockedNewWorker = [.. LocalPlayer.UnlockedNewWorker.Union([info.DataID])];
            worker = AddWorker(info.DataID);
            (worker.Level, worker.LevelLimit) = (info.Level, info.LevelLimit);
            UnlockNewNPC.Open(false, worker.DataID);
        }
        WindowShopMain.GetInstance()?.refreshWorkerFlag();
        NPCController.GetInstance()?.MatchWorker(worker);
        DelegateOnWorkerInfoChanged.Raise(call => call(worker));
    }

    void Update(WorkerInfo worker, WorkerInfo info)
    {
        // The old values are saved first because the comparisons below run after the worker has
        // been overwritten.
        var (id, level, hidden) = (worker.DataID, worker.Level, worker.ExpHide);
        // True for any difference in level, not just a higher one.
        bool rises = level != info.Level;
        // Raised before the assignment: handlers get the new level as an argument while the worker
        // still holds the old one.
        if (rises)
            DelegateOnWorkerLevelChanged.Raise(call => call(id, info.Level));
        worker.Level = info.Level;
        worker.LevelLimit = info.LevelLimit;
        worker.Exp = info.Exp;
        worker.ExpHide = info.ExpHide;
        (worker.CraftPointsAssign, worker.NewPointsAssigned, worker.Hired) = (info.CraftPointsAssign, info.NewPointsAssigned, info.Hired);
        // Replaces the remembered points with those from the server, dropping values set through
        // setLastAssignedSkillValue.
        KeepAssignment(worker);
        // If ExpHide was 30 and is now 0, a level change sends WorkerNewlevelNewLimit; if it was 0
        // already, WorkerGetNewCraftPoint. While ExpHide stays above 0, neither is sent.
        if (rises && info.ExpHide == 0)
        {
            AudioManager.TryPlaySFX(AudioManager.sound_levelup);
            ClientNotifier.Instance.NotifyAll(
                hidden != 0 ? GameLogType.WorkerNewlevelNewLimit : GameLogType.WorkerGetNewCraftPoint,
                new(id)
            );
        }
        // Unlike the event above, this one comes after the update and also when only ExpHide has
        // changed.
        if (rises || hidden != info.ExpHide)
            DelegateOnWorkerLevelChange.Raise(call => call(id));
    }
}
