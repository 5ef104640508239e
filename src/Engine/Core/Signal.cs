using System.Reflection;

namespace Morvex.Engine;

/// <summary>
/// An event of a control. It calls the operations that the template bound, then the handlers that code added.
/// Raising it works on a snapshot, so a handler may close the window, change the handlers or raise it again.
/// </summary>
public abstract class SignalBase<THandler> : ICloned
    where THandler : Delegate
{
    /// <summary>An operation named in a template, with the constant it is called with, if any.</summary>
    protected sealed record Bound(Component Target, MethodInfo Method, object? Constant, THandler Handler);

    Bound[] bound = [];
    THandler[] handlers = [];

    public bool IsEmpty => bound.Length + handlers.Length == 0;

    public void Add(THandler handler) => handlers = [.. handlers, handler];

    /// <summary>Replaces all handlers that code added. Operations bound by the template stay.</summary>
    public void Set(THandler handler) => handlers = [handler];

    /// <summary>Binds a component's method, as named in a template. Its parameter gets the constant, or the signal's value if that is null.</summary>
    public void Bind(Component target, MethodInfo method, object? constant) =>
        bound = [.. bound, new(target, method, constant, Connect(target, method, constant))];

    protected abstract THandler Connect(Component target, MethodInfo method, object? constant);

    protected void Raise(Action<THandler> call)
    {
        var (fixedOnes, added) = (bound, handlers);
        foreach (var one in fixedOnes)
            if (!one.Target.Gone)
                Call(one.Handler, call);
        foreach (var handler in added)
            Call(handler, call);
    }

    static void Call(THandler handler, Action<THandler> call)
    {
        try
        {
            call(handler);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    object ICloned.CloneFor(CloneMap map)
    {
        var copy = (SignalBase<THandler>)Activator.CreateInstance(GetType())!;
        foreach (var one in bound)
            copy.Bind(map.Counterpart(one.Target), one.Method, one.Constant);
        return copy;
    }
}

public sealed class Signal : SignalBase<Action>
{
    static readonly Action<Action> run = handler => handler();

    public void Raise() => Raise(run);

    protected override Action Connect(Component target, MethodInfo method, object? constant) =>
        method.GetParameters().Length == 0 ? method.CreateDelegate<Action>(target) : () => method.Invoke(target, [constant]);
}

public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void Raise(T value) => Raise(handler => handler(value));

    protected override Action<T> Connect(Component target, MethodInfo method, object? constant)
    {
        if (method.GetParameters().Length > 0)
            return constant == null ? method.CreateDelegate<Action<T>>(target) : _ => method.Invoke(target, [constant]);
        var plain = method.CreateDelegate<Action>(target);
        return _ => plain();
    }
}
