namespace Morvex.Tests.Realm;

static class TownHouse
{
    public const int Hall = 1,
        Smithy = 2;

    /// A keeper of that level, as it is shown, with a full purse and a town that is yet to be built.
    public static Seat Citizen(this RealmHouse house, int level, params Feature[] features) => house.Seat("Ann", player =>
        {
            player.AddExp(GamerLevelHelper.LevelToExp(level - 1));
            (player.DetailData.LongCoin, player.DetailData.Currency) = (200_000, 500);
            foreach (var feature in features.Append(Feature.UnlockFixTown))
                player.Unlock(feature);
        });

    /// Pays all steps that its level still takes.
    public static Heard Fill(this Seat seat, int id) =>
        seat.Do(TownMessages.BuildingInvest, id, true, seat.Ask(player => player.GetBuildingInfo(id)!.StepsLeft));
}
