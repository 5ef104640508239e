using System.Diagnostics;

namespace Morvex;

/// A scripted player with real pointer and keys. He plays in lockstep with his realm, or without one in real time.
public class Visitor(World world, ScriptedDevice device, Lockstep? lockstep = null)
{
    /// Nothing of the game takes longer; what has not come by then will not come.
    const float Patience = 30;

    /// The same on the wall, for a machine that has far too much to do.
    const float WallPatience = 90;

    const double Frame = 1 / 60.0;

    readonly Stopwatch watch = Stopwatch.StartNew();
    double last;

    public World World => world;
    public Lockstep? Lockstep => lockstep;
    public Hand Hand { get; } = new(world, device, after: lockstep == null ? null : lockstep.AfterFrame);

    public virtual void Step()
    {
        if (lockstep != null)
            lockstep.Step();
        else
            StepInRealTime();
    }

    /// One frame, as long as the one before took.
    void StepInRealTime()
    {
        double due = last + Frame,
            now = watch.Elapsed.TotalSeconds;
        if (now < due)
        {
            Thread.CurrentThread.Join((int)((due - now) * 1000));
            now = watch.Elapsed.TotalSeconds;
        }
        float seconds = (float)Math.Min(now - last, 0.1);
        last = now;
        world.Frame(seconds);
    }

    /// Plays on until it is so. It has that long in the game; in real time it also gets its time on the wall, by which workers and lines go.
    public void Until(string what, Func<bool> condition, float seconds = Patience)
    {
        for (double inGame = world.Time + seconds, onWall = watch.Elapsed.TotalSeconds + WallPatience; !condition(); Step())
            if (world.Time > inGame && (lockstep != null || watch.Elapsed.TotalSeconds > onWall))
                throw new TimeoutException($"This did not come: {what}.");
    }

    public void Rest(float seconds)
    {
        for (double end = world.Time + seconds; world.Time < end; )
            Step();
    }

    public bool Reaches(string path) => Hand.FindReachable(path) != null;

    /// Waits until something of this name can be pressed and has come to rest, and presses it.
    public void Press(string path) => Press(path, () => Hand.FindReachable(path) ?? Hand.Find(path));

    public void Press(SceneObject thing) => Press($"{thing}", () => thing);

    void Press(string name, Func<SceneObject?> find)
    {
        SceneObject? thing = null,
            obstacle = null;
        Vector2? place = null;
        try
        {
            Until(name, () =>
            {
                var before = place;
                place = (thing = find()) == null ? null : Hand.Reach(thing, out obstacle);
                if (place == null)
                    MakeWay();
                return place is { } now && before is { } then && Vector2.Distance(now, then) < 1;
            });
        }
        catch (TimeoutException) when (obstacle != null)
        {
            throw new TimeoutException($"'{name}' cannot be pressed: '{obstacle}' lies over it.");
        }
        Hand.Click(thing!);
    }

    /// Clicks where the thing is seen, whatever takes the pointer there.
    protected void ClickAt(RectTransform place)
    {
        Hand.MoveTo(place.ToPixels(place.Box.Centre));
        foreach (bool down in (ReadOnlySpan<bool>)[true, false])
        {
            device.Down = down;
            Step();
        }
    }

    /// What is to be pressed is not there, or something lies over it.
    protected virtual void MakeWay() { }

    /// In place of what a field holds.
    public void Write(string path, string text)
    {
        Press(path);
        Hand.Press(Key.A, control: true);
        Hand.Type(text);
    }

    public bool Sees<T>()
        where T : Component => UIManager.TryGetWindow<T>() != null;

    public void See<T>()
        where T : Component => Until($"the window {typeof(T).Name}", Sees<T>);
}
