using System.Security.Cryptography;
using System.Text;

namespace Morvex;

/// <summary>
/// Runs a game with its own realm so that it goes the same way each time, however fast the machine is. Results of background threads and messages
/// from the realm arrive only at fixed points, and no game time passes while the game waits for them. The realm's clock, which the game follows,
/// stands still until a <see cref="Beat"/> moves it.
/// </summary>
public sealed class Lockstep
{
    /// <summary>Time on the realm's clock when such a game begins: a Monday morning.</summary>
    static readonly DateTime departure = new(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc);

    /// <summary>`Stride` is the length of a frame in seconds. `Lead` is how many seconds may pass before the realm's clock has to catch up.</summary>
    const float Stride = 0.1f,
        Lead = 0.5f;

    readonly World world;
    readonly List<string> trace = [];

    /// <summary>World time at which the realm's clock last caught up.</summary>
    double level;

    /// <summary>
    /// Call before the game begins. Starts the realm with its clock ahead of <see cref="departure"/> by `clock`. The options are added to its
    /// command line.
    /// </summary>
    public static void FindRealm(TimeSpan clock, string[] options)
    {
        (DeviceClock.Instance.Fixed, DeviceClock.Instance.Zone) = (departure + clock, TimeZoneInfo.Utc);
        Workload.Paced = true;
        GameRun.FindRealm(null, clock, ["--standing", $"{departure:s}", .. options]);
    }

    /// <summary>Call before the first frame. The seed is for the client's random numbers.</summary>
    public Lockstep(World world, int seed)
    {
        (this.world, world.Unseen) = (world, true);
        MathHelper.SetSeed(seed);
        Netware.Instance.Sent += Note;
        AwaitRealm();
    }

    static LocalRealm Realm => LocalRealm.Instance!;

    public PacedLine Line { get; } = new(() => Realm.Clock);

    /// <summary>While true, requests wait, as on a slow connection.</summary>
    public bool Holds { get; set; }

    /// <summary>Every request so far, with its frame and time.</summary>
    public IReadOnlyList<string> Trace => trace;

    /// <summary>A hash of the trace, which is the same for two games that went the same way.</summary>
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

    /// <summary>Call after every frame that <see cref="Step"/> hasn't run.</summary>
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

    /// <summary>Lets the realm answer all requests. Then its clock catches up with the frames, and moves on by `span`.</summary>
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

    /// <summary>Waits until nothing is loading and all requests are answered. Answers may start loading, and that may cause new requests.</summary>
    public void Settle()
    {
        var deadline = new Deadline("the end of asking");
        for (AwaitWorkers(); Line.Busy; AwaitWorkers())
        {
            deadline.Mind();
            Line.Exchange();
        }
    }

    /// <summary>Kills the realm as a crash would. Returns when the game has noticed it and the realm is back.</summary>
    public void KillRealm()
    {
        Settle();
        int old = Realm.ProcessId;
        Realm.Kill();
        Line.AwaitEnd();
        AwaitRealm(old);
    }

    /// <summary>Waits for background threads, with frames in which no time passes and nothing is drawn.</summary>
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
