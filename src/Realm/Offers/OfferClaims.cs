using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// What paid offers bring later on: the gems of the growth fund's levels, and those of each VIP day.
sealed class OfferClaims : Area
{
    public OfferClaims(GameServer server)
        : base(server)
    {
        On(EventMessages.GetGrowthFundLevelReward, (player, _, level) => TakeFundLevel(player, level));
        On(EventMessages.GetVipDailyReward, TakeVipDay);
    }

    static void TakeFundLevel(Player player, int level)
    {
        player.IfRefused(why => player.Send(EventMessages.GetGrowthFundLevelRewardResult, level, why));

        var detail = player.DetailData;
        if (
            ConfigCache.GrowthFundConfig?.GetLevelSource(level) is not { } stage
            || !detail.HasBoughtGrowthFund
            || player.KeeperLevel() < level
        )
            throw new Refusal(ErrorType.NotSatisfied);
        if (detail.HasGotGrowthFundLevels.Contains(level))
            throw new Refusal(ErrorType.RepeatOperation);
        detail.HasGotGrowthFundLevels.Add(level);
        player.Send(EventMessages.GetGrowthFundLevelRewardResult, level, ErrorType.NoError);
        player.Give(stage.Rewards, GainSource.GrowthFund, show: true);
    }

    /// The client keeps whatever time it is told, so a refusal tells the true one.
    static void TakeVipDay(Player player)
    {
        var taken = player.Vip.Info?.LastTimeGetDailyReward ?? default;
        if (!player.Vip.IsVip || taken >= SystemClock.ServerDayStart(Now))
            throw new Refusal(ErrorType.NotSatisfied, () =>
                player.Send(EventMessages.GetVipDailyRewardResult, ErrorType.NotSatisfied, taken)
            );
        player.Vip.Info!.LastTimeGetDailyReward = Now;
        player.Send(EventMessages.GetVipDailyRewardResult, ErrorType.NoError, Now);
        player.Give(
            [new(GamerCommandType.Add_Currency, ConfigCache.VipGuardianConfig.DailyCurrency)],
            GainSource.VipCardDailyReward,
            show: true
        );
    }
}
