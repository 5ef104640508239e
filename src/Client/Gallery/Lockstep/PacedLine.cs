namespace Morvex;

/// The line to a standing realm, on which requests and answers travel only when they are told to, and then all of them.
/// `clock` is how far that realm's clock shall be ahead of where it began.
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

    /// Something waits to travel.
    public bool Busy => line.Connecting || line.Closing || asked && line.isConnected;

    void Note(RequestData request) => asked |= request.Type != (int)Beat.Request.Id;

    /// Until all is said, with no frame between: an answer may bring a request that leaves at once, and its answer comes early or late.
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

    /// The realm does what was asked, but the game hears nothing of it.
    public void LoseAnswers()
    {
        line.Hears = id => id == Beat.Answer.Id;
        Exchange();
        line.Hears = null;
    }

    /// When the other side is known to be gone.
    public void AwaitEnd() => Listen("the end of the line", () => !line.isConnected && !line.Closing);

    void Listen(string what, Func<bool> condition) => new Deadline(what).Await(condition, line.Poll);

    public void Dispose()
    {
        line.Paced = false;
        line.Sent -= Note;
    }
}
