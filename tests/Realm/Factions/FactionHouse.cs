namespace Morvex.Tests.Realm;

/// <summary>Makes players who have unlocked the factions, or the raid as well.</summary>
static class FactionHouse
{
    public static Seat Supplier(this RealmHouse house, string name)
    {
        var seat = house.Keeper(name);
        seat.Change(player =>
        {
            player.Unlock(Feature.UnlockLegionOrder);
            player.Equipments.Clear();
        });
        house.Pass(TimeSpan.FromSeconds(1));
        seat.Listen();
        return seat;
    }

    /// <summary>A supplier with access to the raid, whose heroes are strong enough for the easy fight.</summary>
    public static Seat Raider(this RealmHouse house, string name)
    {
        var seat = house.Supplier(name);
        seat.Change(player =>
        {
            player.Unlock(Feature.UnlockEvilWar);
            player.DetailData.HeroInfos.ForEach(hero => hero.Level = hero.LevelLimit = 30);
        });
        house.Pass(TimeSpan.FromSeconds(1));
        seat.Listen();
        return seat;
    }

    public static void Stock(this Seat seat, int equipment, int count, Quality quality = Quality.Common) =>
        seat.Change(player =>
            player.Give(new GamerCommand(GamerCommandType.Add_CommonEquipment_Count + (int)quality, equipment, count), GainSource.GMGrant)
        );

    public static long Coins(this Seat seat) => seat.Ask(player => player.DetailData.LongCoin);
}
