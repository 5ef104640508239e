namespace Morvex.Lib;

/// The keepers whom the realm plays, so that a player has company. Only the realm reads it.
public sealed class NeighbourConfig
{
    /// How a brisk player gets on, by rising hours. Neighbours follow it.
    public PaceStep[] Pace { get; set; } = [];
    public NeighbourGuildSource[] Guilds { get; set; } = [];
    public NeighbourSource[] Neighbours { get; set; } = [];

    [Ref<AvatarIconSource>]
    public int Frame { get; set; }

    /// Where somebody stands who has played that long.
    public Standing StandingAt(double hours) =>
        new(
            hours,
            (int)Along(step => step.Hours, hours, step => step.Level) - 1,
            (int)Along(step => step.Hours, hours, step => step.HeroPower),
            (int)Along(step => step.Hours, hours, step => step.CoinsPerHour)
        );

    /// The hours that it takes to a keeper level, which counts from 0.
    public double HoursTo(int level) => Along(step => step.Level, level + 1, step => step.Hours);

    /// Reads one column at a value of another, between the rows.
    double Along(Func<PaceStep, double> known, double at, Func<PaceStep, double> wanted)
    {
        int next = Array.FindIndex(Pace, step => known(step) > at);
        if (next <= 0)
            return wanted(next == 0 ? Pace[0] : Pace[^1]);
        var (from, to) = (Pace[next - 1], Pace[next]);
        return double.Lerp(wanted(from), wanted(to), (at - known(from)) / (known(to) - known(from)));
    }
}

/// How far a keeper has come. The level counts from 0.
public readonly record struct Standing(double Hours, int Level, int HeroPower, int CoinsPerHour);

public sealed class PaceStep
{
    public double Hours { get; set; }

    /// As shown.
    public int Level { get; set; }
    public int HeroPower { get; set; }
    public int CoinsPerHour { get; set; }
}

/// Each player reads the name in his language.
public abstract class NeighbourNames
{
    public string SourceName { get; set; } = "";
    public string CnName { get; set; } = "";
    public string TwName { get; set; } = "";

    /// As the client numbers them: English, traditional and simplified Chinese.
    public string NameIn(int language) =>
        language switch
        {
            0 => SourceName,
            1 => TwName,
            _ => CnName,
        };
}

public sealed class NeighbourSource : NeighbourNames, ISource
{
    public int SourceID { get; set; }

    [Ref<AvatarIconSource>]
    public int Portrait { get; set; }

    /// 0: looks for a guild of players. The first of a guild presides.
    public int Guild { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class NeighbourGuildSource : NeighbourNames, ISource
{
    public int SourceID { get; set; }

    [Ref<FirmEmblemSource>]
    public int Emblem { get; set; }

    /// What it has when the realm begins.
    public int Exp { get; set; }

    [TextKey]
    public string Notice { get; set; } = "";
    public int SourceVersion { get; set; }
}
