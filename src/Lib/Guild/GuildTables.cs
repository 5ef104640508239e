namespace Morvex.Lib;

/// <summary>A guild level. The id is the level as displayed.</summary>
public sealed class FirmLevelSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>Total guild experience at which the level begins.</summary>
    public int Exp { get; set; }
    public int MissionReinforceLimit { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class FirmEmblemSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Asset]
    public string Icon { get; set; } = "";

    /// <summary>The guild level that the emblem requires, counted from 0.</summary>
    public int FirmLevel { get; set; }

    /// <summary>Gems to buy the emblem, or 0 if it is free.</summary>
    public int Currency { get; set; }
    public int SourceVersion { get; set; }
}
