using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Morvex.Engine;

/// <summary>
/// A part of a scene object. The engine calls its hooks in this order and logs their exceptions, so a failure ends only that call:
/// OnCreate (once, when its object is first active) → OnEnable → OnStart (once, before its first update) → OnUpdate (each frame)
/// → OnDisable (and OnEnable again) → OnDestroy. An IDisposable component is disposed at the end, even if it was never active.
/// </summary>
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

    /// <summary>This component's own switch. It only runs if its object is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            UpdateRunning();
        }
    }

    /// <summary>True while the component is enabled, its object is active, and it isn't destroyed.</summary>
    [NotCopied]
    public bool Running { get; private set; }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected virtual void OnUpdate(float seconds) { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>Called when a template or a clone has set the fields, before any other hook.</summary>
    protected internal virtual void OnFilled() { }

    /// <summary>Starts a routine that lives as long as this component runs. Its first step runs inside this call.</summary>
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

    /// <summary>
    /// Calls the action after <paramref name="first"/> seconds and then at each interval, until cancelled or until this component stops running.
    /// </summary>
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

    /// <summary>Destroys this component but keeps its object.</summary>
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

    internal void UpdateRunning()
    {
        bool should = enabled && !Gone && created && Object.ActiveInTree;
        if (should == Running)
            return;
        if (!should)
        {
            StopRunning();
            return;
        }
        Running = true;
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

    void StopRunning()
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
            StopRunning();
        Gone = true;
        StopRoutines(); // a component that never ran can have routines too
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
