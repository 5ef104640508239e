using Brevatis.Framework;

namespace Morvex.Engine;

/// What workers are doing for this host.
public sealed class Workload
{
    readonly List<Task> tasks = [];

    public static bool Busy => Host.Get<Workload>().tasks.Exists(static task => !task.IsCompleted);

    internal static void Count(Task task)
    {
        if (Host.Maybe == null)
            return;
        var tasks = Host.Get<Workload>().tasks;
        tasks.RemoveAll(static task => task.IsCompleted);
        tasks.Add(task);
    }
}
