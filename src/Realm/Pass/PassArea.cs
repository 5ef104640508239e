/*
 * Handles the client's requests to buy a level of the business pass and to take a level's reward,
 * and turns badge rewards into badges. Both handlers work on the player's BusinessPass record and
 * make their checks before they pay or give anything.
 */
namespace Morvex.Realm;

/// <summary>The levels of the business pass and their two rewards.</summary>
sealed class PassArea : Area
{
    public PassArea(GameServer server)
        : base(server)
    {
        On(TownMessages.BuyBusinessLevel, BuyLevel);
        On(TownMessages.GetBusinessLevelReward, TakeReward);
        Gives(GamerCommandType.Add_BusinessBadge, (player, reward, _) => player.AddBadges(reward.Value, show: false));
    }

    public override void SendLists(Player player)
    {
        player.SendPass();
        player.Send(TownMessages.SyncGamerBusinessRewardsGetDate, player.Business.NormalTaken, player.Business.InvestTaken);
    }

    static void BuyLevel(Player player)
    {
        var progress = player.Business.Progress;
        // A price of zero or less is refused like the top level, so no level can be had without
        // paying.
        Refusal.Unless(!progress.IsAtTop && progress.Price > 0);
        player.Pay(GainSource.BuyBusinessLevel, gems: progress.Price);
        player.Business.LevelsBought++;
        player.SendPass();
    }

    static void TakeReward(Player player, int level, bool normal)
    {
        var pass = player.Business;
        var reward = pass.Progress.Reached(level, normal);
        // The paid track also needs Invested to be set; its default value means that the track was
        // not bought.
        Refusal.Unless(reward != null && (normal || pass.Invested != default));
        // TryAdd is check and record in one: it returns false for a level already in the track's
        // dictionary, so a repeated request is refused before anything is given.
        Refusal.Unless((normal ? pass.NormalTaken : pass.InvestTaken).TryAdd(level, Now), ErrorType.RepeatOperation);
        player.Give(reward, GainSource.BusinessLevelReward, show: !player.Due(reward).IsSmall());
        player.Send(TownMessages.UpdateGamerBusinessRewardsGet, normal, level);
    }
}
