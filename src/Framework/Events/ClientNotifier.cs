using System.Collections.Concurrent;
using System.Reflection;

namespace Brevatis.Framework;

/// <summary>Marks a public method that takes a <see cref="GameEvent"/>. It is called for this event while its object is bound to the bus.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ObserverAttribute(GameLogType type) : Attribute
{
    public GameLogType Type { get; } = type;
}

sealed record NotifyObserver(string ModuleKey, object owner, Action<GameEvent> Action);

/// <summary>
/// The event bus. Windows bind when they open and must unbind when they close, because the bus keeps them alive. Handlers
/// may bind, unbind and raise events; each event goes to the handlers that were bound when it was raised.
/// </summary>
public sealed class ClientNotifier
{
    static readonly ConcurrentDictionary<Type, (MethodInfo Method, GameLogType[] Codes)[]> markTables = new();

    readonly Dictionary<GameLogType, NotifyObserver[]> _observerTable = [];
    readonly List<object> _addedListeners = [];

    public static ClientNotifier Instance => Host.Get<ClientNotifier>();

    public static ClientNotifier GetInstance() => Instance;

    /// <summary>
    /// Binds every method marked with <see cref="ObserverAttribute"/>, including those of derived classes. Returns false if ui is null or already bound.
    /// </summary>
    public bool Bind<T>(T? ui)
        where T : class
    {
        if (ui == null || IndexOf(ui) >= 0)
            return false;
        _addedListeners.Add(ui);
        foreach (var (method, codes) in markTables.GetOrAdd(ui.GetType(), ReadMarks))
        {
            if (
                method.ReturnType != typeof(void)
                || method.GetParameters() is not [{ ParameterType: var argument }]
                || argument != typeof(GameEvent)
            )
                throw new InvalidCastException(
                    $"{typeof(T).Name}.{method.Name} cannot hear events: it must take one GameEvent and return nothing."
                );
            var observer = new NotifyObserver(typeof(T).Name, ui, method.CreateDelegate<Action<GameEvent>>(ui));
            foreach (var code in codes)
                _observerTable[code] = [.. _observerTable.GetValueOrDefault(code, []), observer];
        }
        return true;
    }

    /// <summary>Binds a single handler. Throws if anything was ever bound to this event.</summary>
    public void Bind<T>(GameLogType notifyType, T ui, Action<GameEvent> handler)
        where T : class => _observerTable.Add(notifyType, [new(typeof(T).Name, ui, handler)]);

    public void Unbind(object ui)
    {
        foreach (var (code, observers) in _observerTable)
            if (Array.Exists(observers, observer => ReferenceEquals(observer.owner, ui)))
                _observerTable[code] = Array.FindAll(observers, observer => !ReferenceEquals(observer.owner, ui));
        for (int at = IndexOf(ui); at >= 0; at = IndexOf(ui))
            _addedListeners.RemoveAt(at);
    }

    /// <summary>While true, no handlers are called.</summary>
    public bool Muted { get; set; }

    public bool HasObserver(GameLogType notifyType) => _observerTable.TryGetValue(notifyType, out var observers) && observers.Length > 0;

    /// <summary>Calls all handlers of the event. If e is null, each gets a new, empty GameEvent.</summary>
    public void NotifyAll(GameLogType notifyType, GameEvent? e = null) => Raise(notifyType, e, null);

    /// <summary>Calls only the handlers that were bound as T.</summary>
    public void Notify<T>(GameLogType notifyType, GameEvent? e = null)
        where T : class => Raise(notifyType, e, typeof(T).Name);

    void Raise(GameLogType notifyType, GameEvent? e, string? module)
    {
        if (Muted || !_observerTable.TryGetValue(notifyType, out var observers))
            return;
        foreach (var observer in observers)
        {
            if (module != null && module != observer.ModuleKey)
                continue;
            try
            {
                observer.Action(e ?? new());
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    int IndexOf(object ui) => _addedListeners.FindIndex(listener => ReferenceEquals(listener, ui));

    static (MethodInfo, GameLogType[])[] ReadMarks(Type type) =>
        [
            .. from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            let codes = method.GetCustomAttributes<ObserverAttribute>().Select(mark => mark.Type).ToArray()
            where codes.Length > 0
            select (method, codes),
        ];
}
