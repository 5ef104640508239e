namespace Morvex.Engine;

/// <summary>Keeps track of background work, so that a scripted game runs the same way however long that work takes.</summary>
public sealed class Workload
{
    readonly List<Task> tasks = [];
    bool paced;

    static Workload Instance => Host.Get<Workload>();

    /// <summary>If true, each frame begins by waiting for all background work, and the work counts as finished only from then on.</summary>
    public static bool Paced
    {
        get => Instance.paced;
        set => Instance.paced = value;
    }

    /// <summary>True if there is paced work that the next frame will wait for.</summary>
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
