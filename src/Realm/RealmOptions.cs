using System.Globalization;

namespace Morvex.Realm;

public sealed record RealmOptions
{
    /// <summary>Folder of the database. It is created if missing.</summary>
    public string Data { get; init; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Morvex",
            "realm"
        );

    /// <summary>Folder of the bundles and their manifest. By default it is next to this program's own folder.</summary>
    public string Content { get; init; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "AssetBundles"));

    /// <summary>`WebPort` is for HTTP, `GamePort` for the game itself. 0 picks a free port.</summary>
    public int WebPort { get; init; }
    public int GamePort { get; init; }

    /// <summary>How far the realm's clock runs ahead of the machine's, to test what takes days.</summary>
    public TimeSpan Clock { get; init; }

    /// <summary>If set, the clock is frozen at this time, and moves only on request.</summary>
    public DateTime? Standing { get; init; }

    /// <summary>Time zone of a clock that is frozen by `Standing`. A running clock uses the machine's time zone.</summary>
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Utc;

    /// <summary>Seed for all random numbers of a new realm; null picks a random one.</summary>
    public int? Seed { get; init; }

    /// <summary>Whether the realm has neighbours: keepers played by the computer, who keep the players company.</summary>
    public bool Neighbours { get; init; } = true;

    /// <summary>Design tables to use in place of those in <see cref="Content"/>.</summary>
    public TableSet? Tables { get; init; }

    /// <summary>The account of this name starts with a furnished shop and something of everything, to test what takes weeks.</summary>
    public string Stocked { get; init; } = "";

    /// <summary>Name of the <see cref="PreparesAttribute"/> methods that set up new accounts.</summary>
    public string Prepared { get; init; } = "";

    /// <summary>Whether to limit how long minors play and what they pay.</summary>
    public bool Minors { get; init; }

    /// <summary>Only runs <see cref="RealmBench"/>, then exits.</summary>
    public bool Bench { get; init; }

    /// <summary>True if the client has started this realm, which then talks to it through standard input and output, and ends with it.</summary>
    public bool Pipe { get; init; }

    public int PasswordRounds { get; init; } = Passwords.Rounds;

    const int FarthestDays = 36_500;

    /// <summary>The options for hosts. The others are for tests and for the game, which starts its own realm.</summary>
    public const string Help = """
        Runs a realm, the server of the game, until you press Ctrl+C. Prints its login address and an invitation code.

        --data DIR        keep saved games and logs in DIR, and read the host's settings from there
        --ports WEB,GAME  use these ports, such as 8080,8081
        --minors          limit how long minors can play and how much they can pay
        """;

    public static RealmOptions Parse(string[] arguments)
    {
        var options = new RealmOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string Value() =>
                ++i < arguments.Length && !arguments[i].StartsWith("--")
                    ? arguments[i]
                    : throw new FormatException($"{arguments[i - 1]} needs a value.");
            options = arguments[i] switch
            {
                "--data" => options with { Data = Folder(Value()) },
                "--content" => options with { Content = Folder(Value()) },
                "--ports" => Ports(Value()),
                "--clock" => options with { Clock = Span(Value()) },
                "--standing" => options with
                {
                    Standing = DateTime.TryParse(Value(), CultureInfo.InvariantCulture, out var time)
                        ? DateTime.SpecifyKind(time, DateTimeKind.Utc)
                        : throw new FormatException("--standing needs a time in UTC, such as 2027-04-01T09:45."),
                },
                "--seed" => options with
                {
                    Seed = int.TryParse(Value(), out int seed) ? seed : throw new FormatException("--seed needs a whole number."),
                },
                "--stocked" => options with { Stocked = Value() },
                "--prepared" => options with { Prepared = Value() },
                "--minors" => options with { Minors = true },
                "--bench" => options with { Bench = true },
                "--pipe" => options with { Pipe = true },
                var other => throw new FormatException($"Unknown option {other}. See --help."),
            };
        }
        return options;

        static string Folder(string text) =>
            text != "" ? Path.GetFullPath(text) : throw new FormatException("--data and --content need a folder.");

        static TimeSpan Span(string text) =>
            TimeSpan.TryParse(text, out var span) && span.Duration().TotalDays <= FarthestDays
                ? span
                : throw new FormatException($"--clock needs a time of up to {FarthestDays} days, such as 3 or 1.12:00:00.");

        RealmOptions Ports(string text)
        {
            var parts = text.Split(',');
            return parts.Length == 2 && ushort.TryParse(parts[0], out var web) && ushort.TryParse(parts[1], out var game)
                ? options with
                {
                    WebPort = web,
                    GamePort = game,
                }
                : throw new FormatException("--ports needs two port numbers, such as 8080,8081.");
        }
    }
}
