using System.Diagnostics;
using System.Globalization;

namespace Morvex;

static class Program
{
    static int Main(string[] args)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = GameCulture.Make();
        if (!Options.TryRead(args, out var options, out string problem))
        {
            Console.Error.WriteLine(problem == "" ? Options.Help : problem);
            return problem == "" ? 0 : 2;
        }
        using var host = new Host();
        using var entered = host.Enter();
        try
        {
            return options is { Tour: not null, Sitting: 0 } ? RunSittings(options, args) : Start(options);
        }
        catch (UnfitException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    static int Start(Options options)
    {
        if (options.Data is { } data)
            Platform.Instance.DataFolder = data;
        if (options.Tour is { } folder)
            return Visit(options, (world, device) =>
                new Tour(world, device, options.Server == null ? new(world, Trip.Seed) : null, folder).Run(options.Trip, options.Sitting)
            );
        if (options.Random is { } seed)
            return PlayAtRandom(options, seed);
        if (options.Bench && options.Show == null)
            return Visit(options, (world, device) => new Bench(world, device, Console.Out).Run());
        return options.Show switch
        {
            "list" => List(),
            Bench.Everything when options.Bench => Rounds(options),
            { } names when options is { ShowsSeveral: true, Shot: { } album } => Album(names, album, options),
            { } name => Show(name, options),
            _ => Play(options),
        };
    }

    static int Play(Options options)
    {
        var claim = GameRun.ClaimData();
        bool alone = claim == DataClaim.Held;
        if (alone)
        {
            LogFile.Keep(Path.Combine(Platform.Instance.DataFolder, "game.log"), player: true);
            GameRun.FindRealm(options.Server);
        }
        var renderer = new RaylibRenderer("Morvex", options.Width, options.Height, card: options.Card);
        var device = new RaylibDevice(renderer);
        Audio.Instance.Open();
        var world = alone ? GameRun.Begin(renderer, device, options.LanguageIndex) : GameRun.Refuse(renderer, device, claim);
        if (Styles.Instance.Picture("icon.town") is { } icon)
            renderer.ShowIcon(icon);
        FullScreen.Restore();
        Run(renderer, world);
        return alone ? 0 : 1;
    }

    /// <summary>Gives a scripted game its own data folder, so that it starts from nothing. Returns false if the folder can't be used.</summary>
    static bool ClaimForScript(Options options)
    {
        if (options.Data == null)
            Platform.Instance.DataFolder = FolderForThisRun();
        bool held = GameRun.ClaimData() == DataClaim.Held;
        if (!held)
            Console.Error.WriteLine("Another game is using this data folder, or it cannot be written to. Choose another one with --data.");
        return held;
    }

    static int PlayAtRandom(Options options, int seed)
    {
        if (!ClaimForScript(options))
            return 1;
        int faults = 0;
        RandomPlayer.Play(new(options.Trip, seed, options.Rounds, options.After), fault => Console.Out.WriteLine($"{++faults}. {fault}"));
        return faults == 0 ? 0 : 1;
    }

    static int Visit(Options options, Func<World, ScriptedDevice, bool> play)
    {
        if (!ClaimForScript(options))
            return 1;
        if (options.Bench || options.Server != null)
            GameRun.FindRealm(options.Server, default, "--stocked", Trip.OwnAccount);
        else
            options.Trip.FindRealm();
        var device = new ScriptedDevice();
        var world = GameRun.Begin(
            new RaylibRenderer("Morvex", options.Width, options.Height, hidden: !options.Bench, options.Card)
            {
                TakenToBe = WindowPlace.InFront,
            },
            device,
            options.LanguageIndex ?? 0
        );
        return play(world, device) ? 0 : 1;
    }

    static string FolderForThisRun()
    {
        string folder = Directory.CreateTempSubdirectory("morvex-visit").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }

    /// <summary>Runs each sitting of the tour as its own game process. They share only the data folder.</summary>
    static int RunSittings(Options options, string[] args)
    {
        string program = Environment.ProcessPath!;
        string[] before = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(Program).Assembly.Location] : [];
        string data = options.Data ?? FolderForThisRun();
        for (int sitting = 1; sitting <= options.Trip.Sittings; sitting++)
        {
            using var game = Process.Start(program, [.. before, .. args, "--data", data, "--sitting", $"{sitting}"]);
            game.WaitForExit();
            if (game.ExitCode != 0)
                return game.ExitCode;
        }
        return 0;
    }

    /// <summary>Runs frames until the player quits.</summary>
    static void Run(RaylibRenderer renderer, World world)
    {
        for (var watch = Stopwatch.StartNew(); !renderer.Closed && !Platform.Instance.Quitting; )
        {
            // After a long pause the game continues where it was. Its clocks read the real time anyway.
            float seconds = Math.Min((float)watch.Elapsed.TotalSeconds, 0.1f);
            watch.Restart();
            world.Frame(seconds);
        }
    }

    static int List()
    {
        var output = Console.Out;
        foreach (var sample in Sample.All)
            output.WriteLine(sample.Name);
        return 0;
    }

    static int Show(string name, Options options)
    {
        if (Sample.Find(name) is not { } sample)
            return TellUnknown(name);
        var (renderer, world) = OpenGallery(sample.Name, options);
        sample.Open();
        SampleWorld.Settle(world);
        if (options.Shot is { } file)
        {
            Screenshot.Save(renderer, file);
            return 0;
        }
        if (options.Bench)
            new Bench(world, (ScriptedDevice)world.Device, Console.Out).Frames(sample.Name);
        else
            Run(renderer, world);
        return 0;
    }

    static int TellUnknown(params string[] names)
    {
        foreach (string name in names)
            Console.Error.WriteLine($"There is no window or scene called '{name}'. --show list prints all names.");
        return 1;
    }

    /// <summary>Saves a picture of every sample, or of those in a comma-separated list of names.</summary>
    static int Album(string names, string folder, Options options)
    {
        string[] wanted = names == Bench.Everything ? [.. Sample.All.Select(sample => sample.Name)] : names.Split(',');
        if (Array.FindAll(wanted, name => Sample.Find(name) == null) is { Length: > 0 } unknown)
            return TellUnknown(unknown);
        var (renderer, world) = OpenGallery(Bench.Everything, options);
        Log.Instance.Output = null; // nobody answers the requests of samples
        var sweeper = new SampleSweeper(world);
        foreach (var sample in wanted.Select(Sample.Find).OfType<Sample>())
        {
            world.Unseen = true;
            sweeper.Clear();
            sample.Open();
            world.Unseen = false;
            SampleWorld.Settle(world);
            Screenshot.Save(renderer, Path.Combine(folder, sample.Name + ".png"));
        }
        return 0;
    }

    static int Rounds(Options options)
    {
        var (_, world) = OpenGallery(Bench.Everything, options);
        Log.Instance.Output = null; // nobody answers the requests of samples
        new Bench(world, (ScriptedDevice)world.Device, Console.Out).Rounds();
        return 0;
    }

    static (RaylibRenderer, World) OpenGallery(string title, Options options)
    {
        if (options.Data == null)
            Platform.Instance.DataFolder = Path.Combine(Path.GetTempPath(), "morvex-gallery");
        bool hidden = options.Shot != null;
        var renderer = new RaylibRenderer($"Morvex: {title}", options.Width, options.Height, hidden, options.Card)
        {
            TakenToBe = options.Bench ? WindowPlace.InFront : null,
        };
        var world = SampleWorld.Make(renderer, hidden || options.Bench ? new ScriptedDevice() : new RaylibDevice(renderer));
        GlobalVar.LanguageIndex = options.LanguageIndex ?? 0;
        return (renderer, world);
    }
}
