namespace Morvex.Engine;

/// <summary>Work on a background thread, such as reading, decoding or hashing. It must not touch scene objects or the host.</summary>
public sealed class Work<T> : IWait
{
    readonly Task<T> task;

    public Work(Func<T> what) => Workload.Count(task = Task.Run(what));

    public bool Over => Workload.IsOver(task);

    /// <summary>The result, or the default value if the work failed; the exception is then logged. Throws if the work isn't over yet.</summary>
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
