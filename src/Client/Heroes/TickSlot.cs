namespace Morvex;

/// Room for one timer: a new one takes the place of the old.
public sealed class TickSlot
{
    TickInfo? tick;

    /// Shows the time left at once and then every so many seconds. An end that has passed is reached at once.
    public void Count(DateTime end, Action<TimeSpan> show, Action? over, float every = 1)
    {
        Stop();
        if (end > SystemClock.UtcNow) tick = Ticks.Instance.Add(end, every, show, over, immediatelyInvoke: true);
        else over?.Invoke();
    }

    public void At(DateTime moment, Action act)
    {
        Stop();
        tick = Ticks.Instance.Add(moment, act);
    }

    public void Stop()
    {
        if (tick != null) Ticks.Instance.Remove(tick);
        tick = null;
    }
}
