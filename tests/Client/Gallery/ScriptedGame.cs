namespace Morvex.Tests.Client;

/// <summary>An installed game with its data folder, for scripted players who start it once or more.</summary>
sealed class ScriptedGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tour").FullName;
    readonly string program;

    public ScriptedGame() => program = LocalRealmTests.Install(folder);

    /// <summary>All warnings and errors of the game, and what went wrong in its realm.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>Every request of all sittings, with its frame and time.</summary>
    public List<string> Trace { get; } = [];

    /// <summary>Runs the program from its start to its end.</summary>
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

    /// <summary>Plays the sittings of a trip, each of which is one run of the program. Stops early if a station isn't reached.</summary>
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
