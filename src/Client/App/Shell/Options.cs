using System.Globalization;

namespace Morvex;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    const int LeastWidth = 320,
        LeastHeight = 200;

    public const string Help = """
        ./run                          play the game
        ./run --server ADDRESS         play on another realm
        ./run --realm                  run a realm without the game; prints its login address and an invitation code
        ./run --show NAME [--shot F]   open a window or scene with sample data, or save a picture of it; --show list prints the names
        ./run --show all --shot DIR    save a picture of each in DIR; --show Mail,Bank takes only those two
        ./run --tour DIR               let a scripted player play a new game; saves pictures in DIR
        ./run --tour DIR --trip NAME   the same for one feature, in a grown shop
        ./run --random SEED            let a player press anything, without a window; also --rounds N, --trip NAME, --after CLICKS
        ./run --bench [--show NAME]    measure start, frames and memory; with a name only that sample, with --show all every window
        ./run --realm --bench          measure how quickly a realm answers 1,000 players
        Also: --data DIR, --size 1334x750, --language en|tw|cn; with --realm: --data DIR, --ports WEB,GAME
        """;

    public string? Show { get; private set; }
    public string? Shot { get; private set; }
    public string? Server { get; private set; }
    public string? Tour { get; private set; }

    /// <summary>The scripted play-through that a tour or a random game uses.</summary>
    public Trip Trip
    {
        get => field ?? Trip.Newcomer;
        private set;
    }

    /// <summary>Seed of the random player; <see cref="Rounds"/> is how long they play.</summary>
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
                problem = Needs(name) is { } wanted ? $"{name} needs {wanted}." : $"Unknown option {name}. --help lists all options.";
                return false;
            }
        }
        return true;
    }

    /// <summary>Describes the value that an option needs; null for an unknown option.</summary>
    static string? Needs(string name) =>
        name switch
        {
            "--show" => "the name of a window or scene; --show list prints them all",
            "--shot" => "a file, or a folder for several pictures",
            "--server" => "an address, such as 127.0.0.1:8080",
            "--tour" or "--data" => "a folder",
            "--trip" =>
                $"one of these names: {string.Join(", ", Trip.All.Select(static trip => trip.Name).Where(static trip => trip != ""))}",
            "--random" or "--rounds" or "--after" or "--sitting" => "a whole number",
            "--language" => "en, tw or cn",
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
