namespace Morvex.Lib;

[Texts<VipGuardDescInfoSource>("BankItemName_{0}")]
public sealed class BankProductSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// Minutes.
    public int Period { get; set; }
    public float InterestRate { get; set; }
    public int SourceVersion { get; set; }

    public int ExpectProfit(int pricipal) => (int)Math.Round((double)(InterestRate * pricipal), MidpointRounding.AwayFromZero);
}

/// A level of the bank's clients: a deposit is 1 to DepositCount times OnceDeposit.
[Texts<VipGuardDescInfoSource>("UserLevel_{0}")]
public sealed class BankClientLevelSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// The profit at which the player passes this level.
    public int NextLevelAccumulativeProfit { get; set; }
    public int OnceDeposit { get; set; }
    public int DepositCount { get; set; }
    public GamerCommand[] Rewards { get; set; } = [];

    [Asset]
    public string IconPath { get; set; } = "";
    public int SourceVersion { get; set; }

    public bool Allows(int coins) => coins > 0 && coins % OnceDeposit == 0 && coins / OnceDeposit <= DepositCount;

    /// The position of the level that this profit has reached.
    public static int VIPLevel(int accumulativeProfit)
    {
        var rows = ConfigCache.BankClientLevelSourceArray;
        int level = Array.FindIndex(rows, row => row.NextLevelAccumulativeProfit > accumulativeProfit);
        return level >= 0 ? level : rows.Length - 1;
    }

    public static BankClientLevelSource? VIPLevelSource(int accumulativeProfit) =>
        ConfigCache.BankClientLevelSourceArray is { Length: > 0 } rows ? rows.GetByIndex(VIPLevel(accumulativeProfit)) : null;
}
