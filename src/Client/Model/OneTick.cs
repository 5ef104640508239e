namespace Morvex;

/// Holds at most one timer: starting another removes the one before.
public sealed class OneTick
{
    TickInfo? tick;

    public void At(DateTime time, Action act)
    {
        Stop();
        tick = Ticks.Instance.Add(time, act);
    }

    /// Shows the time that is left, at once and then again and again. An end that has passed is shown as nothing left, and ends nothing.
    public void CountDown(DateTime end, Action<TimeSpan> show, Action? over = null, float every = 1)
    {
        Stop();
        if (end > SystemClock.UtcNow) tick = Ticks.Instance.Add(end, every, show, over ?? (() => show(TimeSpan.Zero)), immediatelyInvoke: true);
        else show(TimeSpan.Zero);
    }

    public void Stop()
    {
        if (tick != null) Ticks.Instance.Remove(tick);
        tick = null;
    }
}
