using Morvex.Lib;

namespace Morvex.Realm;

/// What neighbours do about guilds: most have their own, the others apply to those of players.
sealed class GuildNeighboursArea : Area
{
    /// What a neighbour brings his guild in an hour of his play. His coins are a part of what his shop would clear.
    const double CreditAnHour = 120,
        ExpAnHour = 30,
        CoinShare = 0.05;

    public GuildNeighboursArea(GameServer server)
        : base(server) => Hears<MovedIn>(Settle);

    void Settle(Player neighbour, MovedIn deed)
    {
        if (ConfigCache.NeighbourConfig.Guilds.GetBySourceID(deed.Row.Guild) is not { } row)
            return;
        var guild = Server.FindGuild(row.SourceName) ?? Found(row);
        if (!guild.PeopleIds.Any())
            neighbour.Join(guild);
    }

    Guild Found(NeighbourGuildSource row)
    {
        var guild = Server.FoundGuild(row.SourceName);
        (guild.Info.BadgeCenter, guild.Info.AutoAcceptApplication, guild.NoticeKey) = (row.Emblem, true, row.Notice);
        guild.Info.OwnedBadgeCenter.Add(row.Emblem);
        Server.AddGuildExp(guild, row.Exp);
        return guild;
    }

    public override void Act(Player neighbour, DateTime at, Random dice)
    {
        if (neighbour.Guild is not { } guild)
        {
            LookForGuild(neighbour);
            return;
        }
        KeepUp(neighbour, guild);
        // A player has handed him the guild: he lets everybody in.
        if (guild.Member(neighbour.Id)!.Position == FirmTitle.President && !guild.IsFull && guild.Applications is [var first, ..])
            JoiningArea.Decide(neighbour, first.UserID, accept: true);
    }

    /// He waits for one answer at a time, and goes where company is needed most.
    void LookForGuild(Player neighbour)
    {
        if (!Due(neighbour.MayJoin))
            return;
        var ofPlayers = Server.Guilds.Where(guild => guild.LeaderIds.Except(guild.NeighbourIds).Any()).ToList();
        if (ofPlayers.Exists(guild => guild.HasApplicationOf(neighbour.Id)))
            return;
        if (ofPlayers.Where(guild => !guild.IsFull).MinBy(guild => guild.Members.Count + guild.Applications.Count) is { } smallest)
            JoiningArea.Apply(neighbour, smallest);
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
