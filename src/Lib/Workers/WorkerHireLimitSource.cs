namespace Morvex.Lib;

/// <summary>The price of one more worker slot. The id is the number of slots including the new one.</summary>
public class WorkerHireLimitSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int NeedLevel { get; set; }
    public int Coin { get; set; }
    public int Currency { get; set; }
    public int SourceVersion { get; set; }
}
