namespace Morvex;

/// The bank and the business pass.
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

    // ---- the business pass

    Dictionary<int, DateTime> NormalBusinessRewardDate = [],
        InvestBusinessRewardDate = [];

    static BusinessLevelSource[] PassLevels => ConfigCache.BusinessConfig.LevelData;

    public DateTime InvestBusinessDateTime { get; private set; }
    public int BusinessBadgeCount { get; private set; }
    public int BusinessBuyLevel { get; private set; }

    public bool HaveBusinessInvested => InvestBusinessDateTime != default;

    /// Levels passed by badges, and the badges that went into them.
    (int Level, int Badges) ByBadges
    {
        get
        {
            int level = 0,
                badges = 0;
            while (level < PassLevels.Length && BusinessBadgeCount >= badges + PassLevels[level].NeedBadge)
                badges += PassLevels[level++].NeedBadge;
            return (level, badges);
        }
    }

    /// Counted from 0.
    public int BusinessLevel => Math.Max(0, Math.Min(ByBadges.Level + BusinessBuyLevel, PassLevels.Length - 1));
    public bool isMaxBusinessLevel => BusinessLevel >= PassLevels.Length - 1;
    public int CurBusinessLevelBadge => BusinessBadgeCount - ByBadges.Badges;
    public int NextBusinessLevelNeedBadge => ByBadges.Level is var level && level < PassLevels.Length ? PassLevels[level].NeedBadge : 0;

    /// Levels are numbered from 1 here, as their rows are.
    public bool HaveGetBusinessLvReward(int lv, bool normal) =>
        (normal ? NormalBusinessRewardDate : InvestBusinessRewardDate).GetValueOrDefault(lv) != default;

    public bool CanGetBusinessLvReward(int lv, bool normal) =>
        BusinessLevel + 1 >= lv
        && (normal || HaveBusinessInvested)
        && PassLevels.GetBySourceID(lv) is { } row
        && (normal ? row.RewardNormal : row.RewardInvest) is [{ Type: not GamerCommandType.None }, ..]
        && !HaveGetBusinessLvReward(lv, normal);

    public void SyncBusinessInfo(int badges, int bought, DateTime invested, bool showGain)
    {
        if (showGain && badges > BusinessBadgeCount)
            GetItem.GetBusinessBadge(badges - BusinessBadgeCount);
        int old = BusinessLevel;
        (BusinessBadgeCount, BusinessBuyLevel, InvestBusinessDateTime) = (badges, bought, invested);
        DelegateOnBusinessChange.Raise(static call => call());
        // The first message of a login tells what is, not what has risen.
        if (BusinessLevel > old && showGain)
            ShowBusinessLevelup(BusinessLevel + 1, old + 1);
    }

    partial void ShowBusinessLevelup(int level, int before);

    public void SyncGamerBusinessRewardsGetDate(Dictionary<int, DateTime> normal, Dictionary<int, DateTime> invest) =>
        (NormalBusinessRewardDate, InvestBusinessRewardDate) = (normal, invest);

    public void UpdateGamerBusinessRewardsGet(int lv, bool normal)
    {
        (normal ? NormalBusinessRewardDate : InvestBusinessRewardDate)[lv] = SystemClock.UtcNow;
        DelegateOnGetBusinessLvReward.Raise(call => call(lv, normal));
    }
}
