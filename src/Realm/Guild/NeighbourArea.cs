namespace Morvex.Realm;

/// The neighbours' accounts, and whose turn is next.
[ProtoContract]
sealed class Roster
{
    [ProtoMember(1)]
    public List<int> Ids { get; } = [];

    [ProtoMember(2)]
    public DateTime NextRound { get; set; }

    [ProtoMember(3)]
    public int Turns { get; set; }

    /// Those of the player who has come furthest. Neighbours grow with them and not with the calendar, so absence costs no rank.
    [ProtoMember(4)]
    public double Hours { get; set; }

    /// Those among them who have no row of their own: later models, made when guilds lacked company.
    [ProtoMember(5)]
    public int Successors { get; set; }

    /// Of who came first: in it they and their guilds got their names, which stay. Each reads them in his own.
    [ProtoMember(6)]
    public int Language { get; set; }
}

/// A neighbour's account was made.
public sealed record MovedIn(NeighbourSource Row) : Deed;

public sealed partial class GameServer
{
    internal Roster Roster => Record<Roster>("neighbours");

    /// The ids of the keepers whom the computer plays.
    public IReadOnlyList<int> Neighbours => Roster.Ids;
}

/// Wind-up keepers: real accounts that nobody can sign in to. Each gets a turn every few minutes, in which every area lets him act.
sealed class NeighbourArea(GameServer server) : Area(server)
{
    /// No player can have it: names hold no brackets.
    const string Mark = " [bot]";

    /// Everybody has had a turn after so many rounds, however many there are.
    const int RoundsACycle = 6;

    /// After an absence each gets so many turns at most.
    const int MadeUp = 2;

    /// The number of a later model is that of his row and so much for each version.
    const int AVersion = 1000;

    /// A player who is quick is taken to have played this part of the usual hours to his level, so that he leads but has rivals.
    const double QuickShare = 0.75;

    /// The neighbours have fallen behind by so much that all catch up at once.
    const double Leap = 1.25;

    /// A shop is worth about this part of what it has cleared, were it always as it is now.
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

    /// Cog 2.0 follows Cog. None for people.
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
        // Registration refuses names with control characters, and nobody learns the password.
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
