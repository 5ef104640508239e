namespace Brevatis.Framework;

/// <summary>
/// Holds the singletons of a program: the player's state, the window manager, the clock, the scene tree. Each host belongs
/// to one thread, so a client, a realm and any number of tests can run in one process and share nothing. A singleton class
/// declares `static Instance => Host.Get&lt;Itself&gt;()`.
/// </summary>
public sealed class Host : IDisposable
{
    [ThreadStatic]
    static Host? current;

    static int slots;

    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref slots) - 1;
    }

    object?[] services = new object?[64];
    readonly List<object> madeInOrder = [];
    readonly Queue<Action> posted = new();
    Action[] running = new Action[16];

    public static Host Current =>
        current ?? throw new InvalidOperationException("This thread has no host: post the work to the thread that owns it (Host.Post).");

    /// <summary>The calling thread's host, or null on a background thread.</summary>
    public static Host? Maybe => current;

    /// <summary>Makes this the host of the calling thread until the result is disposed.</summary>
    public IDisposable Enter()
    {
        var before = current;
        current = this;
        return new Leave(before);
    }

    sealed class Leave(Host? before) : IDisposable
    {
        public void Dispose() => current = before;
    }

    /// <summary>Returns the host's T, creating it on first use.</summary>
    public static T Get<T>()
        where T : class, new() => Find<T>() ?? Set(new T());

    /// <summary>Returns the host's T, or null if there is none yet.</summary>
    public static T? Find<T>()
        where T : class
    {
        var services = (current ?? Current).services;
        int slot = Slot<T>.Index;
        return slot < services.Length ? (T?)services[slot] : null;
    }

    /// <summary>Makes this the host's T. A replaced T is disposed only with the host.</summary>
    public static T Set<T>(T service)
        where T : class
    {
        Put(service);
        if (service is IDisposable)
            Current.madeInOrder.Add(service);
        return service;
    }

    public static void Forget<T>()
        where T : class => Put<T>(null);

    static void Put<T>(T? service)
        where T : class
    {
        var host = Current;
        int slot = Slot<T>.Index;
        if (slot >= host.services.Length)
            Array.Resize(ref host.services, Math.Max(slot + 1, host.services.Length * 2));
        host.services[slot] = service;
    }

    /// <summary>Queues an action to run in a later frame on the host's own thread. The only method that other threads may call.</summary>
    public void Post(Action action)
    {
        lock (posted)
            posted.Enqueue(action);
    }

    /// <summary>Runs the queued actions; call it once a frame. Actions posted meanwhile wait for the next call.</summary>
    public void RunPosted()
    {
        int count;
        lock (posted)
        {
            count = posted.Count;
            if (count == 0)
                return;
            if (running.Length < count)
                running = new Action[count * 2];
            for (int i = 0; i < count; i++)
                running[i] = posted.Dequeue();
        }
        for (int i = 0; i < count; i++)
        {
            var action = running[i];
            running[i] = null!;
            Log.Guard(action);
        }
    }

    /// <summary>Disposes the host's singletons, newest first.</summary>
    public void Dispose()
    {
        using (Enter())
            for (int i = madeInOrder.Count - 1; i >= 0; i--)
                if (madeInOrder[i] is IDisposable service)
                    Log.Guard(service.Dispose);
        madeInOrder.Clear();
        Array.Clear(services);
    }
}
