namespace Morvex.Realm;

/// <summary>The only thread that runs the game, so the game needs no locks. Sockets and web requests post their work to it.</summary>
public sealed class GameThread : IDisposable
{
    readonly Host host = new();
    readonly AutoResetEvent wake = new(false);
    readonly Thread thread;
    Action second = () => { };
    volatile bool ending;

    public GameThread()
    {
        thread = new(Loop) { Name = "Game", IsBackground = true };
        thread.Start();
    }

    public void Post(Action work)
    {
        host.Post(work);
        wake.Set();
    }

    /// <summary>Runs the work on the game thread and hands its result, or its failure, to the caller.</summary>
    public Task<T> Run<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(() =>
        {
            try
            {
                done.SetResult(work());
            }
            catch (Exception failure)
            {
                done.SetException(failure);
            }
        });
        return done.Task;
    }

    public Task Run(Action work) =>
        Run(() =>
        {
            work();
            return true;
        });

    /// <summary>Sets what happens once a second.</summary>
    public void EverySecond(Action action) => Post(() => second = action);

    void Loop()
    {
        using var entered = host.Enter();
        long next = Environment.TickCount64 + 1000;
        while (!ending)
        {
            wake.WaitOne((int)Math.Max(0, next - Environment.TickCount64));
            host.RunPosted();
            if (Environment.TickCount64 < next)
                continue;
            next = Environment.TickCount64 + 1000;
            Log.Guard(second);
        }
        host.RunPosted();
        host.Dispose();
    }

    public void Dispose()
    {
        if (ending)
            return;
        ending = true;
        wake.Set();
        thread.Join();
    }
}
