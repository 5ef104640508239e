namespace Morvex.Lib;

/// <summary>The shopkeepers that the realm simulates, so that players have company. Only the realm reads this.</summary>
public sealed class NeighbourConfig
{
    /// <summary>How a fast player progresses, in order of hours played. Neighbours progress along this curve.</summary>
    public PaceStep[] Pace { get; set; } = [];
    public NeighbourGuildSource[] Guilds { get; set; } = [];
    public NeighbourSource[] Neighbours { get; set; } = [];

    [Ref<AvatarIconSource>]
    public int Frame { get; set; }

    /// <summary>The progress after this many hours.</summary>
    public Standing StandingAt(double hours) =>
        new(
            hours,
            (int)Along(step => step.Hours, hours, step => step.Level) - 1,
            (int)Along(step => step.Hours, hours, step => step.HeroPower),
            (int)Along(step => step.Hours, hours, step => step.CoinsPerHour)
        );

    /// <summary>Hours needed to reach a keeper level, which counts from 0.</summary>
    public double HoursTo(int level) => Along(step => step.Level, level + 1, step => step.Hours);

    /// <summary>Returns the `wanted` value at the point where `known` equals `at`, interpolating between the rows.</summary>
    double Along(Func<PaceStep, double> known, double at, Func<PaceStep, double> wanted)
    {
        int next = Array.FindIndex(Pace, step => known(step) > at);
        if (next <= 0)
            return wanted(next == 0 ? Pace[0] : Pace[^1]);
        var (from, to) = (Pace[next - 1], Pace[next]);
        return double.Lerp(wanted(from), wanted(to), (at - known(from)) / (known(to) - known(from)));
    }
}

/// <summary>A shopkeeper's progress. The level counts from 0.</summary>
public readonly record struct Standing(double Hours, int Level, int HeroPower, int CoinsPerHour);

public sealed class PaceStep
{
    public double Hours { get; set; }

    /// <summary>The keeper level as displayed, counted from 1.</summary>
    public int Level { get; set; }
    public int HeroPower { get; set; }
    public int CoinsPerHour { get; set; }
}

/// <summary>A row with a name in each language.</summary>
public abstract class NeighbourNames
{
    public string SourceName { get; set; } = "";
    public string CnName { get; set; } = "";
    public string TwName { get; set; } = "";

    /// <summary>The name in a language: 0 is English, 1 traditional Chinese, 2 simplified Chinese, as in the client.</summary>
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

    /// <summary>Id of the neighbour's guild; 0 for one who joins a guild of players. The first neighbour of a guild leads it.</summary>
    public int Guild { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class NeighbourGuildSource : NeighbourNames, ISource
{
    public int SourceID { get; set; }

    [Ref<FirmEmblemSource>]
    public int Emblem { get; set; }

    /// <summary>The guild's experience when the realm starts for the first time.</summary>
    public int Exp { get; set; }

    [TextKey]
    public string Notice { get; set; } = "";
    public int SourceVersion { get; set; }
}
