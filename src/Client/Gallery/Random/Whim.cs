namespace Morvex;

/// Chooses what to touch next: anything that takes the pointer and can be reached, the rather the more seldom it was touched
/// or the more there is still to be found behind it.
sealed class Whim(World world, Hand hand, Random dice)
{
    /// Furniture and people are many of a name, and a way out should not cut every visit short.
    const double InSpace = 2,
        WayOut = 0.15,
        WayOn = 4,
        OnlyDragged = 0.2,
        CatchesEye = 6;

    /// How much of a window's promise falls to the way into it, and how quickly that promise follows what he finds there.
    const double Foresight = 0.7,
        Learning = 0.3;

    /// The same question is asked of many things: its answers are as good as new after each.
    const double NewTurn = 0.7;

    /// Less promise than this is none.
    const double Dull = 0.06;

    readonly Dictionary<string, int> touched = [];

    /// The window that a touch has last brought up.
    readonly Dictionary<string, Type> doors = [];

    /// From 0 to 1: how much that is new there was in a window lately, or behind it.
    readonly Dictionary<Type, double> promise = [];

    /// The last touch, and the windows that stood then.
    (string Name, List<Type> Windows)? last;

    /// What there is to choose from, each with the touch that brought it up.
    Dictionary<string, string> offered = [];

    /// What was not there before the last touch.
    readonly HashSet<string> fresh = [];

    /// How often something was touched after what had brought it up.
    readonly Dictionary<(string Cause, string Name), int> turns = [];

    /// He has filled in a field, and looks for the button that goes with it.
    public bool HasTyped { get; set; }

    /// How many different things were touched.
    public int Variety => touched.Count;

    /// The window on top has long shown him nothing new.
    public bool Bored => Top is { } here && promise.GetValueOrDefault(here, 1) < Dull;

    static Type? Top => UIManager.Instance!.TopWindow?.Type;

    public SceneObject? Choose()
    {
        if (last is var (door, before) && Top is { } opened && !before.Contains(opened))
            doors[door] = opened;
        var things = Things().Select(thing => (Thing: thing, Name: NameOf(thing))).ToList();
        var alike = things.CountBy(one => one.Name).ToDictionary();
        Notice(alike.Keys, last?.Name ?? "");
        last = null;
        // Each waits a random time, the shorter the more it weighs, and the first that can be reached wins.
        var (chosen, name) = things
            .OrderBy(one => -Math.Log(1 - dice.NextDouble()) * Math.Sqrt(alike[one.Name]) / Weight(one.Thing, one.Name))
            .FirstOrDefault(one => hand.Reach(one.Thing) != null);
        HasTyped = false;
        if (chosen != null)
            Learn(name);
        return chosen;
    }

    void Notice(IEnumerable<string> names, string cause)
    {
        var before = offered;
        offered = names.ToDictionary(name => name, name => before.GetValueOrDefault(name, cause));
        fresh.Clear();
        fresh.UnionWith(offered.Keys.Where(name => !before.ContainsKey(name)));
    }

    void Learn(string name)
    {
        if (Top is { } here)
            promise[here] = double.Lerp(promise.GetValueOrDefault(here, 1), Interest(name), Learning);
        touched[name] = touched.GetValueOrDefault(name) + 1;
        turns[(offered[name], name)] = turns.GetValueOrDefault((offered[name], name)) + 1;
        last = (name, [.. UIManager.Instance!.OpenedWindows.Select(window => window.Type)]);
    }

    static double Novelty(int times) => Math.Pow(1 + times, -1.5);

    /// What was never touched has all of it; a door keeps what lies behind it.
    double Interest(string name)
    {
        double alone = Novelty(touched.GetValueOrDefault(name)),
            behind = doors.TryGetValue(name, out var window) ? Foresight * promise.GetValueOrDefault(window, 1) : 0,
            here = offered[name] is { Length: > 0 } cause ? NewTurn * Novelty(turns.GetValueOrDefault((cause, name))) : 0;
        return Math.Max(alone, Math.Max(behind, here));
    }

    IEnumerable<SceneObject> Things() =>
        world
            .FindAll<Component>()
            .Where(part => part is (IPointerClick or IPointerDown or IBeginDrag) and not Control { Interactable: false } && part.Running)
            .Select(part => part.Object)
            .Distinct()
            .Where(thing => thing.GetAbove<RaycastTargetGroup>() is not { HasDisable: true });

    double Weight(SceneObject thing, string name) =>
        (thing.Transform is RectTransform ? 1 : InSpace)
        * Lure(thing.Get<Button>()?.Style ?? "")
        * (IsOnlyDragged(thing) ? OnlyDragged : 1)
        * (fresh.Contains(name) ? CatchesEye : 1)
        * Interest(name);

    double Lure(string style) =>
        style == "close" ? WayOut
        : style.StartsWith("button.primary") || style.StartsWith("button.spend") ? WayOn * (HasTyped ? CatchesEye * CatchesEye : 1)
        : 1;

    public static bool IsOnlyDragged(SceneObject thing) => !thing.Components.Any(part => part is IPointerClick or IPointerDown);

    /// The same for all cells of a list, and for all furniture of a kind.
    public static string NameOf(SceneObject thing)
    {
        string path = thing.Get<Furniture>()?.LocationInfo.GetType().Name ?? thing.Name;
        for (var at = thing.Parent; at?.Parent != null && at.Parent.Get<UIManager>() == null; at = at.Parent)
            path = $"{at.Name}/{path}";
        return string.Concat(path.Where(letter => !char.IsAsciiDigit(letter)));
    }
}
