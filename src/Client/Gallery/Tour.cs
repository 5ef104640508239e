using System.Reflection;

namespace Morvex;

/// Plays the game against its real realm, station by station, and keeps a picture of each.
/// A feature adds its stations with static methods of its own, in its own folder:
/// `[Tour.Stop(200)] static void Trade(Tour tour) { tour.Press("..."); tour.Picture("trade"); }`
public sealed class Tour : Visitor
{
    /// Stations come in the order of their numbers. From 100 to 899 the player stands in the shop before and after each.
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class StopAttribute(int order) : Attribute
    {
        public int Order => order;
    }

    /// Begins with a furnished shop and something of everything.
    public const string RichAccount = "Merchant";

    readonly string folder;
    int pictures;

    public Tour(World world, ScriptedDevice device, string folder) : base(world, device) => this.folder = Directory.CreateDirectory(folder).FullName;

    /// Of what is on the screen once it has come to rest.
    public void Picture(string name, float rest = 0.6f)
    {
        if (rest > 0) Rest(rest);
        Save($"{++pictures:00}-{name}");
        Log.Info($"Tour: {name}");
    }

    void Save(string name) => File.WriteAllBytes(Path.Combine(folder, name + ".png"), World.Renderer.Capture().Encode());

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
                Save("failed-" + name);
                return false;
            }
        }
        return true;
    }

    static IEnumerable<(string, Action<Tour>)> Stops() =>
        from type in typeof(Tour).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<StopAttribute>()
        where mark != null
        orderby mark.Order
        select (method.Name, method.CreateDelegate<Action<Tour>>());
}
