namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>Null if the player is in no guild.</summary>
    public Guild? Guild => server.GuildOf(Card);

    /// <summary>The player's guild. Refuses the request if there is none.</summary>
    public Guild OwnGuild => Guild ?? throw new Refusal(ErrorType.NotInFirm);

    /// <summary>The player's guild. Refuses the request unless the player has this title or a higher one.</summary>
    public Guild GuildLedAs(FirmTitle title) =>
        OwnGuild.Member(Id)!.Position <= title ? OwnGuild : throw new Refusal(ErrorType.FirmPermissionDenied);

    /// <summary>When the player may join a guild again.</summary>
    internal DateTime MayJoin => IsNeighbour ? Card.AppliesAgain : DetailData.NextFirmDate;

    /// <summary>Adds the player to a guild. Its first member becomes president.</summary>
    public void Join(Guild guild)
    {
        if (Guild != null)
            throw new Refusal(ErrorType.AlreadyInFirm);
        if (guild.IsFull)
            throw new Refusal(ErrorType.CountLimit);
        var member = new FirmMemberInfo
        {
            UserID = Id,
            Position = FirmTitle.Member,
            JoinDatetime = SystemClock.UtcNow,
            ShopValue = Card.ShopValue,
        };
        if (guild.Members.Count == 0)
            (member.Position, guild.Info.FounderName) = (FirmTitle.President, Role.Name);
        server.To(guild).Send(GuildMessages.NewMember, member);
        if (!IsNeighbour)
            server.MissionOf(guild).RenewFor(this);
        guild.Members.Add(member);
        if (IsNeighbour)
            guild.NeighbourIds.Add(Id);
        Card.GuildId = guild.Id;
        server.Rank(guild);
        SendGuild();
        Did(new GuildJoined(guild.Id));
    }

    /// <summary>
    /// Takes the player out of their guild, which is deleted with its last member. They can't join another for a while; if removed, at most for as long as they
    /// were members.
    /// </summary>
    public void LeaveGuild(bool removed = false)
    {
        var guild = OwnGuild;
        var membership = SystemClock.UtcNow - guild.Member(Id)!.JoinDatetime;
        guild.Members.RemoveAll(member => member.UserID == Id);
        guild.NeighbourIds.Remove(Id);
        Card.GuildId = 0;
        if (guild.Members.Count == 0)
            server.RemoveGuild(guild);
        else
            server.Rank(guild);
        SendGuild();
        var wait = TimeSpan.FromMinutes(ConfigCache.PlayerConfig.FirmQuitMinitueCD);
        WaitAfter(guild.InfoFor(this).Name, removed && membership < wait ? membership : wait);
        Did(new GuildLeft(guild.Id));
    }

    void WaitAfter(string guildName, TimeSpan wait)
    {
        var again = SystemClock.UtcNow + wait;
        if (IsNeighbour)
            Card.AppliesAgain = again;
        else
            (DetailData.LastFirmName, DetailData.NextFirmDate) = (guildName, again);
        Send(GuildMessages.LeaveFirmAndSetLastFirmNameCDTime, guildName, again);
    }

    /// <summary>Sends everything that the client keeps about the player's guild, or that there is none.</summary>
    internal void SendGuild()
    {
        if (!Online)
            return;
        if (Guild is not { } guild)
        {
            Send(GuildMessages.SendMyFirmAndMemberInfo, false, null, [], [], default, null, []);
            return;
        }
        var mission = server.MissionOf(guild);
        Send(
            GuildMessages.SendMyFirmAndMemberInfo,
            true,
            guild.InfoFor(this),
            guild.Members,
            server.RanksOf(guild),
            SystemClock.UtcNow,
            mission.InfoFor(this),
            mission.Heroes
        );
        if (guild.LeaderIds.Contains(Id))
            Send(GuildMessages.UpdateFirmMemberApplicationList, guild.Applications);
    }

    // ---- credit

    public void EarnCredit(int amount, GainSource reason)
    {
        Contribute(credit: amount);
        if (IsNeighbour)
            return;
        Send(GuildMessages.SyncCredit, DetailData.Credit = checked(DetailData.Credit + amount), reason);
        Did(new CreditEarned(amount));
    }

    public void PayCredit(int price)
    {
        if (DetailData.Credit < price)
            throw new Refusal(ErrorType.NoEnoughCredit);
        DetailData.Credit -= price;
    }

    /// <summary>Counts what the player has earned through the guild towards its toplists.</summary>
    public void Contribute(long coins = 0, int credit = 0)
    {
        if (Guild is not { } guild)
            return;
        var (member, info) = (guild.Member(Id)!, guild.Info);
        (member.ContributeCoins, info.TotalCoin) = (Sum(member.ContributeCoins, coins), Sum(info.TotalCoin, coins));
        (member.ContributeCredits, info.TotalCredit) = (Sum(member.ContributeCredits, credit), Sum(info.TotalCredit, credit));
        server.Rank(guild);

        static int Sum(int held, long more) => (int)Math.Min(held + more, int.MaxValue);
    }
}
