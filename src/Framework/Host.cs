namespace Brevatis.Framework;

/// Everything that exists once in a program: the player's state, the window manager, the clock, the scene tree.
/// Each host belongs to one thread, so a client, a realm and any number of tests live side by side in one process
/// and share nothing. A class that exists once offers `static Instance => Host.Get&lt;Itself&gt;()`.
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

    /// The host of this thread, or none on a worker.
    public static Host? Maybe => current;

    /// Makes this the host of the calling thread until the result is disposed.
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

    /// The one T of this host, made at the first call.
    public static T Get<T>()
        where T : class, new() => Find<T>() ?? Set(new T());

    /// The one T of this host, if there is one by now.
    public static T? Find<T>()
        where T : class
    {
        var services = (current ?? Current).services;
        int slot = Slot<T>.Index;
        return slot < services.Length ? (T?)services[slot] : null;
    }

    /// Makes this the one T of the host. What stood there before is forgotten, not disposed.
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

    /// Runs the action inside a later frame of the thread that owns this host. The only operation for other threads.
    public void Post(Action action)
    {
        lock (posted)
            posted.Enqueue(action);
    }

    /// Runs what was posted; the owner calls it once a frame. What they post in turn waits for the next call.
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

    /// Ends what was made here, newest first.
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
