namespace Morvex;

/// <summary>
/// Chooses what to touch next, among all that takes the pointer and can be reached. Prefers what was touched least, and what leads to something
/// new.
/// </summary>
sealed class Whim(World world, Hand hand, Random dice)
{
    /// <summary>
    /// Weights: `InSpace` for things in the scene, `WayOut` for buttons that close a window, `WayOn` for main buttons, `OnlyDragged` for things that
    /// can only be dragged, and `CatchesEye` for things that have just appeared.
    /// </summary>
    const double InSpace = 2,
        WayOut = 0.15,
        WayOn = 4,
        OnlyDragged = 0.2,
        CatchesEye = 6;

    /// <summary>
    /// `Foresight` is the share of a window's <see cref="promise"/> that counts for the thing that opens it. `Learning` is how quickly a promise
    /// follows what is found in the window.
    /// </summary>
    const double Foresight = 0.7,
        Learning = 0.3;

    /// <summary>Interest of a button that was pressed before, but has now come up for something else, like the "OK" of another question.</summary>
    const double NewTurn = 0.7;

    /// <summary>Windows that promise less than this are boring.</summary>
    const double Dull = 0.06;

    readonly Dictionary<string, int> touched = [];

    /// <summary>The window that touching each thing has last opened.</summary>
    readonly Dictionary<string, Type> doors = [];

    /// <summary>From 0 to 1: how much new there was lately in a window, or behind it.</summary>
    readonly Dictionary<Type, double> promise = [];

    /// <summary>What was last touched, and the windows that were open then.</summary>
    (string Name, List<Type> Windows)? last;

    /// <summary>What there is to choose from, each with the thing whose touch has brought it up.</summary>
    Dictionary<string, string> offered = [];

    /// <summary>Things that weren't there before the last touch.</summary>
    readonly HashSet<string> fresh = [];

    /// <summary>How often each thing was touched, counted separately for whatever had brought it up.</summary>
    readonly Dictionary<(string Cause, string Name), int> turns = [];

    /// <summary>True after a field was filled in: the button that goes with it is preferred then.</summary>
    public bool HasTyped { get; set; }

    /// <summary>How many different things were touched.</summary>
    public int Variety => touched.Count;

    /// <summary>True if the top window has shown nothing new for a long time.</summary>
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
        // A weighted choice: each gets a random time, shorter for a higher weight, and the first one that can be reached wins.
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

    /// <summary>From 0 to 1: 1 for what was never touched. Something that opens a window also gets a share of that window's promise.</summary>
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

    /// <summary>Returns a name for the thing, which is the same for all cells of a list and for all furniture of a kind.</summary>
    public static string NameOf(SceneObject thing)
    {
        string path = thing.Get<Furniture>()?.LocationInfo.GetType().Name ?? thing.Name;
        for (var at = thing.Parent; at?.Parent != null && at.Parent.Get<UIManager>() == null; at = at.Parent)
            path = $"{at.Name}/{path}";
        return string.Concat(path.Where(letter => !char.IsAsciiDigit(letter)));
    }
}
