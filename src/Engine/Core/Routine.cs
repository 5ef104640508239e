using System.Collections;

namespace Morvex.Engine;

/// <summary>Something a routine can wait for.</summary>
public interface IWait
{
    bool Over { get; }
}

/// <summary>What a routine may yield: null (waits for the next frame), one of these, another routine, a nested IEnumerator, or any IWait.</summary>
public static class Wait
{
    /// <summary>Waits until this frame has its layout but isn't drawn yet: sizes are final, and changes still show in this frame.</summary>
    public static readonly object EndOfFrame = new();

    public static IWait Seconds(float seconds) => new Pause(World.Instance.Time + seconds);

    public static IWait Until(Func<bool> condition) => new Condition(condition);

    sealed class Pause(double end) : IWait
    {
        public bool Over => World.Instance.Time >= end - 1e-6;
    }

    sealed class Condition(Func<bool> condition) : IWait
    {
        public bool Over => condition();
    }
}

/// <summary>Work spread over frames. The first step runs as soon as the routine is started, the others once a frame.</summary>
public sealed class Routine : IWait
{
    readonly World world;
    readonly Stack<IEnumerator> stack = new();
    object? waiting;
    bool stepping;

    internal Routine(World world, IEnumerator steps)
    {
        this.world = world;
        stack.Push(steps);
    }

    public bool Over { get; private set; }

    internal object? Subject;

    internal bool AtEndOfFrame => ReferenceEquals(waiting, Wait.EndOfFrame);

    public void Stop()
    {
        if (Over)
            return;
        Over = true;
        if (!stepping) // a routine that stops itself still runs to its next yield and needs its variables until then
            Leave();
    }

    /// <summary>Runs the `finally` blocks of the steps.</summary>
    void Leave()
    {
        while (stack.Count > 0)
            (stack.Pop() as IDisposable)?.Dispose();
    }

    internal void Begin()
    {
        Step();
        if (!Over)
            world.Routines.Add(this);
    }

    internal void Step()
    {
        if (Over || waiting is IWait { Over: false })
            return;
        waiting = null;
        stepping = true;
        try
        {
            while (!Over && waiting == null)
            {
                var top = stack.Peek();
                if (!top.MoveNext())
                {
                    if (Over)
                        return;
                    stack.Pop();
                    (top as IDisposable)?.Dispose();
                    if (stack.Count > 0)
                        continue;
                    Over = true;
                    return;
                }
                if (Over)
                    return;
                switch (top.Current)
                {
                    case null:
                        return;
                    case IEnumerator nested:
                        stack.Push(nested);
                        break;
                    case IWait { Over: true }:
                        break;
                    case var wait:
                        waiting = wait;
                        break;
                }
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            Over = true;
        }
        finally
        {
            stepping = false;
            if (Over)
                Leave();
        }
    }
}

/// <summary>All running routines of a world.</summary>
public sealed class Routines
{
    readonly List<Routine> running = [];

    internal void Add(Routine routine) => running.Add(routine);

    /// <summary>Steps either the routines that wait for the end of the frame or all others. True if any ran.</summary>
    internal bool Step(bool endOfFrame)
    {
        bool any = false;
        int count = running.Count; // routines started during the loop have already run their first step
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Over || routine.AtEndOfFrame != endOfFrame)
                continue;
            any = true;
            routine.Step();
        }
        running.RemoveAll(static r => r.Over);
        return any;
    }
}
