namespace Morvex.Lib;

/// <summary>The prices and required level of one production slot. The id counts the slots from 1.</summary>
public class ProductQueueUnlockSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int NeedLevel { get; set; }
    public int Coin { get; set; }
    public int Currency { get; set; }
    public int UpgradeCostGem { get; set; }
    public int SourceVersion { get; set; }
}
