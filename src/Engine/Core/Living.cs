namespace Morvex.Engine;

/// <summary>Something that can be destroyed while other code still refers to it.</summary>
public interface ILiving
{
    bool Gone { get; }
}

public static class Living
{
    /// <summary>
    /// Returns null if the object or component has been destroyed, so `panel.Live()?.Refresh()` is safe.
    /// Always ask this way: a plain null check doesn't notice that something was destroyed.
    /// </summary>
    public static T? Live<T>(this T? thing)
        where T : class, ILiving => thing is { Gone: false } ? thing : null;
}
