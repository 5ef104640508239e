using static Morvex.Lib.DungeonMessages;

namespace Morvex.Tests.Play;

// The dungeon: the keeper plays each open map once with the best heroes, spends no gems there, and buys puzzle pieces with its coins.
public sealed partial class Keeper
{
    /// <summary>Seconds for a roll of the die and the walk after it.</summary>
    const double Roll = 7;

    /// <summary>A team is only sent if its chance against the boss is at least this high.</summary>
    const float Daring = 0.8f;

    [Habit(Rank.Task, every: 15)]
    Act? GoDown(Player me)
    {
        if (me.SoulEquips.Count == 0 || me.Dungeon.InSecretEnvironment || SecondsLeft < Evening)
            return null;
        if (me.DungeonMaps.Exists(map => map.HasExpired))
            return new("fetches dungeon maps", Trip, AskRenewSecretGame.Pack());
        var team = me
            .SoulEquips.Select(soul => SecretMember.Of(me, me.KnownHero(soul.HeroID)!, soul))
            .Where(member => member.Hero.isNormal)
            .OrderByDescending(member => member.Hero.Level)
            .Take(me.TeamLimit)
            .ToList();
        var map = me
            .DungeonMaps.OrderByDescending(map => map.Difficulty)
            .FirstOrDefault(map =>
                !map.IsWon
                && me.SoulEquips.Count >= map.Difficulty.SoulsNeeded()
                && SecretTeam.Attack(new(), team, [], [], 0, map.MapID)
                    >= Daring * map.FinishCell!.battletask!.battledatas.Max(boss => boss.enemy_power)
                && FoodOf(me) >= map.Difficulty.StartCost() + team.Count * (map.celldatas.Count - map.LastReachCellID) / 3
            );
        return map == null
            ? null
            : new(
                "goes down to the dungeon",
                Trip + Look + Press * team.Count,
                AskSyncSecretTeam.Pack(team.ConvertAll(member => member.Hero.DataID)),
                AskStartSecretGame.Pack(map.Difficulty)
            )
            {
                Note = $"{map.Difficulty}",
                Then = () => Remember(nameof(Explore)),
            };
    }

    /// <summary>Returns the food for the dungeon, including what has grown since the realm last updated it.</summary>
    static int FoodOf(Player me) =>
        me.Dungeon.SecretEnvironmentMP
        + (int)
            Math.Min(
                me.Dungeon.MissingFood(),
                (Now - me.Dungeon.LastGetMPDateTime).TotalSeconds / DungeonRules.Table.seconds2mp.seconds * DungeonRules.Table.seconds2mp.mp
            );

    [Habit(Rank.Chore, every: 20)]
    Act? Explore(Player me) => me.Dungeon.InSecretEnvironment ? NextInDungeon(me) : null;

    /// <summary>Returns the simplest next act. The keeper knows every answer, and leaves when the food or the free boxes run out.</summary>
    public static Act NextInDungeon(Player me)
    {
        var map = me.DungeonMaps.Find(map => map.Difficulty == me.Dungeon.CurrentMode)!;
        var here = map.Cell(me.Dungeon.PlayerMapPos)!;
        bool hasKey = me.Items.Exists(item => item is { Count: > 0, Source.Command.Type: GamerCommandType.Add_SecretBoxKey });
        return here switch
        {
            { IsWon: true } when map.FinalBoxFreeCount > 0 => new(
                "opens a final box",
                Look + Press,
                PlayerOpenFinalBox.Pack(map.FinalRewardInfo.Find(box => !box.GotReward)!.index, map.Difficulty)
            ),
            { IsWon: true } => new($"wins in the dungeon, {map.Difficulty}", Trip, AskEndSecretGame.Pack()),
            { CanRollFrom: true } when FoodOf(me) < me.Dungeon.MoveCost(here) => new(
                "leaves the dungeon hungry",
                Trip,
                AskEndSecretGame.Pack()
            ),
            { CanRollFrom: true } => new("rolls", Roll, PlaySecretGame_Roll.Pack()),
            { battletask: not null } => new("fights a monster", Look + Press * 2, PlaySecretGame_Battle.Pack()),
            { EventWord: CellEvent.Box } => new(
                "finds a box",
                Look + Press,
                hasKey ? PlayerOpenEventBox.Pack(false) : PlayerGiveupEventBox.Pack()
            ),
            { eventtask.eventdata: { } quiz } => new("answers a riddle", Trip, PlaySecretGame_Event.Pack(quiz.answer)),
            _ => new("declines an offer", Look + Press, PlayerSecretGameExchange.Pack(false)),
        };
    }

    [Habit(Rank.Growth, every: 600)]
    Act? BuyPuzzlePiece(Player me)
    {
        if (me.SoulEquips.Count == 0)
            return null;
        if (me.Dungeon.StoreRenewTime <= Now)
            return new("looks into the dungeon shop", Trip, AskSyncSecretShop.Pack());
        var good = me.DungeonShop(gems: false)
            .Find(good =>
                good is { Sold: false, ItemCMD: { Type: GamerCommandType.Add_BlockImg_Part } piece }
                && good.Price <= me.Dungeon.SecretCoin
                && !me.PuzzleBook.Of(piece.Target).Contains(piece.Value)
            );
        return good == null ? null : new("buys a puzzle piece", Trip + Press * 2, BuyItemFromSecretShop.Pack(good.Index, false));
    }
}
