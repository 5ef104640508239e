namespace Morvex.Realm;

/// <summary>The neighbours' accounts, and whose turn is next.</summary>
[ProtoContract]
sealed class Roster
{
    [ProtoMember(1)]
    public List<int> Ids { get; } = [];

    [ProtoMember(2)]
    public DateTime NextRound { get; set; }

    [ProtoMember(3)]
    public int Turns { get; set; }

    /// <summary>
    /// Hours of play of the player who has come furthest. Neighbours progress with these hours and not with the calendar, so players lose no rank while they
    /// are away.
    /// </summary>
    [ProtoMember(4)]
    public double Hours { get; set; }

    /// <summary>Number of extra neighbours, such as Cog 2.0. They have no table row of their own, and are created when players' guilds lack members.</summary>
    [ProtoMember(5)]
    public int Successors { get; set; }

    /// <summary>The first player's language, in which neighbours and their guilds were named. Other players read these names in their own languages.</summary>
    [ProtoMember(6)]
    public int Language { get; set; }
}

/// <summary>A neighbour's account was made.</summary>
public sealed record MovedIn(NeighbourSource Row) : Deed;

public sealed partial class GameServer
{
    internal Roster Roster => Record<Roster>("neighbours");

    /// <summary>The ids of the keepers whom the computer plays.</summary>
    public IReadOnlyList<int> Neighbours => Roster.Ids;
}

/// <summary>
/// Keepers played by the computer: real accounts that nobody can sign in to. Each gets a turn every few minutes, in which every area lets them act.
/// </summary>
sealed class NeighbourArea(GameServer server) : Area(server)
{
    /// <summary>Suffix of every neighbour's name. Players can't use it, because their names can't contain brackets.</summary>
    const string Mark = " [bot]";

    /// <summary>Number of rounds in which every neighbour gets a turn, however many there are.</summary>
    const int RoundsACycle = 6;

    /// <summary>Maximum number of missed turns that each neighbour catches up on after a period without players.</summary>
    const int MadeUp = 2;

    /// <summary>The number of an extra neighbour, such as Cog 2.0, is the row's id plus this times the version.</summary>
    const int AVersion = 1000;

    /// <summary>A quick player counts as having played at least this share of the usual hours to their level, so that they lead but have rivals.</summary>
    const double QuickShare = 0.75;

    /// <summary>If a player gets ahead by this factor, all neighbours catch up at once.</summary>
    const double Leap = 1.25;

    /// <summary>A neighbour's shop is worth about this share of what it would have earned so far at its current rate.</summary>
    const double KeptShare = 0.5;

    static readonly TimeSpan round = TimeSpan.FromMinutes(1),
        cycle = round * RoundsACycle;

    static NeighbourConfig Table => ConfigCache.NeighbourConfig;

    public override void Advance()
    {
        if (!Server.Options.Neighbours)
            return;
        var roster = Server.Roster;
        if (roster.Ids.Count == 0)
            roster.Language = Server.Find(Server.Visitor)?.Card.Language ?? 0;
        foreach (var row in Table.Neighbours.Skip(roster.Ids.Count - roster.Successors))
            roster.Ids.Add(MoveIn(row, row.SourceID));
        if (roster.Ids.Count == 0 || roster.NextRound > Now && roster.NextRound <= Now + round)
            return;
        if (roster.NextRound < Now - cycle * MadeUp || roster.NextRound > Now)
            roster.NextRound = Now - cycle * MadeUp;
        for (; roster.NextRound <= Now; roster.NextRound += round)
        for (int i = 0; i < roster.Ids.Count; i += RoundsACycle)
            PlanTurn(roster.Ids[roster.Turns++ % roster.Ids.Count], roster.NextRound);
        for (int lacking = GuildNeighboursArea.Lacking(Server); lacking > 0; lacking--)
            PlanTurn(MakeSuccessor(roster), Now);
    }

    void PlanTurn(int id, DateTime at) => Server.Afterwards(() => Turn(Server.Find(id)!, at));

    public override void Advance(Player player)
    {
        if (!Server.Options.Neighbours)
            return;
        var roster = Server.Roster;
        double hours = Math.Max(player.Card.MinutesPlayed / 60.0, QuickShare * Table.HoursTo(player.KeeperLevel()));
        if (hours > Math.Max(1, roster.Hours * Leap))
            roster.NextRound = Now - cycle;
        roster.Hours = Math.Max(roster.Hours, hours);
    }

    /// <summary>A neighbour's name, for example Cog, or Cog 2.0 for a later model. Null for people.</summary>
    internal static string? NameOf(int number, int language)
    {
        if (Table.Neighbours.GetBySourceID(number % AVersion) is not { } row)
            return null;
        int version = number / AVersion;
        return row.NameIn(language) + (version == 0 ? "" : $" {version}.0") + Mark;
    }

    int MakeSuccessor(Roster roster)
    {
        var row = Table.Neighbours[roster.Successors % Table.Neighbours.Length];
        int version = roster.Successors / Table.Neighbours.Length + 2;
        int id = MoveIn(row, row.SourceID + version * AVersion);
        roster.Successors++;
        roster.Ids.Add(id);
        return id;
    }

    int MoveIn(NeighbourSource row, int number)
    {
        // Nobody can log in: registration refuses names with control characters, and the password is random and not stored.
        int id = Server.Accounts.Add($"\aneighbour {number}", Passwords.Hash(Passwords.Random(), Passwords.RandomRounds));
        var neighbour = Server.Find(id)!;
        neighbour.Role.Name = NameOf(number, Server.Roster.Language)!;
        (neighbour.Card.Neighbour, neighbour.Card.IconCenter, neighbour.Card.IconBorder) = (number, row.Portrait, Table.Frame);
        if (number == row.SourceID)
            neighbour.Did(new MovedIn(row));
        return id;
    }

    void Turn(Player neighbour, DateTime at)
    {
        var standing = neighbour.Standing;
        (neighbour.Role.Exp, neighbour.Role.LastLogin) = (GamerLevelHelper.LevelToExp(standing.Level), at);
        neighbour.SetShopValue((long)(standing.CoinsPerHour * (1 + standing.Hours * KeptShare)));
        foreach (var area in Server.Areas)
            area.Act(neighbour, at, Server.Dice);
    }
}
