namespace Morvex;

/// Things of the scene that a step of a guide is about, named by kind and id: "Workspace_1". Each feature says how its kind is found.
public static class GuideFocus
{
    sealed class Known
    {
        public readonly Dictionary<string, Func<int, Transform?>> Kinds = [];
        public Action<Transform>? Camera;
    }

    /// While the scene with these things lives; a later one takes its place. The function may also show a hint on the thing.
    public static void Add(string kind, Func<int, Transform?> find) => Host.Get<Known>().Kinds[kind] = find;

    /// How the scene's camera turns to such a thing.
    public static void MoveCameraWith(Action<Transform>? move) => Host.Get<Known>().Camera = move;

    /// None when nobody knows the kind or has the thing, or the name is no good.
    public static Transform? Find(string name)
    {
        var parts = name.Split('_', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0 || !Host.Get<Known>().Kinds.TryGetValue(parts[0], out var find))
            return null;
        int id = 0;
        return parts.Length > 1 && !int.TryParse(parts[1], out id) ? null : find(id).Live();
    }

    /// Turns the camera to it, if there is such a thing.
    public static Transform? FocusUnit(string name)
    {
        if (name == "" || Find(name) is not { } thing)
            return null;
        TurnTo(thing);
        return thing;
    }

    public static void TurnTo(Transform thing) => Host.Get<Known>().Camera?.Invoke(thing);
}
