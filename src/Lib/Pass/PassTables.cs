namespace Morvex.Lib;

/// <summary>The business pass.</summary>
public sealed class BusinessConfig
{
    public BusinessLevelSource[] LevelData { get; set; } = [];
}

/// <summary>A level of the pass: its id is its position plus one.</summary>
public sealed class BusinessLevelSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>Badges needed to reach the next level.</summary>
    public int NeedBadge { get; set; }
    public GamerCommand[] RewardNormal { get; set; } = [];
    public GamerCommand[] RewardInvest { get; set; } = [];
    public int CurrencyCost { get; set; }
    public int SourceVersion { get; set; }

    /// <summary>The reward on the free or the paid track. Only the first entry of each counts.</summary>
    public GamerCommand? Reward(bool normal) =>
        (normal ? RewardNormal : RewardInvest) is [{ Type: not GamerCommandType.None } first, ..] ? first : null;
}

/// <summary>The purchase that unlocks the paid track.</summary>
public sealed class BusinessInvestSource : IBuildRow
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string PurchaseID { get; set; } = "";
    public float CostPrice { get; set; }
    public string LimitedConfigName { get; set; } = "";
    public int SourceVersion { get; set; }
}
