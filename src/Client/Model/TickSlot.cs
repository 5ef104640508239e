namespace Morvex;

/// The place of one timer: whatever is set takes the place of what ran before. Its owner stops it when he is hidden.
public sealed class TickSlot
{
    TickInfo? tick;

    public void At(DateTime time, Action act)
    {
        Stop();
        Keep(Ticks.Instance.Add(time, act));
    }

    /// Shows the time left at once and every second. Nothing happens when the end has passed already.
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

    /// A timer that is due at once has run before it comes back, and may have set the next one.
    void Keep(TickInfo? added) => tick ??= added;
}
