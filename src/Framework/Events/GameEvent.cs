namespace Brevatis.Framework;

/// The values that go with an event. Whoever raises it decides on their order.
public sealed class GameEvent
{
    readonly List<object?> args = [];

    // No `params`: an array given as the only value would fall apart.
    public GameEvent() { }

    public GameEvent(object? arg) => args.Add(arg);

    public GameEvent(object? first, object? second) => args.AddRange([first, second]);

    public GameEvent(object? first, object? second, object? third) => args.AddRange([first, second, third]);

    public void addArgs(object? arg) => args.Add(arg);

    public object?[] getArgs() => [.. args];

    /// The value at this place, or the default when there is none of the kind.
    public T? Get<T>(int index) => args.Get(index) is T value ? value : default;
}
