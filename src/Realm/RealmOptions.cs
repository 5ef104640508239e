using System.Globalization;

namespace Morvex.Realm;

public sealed record RealmOptions
{
    /// Holds the database; made when missing.
    public string Data { get; init; } =
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Morvex",
            "realm"
        );

    /// The bundles and their manifest. The game has them beside it, and this program in a folder below.
    public string Content { get; init; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "AssetBundles"));

    /// 0 takes a free one.
    public int WebPort { get; init; }
    public int GamePort { get; init; }

    /// How far the realm's clock runs ahead of the machine's, to try what takes days.
    public TimeSpan Clock { get; init; }

    /// The clock stands still at this moment, and moves only when it is told to.
    public DateTime? Standing { get; init; }

    /// Where that clock stands. Any other goes by the machine's zone.
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Utc;

    /// Decides all chance in a new realm; none is drawn.
    public int? Seed { get; init; }

    /// Keepers played by the computer keep the players company.
    public bool Neighbours { get; init; } = true;

    /// Tables that have been read already, in place of the content's.
    public TableSet? Tables { get; init; }

    /// The account of this name begins with a furnished shop and something of everything, to try what takes weeks.
    public string Stocked { get; init; } = "";

    /// New accounts are set up by the methods that carry this name, see <see cref="PreparesAttribute"/>.
    public string Prepared { get; init; } = "";

    /// Limits how long minors play and what they pay.
    public bool Minors { get; init; }

    /// Only measures itself, and ends.
    public bool Bench { get; init; }

    /// Started by the client: talks to it through standard input and output, and ends with it.
    public bool Pipe { get; init; }

    public int PasswordRounds { get; init; } = Passwords.Rounds;

    const int FarthestDays = 36_500;

    public const string Usage = """
        Morvex.Realm [--data DIR] [--content DIR] [--ports WEB,GAME] [--clock DAYS[.HH:MM:SS]] [--standing UTC] [--seed N] [--stocked NAME] [--prepared NAME] [--minors] [--pipe] [--bench]
        Prints the login address and an invitation code, and runs until you stop it with Ctrl+C.
        """;

    public static RealmOptions Parse(string[] arguments)
    {
        var options = new RealmOptions();
        for (int i = 0; i < arguments.Length; i++)
        {
            string Value() => ++i < arguments.Length ? arguments[i] : throw new FormatException($"{arguments[i - 1]} needs a value.");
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
                var other => throw new FormatException($"Unknown option {other}."),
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
