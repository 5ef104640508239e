namespace Morvex.Realm;

/// <summary>Pays out what purchases bring later on: the gems for each level of the growth fund, and for each day of VIP.</summary>
sealed class OfferClaims : Area
{
    public OfferClaims(GameServer server)
        : base(server)
    {
        On(OfferMessages.GetGrowthFundLevelReward, (player, _, level) => TakeFundLevel(player, level));
        On(OfferMessages.GetVipDailyReward, TakeVipDay);
    }

    static void TakeFundLevel(Player player, int level)
    {
        player.IfRefused(why => player.Send(OfferMessages.GetGrowthFundLevelRewardResult, level, why));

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
        player.Send(OfferMessages.GetGrowthFundLevelRewardResult, level, ErrorType.NoError);
        player.Give(stage.Rewards, GainSource.GrowthFund);
    }

    /// <summary>Gives the day's gems. The client stores whatever time it is sent, so a refusal sends the true one.</summary>
    static void TakeVipDay(Player player)
    {
        var taken = player.Vip.Info?.LastTimeGetDailyReward ?? default;
        player.IfRefused(why => player.Send(OfferMessages.GetVipDailyRewardResult, why, taken));
        Refusal.Unless(player.Vip.IsVip);
        var today = Period.Day(Now);
        Refusal.Unless(today.Follows(taken), ErrorType.RepeatOperation);
        player.Vip.Info!.LastTimeGetDailyReward = today.Middle;
        player.Earn(GainSource.VipCardDailyReward, gems: ConfigCache.VipGuardianConfig.DailyCurrency);
        player.Send(OfferMessages.GetVipDailyRewardResult, ErrorType.NoError, today.Middle);
    }
}
