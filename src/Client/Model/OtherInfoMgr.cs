namespace Morvex;

/// <summary>Caches public data of other players or guilds, by id. Asks for each only once while it is fresh, however many windows need it.</summary>
public abstract class OtherInfoMgr<T>(Action<int> queryCallback)
    where T : class
{
    sealed class OtherInfoWrapper
    {
        public T? Info;
        public DateTime NextUpdateUtcDatetime;
        public bool Fetching;
        public List<Action<T?>> Callbacks = [];
        public List<Action<T?, DateTime>> CallbacksWithNextUpdateTime = [];
    }

    readonly Dictionary<int, OtherInfoWrapper> _infos = [];

    /// <summary>Calls back immediately if the data is fresh, otherwise when it arrives. Passes null if the id doesn't exist.</summary>
    public void Get(int id, Action<T?> callback)
    {
        if (Fresh(id) is { } entry)
            callback(entry.Info);
        else
            Ask(id).Callbacks.Add(callback);
    }

    /// <summary>Like the other overload, but also passes the time until which the data is fresh.</summary>
    public void Get(int id, Action<T?, DateTime> callback)
    {
        if (Fresh(id) is { } entry)
            callback(entry.Info, entry.NextUpdateUtcDatetime);
        else
            Ask(id).CallbacksWithNextUpdateTime.Add(callback);
    }

    OtherInfoWrapper? Fresh(int id) =>
        _infos.TryGetValue(id, out var entry) && !entry.Fetching && SystemClock.UtcNow <= entry.NextUpdateUtcDatetime ? entry : null;

    OtherInfoWrapper Ask(int id)
    {
        if (!_infos.TryGetValue(id, out var entry))
            _infos[id] = entry = new();
        if (entry.Fetching)
            return entry;
        entry.Fetching = true;
        queryCallback(id);
        return entry;
    }

    /// <summary>Stores the server's answer and passes it to the callbacks. Ignores an answer that nobody asked for.</summary>
    public void Set(int id, T info, DateTime nextUpdateTime)
    {
        if (!_infos.TryGetValue(id, out var entry))
            return;
        (entry.Info, entry.NextUpdateUtcDatetime, entry.Fetching) = (info, nextUpdateTime, false);
        Answer(entry, info, nextUpdateTime);
    }

    /// <summary>Handles the server's answer that this id doesn't exist.</summary>
    public void NotExist(int id)
    {
        if (_infos.Remove(id, out var entry))
            Answer(entry, null, default);
    }

    /// <summary>Passes the answer to all waiting callbacks. Replaces the lists first, because a callback may ask again.</summary>
    static void Answer(OtherInfoWrapper entry, T? info, DateTime until)
    {
        var (plain, timed) = (entry.Callbacks, entry.CallbacksWithNextUpdateTime);
        (entry.Callbacks, entry.CallbacksWithNextUpdateTime) = ([], []);
        foreach (var callback in plain)
            Log.Guard(() => callback(info));
        foreach (var callback in timed)
            Log.Guard(() => callback(info, until));
    }

    /// <summary>Marks all data as outdated, so that it is requested again when needed.</summary>
    public void Outdate()
    {
        foreach (var entry in _infos.Values)
            entry.NextUpdateUtcDatetime = default;
    }

    /// <summary>Repeats pending requests after a reconnect, as the old connection can't answer them any more.</summary>
    public void AskAgain()
    {
        foreach (var (id, entry) in _infos.ToArray())
            if (entry.Fetching)
                queryCallback(id);
    }

    /// <summary>Forgets all data, because another server has other players and guilds. Passes null to waiting callbacks.</summary>
    public void Clear()
    {
        var all = _infos.Values.ToArray();
        _infos.Clear();
        foreach (var entry in all)
            Answer(entry, null, default);
    }
}

/// <summary>Other players' profiles.</summary>
public sealed class OtherGamerInfoMgr(Action<int> queryCallback) : OtherInfoMgr<OtherGamerInfo>(queryCallback)
{
    public static OtherGamerInfoMgr? Instance => Host.Find<OtherGamerInfoMgr>();
}

/// <summary>Other guilds' profiles.</summary>
public sealed class OtherFirmInfoMgr(Action<int> queryCallback) : OtherInfoMgr<FirmProfile>(queryCallback)
{
    public static OtherFirmInfoMgr? Instance => Host.Find<OtherFirmInfoMgr>();
}

/// <summary>Ids of guilds in order, by kind of ranking.</summary>
public sealed class FirmToplistMgr(Action<int> queryCallback) : OtherInfoMgr<int[]>(queryCallback)
{
    public static FirmToplistMgr? Instance => Host.Find<FirmToplistMgr>();
}
