using System.Diagnostics;

namespace Morvex;

/// A game in which nothing depends on the machine's speed. Both clocks stand and move only together, no time passes while
/// something loads or logs in, and requests and answers travel only when <see cref="Exchange"/> lets them.
public class Lockstep : Visitor
{
    /// A Monday morning.
    static readonly DateTime Departure = new(2026, 6, 1, 10, 0, 0, DateTimeKind.Utc);
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(40);
    const float Stride = 0.1f;

    double level;
    readonly int seed;
    int marks,
        frames;

    /// The player as he was when the line was lost.
    Gamer? cutOff;

    public Lockstep(World world, ScriptedDevice device, int seed)
        : base(world, device)
    {
        (world.Unseen, this.seed) = (true, seed);
        Line.AddDisconnectCallback(() => cutOff = Gamer.Maybe);
        Hand.Stepped += AfterFrame;
    }

    /// Before the game begins. The options are further words for the realm.
    public static void FindRealm(string[] options)
    {
        (DeviceClock.Instance.Fixed, DeviceClock.Instance.Zone) = (Departure, TimeZoneInfo.Utc);
        GameRun.FindRealm(null, default, ["--standing", $"{Departure:s}", .. options]);
    }

    protected static LocalRealm Realm => LocalRealm.Instance!;
    protected static Netware Line => Netware.Instance;

    protected bool Online =>
        Line is { isConnected: true, LoggingIn: false }
        && Gamer.Maybe is { } player
        && player != cutOff
        && GameController.CurrentSceneName is not ("" or GameController.LoginScene);

    public override void Step()
    {
        World.Frame(Stride);
        AfterFrame();
    }

    void AfterFrame()
    {
        frames = Online ? frames + 1 : 0;
        if (!Online)
            level = World.Time; // the way in may take more frames or fewer
        AwaitWorkers();
    }

    /// The client's dice must not depend on how many frames were spent waiting.
    void SetDice() => MathHelper.SetSeed(unchecked(seed * 7919 + frames));

    void AwaitWorkers() => Await("the end of loading and logging in", () =>
        {
            Line.Enabled = !Online;
            bool returning = !Online && cutOff != null && UIManager.Instance?.TopWindow?.Type == typeof(WindowWaiting);
            return !(
                returning
                || Line.LoggingIn
                || Line.Connecting
                || Workload.Busy
                || AssetBundleMgr.Instance is { Busy: true }
                || Realm.State == RealmState.Starting
            );
        });

    /// The realm answers all that was asked. Then both clocks catch up with the frames, and go so much further.
    protected void Exchange(TimeSpan further = default)
    {
        var span = TimeSpan.FromMilliseconds(Math.Round((World.Time - level) * 1000)) + further;
        level = World.Time;
        AwaitAnswers();
        if (!Online || span == TimeSpan.Zero)
            return;
        Realm.Hurry(span);
        Listen("the realm's new time", () => Math.Abs((Departure + Realm.Clock - SystemClock.UtcNow).TotalMilliseconds) < 1 || !Online);
        AwaitAnswers();
    }

    /// The realm answers in order, so the question for somebody who does not exist marks the end.
    protected void AwaitAnswers()
    {
        if (!Online)
            return;
        bool marked = false;
        OtherGamerInfoMgr.Instance!.Get(--marks, _ => marked = true);
        Listen("the realm's answers", () => marked || !Online);
        AwaitWorkers();
    }

    /// Somebody else plays meanwhile, and takes the clocks along by himself.
    protected void Lend(Action play)
    {
        Line.Enabled = true;
        play();
        level = World.Time;
    }

    /// Only the line works meanwhile.
    void Listen(string what, Func<bool> condition) => Spin(what, condition, Line.Poll);

    /// Frames that take no time, each when all workers are done.
    protected void Await(string what, Func<bool> condition) => Spin(what, condition, () =>
        {
            if (!Workload.Busy)
                World.Frame(0);
        });

    void Spin(string what, Func<bool> condition, Action work)
    {
        long since = Stopwatch.GetTimestamp();
        var spin = new SpinWait();
        for (SetDice(); !condition(); SetDice())
        {
            if (Stopwatch.GetElapsedTime(since) > Patience)
                throw new TimeoutException($"This did not come: {what}.");
            spin.SpinOnce();
            work();
        }
    }
}
