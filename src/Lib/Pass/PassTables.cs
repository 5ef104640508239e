namespace Morvex.Lib;

/// The business pass.
public sealed class BusinessConfig
{
    public BusinessLevelSource[] LevelData { get; set; } = [];
}

/// A level of the pass: its id is its position plus one.
public sealed class BusinessLevelSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// Badges that lead on to the next level.
    public int NeedBadge { get; set; }
    public GamerCommand[] RewardNormal { get; set; } = [];
    public GamerCommand[] RewardInvest { get; set; } = [];
    public int CurrencyCost { get; set; }
    public int SourceVersion { get; set; }

    /// Only the first of a track counts.
    public GamerCommand? Reward(bool normal) =>
        (normal ? RewardNormal : RewardInvest) is [{ Type: not GamerCommandType.None } first, ..] ? first : null;
}

/// The purchase that opens the paid track.
public sealed class BusinessInvestSource : IBuildRow
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string PurchaseID { get; set; } = "";
    public float CostPrice { get; set; }
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }
}
