using System.Diagnostics;
using System.Numerics;

namespace Morvex;

/// A scripted player: real pointer, real keys, and real time, so that the realm keeps up.
public class Visitor(World world, ScriptedDevice device)
{
    /// Nothing of the game takes longer; what has not come by then will not come.
    const float Patience = 30;

    const double Frame = 1 / 60.0;

    readonly Stopwatch watch = Stopwatch.StartNew();
    double last;

    public World World => world;
    public Hand Hand { get; } = new(world, device);

    /// One frame, as long as the one before took.
    public virtual void Step()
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

    /// Plays on until it is so. It has that long both in the game and on the wall, for workers and lines go by the wall.
    public void Until(string what, Func<bool> condition, float seconds = Patience)
    {
        for (double inGame = world.Time + seconds, onWall = watch.Elapsed.TotalSeconds + Math.Min(seconds, Patience); !condition(); Step())
            if (world.Time > inGame && watch.Elapsed.TotalSeconds > onWall)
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
