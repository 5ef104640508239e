namespace Morvex;

/// Chooses what to touch next: anything that takes the pointer and can be reached, the rather the more seldom it was touched.
sealed class Whim(World world, Hand hand, Random dice)
{
    /// Windows lie over the scene, and a way out should not cut every visit short.
    const double InSpace = 0.3,
        WayOut = 0.15,
        WayOn = 4,
        OnlyDragged = 0.2;

    readonly Dictionary<string, int> touched = [];

    /// How many different things were touched.
    public int Variety => touched.Count;

    public SceneObject? Choose()
    {
        var things = Things().Select(thing => (Thing: thing, Name: NameOf(thing))).ToList();
        var alike = things.CountBy(one => one.Name).ToDictionary();
        // Each waits a random time, the shorter the more it weighs, and the first that can be reached wins.
        var (chosen, name) = things
            .OrderBy(one => -Math.Log(1 - dice.NextDouble()) * Math.Sqrt(alike[one.Name]) / Weight(one.Thing, one.Name))
            .FirstOrDefault(one => hand.Reach(one.Thing) != null);
        if (chosen != null)
            touched[name] = touched.GetValueOrDefault(name) + 1;
        return chosen;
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
        / (1 + touched.GetValueOrDefault(name));

    static double Lure(string style) =>
        style == "close" ? WayOut
        : style.StartsWith("button.primary") || style.StartsWith("button.spend") ? WayOn
        : 1;

    public static bool IsOnlyDragged(SceneObject thing) => !thing.Components.Any(part => part is IPointerClick or IPointerDown);

    /// The same for all cells of a list.
    public static string NameOf(SceneObject thing)
    {
        string path = thing.Name;
        for (var at = thing.Parent; at?.Parent != null && at.Parent.Get<UIManager>() == null; at = at.Parent)
            path = $"{at.Name}/{path}";
        return string.Concat(path.Where(letter => !char.IsAsciiDigit(letter)));
    }
}
