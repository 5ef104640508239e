namespace Morvex;

/// Public records of others, by id. Each is asked for once while it is fresh, however many windows want it.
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

    /// Answers at once with a fresh record, else when it comes. None when there is nobody with this id.
    public void Get(int id, Action<T?> callback)
    {
        if (Fresh(id) is { } entry)
            callback(entry.Info);
        else
            Ask(id).Callbacks.Add(callback);
    }

    /// Also tells until when the record is fresh.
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

    /// The server's answer. One that nobody asked for is ignored.
    public void Set(int id, T info, DateTime nextUpdateTime)
    {
        if (!_infos.TryGetValue(id, out var entry))
            return;
        (entry.Info, entry.NextUpdateUtcDatetime, entry.Fetching) = (info, nextUpdateTime, false);
        Answer(entry, info, nextUpdateTime);
    }

    /// The server knows nobody with this id.
    public void NotExist(int id)
    {
        if (_infos.Remove(id, out var entry))
            Answer(entry, null, default);
    }

    /// Whoever is called may ask again, so the lists are taken out first.
    static void Answer(OtherInfoWrapper entry, T? info, DateTime until)
    {
        var (plain, timed) = (entry.Callbacks, entry.CallbacksWithNextUpdateTime);
        (entry.Callbacks, entry.CallbacksWithNextUpdateTime) = ([], []);
        foreach (var callback in plain)
            Log.Guard(() => callback(info));
        foreach (var callback in timed)
            Log.Guard(() => callback(info, until));
    }

    /// The next who wants one asks anew.
    public void Outdate()
    {
        foreach (var entry in _infos.Values)
            entry.NextUpdateUtcDatetime = default;
    }

    /// After a new connection: what was asked on the old one will never be answered.
    public void AskAgain()
    {
        foreach (var (id, entry) in _infos.ToArray())
            if (entry.Fetching)
                queryCallback(id);
    }

    /// Another server has other people. Those who wait get none.
    public void Clear()
    {
        var all = _infos.Values.ToArray();
        _infos.Clear();
        foreach (var entry in all)
            Answer(entry, null, default);
    }
}

/// Other players' profiles.
public sealed class OtherGamerInfoMgr(Action<int> queryCallback) : OtherInfoMgr<OtherGamerInfo>(queryCallback)
{
    public static OtherGamerInfoMgr? Instance => Host.Find<OtherGamerInfoMgr>();
}

/// Other guilds' profiles.
public sealed class OtherFirmInfoMgr(Action<int> queryCallback) : OtherInfoMgr<FirmProfile>(queryCallback)
{
    public static OtherFirmInfoMgr? Instance => Host.Find<OtherFirmInfoMgr>();
}

/// Ids of guilds in order, by kind of ranking.
public sealed class FirmToplistMgr(Action<int> queryCallback) : OtherInfoMgr<int[]>(queryCallback)
{
    public static FirmToplistMgr? Instance => Host.Find<FirmToplistMgr>();
}
