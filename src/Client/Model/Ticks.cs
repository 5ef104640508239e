namespace Morvex;

/// <summary>A timer. Keep a reference to it if it has to be removed later.</summary>
public sealed class TickInfo
{
    public DateTime EndTime { get; internal init; }

    /// <summary>Seconds between two calls; -1 for a single one.</summary>
    public float RepeatRate { get; internal init; } = -1;

    public Action<TimeSpan>? UpdateCallback { get; internal init; }
    public Action? EndCallback { get; internal init; }
    public Action? ForeverCallback { get; internal init; }

    internal bool Removed;
}

/// <summary>Runs the game's countdowns and repeated checks by the server's clock. They outlive scenes, so whoever adds one has to remove it.</summary>
public sealed class Ticks : Component
{
    static readonly TimeSpan longestFrame = TimeSpan.FromSeconds(10);

    readonly PriorityQueue<TickInfo, (DateTime Due, long Order)> _invokeTicks = new();
    readonly List<TickInfo> due = [];
    long order;
    DateTime seen;
    bool running;

    public static Ticks Instance => Host.Find<Ticks>().Live() ?? new SceneObject("Ticks").Add<Ticks>();

    protected override void OnCreate()
    {
        Host.Set(this);
        SystemClock.Instance.Moved += OnClockMoved;
        seen = SystemClock.UtcNow;
    }

    protected override void OnDestroy() => SystemClock.Instance.Moved -= OnClockMoved;

    protected override void OnUpdate(float seconds)
    {
        if ((SystemClock.UtcNow - seen).Duration() > longestFrame && Host.Find<Netware>().Live() is { isConnected: true })
            DoubtLeap();
        seen = SystemClock.UtcNow;
        RefreshTicks();
    }

    /// <summary>
    /// Handles a leap of the device's clock: the device was asleep, or its clock was changed. Only the server knows which, so the old time is kept
    /// until it answers, and no timer ends too early.
    /// </summary>
    void DoubtLeap()
    {
        SystemClock.Instance.setLocalTimeOffset(seen, SystemClock.Server_Span);
        Netware.Instance.RequestServeTime();
    }

    /// <summary>Moves repeated timers back if the clock goes back; otherwise they would pause for that long. Single timers keep their time.</summary>
    void OnClockMoved()
    {
        var now = SystemClock.UtcNow;
        if (now < seen)
        {
            var all = _invokeTicks.UnorderedItems.ToArray();
            _invokeTicks.Clear();
            foreach (var (tick, at) in all)
                _invokeTicks.Enqueue(tick, tick.RepeatRate > 0 && at.Due < DateTime.MaxValue ? (at.Due - (seen - now), at.Order) : at);
        }
        seen = now;
        RefreshTicks();
    }

    /// <summary>
    /// Calls `updateCallback` every `repeatRate` seconds with the time left, and `endCallback` once, at the first call after the end. Returns
    /// null if the end has already passed.
    /// </summary>
    public TickInfo? Add(
        DateTime endTime,
        float repeatRate,
        Action<TimeSpan>? updateCallback,
        Action? endCallback,
        bool immediatelyInvoke = false
    )
    {
        var now = SystemClock.UtcNow;
        if (endTime <= now)
        {
            Log.Warning("Added Tick's end time illegal!");
            return null;
        }
        var tick = new TickInfo
        {
            EndTime = endTime,
            RepeatRate = repeatRate,
            UpdateCallback = updateCallback,
            EndCallback = endCallback,
        };
        Schedule(tick, After(now, repeatRate));
        if (immediatelyInvoke)
            updateCallback!(endTime - now);
        return tick;
    }

    /// <summary>Calls back once, or immediately if the time has already passed.</summary>
    public TickInfo Add(DateTime endTime, Action? endCallback)
    {
        var tick = new TickInfo { EndTime = endTime, EndCallback = endCallback };
        Schedule(tick, endTime);
        return tick;
    }

    public TickInfo Add(float seconds, Action? endCallback) => Add(After(SystemClock.UtcNow, seconds), endCallback);

    public TickInfo Add(TimeSpan leftTime, Action? endCallback) => Add(SystemClock.UtcNow + leftTime, endCallback);

    /// <summary>Calls back repeatedly until the timer is removed.</summary>
    public TickInfo Forever(float repeatRate, Action invokeCallback, float delay = 0)
    {
        var tick = new TickInfo
        {
            EndTime = DateTime.MaxValue,
            RepeatRate = repeatRate,
            ForeverCallback = invokeCallback,
        };
        Schedule(tick, After(SystemClock.UtcNow, delay));
        return tick;
    }

    /// <summary>Removes a timer. It isn't called any more, even if it is already due.</summary>
    public void Remove(TickInfo? tick)
    {
        if (tick == null || tick.Removed)
            return;
        tick.Removed = true;
        _invokeTicks.Remove(tick, out _, out _);
    }

    public void CleanTicks()
    {
        foreach (var tick in due)
            tick.Removed = true;
        _invokeTicks.Clear();
    }

    static DateTime After(DateTime time, double seconds) =>
        seconds < (DateTime.MaxValue - time).TotalSeconds - 1 ? time.AddSeconds(seconds) : DateTime.MaxValue;

    void Schedule(TickInfo tick, DateTime time)
    {
        bool first = !_invokeTicks.TryPeek(out _, out var next) || time < next.Due;
        _invokeTicks.Enqueue(tick, (time, order++));
        if (first)
            RefreshTicks();
    }

    /// <summary>Calls every timer that is due, once and in order. Timers that are added meanwhile wait for the next call.</summary>
    public void RefreshTicks()
    {
        if (running || _invokeTicks.Count == 0)
            return;
        var now = SystemClock.UtcNow;
        while (_invokeTicks.TryPeek(out var tick, out var next) && next.Due <= now)
        {
            _invokeTicks.Dequeue();
            due.Add(tick);
        }
        if (due.Count == 0)
            return;
        running = true;
        foreach (var tick in due)
            if (!tick.Removed)
                Call(tick, now);
        due.Clear();
        running = false;
    }

    void Call(TickInfo tick, DateTime now)
    {
        string kind = "";
        try
        {
            if (tick.ForeverCallback != null)
            {
                kind = "ForeverCallback";
                tick.ForeverCallback();
            }
            else if (tick.EndTime <= now)
            {
                kind = "EndCallback";
                tick.EndCallback?.Invoke();
                return;
            }
            else
            {
                kind = "UpdateCallback";
                tick.UpdateCallback?.Invoke(tick.EndTime - now);
            }
        }
        catch (Exception failure)
        {
            Log.Info($"Tick Exception in {kind}: {failure}");
            if (kind == "EndCallback")
                return;
        }
        if (tick.Removed)
            return;
        _invokeTicks.Enqueue(
            tick,
            (tick.RepeatRate > 0 || tick.ForeverCallback != null ? After(now, tick.RepeatRate) : tick.EndTime, order++)
        );
    }
}
