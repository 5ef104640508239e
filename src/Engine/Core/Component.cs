using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Morvex.Engine;

/// A part of a scene object. The engine calls its hooks in this order, each guarded, so that a failure ends only that call:
/// OnCreate (once, when its object is first active) → OnEnable → OnStart (once, before its first update) → OnUpdate (each frame)
/// → OnDisable (and OnEnable again) → OnDestroy. One that is IDisposable is disposed at its end even if it was never active.
public abstract class Component : ILiving
{
    static readonly ConcurrentDictionary<Type, bool> updating = new();

    bool enabled = true,
        created,
        started;
    List<Routine>? routines;

    public SceneObject Object { get; internal set; }
    public Transform Transform => Object.Transform;
    public RectTransform Rect => Object.Rect;
    public World World => Object.World;

    public bool Gone { get; private set; }

    /// Its own switch, besides that of its object.
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            Settle();
        }
    }

    /// Enabled, on an active object, and not gone.
    [NotCopied]
    public bool Running { get; private set; }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected virtual void OnUpdate(float seconds) { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// After a template or a clone has set its fields, before any hook.
    protected internal virtual void OnFilled() { }

    /// Starts a routine that lives as long as this component runs. Its first step runs inside this call.
    public Routine Run(IEnumerator steps) => Run(steps, null);

    Routine Run(IEnumerator steps, object? subject)
    {
        var routine = new Routine(World, steps) { Subject = subject };
        if (Gone || created && !Object.ActiveInTree)
        {
            Log.Warning($"A routine was started on '{Object}', which is not active.");
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        routine.Begin();
        routines?.RemoveAll(r => r.Over);
        return routine;
    }

    public void StopRoutines()
    {
        if (routines == null)
            return;
        var all = routines;
        routines = null;
        foreach (var routine in all)
            routine.Stop();
    }

    /// Calls the action after so many seconds and then again and again, until it is cancelled or this component stops running.
    public Routine Repeat(Action action, float first, float every) => Run(Repeating(action, first, every), action);

    static IEnumerator Repeating(Action action, float first, float every)
    {
        if (first > 0)
            yield return Wait.Seconds(first);
        while (true)
        {
            Log.Guard(action);
            yield return Wait.Seconds(every);
        }
    }

    public void CancelRepeat(Action action)
    {
        foreach (var routine in routines?.FindAll(r => Equals(r.Subject, action)) ?? [])
            routine.Stop();
    }

    /// Takes this component off its object.
    public void Remove()
    {
        if (Gone)
            return;
        End();
        Object.Drop(this);
    }

    // ---- what the engine calls

    internal void Create()
    {
        if (created || Gone)
            return;
        created = true;
        try
        {
            OnCreate();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    internal void Settle()
    {
        bool should = enabled && !Gone && created && Object.ActiveInTree;
        if (should == Running)
            return;
        Running = should;
        if (should)
        {
            if (!started)
                World.StartLater(this);
            else if (Updates)
                World.UpdateFromNow(this);
            try
            {
                OnEnable();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
        else
        {
            StopRoutines();
            try
            {
                OnDisable();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    internal void Start()
    {
        if (started || !Running)
            return;
        started = true;
        if (Updates)
            World.UpdateFromNow(this);
        try
        {
            OnStart();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    internal void Update(float seconds)
    {
        try
        {
            OnUpdate(seconds);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    internal void End()
    {
        if (Gone)
            return;
        if (Running)
        {
            Running = false;
            StopRoutines();
            try
            {
                OnDisable();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
        Gone = true;
        StopRoutines(); // also those of one that never ran
        try
        {
            if (created)
                OnDestroy();
            (this as IDisposable)?.Dispose();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    internal bool InUpdates;

    bool Updates =>
        updating.GetOrAdd(GetType(), static type =>
            type.GetMethod(nameof(OnUpdate), BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component)
        );
}
