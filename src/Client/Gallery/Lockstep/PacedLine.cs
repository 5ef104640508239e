namespace Morvex;

/// <summary>
/// The connection to a realm whose clock stands still. Sends and receives only on demand, and then everything that is waiting. `clock` returns how
/// far the realm's clock should be ahead of its start.
/// </summary>
public sealed class PacedLine : IDisposable
{
    readonly Netware line = Netware.Instance;
    readonly Func<TimeSpan> clock;
    bool asked,
        beaten;

    public PacedLine(Func<TimeSpan> clock)
    {
        this.clock = clock;
        line.Paced = true;
        line.Sent += Note;
        line.RenewRoute(Beat.Answer.Id, _ => beaten = true);
    }

    /// <summary>True if something is waiting to be sent or received.</summary>
    public bool Busy => line.Connecting || line.Closing || asked && line.isConnected;

    void Note(RequestData request) => asked |= request.Type != (int)Beat.Request.Id;

    /// <summary>
    /// Sends and receives until everything is answered, with no frame in between. Otherwise it would depend on chance when the answer to a
    /// follow-up request arrives.
    /// </summary>
    public void Exchange()
    {
        var deadline = new Deadline("the end of asking");
        do
        {
            deadline.Mind();
            Listen("the line's beginning or end", () => !line.Connecting && !line.Closing);
            if (!line.isConnected)
                return;
            (asked, beaten) = (false, false);
            line.Send(Beat.Request, $"{clock()}");
            Listen("the realm's answers", () => beaten || !line.isConnected);
        } while (Busy);
    }

    /// <summary>Lets the realm do what was requested, but drops its answers.</summary>
    public void LoseAnswers()
    {
        line.Hears = id => id == Beat.Answer.Id;
        Exchange();
        line.Hears = null;
    }

    /// <summary>Waits until the connection has ended. Call when the other side is known to be gone.</summary>
    public void AwaitEnd() => Listen("the end of the line", () => !line.isConnected && !line.Closing);

    void Listen(string what, Func<bool> condition) => new Deadline(what).Await(condition, line.Poll);

    public void Dispose()
    {
        line.Paced = false;
        line.Sent -= Note;
    }
}
