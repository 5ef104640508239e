namespace Morvex.Engine;

/// Something that can be destroyed while others still hold it.
public interface ILiving
{
    bool Gone { get; }
}

public static class Living
{
    /// The one way to ask whether an object or component still exists: `panel.Live()?.Refresh()`.
    /// It gives none for a destroyed one, so `?.` and `is null` behind it cannot be wrong.
    public static T? Live<T>(this T? thing)
        where T : class, ILiving => thing is { Gone: false } ? thing : null;
}
