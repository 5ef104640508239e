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

    /// They ask only where half of the places are free, and so many stay free beside them, for whoever comes next.
    const int Welcoming = 1;

    public GuildNeighboursArea(GameServer server)
        : base(server)
    {
        Hears<MovedIn>(Settle);
        Hears<JoinedGuild>((_, deed) => MakeRoom(deed.GuildId));
        Hears<AskedGuild>((_, deed) => MakeRoom(deed.GuildId));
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
        // A player has handed him the guild: he lets everybody in.
        if (guild.Member(neighbour.Id)!.Position == FirmTitle.President && !guild.IsFull && guild.Applications is [var first, ..])
            JoiningArea.Decide(neighbour, first.UserID, accept: true);
    }

    /// Guilds that players lead, and that a neighbour may ask.
    static IEnumerable<Guild> Hosts(GameServer server) =>
        server.Guilds.Where(guild =>
            !guild.IsForsaken
            && guild.Members.Count + guild.Applications.Count < guild.Info.Member_Limit / 2
            && Due(guild.NeighboursAskAgain)
            && guild.LeaderIds.Except(guild.NeighbourIds).Any()
        );

    /// No neighbour holds a place that a player has asked for: those who ask themselves go elsewhere, and of the members
    /// the last who came leave.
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

    /// He may apply: he is in no guild, or in one that its players have forsaken.
    static bool IsFree(Player neighbour) =>
        Due(neighbour.MayJoin) && (neighbour.Guild is not { } guild || guild is { IsForsaken: true, NeighbourRow: null });

    /// How many neighbours the guilds of players still lack when all who are free have come.
    internal static int Lacking(GameServer server)
    {
        using var reading = server.Records.Read();
        int places = Hosts(server).Sum(guild => Math.Max(0, Places(guild)));
        if (places == 0)
            return 0;
        var waiting = server.Guilds.SelectMany(guild => guild.Applications).Where(JoiningArea.Waits).Select(held => held.UserID);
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
