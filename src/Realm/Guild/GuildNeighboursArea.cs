namespace Morvex.Realm;

/// <summary>Lets neighbours take part in guilds. Most are in guilds of their own, the others apply to players' guilds.</summary>
sealed class GuildNeighboursArea : Area
{
    /// <summary>What a neighbour contributes to the guild per hour of play. The coins are a share of what the neighbour's shop would earn.</summary>
    const double CreditAnHour = 120,
        ExpAnHour = 30,
        CoinShare = 0.05;

    /// <summary>A player's guild with fewer members and applicants than this is lonely. If no neighbour is free to join it, new ones are created.</summary>
    const int Company = 6;

    /// <summary>Number of places in a guild that neighbours leave free for the next player.</summary>
    const int Welcoming = 1;

    public GuildNeighboursArea(GameServer server)
        : base(server)
    {
        Hears<MovedIn>(Settle);
        Hears<GuildJoined>((_, deed) => MakeRoom(deed.GuildId));
        Hears<GuildApplicationSent>((_, deed) => MakeRoom(deed.GuildId));
    }

    void Settle(Player neighbour, MovedIn deed)
    {
        if (ConfigCache.NeighbourConfig.Guilds.GetBySourceID(deed.Row.Guild) is not { } row)
            return;
        var guild = Server.Guilds.FirstOrDefault(guild => guild.NeighbourRow == row) ?? Server.FindGuild(NameOf(row)) ?? Found(row);
        if (!guild.PeopleIds.Any())
            neighbour.Join(guild);
    }

    string NameOf(NeighbourGuildSource row) => row.NameIn(Server.Roster.Language);

    Guild Found(NeighbourGuildSource row)
    {
        var guild = Server.FoundGuild(NameOf(row));
        (guild.Info.BadgeCenter, guild.Row, guild.NoticeKey) = (row.Emblem, row.SourceID, row.Notice);
        guild.Info.OwnedBadgeCenter.Add(row.Emblem);
        Server.AddGuildExp(guild, row.Exp);
        return guild;
    }

    public override void Act(Player neighbour, DateTime at, Random dice)
    {
        if (IsFree(neighbour))
            LookForGuild(neighbour);
        if (neighbour.Guild is not { } guild)
            return;
        KeepUp(neighbour, guild);
        // If a player has made the neighbour president, everybody is let in.
        if (guild.Member(neighbour.Id)!.Position == FirmTitle.President && !guild.IsFull && guild.Applications is [var first, ..])
            JoiningArea.Decide(neighbour, first.UserID, accept: true);
    }

    /// <summary>Guilds that are led by players and to which neighbours may apply.</summary>
    static IEnumerable<Guild> Hosts(GameServer server) =>
        server.Guilds.Where(guild =>
            !guild.IsForsaken
            && guild.Members.Count + guild.Applications.Count < guild.Info.Member_Limit / 2
            && Due(guild.NeighboursAskAgain)
            && guild.LeaderIds.Except(guild.NeighbourIds).Any()
        );

    /// <summary>
    /// Makes neighbours give up places that players have applied for: first the applicants among them withdraw, then those who joined last leave.
    /// </summary>
    void MakeRoom(int guildId)
    {
        if (Server.FindGuild(guildId) is not { } guild)
            return;
        int most = guild.Info.Member_Limit - Welcoming;
        var neighbours = guild.Applications.Select(held => held.UserID).Intersect(Server.Neighbours).ToList();
        if (guild.Members.Count + guild.Applications.Count - neighbours.Count >= most)
            foreach (int asking in neighbours)
                JoiningArea.Close(Server, guild, asking, FirmMemberApplicationResult.Expired);
        while (guild.Members.Count > most && guild.NeighbourIds is [_, ..])
        {
            int last = guild.NeighbourIds.OrderBy(id => guild.Member(id)!.Position).Last();
            Server.To(guild).Send(GuildMessages.LeaveFirmResult, true, last);
            Server.Find(last)!.LeaveGuild();
        }
    }

    static int Places(Guild guild) => Company - guild.Members.Count - guild.Applications.Count;

    /// <summary>True if the neighbour may apply to a guild: they are in none, or in one whose players no longer come.</summary>
    static bool IsFree(Player neighbour) =>
        Due(neighbour.MayJoin) && (neighbour.Guild is not { } guild || guild is { IsForsaken: true, NeighbourRow: null });

    /// <summary>How many neighbours the players' guilds would still lack if all who are free joined.</summary>
    internal static int Lacking(GameServer server)
    {
        using var reading = server.Records.Read();
        int places = Hosts(server).Sum(guild => Math.Max(0, Places(guild)));
        if (places == 0)
            return 0;
        var waiting = server.Guilds.SelectMany(guild => guild.Applications).Where(JoiningArea.Waits).Select(held => held.UserID);
        return places - server.Neighbours.Except(waiting).Count(id => IsFree(server.Find(id)!));
    }

    /// <summary>
    /// Applies to the guild that needs company most, unless the neighbour still waits for an answer. They leave a guild only for a lonely one.
    /// </summary>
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

    /// <summary>
    /// Adds what a neighbour has contributed to a guild without players. Such guilds run no missions, so it is calculated from the neighbour's hours of play.
    /// </summary>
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
