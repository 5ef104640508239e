namespace Morvex.Lib;

[Texts<VipGuardDescInfoSource>("BankItemName_{0}")]
public sealed class BankProductSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>Minutes.</summary>
    public int Period { get; set; }
    public float InterestRate { get; set; }
    public int SourceVersion { get; set; }

    public int ExpectProfit(int pricipal) => (int)Math.Round((double)(InterestRate * pricipal), MidpointRounding.AwayFromZero);
}

/// <summary>A client level of the bank. A deposit is a multiple of OnceDeposit, up to DepositCount times.</summary>
[Texts<VipGuardDescInfoSource>("UserLevel_{0}")]
public sealed class BankClientLevelSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>Total profit at which the player reaches the next level.</summary>
    public int NextLevelAccumulativeProfit { get; set; }
    public int OnceDeposit { get; set; }
    public int DepositCount { get; set; }
    public GamerCommand[] Rewards { get; set; } = [];

    [Asset]
    public string IconPath { get; set; } = "";
    public int SourceVersion { get; set; }

    public bool Allows(int coins) => coins > 0 && coins % OnceDeposit == 0 && coins / OnceDeposit <= DepositCount;

    /// <summary>Index of the level reached with this total profit.</summary>
    public static int VIPLevel(int accumulativeProfit)
    {
        var rows = ConfigCache.BankClientLevelSourceArray;
        int level = Array.FindIndex(rows, row => row.NextLevelAccumulativeProfit > accumulativeProfit);
        return level >= 0 ? level : rows.Length - 1;
    }

    public static BankClientLevelSource? VIPLevelSource(int accumulativeProfit) =>
        ConfigCache.BankClientLevelSourceArray is { Length: > 0 } rows ? rows.GetByIndex(VIPLevel(accumulativeProfit)) : null;
}
