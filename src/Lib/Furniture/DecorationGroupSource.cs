using Brevatis.Framework;

namespace Morvex.Lib;

/// A suite of decorations.
public class DecorationGroupSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int[] DecorationIDs { get; set; } = [];
    public string IconPath { get; set; } = "";
    public string SuiteIconPath { get; set; } = "";
    public int TotalDecoration { get; set; }
    public int SourceVersion { get; set; }

    public bool Contains(int id) => Array.IndexOf(DecorationIDs, id) >= 0;
}
