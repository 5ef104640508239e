using System.Security.Cryptography;
using System.Text;

namespace Morvex;

/// A game with its own realm in which nothing depends on the machine's speed, so that it is the same game each time.
/// Workers and the line hand over only at fixed points, no time passes while they are waited for,
/// and the realm's clock, which the game follows, stands still until a <see cref="Beat"/> moves it.
public sealed class Lockstep
{
    /// A Monday morning.
    static readonly DateTime departure = new(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc);

    /// Seconds of a frame, and how many may pass until the clock has to catch up.
    const float Stride = 0.1f,
        Lead = 0.5f;

    readonly World world;
    readonly List<string> trace = [];

    /// The engine's time when the clock last caught up.
    double level;

    /// Before the game begins: starts the realm with its clock so long after the departure. The options are further words for it.
    public static void FindRealm(TimeSpan clock, string[] options)
    {
        (DeviceClock.Instance.Fixed, DeviceClock.Instance.Zone) = (departure + clock, TimeZoneInfo.Utc);
        Workload.Paced = true;
        GameRun.FindRealm(null, clock, ["--standing", $"{departure:s}", .. options]);
    }

    /// Before the first frame. The seed is that of the client's dice.
    public Lockstep(World world, int seed)
    {
        (this.world, world.Unseen) = (world, true);
        MathHelper.SetSeed(seed);
        Netware.Instance.Sent += Note;
        AwaitRealm();
    }

    static LocalRealm Realm => LocalRealm.Instance!;

    public PacedLine Line { get; } = new(() => Realm.Clock);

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
        if (Netware.Instance.isConnected)
        {
            Realm.Clock += span;
            Line.Exchange();
        }
        Settle();
    }

    /// Until nothing is on its way any more: answers bring loads, and loads bring requests.
    public void Settle()
    {
        var deadline = new Deadline("the end of asking");
        for (AwaitWorkers(); Line.Busy; AwaitWorkers())
        {
            deadline.Mind();
            Line.Exchange();
        }
    }

    /// As a crash would. Returns when the game has noticed and the realm is back.
    public void KillRealm()
    {
        Settle();
        int old = Realm.ProcessId;
        Realm.Kill();
        Line.AwaitEnd();
        AwaitRealm(old);
    }

    /// With frames that take no time and show nothing.
    void AwaitWorkers()
    {
        (bool unseen, world.Unseen) = (world.Unseen, true);
        for (var deadline = new Deadline("the end of loading"); Workload.Busy || AssetBundleMgr.Instance is { Busy: true }; world.Frame(0))
            deadline.Mind();
        world.Unseen = unseen;
    }

    static void AwaitRealm(int otherThan = -1) =>
        new Deadline("the realm").Await(() => Realm.State != RealmState.Starting && Realm.ProcessId != otherThan, Host.Current.RunPosted);
}
