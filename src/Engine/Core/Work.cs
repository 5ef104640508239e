namespace Morvex.Engine;

/// Something that a worker does while frames go on: reading, decoding, hashing. It touches no scene object and no host.
public sealed class Work<T> : IWait
{
    readonly Task<T> task;

    public Work(Func<T> what) => Workload.Count(task = Task.Run(what));

    public bool Over => Workload.IsOver(task);

    /// Once it is over: its result, or the default value when it failed; the reason is then in the log.
    public T? Value
    {
        get
        {
            if (!task.IsCompleted)
                throw new InvalidOperationException("The work is not over yet.");
            if (task.IsCompletedSuccessfully)
                return task.GetAwaiter().GetResult();
            if (!reported)
                Log.Exception(task.Exception!.GetBaseException());
            reported = true;
            return default;
        }
    }

    bool reported;
}
