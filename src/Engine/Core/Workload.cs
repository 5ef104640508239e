using Brevatis.Framework;

namespace Morvex.Engine;

/// What workers are doing for this host, for a game that must go the same way however long they take.
public sealed class Workload
{
    readonly List<Task> tasks = [];
    bool paced;

    static Workload Instance => Host.Get<Workload>();

    /// No work is over before the next <see cref="Finish"/>.
    public static bool Paced
    {
        get => Instance.paced;
        set => Instance.paced = value;
    }

    /// Waits for all that was begun since the last call. False: there was nothing.
    public static bool Finish()
    {
        var tasks = Instance.tasks;
        if (tasks.Count == 0)
            return false;
        Task.WhenAll(tasks).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        tasks.Clear();
        return true;
    }

    internal static void Count(Task task)
    {
        if (Host.Maybe != null && Paced)
            Instance.tasks.Add(task);
    }

    internal static bool IsOver(Task task) => task.IsCompleted && (Host.Maybe == null || !Instance.tasks.Contains(task));
}
