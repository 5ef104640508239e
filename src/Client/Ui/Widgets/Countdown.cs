namespace Morvex;

/// Makes the text on its object count down to a moment of the server's clock. It rests while it is not shown, and catches up when it is again.
public sealed class Countdown : Component
{
    DateTime end;
    Action? ended;
    Func<TimeSpan, string>? words;
    long shown;

    public Text Label => Object.Get<Text>()!;

    /// In place of what it counted before; as "hh:mm:ss" without other words. An end that has passed comes with the next frame.
    public void CountTo(DateTime end, Action? ended = null, Func<TimeSpan, string>? words = null)
    {
        this.end = end;
        this.ended = ended;
        this.words = words ?? TimeHelper.GetRemainTimeStr3;
        shown = -1;
        Write(end - SystemClock.UtcNow);
    }

    /// The end does not come. The text stays, unless another is given.
    public void Stop(string? text = null)
    {
        (ended, words) = (null, null);
        if (text != null)
            Label.Value = text;
    }

    protected override void OnUpdate(float seconds)
    {
        if (words == null)
            return;
        var left = end - SystemClock.UtcNow;
        Write(left);
        if (left > TimeSpan.Zero)
            return;
        var last = ended;
        Stop();
        last?.Invoke();
    }

    void Write(TimeSpan left)
    {
        long whole = Math.Max(0, (long)left.TotalSeconds);
        if (whole != shown)
            Label.Value = words!(TimeSpan.FromSeconds(shown = whole));
    }
}
