/*
 * Holds the badges, bought levels, purchase time and reward dates of the player's business pass.
 * The level comes from Pass, which is built from the two counts on each read and so can't fall
 * behind them. SyncBusinessInfo compares the new numbers with the old ones before storing them
 * through InitGamerBusinessData, then raises the change event and opens the level-up window if the
 * level rose.
 */
namespace Morvex;

/// <summary>The player's business pass.</summary>
public sealed partial class Gamer
{
    /// <summary>
    /// Maps a level, counted from 1, to the time its reward was taken. A missing level and a
    /// default date both mean not taken.
    /// </summary>
    Dictionary<int, DateTime> NormalBusinessRewardDate = [],
        InvestBusinessRewardDate = [];
    bool knowsPass;

    public DateTime InvestBusinessDateTime { get; private set; }
    public int BusinessBadgeCount { get; private set; }
    public int BusinessBuyLevel { get; private set; }

    public PassProgress Pass => new(BusinessBadgeCount, BusinessBuyLevel);

    public bool HaveBusinessInvested => InvestBusinessDateTime != default;

    /// <summary>Level of the pass, counted from 0.</summary>
    public int BusinessLevel => Pass.Level;

    /// <summary>True if the player has taken this level's reward. `lv` counts from 1, like the IDs of the levels' rows.</summary>
    public bool HaveGetBusinessLvReward(int lv, bool normal) =>
        (normal ? NormalBusinessRewardDate : InvestBusinessRewardDate).GetValueOrDefault(lv) != default;

    public bool CanGetBusinessLvReward(int lv, bool normal) =>
        (normal || HaveBusinessInvested) && !HaveGetBusinessLvReward(lv, normal) && Pass.Reached(lv, normal) != null;

    /// <summary>
    /// Turns the level counted from 0 into row IDs: BusinessLevel 4 checks rows 1 to 5.
    /// </summary>
    public bool HaveBusinessLvReward => HaveBusinessLvRewardUpTo(BusinessLevel + 1);

    public bool HaveBusinessLvRewardUpTo(int last) =>
        Enumerable.Range(1, last).Any(lv => CanGetBusinessLvReward(lv, true) || CanGetBusinessLvReward(lv, false));

    public void InitGamerBusinessData(int buylevel, int badge, DateTime investtime)
    {
        BusinessBuyLevel = buylevel;
        BusinessBadgeCount = badge;
        InvestBusinessDateTime = investtime;
        knowsPass = true;
    }

    public void SyncBusinessInfo(int badges, int bought, DateTime invested, bool showGain)
    {
        if (showGain && badges > BusinessBadgeCount)
            GetItem.GetBusinessBadge(badges - BusinessBadgeCount);
        // The first message after a login reports the current level, which isn't a rise.
        int? old = knowsPass ? BusinessLevel : null;
        InitGamerBusinessData(bought, badges, invested);
        DelegateOnBusinessChange.Raise(static call => call());
        // A rise from 3 to 5 calls Open(6, 4): the new level and the first one gained, both
        // counted from 1.
        if (old is { } before && BusinessLevel > before)
            BusinessLvUp.Open(BusinessLevel + 1, before + 1);
    }

    public void SyncGamerBusinessRewardsGetDate(Dictionary<int, DateTime> normal, Dictionary<int, DateTime> invest) =>
        (NormalBusinessRewardDate, InvestBusinessRewardDate) = (normal, invest);

    public void UpdateGamerBusinessRewardsGet(int lv, bool normal)
    {
        (normal ? NormalBusinessRewardDate : InvestBusinessRewardDate)[lv] = SystemClock.UtcNow;
        DelegateOnGetBusinessLvReward.Raise(call => call(lv, normal));
    }
}
