using System.Diagnostics;
using System.Reflection;

namespace Morvex;

/// A scripted player: real pointer, real keys, the real realm. Each station ends with a picture of what is then on the screen.
/// A feature adds stations with a method marked [Stop] in its own folder; see TourStops.
public sealed class Tour
{
    /// Marks a static method that takes the tour; they run in the order of their numbers.
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class StopAttribute(int order) : Attribute
    {
        public int Order => order;
    }

    readonly string folder;
    readonly World world;
    int pictures;

    public Tour(World world, ScriptedDevice device, string folder)
    {
        (this.world, this.folder) = (world, folder);
        Hand = new(world, device);
        Directory.CreateDirectory(folder);
    }

    public Hand Hand { get; }

    /// Plays on until it is so. The station fails when it takes too long.
    public void Until(string what, Func<bool> condition, float seconds = 30)
    {
        // The realm needs true time, so these frames take as long as a player's.
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            if (watch.Elapsed.TotalSeconds > seconds) throw new TimeoutException($"This did not come: {what}.");
            double before = watch.Elapsed.TotalSeconds;
            world.Frame(1 / 30f);
            int rest = (int)((1 / 30.0 - watch.Elapsed.TotalSeconds + before) * 1000);
            if (rest > 0) Thread.CurrentThread.Join(rest);
        }
    }

    /// Until something of this name can be pressed; then presses it.
    public void Press(string path)
    {
        Until($"'{path}' to press", () => Hand.Find(path) is { } thing && Hand.Reach(thing) != null);
        Hand.Click(path);
    }

    public void Write(string path, string text)
    {
        Press(path);
        Hand.Press(Key.A, control: true);
        Hand.Type(text);
    }

    public bool Sees<T>() where T : Component => UIManager.TryGetWindow<T>() != null;

    public void See<T>() where T : Component => Until($"the window {typeof(T).Name}", Sees<T>);

    /// Lets motions end and takes the station's picture.
    public void Picture(string name)
    {
        double end = world.Time + 0.6;
        Until("a quiet screen", () => world.Time >= end);
        File.WriteAllBytes(Path.Combine(folder, $"{++pictures:00}-{name}.png"), world.Renderer.Capture().Encode());
        Log.Info($"Tour: {name}");
    }

    /// True when every station was reached.
    public bool Run()
    {
        foreach (var (name, stop) in Stops())
        {
            try
            {
                stop(this);
            }
            catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
            {
                Log.Error($"Tour: {name} was not reached. {failure.Message}");
                File.WriteAllBytes(Path.Combine(folder, $"failed-{name}.png"), world.Renderer.Capture().Encode());
                return false;
            }
        }
        return true;
    }

    static IEnumerable<(string, Action<Tour>)> Stops() =>
        from type in typeof(Tour).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let mark = (StopAttribute?)Attribute.GetCustomAttribute(method, typeof(StopAttribute))
        where mark != null
        orderby mark.Order
        select (method.Name, method.CreateDelegate<Action<Tour>>());
}
