namespace Morvex.Lib;

/// <summary>A suite of decorations. Owning all of them gives extra decoration points.</summary>
public class DecorationGroupSource : ISource
{
    public int SourceID { get; set; }

    [TextKey<TheNameSource>]
    public string SourceName { get; set; } = "";

    [Ref<DecorationSource>]
    public int[] DecorationIDs { get; set; } = [];

    [Asset]
    public string IconPath { get; set; } = "";

    [Asset]
    public string SuiteIconPath { get; set; } = "";
    public int TotalDecoration { get; set; }
    public int SourceVersion { get; set; }

    public bool Contains(int id) => Array.IndexOf(DecorationIDs, id) >= 0;
}
