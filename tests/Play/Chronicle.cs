namespace Morvex.Tests.Play;

/// <summary>A keeper's progress after this many minutes of play. `Tier` is the highest bench level needed by anything the keeper has made.</summary>
public sealed record Moment(
    double Minute,
    long Coins,
    long Income,
    int Gems,
    int Level,
    int Exp,
    int Task,
    int Stock,
    double Waited,
    int Recipes,
    int Makes,
    int Kinds,
    int Tier
)
{
    public static Moment Of(Player me, double minute, double waited)
    {
        var makes = me.Blueprints.Where(me.CanMake).Select(recipe => recipe.ProductEquipmentSource!).ToList();
        return new(
            Math.Round(minute),
            me.DetailData.LongCoin,
            me.DetailData.business_income_count,
            me.DetailData.Currency,
            me.KeeperLevel() + 1,
            me.Exp,
            me.DetailData.CurrentTask?.DataID ?? 0,
            Keeper.Stock(me),
            Math.Round(waited, 1),
            me.Blueprints.Count(recipe => recipe.HasUnlock),
            makes.Count,
            makes.DistinctBy(goods => goods.Type).Count(),
            me.Blueprints.Where(recipe => recipe.ProduceCount > 0)
                .Select(recipe => recipe.Source!.RequireCraft.Max(craft => craft.BenchLevel) + 1)
                .DefaultIfEmpty()
                .Max()
        );
    }
}

/// <summary>What a keeper did, and when. Only time spent playing counts.</summary>
public sealed class Chronicle
{
    /// <summary>Length of each wait by the second it began, both in seconds.</summary>
    readonly Dictionary<double, double> waits = [];

    double? waitingSince;

    /// <summary>The keeper's progress, with one entry for each minute played.</summary>
    public List<Moment> Moments { get; } = [];

    /// <summary>Total time without anything to do, in seconds.</summary>
    public double Waited { get; private set; }

    /// <summary>Returns the longest wait, in seconds, that began before this minute.</summary>
    public double LongestWait(int minute) => waits.Where(wait => wait.Key < minute * 60).Select(wait => wait.Value).DefaultIfEmpty().Max();

    /// <summary>The minutes at which each kind of act was done.</summary>
    public SortedDictionary<string, List<double>> Acts { get; } = [];

    /// <summary>Total seconds spent on each kind of act.</summary>
    public Dictionary<string, double> Spent { get; } = [];

    /// <summary>Acts that the realm refused. The keeper presses only what the game offers, so each is a fault of the realm or of a habit.</summary>
    public List<string> Refusals { get; } = [];

    public Ledger Ledger { get; } = new();

    public List<string> Diary { get; } = [];

    public List<double> Times(string act) => Acts.GetValueOrDefault(act) ?? [];

    public double First(string act) => Times(act) is [var first, ..] ? first : double.MaxValue;

    /// <summary>Returns how often acts were done whose names begin with `act`.</summary>
    public int Count(string act) => Acts.Where(kind => kind.Key.StartsWith(act)).Sum(kind => kind.Value.Count);

    public void Waits(double second)
    {
        Waited++;
        waitingSince ??= second;
        waits[waitingSince.Value] = second + 1 - waitingSince.Value;
    }

    public void Did(double second, Act act)
    {
        waitingSince = null;
        if (Acts.TryAdd(act.Name, []) || act.Note != null)
            Diary.Add($"{second / 60:000.0}  {act.Name} {act.Note}");
        Acts[act.Name].Add(second / 60);
        Spent[act.Name] = Spent.GetValueOrDefault(act.Name) + act.Seconds;
    }

    public void Refused(double second, Act act, string why)
    {
        Refusals.Add($"{second / 60:000.0}  REFUSED {act.Name} {act.Note} ({why})");
        Diary.Add(Refusals[^1]);
    }

    /// <summary>Writes the curves and the diary to the folder in MORVEX_CURVES, if it's set.</summary>
    public void Write(string name)
    {
        if (Environment.GetEnvironmentVariable("MORVEX_CURVES") is not { Length: > 0 } folder)
            return;
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), Draw().Encode());
        File.WriteAllLines(
            Path.Combine(folder, $"{name}.txt"),
            [
                .. Diary,
                .. Moments
                    .Where((moment, minute) => minute % 10 == 0 || moment.Level > Moments[minute - 1].Level)
                    .Select(moment => $"{moment}"),
                string.Join(
                    ", ",
                    Spent
                        .OrderByDescending(kind => kind.Value)
                        .Select(kind => $"{kind.Key} {Acts[kind.Key].Count} ({kind.Value / 60:0} min)")
                ),
                .. Ledger.Lines(),
                $"waited {Waited / 60:0.0} min, in the first six hours at most {LongestWait(360)} s",
            ]
        );
    }

    /// <summary>Draws coins in gold, level in blue, stock in green and waiting time in red, each scaled to its own maximum.</summary>
    Picture Draw()
    {
        const int width = 720,
            height = 260;
        var picture = new Picture(width, height, [.. Enumerable.Repeat((byte)255, width * height * 4)]);
        (Func<Moment, double> Value, byte Red, byte Green, byte Blue)[] curves =
        [
            (moment => moment.Coins, 230, 170, 30),
            (moment => moment.Level, 50, 110, 220),
            (moment => moment.Stock, 60, 170, 60),
            (moment => moment.Waited, 220, 50, 40),
        ];
        foreach (var (value, red, green, blue) in curves)
        {
            double most = Math.Max(1e-9, Moments.Max(value));
            for (int x = 0, last = -1; x < width; x++)
            {
                double place = (double)x / (width - 1) * (Moments.Count - 1),
                    share = place % 1;
                var (left, right) = (Moments[(int)place], Moments[Math.Min((int)place + 1, Moments.Count - 1)]);
                int y = (int)((height - 4) * (1 - (value(left) * (1 - share) + value(right) * share) / most));
                if (last < 0)
                    last = y;
                for (int at = Math.Min(y, last); at < Math.Max(y, last) + 3; at++)
                    new[] { red, green, blue }.CopyTo(picture.Pixels, (at * width + x) * 4);
                last = y;
            }
        }
        return picture;
    }
}
