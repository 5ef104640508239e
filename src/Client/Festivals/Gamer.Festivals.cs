/*
 * Keeps the festivals that the player takes part in, as the server reports them, and tells the
 * views about changes. The Renew methods, NextFestivalTaskStep and ExpiredFestival first change
 * the stored data and then raise a delegate or a notice, so listeners can read the new state from
 * Me. Festivals are found by ID and tasks by their index, which also finds the chain in the
 * configuration.
 */
namespace Morvex;

/// <summary>A festival that the player takes part in.</summary>
public sealed class GamerFestival
{
    public FestivalSource Data { get; internal set; } = new();
    public FestivalUserInfo Info { get; internal set; } = new();
    public List<FestivalTaskInfo> TaskInfos { get; internal set; } = [];

    /// <summary>
    /// The start belongs to the festival, the end no longer does.
    /// </summary>
    public bool IsValid => Data.begin_time <= SystemClock.UtcNow && SystemClock.UtcNow < Data.end_time;

    /// <summary>When the next free play of the turntable is possible. There is one each day, from a certain hour on.</summary>
    public DateTime FreePlayNextTime => (Data.turntable ?? new()).NextFreePlay(Info.LastTurnTableTime);

    /// <summary>True if any chain of tasks has a reward to take.</summary>
    public bool HasReward => TaskInfos.Exists(task => GetTaskData(task.TaskIndex)?.Waits(task) == true);

    public bool CanFreePlayTurntable => SystemClock.UtcNow >= FreePlayNextTime;
    public TimeSpan FreePlayLeftTime => FreePlayNextTime - SystemClock.UtcNow;

    /// <summary>
    /// Gives null for an index outside the configured chains, so callers have to check.
    /// </summary>
    public FestivalTask? GetTaskData(int index) => Data.task.ElementAtOrDefault(index);
}

public sealed partial class Gamer
{
    readonly List<GamerFestival> _festivals = [];

    public IReadOnlyList<GamerFestival> GetFestivals() => _festivals;

    public GamerFestival? GetFestival(int id) => _festivals.Find(festival => festival.Data.id == id);

    /// <summary>
    /// A known festival keeps its GamerFestival object and only gets new contents. WindowFestival
    /// and the stall compare these objects, so a new one would look like another festival to them.
    /// </summary>
    public void RenewFestival(FestivalSource data, FestivalUserInfo info, List<FestivalTaskInfo> tasks)
    {
        if (GetFestival(data.id) is not { } festival)
            _festivals.Add(festival = new());
        (festival.Data, festival.Info, festival.TaskInfos) = (data, info, [.. tasks.OrderBy(task => task.TaskIndex)]);
        DelegateOnUpdateFestivalData.Raise(call => call(festival));
    }

    public void RenewFestivalUserInfo(FestivalUserInfo info)
    {
        // News about a festival that is not held is dropped, without a notice.
        if (GetFestival(info.FestivalID) is not { } festival)
            return;
        festival.Info = info;
        ClientNotifier.Instance.NotifyAll(GameLogType.FestivalUerInfoChanged);
    }

    public void RenewFestivalTaskInfo(FestivalTaskInfo info) =>
        SetFestivalTask(info.FestivalID, info.TaskIndex, info.Step, info.Progress, info.HaveGotReward);

    /// <summary>
    /// A new step starts with its reward not taken. Statistics hear of it only if the task was held
    /// and its chain is configured.
    /// </summary>
    public void NextFestivalTaskStep(int festivalID, int taskIndex, int step, int progress)
    {
        if (
            SetFestivalTask(festivalID, taskIndex, step, progress, gotReward: false)
            && GetFestival(festivalID)!.GetTaskData(taskIndex) is { } chain
        )
            StatisticsMgr.OnGetFestivalTask(festivalID, chain.name, step);
    }

    /// <summary>
    /// Changes the stored task in place, so cells that hold it see the new values too. Returns
    /// false, and notifies nobody, if the festival or task is not held.
    /// </summary>
    bool SetFestivalTask(int festivalID, int taskIndex, int step, int progress, bool gotReward)
    {
        if (GetFestival(festivalID)?.TaskInfos.Find(task => task.TaskIndex == taskIndex) is not { } held)
            return false;
        (held.Step, held.Progress, held.HaveGotReward) = (step, progress, gotReward);
        ClientNotifier.Instance.NotifyAll(GameLogType.FestivalTaskInfoUpdate, new(held));
        return true;
    }

    public void ExpiredFestival(int id)
    {
        // Removed before the delegate is raised, because WindowFestival rebuilds its tabs from
        // this list in answer.
        _festivals.RemoveAll(festival => festival.Data.id == id);
        DelegateOnExpiredFestival.Raise(call => call(id, MultiStringHelper.GetTheName($"FestivalName_{id}")));
    }
}
