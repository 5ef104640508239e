namespace Brevatis.Framework;

/// The values that go with an event. Whoever raises it decides on their order.
public sealed class GameEvent(params object?[] values)
{
    readonly List<object?> args = [.. values];

    public GameEvent() : this([]) { }

    public void addArgs(object? arg) => args.Add(arg);

    public object?[] getArgs() => [.. args];

    /// The value at this place, or the default when there is none of the kind.
    public T? Get<T>(int index) => args.Get(index) is T value ? value : default;
}
