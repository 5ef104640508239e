namespace Morvex;

/// Marks a class that other features already call, but whose own feature is still to come. Whoever builds it takes the mark away.
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotBuiltAttribute : Attribute;

/// What the openers of such classes do.
public static class NotBuilt
{
    /// Whether the class still carries the mark: a button that only leads there is not shown.
    public static bool Is(Type type) => type.IsDefined(typeof(NotBuiltAttribute), inherit: false);

    /// For what the player pressed.
    public static void Tell<T>()
    {
        Note<T>();
        WindowFloatup.Add(Words("NotBuiltYet"));
    }

    /// The same for openers that say whether the request was taken.
    public static bool Refuse<T>()
    {
        Tell<T>();
        return false;
    }

    /// For what the game opens by itself.
    public static void Note<T>() => Log.Info($"{typeof(T).Name} is not built yet.");
}
