namespace Morvex.Realm;

[ProtoContract]
public sealed class BankAccount
{
    [ProtoMember(1)]
    public BankDepositInfo? Deposit { get; set; }

    /// <summary>Total interest that the player has earned.</summary>
    [ProtoMember(2)]
    public int Profit { get; set; }

    /// <summary>Number of deposits ever made.</summary>
    [ProtoMember(3)]
    public int Deposits { get; set; }
}

/// <summary>Lets players deposit coins in the bank, one deposit at a time. It earns interest only if the player waits until its end.</summary>
sealed class BankArea : Area
{
    /// <summary>Without this, players who collect in the very second that a deposit ends could lose all interest if their clock is slightly ahead.</summary>
    const int GraceSeconds = 5;

    public BankArea(GameServer server)
        : base(server)
    {
        On(TownMessages.NewBankDepositInfo, Deposit);
        On(TownMessages.GetBankDepositInfo, Withdraw);
    }

    public override void SendLists(Player player) =>
        player.Send(TownMessages.UpdateBankDepositInfo, player.Bank.Deposit, player.Bank.Profit);

    void Deposit(Player player, int product, int coins)
    {
        player.IfRefused(why => player.Send(TownMessages.NewBankDepositInfoError, why));
        var account = player.Bank;
        Refusal.Unless(player.BriefData.HasUnlockFeature(Feature.Bank), ErrorType.Forbid);
        Refusal.Unless(account.Deposit == null, ErrorType.RepeatOperation);
        Refusal.Unless(ConfigCache.BankProductSourceArray.GetBySourceID(product) != null, ErrorType.InvalidSourceID);
        Refusal.Unless(BankClientLevelSource.VIPLevelSource(account.Profit)?.Allows(coins) == true, ErrorType.CountLimit);
        player.Pay(GainSource.Bank, coins);
        account.Deposit = new()
        {
            ProductID = product,
            Pricipal = coins,
            BeginTime = Now,
        };
        account.Deposits++;
        SendLists(player);
    }

    static void Withdraw(Player player)
    {
        player.IfRefused(why => player.Send(TownMessages.GetBankDepositInfoRsl, false, false, (int)why, 0));
        var account = player.Bank;
        var deposit = account.Deposit ?? throw new Refusal(ErrorType.NotExist);
        bool matured = deposit.EndTime is { } end && Due(end, GraceSeconds);
        int interest = matured ? deposit.ExpectProfit : 0,
            level = BankClientLevelSource.VIPLevel(account.Profit);
        (account.Deposit, account.Profit) = (null, (int)Math.Min((long)account.Profit + interest, int.MaxValue));
        // The deposit itself isn't income, so no task counts it.
        player.DetailData.LongCoin += deposit.Pricipal;
        player.Earn(GainSource.Bank, interest);
        player.Send(TownMessages.GetBankDepositInfoRsl, true, matured, deposit.Pricipal + interest, account.Profit);
        player.Did(new InterestEarned(interest));
        foreach (var reached in ConfigCache.BankClientLevelSourceArray[(level + 1)..(BankClientLevelSource.VIPLevel(account.Profit) + 1)])
            player.Give(reached.Rewards, GainSource.Bank);
    }
}
