namespace Morvex;

/// <summary>Holds one timer at a time; setting another replaces it. A component must call Stop when it is hidden.</summary>
public sealed class TickSlot
{
    TickInfo? tick;

    public void At(DateTime time, Action act)
    {
        Stop();
        Keep(Ticks.Instance.Add(time, act));
    }

    /// <summary>Shows the time left, immediately and then every second. Does nothing if the end has already passed.</summary>
    public void CountDown(DateTime end, Action<TimeSpan> show, Action? ended = null)
    {
        Stop();
        if (end > SystemClock.UtcNow)
            Keep(Ticks.Instance.Add(end, 1, show, ended, immediatelyInvoke: true));
    }

    public void Every(float seconds, Action act, float delay = 0)
    {
        Stop();
        Keep(Ticks.Instance.Forever(seconds, act, delay));
    }

    public void Stop()
    {
        if (tick != null)
            Ticks.Instance.Remove(tick);
        tick = null;
    }

    /// <summary>Stores the new timer. If that was due immediately, its callback has already run and may have set the next one, which then stays.</summary>
    void Keep(TickInfo? added) => tick ??= added;
}
