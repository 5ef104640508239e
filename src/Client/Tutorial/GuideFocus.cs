namespace Morvex;

/// <summary>Finds the things in the scene that a guide's step is about, named by kind and id: "Workspace_1". Each feature adds its own kinds.</summary>
public static class GuideFocus
{
    sealed class Known
    {
        public readonly Dictionary<string, Func<int, Transform?>> Kinds = [];
        public Action<Transform>? Camera;
    }

    /// <summary>Sets how the current scene finds things of a kind; the next scene replaces it. The function may also show a hint on the thing.</summary>
    public static void Add(string kind, Func<int, Transform?> find) => Host.Get<Known>().Kinds[kind] = find;

    /// <summary>Sets how the scene's camera turns to such a thing.</summary>
    public static void MoveCameraWith(Action<Transform>? move) => Host.Get<Known>().Camera = move;

    /// <summary>Returns the thing with this name. Null if the name is invalid, the kind is unknown, or there is no such thing.</summary>
    public static Transform? Find(string name)
    {
        var parts = name.Split('_', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0 || !Host.Get<Known>().Kinds.TryGetValue(parts[0], out var find))
            return null;
        int id = 0;
        return parts.Length > 1 && !int.TryParse(parts[1], out id) ? null : find(id).Live();
    }

    /// <summary>Turns the camera to the thing and returns it, or returns null if there is none.</summary>
    public static Transform? FocusUnit(string name)
    {
        if (name == "" || Find(name) is not { } thing)
            return null;
        TurnTo(thing);
        return thing;
    }

    public static void TurnTo(Transform thing) => Host.Get<Known>().Camera?.Invoke(thing);
}
