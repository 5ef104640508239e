using static Morvex.Lib.DungeonMessages;

namespace Morvex.Tests.Realm;

/// <summary>Players for the tests of the dungeon.</summary>
static class Delver
{
    /// <summary>Makes a player without items, but with this many awake heroes of a level, who wear gear of a tier.</summary>
    public static Seat Seat(RealmHouse house, string name, int heroes, int level, int tier, int soulExp = 0) => house.Seat(name, player =>
        {
            player.SoulEquips.AddRange(SampleTeam.Souls(heroes));
            foreach (var soul in player.SoulEquips)
            {
                soul.Exp = soulExp;
                player.DetailData.HeroInfos.RemoveAll(known => known.DataID == soul.HeroID);
                player.DetailData.HeroInfos.Add(
                    new()
                    {
                        DataID = soul.HeroID,
                        Level = level,
                        LevelLimit = level,
                        State = HeroState.Normal,
                    }
                );
                player.Equipments.AddRange(SampleTeam.Gear(player.Hero(soul.HeroID).Source!, tier, player.DetailData));
            }
            player.DetailData.Currency = 100;
        });

    public static Heard SetOut(this Seat seat, SecretEnvMode mode = SecretEnvMode.easy)
    {
        seat.Do(AskSyncSecretTeam, seat.Look(player => player.SoulEquips.ConvertAll(soul => soul.HeroID)));
        return seat.Do(AskStartSecretGame, mode);
    }

    public static SecretEnvironmentInfo Map(this Player player) =>
        player.DungeonMaps.Find(map => map.Difficulty == player.Dungeon.CurrentMode)!;

    public static SecretCellData Here(this Player player) => player.Map().Cell(player.Dungeon.PlayerMapPos)!;
}
