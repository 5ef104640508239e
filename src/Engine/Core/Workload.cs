namespace Morvex.Engine;

/// What workers are doing for this host, for a game that must go the same way however long they take.
public sealed class Workload
{
    readonly List<Task> tasks = [];
    bool paced;

    static Workload Instance => Host.Get<Workload>();

    /// All work is over at the start of the next frame, which waits for it, and none before.
    public static bool Paced
    {
        get => Instance.paced;
        set => Instance.paced = value;
    }

    /// Paced work waits for the next frame.
    public static bool Busy => Instance.tasks.Count > 0;

    internal static void Finish()
    {
        if (!Busy)
            return;
        Task.WhenAll(Instance.tasks).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        Instance.tasks.Clear();
    }

    internal static void Count(Task task)
    {
        if (Host.Maybe != null && Paced)
            Instance.tasks.Add(task);
    }

    internal static bool IsOver(Task task) => task.IsCompleted && (Host.Maybe == null || !Instance.tasks.Contains(task));
}
