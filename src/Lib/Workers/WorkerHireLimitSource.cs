namespace Morvex.Lib;

/// What one more worker's place costs. The id is the number of places that it leads to.
public class WorkerHireLimitSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int NeedLevel { get; set; }
    public int Coin { get; set; }
    public int Currency { get; set; }
    public int SourceVersion { get; set; }
}
