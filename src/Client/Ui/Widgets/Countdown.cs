namespace Morvex;

/// <summary>Makes the text on its object count down to a moment of the server's clock. Pauses while hidden, and then catches up.</summary>
public sealed class Countdown : Component
{
    DateTime end;
    Action? ended;
    Func<TimeSpan, string>? words;
    long shown;

    public Text Label => Object.Get<Text>()!;

    /// <summary>
    /// Counts down to `end`, and replaces an earlier countdown. Shows "hh:mm:ss" unless `words` formats the time. If the end has passed, `ended` is
    /// called in the next frame.
    /// </summary>
    public void CountTo(DateTime end, Action? ended = null, Func<TimeSpan, string>? words = null)
    {
        this.end = end;
        this.ended = ended;
        this.words = words ?? TimeHelper.GetRemainTimeStr3;
        shown = -1;
        Write(end - SystemClock.UtcNow);
    }

    /// <summary>Stops without calling `ended`. The text stays, unless another is given.</summary>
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
