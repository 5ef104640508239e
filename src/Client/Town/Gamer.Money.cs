namespace Morvex;

/// <summary>The player's deposit and client level at the bank.</summary>
public sealed partial class Gamer
{
    public BankDepositInfo? BankDeposit { get; private set; }

    /// <summary>All interest so far; the client's level at the bank follows from it.</summary>
    public int AccumulatedProfit { get; set; }
    public int BankVipLevel => BankClientLevelSource.VIPLevel(AccumulatedProfit);
    public BankClientLevelSource? BankVipSource => BankClientLevelSource.VIPLevelSource(AccumulatedProfit);

    public void UpdateBankDeposit(BankDepositInfo? deposit)
    {
        BankDeposit = deposit is { ProductID: > 0 } ? deposit : null;
        WindowBank.Instance?.UpdateShow();
        ClientNotifier.Instance.Notify<BankEntrance>(GameLogType.BankInfoUpdated, new());
    }

    public void RemoveBankDeposit(bool matured, int principalAndInterest, int accumulatedProfit)
    {
        BankDeposit = null;
        WindowBank.Instance?.ShowGotDeposit(matured, principalAndInterest, accumulatedProfit);
        AccumulatedProfit = accumulatedProfit;
        ClientNotifier.Instance.Notify<BankEntrance>(GameLogType.BankInfoUpdated, new());
    }
}
