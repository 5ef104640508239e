/*
 * Checks the timers of Ticks: repeated, single and endless ones, and how they bear changes in the
 * middle of a run and a clock that is set anew. Pass moves the clock and the frames together in
 * small steps, so calls come at predictable times. Callbacks write to log, whose order is then
 * compared.
 */
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

public sealed class TicksTests : IDisposable
{
    readonly Stage stage = new();
    readonly DateTime start = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    readonly List<string> log = [];

    public TicksTests() => DeviceClock.Instance.Fixed = start;

    public void Dispose() => stage.Dispose();

    static Ticks Ticks => Ticks.Instance;

    void Pass(double seconds, double step = 0.1)
    {
        // The small bound absorbs the rounding of the repeated subtraction, which could otherwise
        // add a step.
        for (double left = seconds; left > 1e-6; left -= step)
        {
            DeviceClock.Instance.Fixed += TimeSpan.FromSeconds(step);
            stage.World.Frame((float)step);
        }
    }

    Action Note(string what) => () => log.Add(what);

    [Fact]
    public void ARepeatedTimerCountsDownAndEndsAtItsFirstCallAfterTheEnd()
    {
        // Calls come at 1, 2 and 3 seconds, with 2.5, 1.5 and 0.5 left. The end waits for the call
        // at 4 seconds, though 3.5 has passed by then.
        Ticks.Add(start.AddSeconds(3.5), 1, left => log.Add($"{left.TotalSeconds:0.0}"), Note("end"));
        Assert.Empty(log);
        Pass(3.6);
        Assert.Equal(["2.5", "1.5", "0.5"], log);
        Pass(5);
        Assert.Equal(["2.5", "1.5", "0.5", "end"], log);
    }

    [Fact]
    public void WithoutAnIntervalOnlyTheEndsAreCalled()
    {
        Ticks.Add(start.AddSeconds(10), 0, left => log.Add("left"), Note("end"));
        Pass(9.8);
        Assert.Equal(["left"], log);
        Pass(0.4);
        Assert.Equal(["left", "end"], log);
    }

    [Fact]
    public void EndsInThePast()
    {
        Assert.Null(Ticks.Add(start, 1, null, null));
        Assert.Equal(["Added Tick's end time illegal!"], stage.Complaints);
        Ticks.Remove(null);
        // An end that is already past calls its callback within Add, without waiting for a frame.
        Ticks.Add(start.AddSeconds(-5), Note("at once"));
        Assert.Equal(["at once"], log);
    }

    [Fact]
    public void CallbacksMayAddAndRemoveTimersInTheMiddleOfARun()
    {
        TickInfo? victim = null;
        int repeated = 0;
        // Runs before victim and last, which are due in the same frame. The removed timer must not
        // run, the next one must not be skipped, and the timer added here waits for the next
        // frame.
        Ticks.Add(1f, () =>
        {
            log.Add("first");
            Ticks.Remove(victim);
            Ticks.Add(start, Note("late"));
        });
        victim = Ticks.Add(1f, Note("victim"));
        Ticks.Forever(1, () => repeated++, 1);
        Ticks.Add(1f, Note("last"));
        Pass(1);
        Assert.Equal((1, "first last"), (repeated, string.Join(' ', log)));
        Pass(0.1);
        Assert.Equal("first last late", string.Join(' ', log));
        Pass(2);
        Assert.Equal(3, repeated);
    }

    [Fact]
    public void AFailingTimerGoesOn()
    {
        var texts = new List<string>();
        Log.Instance.Written += (text, _, kind) => texts.Add(text);
        // Without a first delay the calls come at 0, 1 and 2 seconds, so three failures are
        // logged.
        Ticks.Forever(1, () => throw new InvalidOperationException("broken"));
        Pass(2.05);
        Assert.Equal(3, texts.Count(text => text.StartsWith("Tick Exception in ForeverCallback: ")));
    }

    [Fact]
    public void ASynchronisedClockMovesWhatIsDue()
    {
        Ticks.Add(start.AddHours(1), Note("end"));
        Ticks.Forever(1, Note("again"), 1);
        Pass(0.5);
        SystemClock.Instance.setLocalTimeOffset(start.AddHours(-2), default); // the clock goes back, but the repeated one must not stop for hours
        Pass(0.6);
        Assert.Equal(["again"], log);
        // Passes the end at one hour. Both timers run within this call, with no frame after it,
        // and sorting the log leaves their order open.
        SystemClock.Instance.setLocalTimeOffset(start.AddHours(2), default);
        Assert.Equal(["again", "again", "end"], log.Order());
    }
}
