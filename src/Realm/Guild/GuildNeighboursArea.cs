using Morvex.Lib;

namespace Morvex.Realm;

/// What neighbours do about guilds: most have their own, the others apply to those of players.
sealed class GuildNeighboursArea : Area
{
    /// What a neighbour brings his guild in an hour of his play. His coins are a part of what his shop would clear.
    const double CreditAnHour = 120,
        ExpAnHour = 30,
        CoinShare = 0.05;

    /// A player's guild that has fewer members and applicants is lonely. Then some neighbours are made for it, if none is free.
    const int Company = 6;

    public GuildNeighboursArea(GameServer server)
        : base(server) => Hears<MovedIn>(Settle);

    void Settle(Player neighbour, MovedIn deed)
    {
        if (ConfigCache.NeighbourConfig.Guilds.GetBySourceID(deed.Row.Guild) is not { } row)
            return;
        var guild = Server.Guilds.FirstOrDefault(guild => RowOf(guild) == row) ?? Server.FindGuild(row.SourceName) ?? Found(row);
        if (!guild.PeopleIds.Any())
            neighbour.Join(guild);
    }

    Guild Found(NeighbourGuildSource row)
    {
        var guild = Server.FoundGuild(row.SourceName);
        (guild.Info.BadgeCenter, guild.Info.AutoAcceptApplication) = (row.Emblem, true);
        (guild.Row, guild.NoticeKey) = (row.SourceID, row.Notice);
        guild.Info.OwnedBadgeCenter.Add(row.Emblem);
        Server.AddGuildExp(guild, row.Exp);
        Server.RenameGuild(guild, row.NameIn(Server.Roster.Language));
        return guild;
    }

    /// Theirs are named anew. One whose name a player's guild has taken keeps the one it has.
    internal static void Translate(GameServer server, int language)
    {
        foreach (var guild in server.Guilds)
        {
            if (RowOf(guild) is not { } row || !server.RenameGuild(guild, row.NameIn(language)))
                continue;
            guild.Row = row.SourceID;
            if (guild.Members.Find(member => member.Position == FirmTitle.President) is { } president)
                guild.Info.FounderName = server.Find(president.UserID)!.Role.Name;
            foreach (int member in guild.PeopleIds.Where(server.IsOnline))
                server.Find(member)!.SendGuild();
        }
    }

    /// Of a guild of neighbours. Games of earlier builds know it by its English name only.
    static NeighbourGuildSource? RowOf(Guild guild) =>
        Array.Find(ConfigCache.NeighbourConfig.Guilds, row =>
            row.SourceID == guild.Row || guild is { Row: 0, NoticeKey: not "" } && row.SourceName == guild.Info.Name
        );

    public override void Act(Player neighbour, DateTime at, Random dice)
    {
        if (IsFree(neighbour))
            LookForGuild(neighbour);
        if (neighbour.Guild is not { } guild)
            return;
        KeepUp(neighbour, guild);
        // A player has handed him the guild: he lets everybody in.
        if (guild.Member(neighbour.Id)!.Position == FirmTitle.President && !guild.IsFull && guild.Applications is [var first, ..])
            JoiningArea.Decide(neighbour, first.UserID, accept: true);
    }

    /// Guilds that players lead, and that a neighbour may ask.
    static IEnumerable<Guild> Hosts(GameServer server) =>
        server.Guilds.Where(guild =>
            guild is { IsFull: false, IsForsaken: false }
            && Due(guild.NeighboursAskAgain)
            && guild.LeaderIds.Except(guild.NeighbourIds).Any()
        );

    static int Places(Guild guild) => Company - guild.Members.Count - guild.Applications.Count;

    /// He may apply: he is in no guild, or in one that its players have forsaken. Its president goes last.
    static bool IsFree(Player neighbour) =>
        Due(neighbour.MayJoin)
        && (neighbour.Guild is not { } guild || guild.IsForsaken && !IsOfNeighbours(guild) && !Presides(neighbour, guild));

    static bool Presides(Player neighbour, Guild guild) =>
        guild.Members.Count > 1 && guild.Member(neighbour.Id)!.Position == FirmTitle.President;

    static bool IsOfNeighbours(Guild guild) => RowOf(guild) != null;

    /// How many neighbours the guilds of players still lack when all who are free have come.
    internal static int Lacking(GameServer server)
    {
        using var reading = server.Records.Read();
        int places = Hosts(server).Sum(guild => Math.Max(0, Places(guild)));
        if (places == 0)
            return 0;
        var waiting = server.Guilds.SelectMany(guild => guild.Applications).Select(application => application.UserID);
        return places - server.Neighbours.Except(waiting).Count(id => IsFree(server.Find(id)!));
    }

    /// He waits for one answer at a time, and goes where company is needed most. He leaves a guild only for a lonely one.
    void LookForGuild(Player neighbour)
    {
        if (Server.Guilds.Any(guild => JoiningArea.Awaits(neighbour, guild)))
            return;
        if (Hosts(Server).MaxBy(Places) is not { } loneliest)
            return;
        if (neighbour.Guild != null)
        {
            if (Places(loneliest) <= 0)
                return;
            neighbour.LeaveGuild();
            neighbour.Card.AppliesAgain = Now;
        }
        JoiningArea.Apply(neighbour, loneliest);
    }

    /// Guilds without a player run no missions: what they would have gained follows from their members' hours.
    void KeepUp(Player neighbour, Guild guild)
    {
        if (guild.PeopleIds.Any())
            return;
        var (member, standing) = (guild.Member(neighbour.Id)!, neighbour.Standing);
        int credit = Math.Max(0, (int)(standing.Hours * CreditAnHour) - member.ContributeCredits);
        long coins = Math.Max(0, (long)(standing.Hours * standing.CoinsPerHour * CoinShare) - member.ContributeCoins);
        neighbour.Contribute(coins, credit);
        Server.AddGuildExp(guild, Exp(member.ContributeCredits) - Exp(member.ContributeCredits - credit));

        static int Exp(int credit) => (int)(credit / CreditAnHour * ExpAnHour);
    }
}
