namespace Morvex.Lib;

/// A guild level: the id is the level shown.
public sealed class FirmLevelSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// Guild experience in all at which the level begins.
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

    /// Counts from 0.
    public int FirmLevel { get; set; }

    /// 0: free.
    public int Currency { get; set; }
    public int SourceVersion { get; set; }
}
