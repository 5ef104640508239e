using System.Globalization;

namespace Morvex;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    const int LeastWidth = 320,
        LeastHeight = 200;

    /// <summary>The most useful options. `./run --help` reads this text from here.</summary>
    public const string Help = """
        ./run                          play the game
        ./run --server ADDRESS         play on another realm
        ./run --realm                  run a realm without the game; prints its login address and an invitation code

        ./run --show list              list the windows and scenes that open with sample data
        ./run --show NAME              open one of them
        ./run --show NAME --shot FILE  save a picture of it instead
        ./run --show all --shot DIR    save a picture of each; for only some of them: --show Mail,Bank
        ./run --tour DIR               let a script play a new game, restart it, and save screenshots in DIR
        ./run --tour DIR --trip NAME   the same for one feature, in an advanced shop; NAME is guild, town, raid...
        ./run --random SEED            let a random player press anything, without a window; add --rounds N, --trip NAME, --after CLICKS
        ./run --bench                  measure startup, scene changes, frame times, windows and memory
        ./run --bench --show NAME      measure only one of the windows or scenes; with --show all, each
        ./run --realm --bench          measure how fast a realm answers 1,000 players

        --data DIR                     keep saved games and logs in DIR; also with --realm
        --size 1334x750                size of the window
        --card yes|no                  draw as with or without a graphics card
        --language en|tw|cn            English, Traditional or Simplified Chinese
        --ports WEB,GAME               with --realm: its ports, such as 8080,8081
        --minors                       with --realm: limit how long minors can play and how much they can pay
        """;

    /// <summary>Name of a sample, or several names with commas between them, or "all" or "list".</summary>
    public string? Show { get; private set; }
    public bool ShowsSeveral => Show == Morvex.Bench.Everything || Show?.Contains(',') == true;
    public string? Shot { get; private set; }
    public string? Server { get; private set; }
    public string? Tour { get; private set; }

    /// <summary>The scripted play-through that a tour or a random game uses.</summary>
    public Trip Trip
    {
        get => field ?? Trip.Newcomer;
        private set;
    }

    /// <summary>Seed of the random player, who plays <see cref="Rounds"/> rounds after the trip's script has made `After` clicks.</summary>
    public int? Random { get; private set; }
    public int Rounds { get; private set; } = 50;
    public int After { get; private set; }

    /// <summary>Which part of the tour this process plays, counted from 1. 0 plays them all, each in a process of its own.</summary>
    public int Sitting { get; private set; }

    public string? Data { get; private set; }
    public string? Language { get; private set; }
    public int? LanguageIndex =>
        Language switch
        {
            "en" => 0,
            "tw" => 1,
            "cn" => 2,
            _ => null,
        };
    public bool Bench { get; private set; }
    public int Width { get; private set; } = 1334;
    public int Height { get; private set; } = 750;

    /// <summary>Whether to draw as with a graphics card. If null, the game checks whether there is one.</summary>
    public bool? Card { get; private set; }

    /// <summary>Returns false if the game can't start with these options. `problem` says why; it is empty if they only ask for help.</summary>
    public static bool TryRead(string[] args, out Options options, out string problem)
    {
        (options, problem) = (new(), "");
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            if (name is "--help" or "-h")
                return false;
            if (name == "--bench")
            {
                options.Bench = true;
                continue;
            }
            string value = i + 1 < args.Length ? args[++i] : "";
            if (value == "" || value.StartsWith("--") || !options.TrySet(name, value))
            {
                problem = Needs(name) is { } wanted ? $"{name} needs {wanted}." : $"Unknown option {name}. See --help.";
                return false;
            }
        }
        if (options is { ShowsSeveral: true, Shot: null, Bench: false })
            problem = "--show opens only one window or scene. To save pictures of several, add --shot DIR.";
        return problem == "";
    }

    /// <summary>Describes the value that an option needs; null for an unknown option.</summary>
    static string? Needs(string name) =>
        name switch
        {
            "--show" => "the name of a window or scene; --show list prints all names",
            "--shot" => "a file, or a folder for several pictures",
            "--server" => "an address, such as 127.0.0.1:8080",
            "--tour" or "--data" => "a folder",
            "--trip" =>
                $"one of these names: {string.Join(", ", Trip.All.Select(static trip => trip.Name).Where(static trip => trip != ""))}",
            "--random" or "--rounds" or "--after" or "--sitting" => "a whole number",
            "--language" => "en, tw or cn",
            "--card" => "yes or no",
            "--size" => $"WIDTHxHEIGHT, at least {LeastWidth}x{LeastHeight}",
            _ => null,
        };

    bool TrySet(string name, string value)
    {
        switch (name)
        {
            case "--show":
                Show = value;
                break;
            case "--shot":
                Shot = value;
                break;
            case "--server"
                when Uri.TryCreate(value.Contains("://") ? value : "http://" + value, UriKind.Absolute, out var server)
                    && server.Scheme.StartsWith("http"):
                Server = server.GetLeftPart(UriPartial.Authority);
                break;
            case "--tour":
                Tour = value;
                break;
            case "--trip" when Trip.Find(value) is { } trip:
                Trip = trip;
                break;
            case "--sitting" when IsNumber(value, out int sitting) && sitting > 0:
                Sitting = sitting;
                break;
            case "--random" when IsNumber(value, out int seed):
                Random = seed;
                break;
            case "--rounds" when IsNumber(value, out int rounds):
                Rounds = rounds;
                break;
            case "--after" when IsNumber(value, out int clicks):
                After = clicks;
                break;
            case "--data":
                Data = value;
                break;
            case "--language" when value is "en" or "tw" or "cn":
                Language = value;
                break;
            case "--card" when value is "yes" or "no":
                Card = value == "yes";
                break;
            case "--size"
                when value.Split('x') is [var w, var h]
                    && IsNumber(w, out int width)
                    && IsNumber(h, out int height)
                    && width >= LeastWidth
                    && height >= LeastHeight:
                (Width, Height) = (width, height);
                break;
            default:
                return false;
        }
        return true;
    }

    static bool IsNumber(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
}
