using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Morvex;

/// A game with its own realm in which nothing depends on the machine's speed, so that it is the same game each time.
/// Workers and the line hand over only between frames, no time passes while they are waited for,
/// and the realm's clock, which the game follows, stands still until a <see cref="Beat"/> moves it.
public sealed class Lockstep
{
    /// A Monday morning.
    static readonly DateTime Departure = new(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc);

    /// On the wall. Only what hangs ever meets it.
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// Seconds of a frame, and how many may pass until the clock has to catch up.
    const float Stride = 0.1f,
        Lead = 0.5f;

    readonly World world;
    readonly List<string> trace = [];

    /// The engine's time when the clock last caught up.
    double level;
    bool asked,
        beaten;

    /// Before the game begins: starts the realm with its clock so long after the departure. The options are further words for it.
    public static void FindRealm(TimeSpan clock, string[] options)
    {
        (DeviceClock.Instance.Fixed, DeviceClock.Instance.Zone) = (Departure + clock, TimeZoneInfo.Utc);
        Workload.Paced = true;
        GameRun.FindRealm(null, clock, ["--standing", $"{Departure:s}", .. options]);
    }

    /// Before the first frame. The seed is that of the client's dice.
    public Lockstep(World world, int seed)
    {
        (this.world, world.Unseen) = (world, true);
        MathHelper.SetSeed(seed);
        Line.Paced = true;
        Line.Sent += Note;
        Line.RenewRoute(Beat.Answer.Id, _ => beaten = true);
        AwaitRealm(() => Realm.State != RealmState.Starting);
    }

    static LocalRealm Realm => LocalRealm.Instance!;
    static Netware Line => Netware.Instance;

    /// Requests wait meanwhile, as on a slow line.
    public bool Holds { get; set; }

    /// Every request so far, with its frame and its moment.
    public IReadOnlyList<string> Trace => trace;

    /// The same for two games that went the same way.
    public string Fingerprint => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', trace))), 0, 6);

    void Note(RequestData request)
    {
        var id = (CSMsgID)request.Type;
        if (id == Beat.Request.Id)
            return;
        asked = true;
        bool secret = id is CSMsgID.Login or CSMsgID.Reconnect or CSMsgID.SetAdultIDCardNum;
        var arguments = secret ? [] : request.VarTable.Concat(request.ObjectTable.Select(Convert.ToHexString));
        trace.Add($"{world.FrameNumber} {SystemClock.UtcNow:O} {id} {string.Join(' ', arguments)}");
    }

    public void Step()
    {
        world.Frame(Stride);
        AfterFrame();
    }

    /// After every frame that somebody else has let pass.
    public void AfterFrame()
    {
        AwaitWorkers();
        if (Holds)
            return;
        if (world.Time - level >= Lead)
            Pass(TimeSpan.Zero);
        else
            Settle();
    }

    /// The realm answers all that was asked. Then the clock catches up with the frames, and goes so much further.
    public void Pass(TimeSpan span)
    {
        span += TimeSpan.FromMilliseconds(Math.Round((world.Time - level) * 1000));
        level = world.Time;
        if (Line.isConnected)
            Exchange(Realm.Clock += span);
        Settle();
    }

    /// Until nothing is on its way any more: answers bring loads and new requests.
    public void Settle()
    {
        var watch = Stopwatch.StartNew();
        for (AwaitWorkers(); Line.Connecting || Line.Closing || asked && Line.isConnected; AwaitWorkers())
        {
            Mind(watch, "the end of asking");
            if (Line.isConnected)
                Exchange(Realm.Clock);
            else
                Listen("the line", () => !Line.Connecting && !Line.Closing);
        }
    }

    /// The realm does what was asked, but the game hears nothing of it.
    public void LoseAnswers()
    {
        if (!Line.isConnected)
            return;
        Line.Hears = id => id == Beat.Answer.Id;
        Exchange(Realm.Clock);
        Line.Hears = null;
    }

    /// As a crash would. Returns when the game has noticed and the realm is back.
    public void KillRealm()
    {
        Settle();
        int old = Realm.ProcessId;
        Realm.Kill();
        Listen("the end of the line", () => !Line.isConnected && !Line.Closing);
        AwaitRealm(() => Realm.State != RealmState.Starting && Realm.ProcessId != old);
    }

    /// An answer may bring a request that leaves at once, and its answer may come early or late: no frame passes until all is said.
    void Exchange(TimeSpan clock)
    {
        var watch = Stopwatch.StartNew();
        do
        {
            Mind(watch, "the end of asking");
            (asked, beaten) = (false, false);
            Line.Send(Beat.Request, $"{clock}");
            Listen("the realm's answers", () => beaten || !Line.isConnected);
        } while (asked && Line.isConnected);
    }

    /// With frames that take no time and show nothing.
    void AwaitWorkers()
    {
        (bool unseen, world.Unseen) = (world.Unseen, true);
        for (var watch = Stopwatch.StartNew(); Workload.Finish() || AssetBundleMgr.Instance is { Busy: true }; world.Frame(0))
            Mind(watch, "the end of loading");
        world.Unseen = unseen;
    }

    static void Listen(string what, Func<bool> condition) => Await(what, condition, Line.Poll);

    static void AwaitRealm(Func<bool> condition) => Await("the realm", condition, Host.Current.RunPosted);

    static void Await(string what, Func<bool> condition, Action work)
    {
        var watch = Stopwatch.StartNew();
        var spin = new SpinWait();
        for (work(); !condition(); work())
        {
            Mind(watch, what);
            spin.SpinOnce();
        }
    }

    static void Mind(Stopwatch watch, string what)
    {
        if (watch.Elapsed > Patience)
            throw new TimeoutException($"This did not come: {what}.");
    }
}
