using System.Diagnostics;

namespace Morvex;

/// <summary>A scripted player who uses the pointer and keys like a real one. Plays in lockstep with the realm, or in real time without `lockstep`.</summary>
public class Visitor(World world, ScriptedDevice device, Lockstep? lockstep = null)
{
    /// <summary>Longest wait, in seconds of the game. Nothing in the game takes longer.</summary>
    const float Patience = 30;

    /// <summary>Longest wait in real seconds, enough for an overloaded machine.</summary>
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

    /// <summary>Runs one frame, which lasts as long as the one before took.</summary>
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

    /// <summary>
    /// Runs frames until the condition is true, and throws after `seconds` of game time. In real time it waits for at least
    /// <see cref="WallPatience"/>, because background threads and the connection go by that.
    /// </summary>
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

    /// <summary>Waits until something of this name can be pressed and has come to rest, and presses it.</summary>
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

    /// <summary>Clicks the middle of the rectangle, whatever takes the pointer there.</summary>
    protected void ClickAt(RectTransform place)
    {
        Hand.MoveTo(place.ToPixels(place.Box.Centre));
        foreach (bool down in (ReadOnlySpan<bool>)[true, false])
        {
            device.Down = down;
            Step();
        }
    }

    /// <summary>Called while the thing to press is missing or covered.</summary>
    protected virtual void MakeWay() { }

    /// <summary>Replaces the text of a field.</summary>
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
