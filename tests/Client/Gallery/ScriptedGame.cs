namespace Morvex.Tests.Client;

/// An installed game with its data folder, for scripted players who start it once or more.
sealed class ScriptedGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tour").FullName;
    readonly string program;

    public ScriptedGame() => program = LocalRealmTests.Install(folder);

    /// All warnings and errors of the game, and what went wrong in its realm.
    public List<string> Complaints { get; } = [];

    /// The requests of all sittings in lockstep.
    public List<string> Trace { get; } = [];

    /// From the start of the program to its end.
    public void Run(Action play)
    {
        var host = new Host();
        using var entered = host.Enter();
        using var ended = host;
        Log.Instance.Output = null;
        Log.Instance.Written += (text, trace, kind) =>
        {
            bool realmFailed = text.StartsWith("Realm: ") && text.Contains("Exception");
            if (kind != LogKind.Log || realmFailed)
                Complaints.Add(kind == LogKind.Exception ? $"{text} {trace}" : text);
        };
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (Path.Combine(folder, "data"), program);
        Assert.Equal(DataClaim.Held, GameRun.ClaimData());
        play();
    }

    /// Sitting after sitting, until a station is not reached.
    public void Travel(Trip trip)
    {
        bool reached = true;
        for (int sitting = 1; reached && sitting <= trip.Sittings; sitting++)
            Run(() =>
            {
                trip.FindRealm();
                var device = new ScriptedDevice();
                var world = GameRun.Begin(new NullRenderer(), device, 0);
                var lockstep = new Lockstep(world, Trip.Seed);
                reached = new Tour(world, device, lockstep, null).Run(trip, sitting);
                Trace.AddRange(lockstep.Trace);
            });
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
