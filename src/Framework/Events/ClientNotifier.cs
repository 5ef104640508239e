using System.Collections.Concurrent;
using System.Reflection;

namespace Brevatis.Framework;

/// Marks a public operation that takes a GameEvent: it hears this event while its object is bound to the bus.
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ObserverAttribute(GameLogType type) : Attribute
{
    public GameLogType Type { get; } = type;
}

sealed record NotifyObserver(string ModuleKey, object owner, Action<GameEvent> Action);

/// The event bus. Windows bind when they open and unbind when they close; it holds what is bound until then.
/// Handlers may bind, unbind and raise events: a walk goes over those that were bound when it began.
public sealed class ClientNotifier
{
    static readonly ConcurrentDictionary<Type, (MethodInfo Method, GameLogType[] Codes)[]> markTables = new();

    readonly Dictionary<GameLogType, NotifyObserver[]> _observerTable = [];
    readonly List<object> _addedListeners = [];

    public static ClientNotifier Instance => Host.Get<ClientNotifier>();

    public static ClientNotifier GetInstance() => Instance;

    /// Binds every marked operation of the subscriber, also when its base class does the binding. False when there is no subscriber, or when it is bound already.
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

    /// One handler for an event that has none yet.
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

    /// Nobody hears anything meanwhile.
    public bool Muted { get; set; }

    public bool HasObserver(GameLogType notifyType) => _observerTable.TryGetValue(notifyType, out var observers) && observers.Length > 0;

    /// Calls everyone bound to the event. Without values each handler gets an empty event of its own.
    public void NotifyAll(GameLogType notifyType, GameEvent? e = null) => Raise(notifyType, e, null);

    /// Calls only those that were bound as this class.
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
