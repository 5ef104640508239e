using System.Diagnostics;
using System.Numerics;

namespace Morvex;

/// A scripted player: real pointer, real keys, real time, so that the realm keeps up.
public class Visitor(World world, ScriptedDevice device)
{
    /// Nothing of the game takes longer; what has not come by then will not come.
    const float Patience = 30;

    const double Frame = 1 / 60.0;

    /// What takes the tap that goes on with the tutorial.
    const string Guide = "DialogpassLayer";

    readonly Stopwatch watch = Stopwatch.StartNew();
    double last;

    public World World => world;
    public Hand Hand { get; } = new(world, device);

    /// One frame, as long as the one before took.
    public void Step()
    {
        double due = last + Frame, now = watch.Elapsed.TotalSeconds;
        if (now < due)
        {
            Thread.CurrentThread.Join((int)((due - now) * 1000));
            now = watch.Elapsed.TotalSeconds;
        }
        float seconds = (float)Math.Min(now - last, 0.1);
        last = now;
        world.Frame(seconds);
    }

    /// Plays on until it is so.
    public void Until(string what, Func<bool> condition, float seconds = Patience)
    {
        for (double end = watch.Elapsed.TotalSeconds + seconds; !condition(); Step())
            if (watch.Elapsed.TotalSeconds > end) throw new TimeoutException($"This did not come: {what}.");
    }

    public void Rest(float seconds)
    {
        double end = watch.Elapsed.TotalSeconds + seconds;
        Until("the end of a rest", () => watch.Elapsed.TotalSeconds >= end, seconds + Patience);
    }

    public bool Reaches(string path) => Hand.Find(path) is { } thing && Hand.Reach(thing) != null;

    /// Waits until something of this name can be pressed and has come to rest, and presses it.
    public void Press(string path)
    {
        Vector2? before = null;
        for (double end = watch.Elapsed.TotalSeconds + Patience; watch.Elapsed.TotalSeconds < end; Step())
        {
            var (last, thing) = (before, Hand.FindReachable(path) ?? Hand.Find(path));
            before = thing == null ? null : Hand.Reach(thing);
            if (before != null && before == last)
            {
                Hand.Click(thing!);
                return;
            }
            if (thing != null && before == null && path != Guide && Reaches(Guide)) Hand.Click(Guide);      // the guide has a word to say first
        }
        Hand.Click(path);           // says what is in the way if there still is something
    }

    /// In place of what a field holds.
    public void Write(string path, string text)
    {
        Press(path);
        Hand.Press(Key.A, control: true);
        Hand.Type(text);
    }

    public bool Sees<T>() where T : Component => UIManager.TryGetWindow<T>() != null;

    public void See<T>() where T : Component => Until($"the window {typeof(T).Name}", Sees<T>);
}
