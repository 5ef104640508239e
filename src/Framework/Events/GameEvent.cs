namespace Brevatis.Framework;

/// <summary>The values that go with an event. Whoever raises it decides on their order.</summary>
public sealed class GameEvent
{
    readonly List<object?> args = [];

    // No `params`: a single array argument would be spread into several.
    public GameEvent() { }

    public GameEvent(object? arg) => args.Add(arg);

    public GameEvent(object? first, object? second) => args.AddRange([first, second]);

    public GameEvent(object? first, object? second, object? third) => args.AddRange([first, second, third]);

    public void addArgs(object? arg) => args.Add(arg);

    public object?[] getArgs() => [.. args];

    /// <summary>The argument at this index, or the default if it isn't a T.</summary>
    public T? Get<T>(int index) => args.Get(index) is T value ? value : default;
}
