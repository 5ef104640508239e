namespace Morvex;

/// The bank.
public sealed partial class Gamer
{
    public BankDepositInfo? BankDeposit { get; private set; }

    /// All interest so far; the client's level at the bank follows from it.
    public int AccumulatedProfit { get; private set; }
    public int BankVipLevel => BankClientLevelSource.VIPLevel(AccumulatedProfit);
    public BankClientLevelSource? BankVipSource => BankClientLevelSource.VIPLevelSource(AccumulatedProfit);

    public void UpdateBankDeposit(BankDepositInfo? deposit, int profit)
    {
        (BankDeposit, AccumulatedProfit) = (deposit is { ProductID: > 0 } ? deposit : null, profit);
        ClientNotifier.Instance.NotifyAll(GameLogType.BankInfoUpdated);
    }
}
