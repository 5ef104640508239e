namespace Morvex.Realm;

/// <summary>Offers for players who reach a level. Only levels with an offer are sent to the client: any other would restart an older offer.</summary>
sealed class LevelOfferArea(GameServer server) : Area(server)
{
    public override void Advance(Player player)
    {
        foreach (var offer in ConfigCache.LevelPurchaseArray)
            if (offer.RequireLevel <= player.KeeperLevel() && !player.LevelsReached.Exists(reached => reached.Level == offer.RequireLevel))
            {
                var reached = new LevelAchieveInfo { Level = offer.RequireLevel, AchieveUtcTime = Now };
                player.LevelsReached.Add(reached);
                player.Send(OfferMessages.NewLevelAchieve, reached);
            }
    }

    public static bool Runs(Player player, int id) =>
        ConfigCache.LevelPurchaseArray.GetBySourceID(id) is { } offer
        && player.LevelsReached.Exists(reached =>
            reached.Level >= offer.RequireLevel && (Now - reached.AchieveUtcTime).TotalHours < offer.LimitHours
        );
}
