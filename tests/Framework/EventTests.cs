/*
 * Tests the event bus, on which objects subscribe through Observer marks on their methods. Room
 * supplies the surroundings: it enters a host, stops the clock and collects log entries, and other
 * test classes use it too. Each test binds panels that write to a shared list, sends events and
 * reads the list to see who was called, in which order and with how many values.
 */
namespace Morvex.Tests.Framework;

/// <summary>A host with a fixed clock that records its log.</summary>
public sealed class Room : IDisposable
{
    readonly Host host = new();
    readonly IDisposable entered;

    public Room()
    {
        // Comes before the log and the clock are reached through their static Instance properties,
        // as neither is handed the host. Keep this order.
        entered = host.Enter();
        Log.Instance.Output = null;
        // Entries is filled from the event, so it works although Output is null. Kind and text
        // change places here.
        Log.Instance.Written += (text, _, kind) => Entries.Add((kind, text));
        Clock.Fixed = new(2024, 3, 1, 17, 30, 0, DateTimeKind.Utc);
        Clock.Zone = TimeZoneInfo.Utc;
    }

    public Host Host => host;
    public List<(LogKind Kind, string Text)> Entries { get; } = [];
    public DeviceClock Clock => DeviceClock.Instance;

    public void Dispose()
    {
        host.Dispose();
        entered.Dispose();
    }
}

public sealed class EventTests : IDisposable
{
    readonly Room room = new();
    readonly List<string> log = [];

    public void Dispose() => room.Dispose();

    /// <summary>
    /// Writes down the number of values before adding its own name, so a later handler of the same
    /// event sees one more. During runs last, so the line is in the list even if During throws.
    /// </summary>
    class Panel(string name, List<string> log)
    {
        public Action? During;

        [Observer(GameLogType.CoinChanged), Observer(GameLogType.MoneyUpdate)]
        public virtual void Refresh(GameEvent e)
        {
            log.Add($"{name} {e.getArgs().Length}");
            e.addArgs(name);
            During?.Invoke();
        }
    }

    /// <summary>
    /// Declares no handler of its own, so it is heard only if marks on inherited methods count. It
    /// also gives Notify a type that differs from Panel.
    /// </summary>
    sealed class Wide(string name, List<string> log) : Panel(name, log);

    /// <summary>
    /// Carries a mark, but its method returns a value where a handler must return nothing.
    /// </summary>
    sealed class Wrong
    {
        [Observer(GameLogType.Create)]
        public int Refresh(GameEvent e) => 0;
    }

    static ClientNotifier Bus => ClientNotifier.GetInstance();

    [Fact]
    public void EveryMarkIsHeardOnceUntilTheSubscriberLeaves()
    {
        var panel = new Panel("a", log);
        Assert.True(Bus.Bind(panel));
        // The same object is refused a second time even under another static type, so no event
        // reaches it twice.
        Assert.False(Bus.Bind<object>(panel));
        Assert.False(Bus.Bind<Panel>(null));
        Bus.NotifyAll(GameLogType.CoinChanged);
        Bus.NotifyAll(GameLogType.MoneyUpdate);
        Bus.NotifyAll(GameLogType.BankInfoUpdated);
        Assert.Equal(["a 0", "a 0"], log);
        Bus.Unbind(panel);
        Assert.False(Bus.HasObserver(GameLogType.CoinChanged) || Bus.HasObserver(GameLogType.MoneyUpdate));
        Bus.NotifyAll(GameLogType.CoinChanged);
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void HandlersMayFailAndChangeTheBusWhileItWalks()
    {
        var (first, second) = (new Panel("a", log), new Wide("b", log));
        // Changes the subscribers in the middle of a walk and then fails. The walk that has begun
        // must still reach the second panel, must not reach the new one, and must log the
        // exception.
        first.During = () =>
        {
            Bus.Unbind(first);
            Bus.Unbind(second);
            Bus.Bind(new Panel("late", log));
            throw new InvalidOperationException("broken");
        };
        Bus.Bind(first);
        Bus.Bind(second);
        Bus.NotifyAll(GameLogType.CoinChanged, new(7));
        // The event starts with one value, 7; the first handler adds "a", so the second counts 2.
        Assert.Equal(["a 1", "b 2"], log); // the values are shared
        Assert.Contains(room.Entries, entry => entry.Kind == LogKind.Exception && entry.Text.Contains("broken"));

        log.Clear();
        Bus.Bind(second);
        // "late" is still bound for this event, but only subscribers of the named type are called.
        // No Wrong is bound, so the next line reaches nobody.
        Bus.Notify<Wide>(GameLogType.CoinChanged);
        Bus.Notify<Wrong>(GameLogType.CoinChanged);
        Assert.Equal(["b 0"], log);
    }

    /// <summary>
    /// The refusal comes at Bind, before any event is sent.
    /// </summary>
    [Fact]
    public void AHandlerOfAnotherShapeIsRefused() => Assert.Throws<InvalidCastException>(() => Bus.Bind(new Wrong()));
}
