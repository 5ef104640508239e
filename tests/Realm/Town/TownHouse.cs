namespace Morvex.Tests.Realm;

static class TownHouse
{
    public const int Hall = 1,
        Smithy = 2;

    /// <summary>Makes a player of this level, as displayed, with plenty of coins and gems and an undeveloped town.</summary>
    public static Seat Citizen(this RealmHouse house, int level, params Feature[] features) => house.Seat("Ann", player =>
        {
            player.AddExp(GamerLevelHelper.LevelToExp(level - 1));
            (player.DetailData.LongCoin, player.DetailData.Currency) = (200_000, 500);
            foreach (var feature in features.Append(Feature.UnlockFixTown))
                player.Unlock(feature);
        });

    /// <summary>Pays for all steps that are left in the building's current level.</summary>
    public static Heard Fill(this Seat seat, int id) =>
        seat.Do(TownMessages.BuildingInvest, id, true, seat.Ask(player => player.GetBuildingInfo(id)!.StepsLeft));
}
