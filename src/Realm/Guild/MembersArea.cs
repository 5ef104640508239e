/*
 * Keeps titles, shop values and the time of the last visit up to date, driven by client requests
 * and by deeds such as `GuildLeft` and `ShopValued`. Requests about another member go through
 * `Subject`, which sets the answer for a refusal and checks the leader's title before `Retitle` or
 * `KickOut` applies its own rules. `NamePresident` must follow a change of president, because the
 * name is stored apart from the title. Messages about a departure are sent before `LeaveGuild`,
 * while the person is still a member.
 */
namespace Morvex.Realm;

/// <summary>Handles members' titles, and how they leave or dissolve a guild.</summary>
sealed class MembersArea : Area
{
    static readonly TimeSpan hour = TimeSpan.FromHours(1);

    public MembersArea(GameServer server)
        : base(server)
    {
        // Each request fixes the title that the member must hold now and the one they get, so a
        // president can hand over only to an officer.
        On(GuildMessages.PromoteFirmMember, (player, id) => Retitle(player, id, FirmTitle.Member, FirmTitle.Officer));
        On(GuildMessages.DemotionFirmMember, (player, id) => Retitle(player, id, FirmTitle.Officer, FirmTitle.Member));
        On(GuildMessages.AbdicateFirmMember, (player, id) => Retitle(player, id, FirmTitle.Officer, FirmTitle.President));
        On(GuildMessages.KickoutFirmMember, KickOut);
        On(GuildMessages.LeaveFirm, Leave);
        On(GuildMessages.DissolveFirm, Dissolve);
        Hears<ShopValued>(Revalue);
        Hears<Renamed>(
            (player, _) =>
            {
                if (player.Guild is { } guild && guild.Member(player.Id)!.Position == FirmTitle.President)
                    NamePresident(guild, player);
            }
        );
        Hears<GuildLeft>((_, deed) => Succeed(deed.GuildId));
        Counts<CreditEarned>(AchieveIDs.FirmCreditCount, deed => deed.Amount);
        Gives(GamerCommandType.Add_FirmCredit, (player, reward, reason) => player.EarnCredit(reward.Value, reason));
    }

    public override void Advance(Player player)
    {
        // Writes about once an hour at most, which is exact enough for the 14 days of
        // `IsForsaken`. `Duration` drops the sign, so a stored time more than an hour ahead is
        // corrected as well.
        if (player.Guild is { } guild && (Now - guild.Info.LastMemberOnlineDatetime).Duration() > hour)
            guild.Info.LastMemberOnlineDatetime = Now;
    }

    /// <summary>
    /// Makes another member president if the last one has left, preferably an active officer. Players hand over their title before they leave, but neighbours
    /// don't.
    /// </summary>
    void Succeed(int guildId)
    {
        if (Server.FindGuild(guildId) is not { } guild || guild.Members.Exists(member => member.Position == FirmTitle.President))
            return;
        // The first member stands in only if the guild has no players. `Members[0]` is read in
        // either case, so the guild must have a member; a dissolved one isn't found above.
        var coming = Player.WhoComes([.. guild.PeopleIds.DefaultIfEmpty(guild.Members[0].UserID).Select(id => Server.Find(id)!)]);
        var heir = coming.ConvertAll(player => guild.Member(player.Id)!).MinBy(member => member.Position)!;
        SetTitle(guild, heir, FirmTitle.President);
        NamePresident(guild, Server.Find(heir.UserID)!);
    }

    /// <summary>Sends the whole guild to its members, because only that message has the president's name.</summary>
    void NamePresident(Guild guild, Player president)
    {
        // This stored name serves guilds with a player as president. For a neighbour, `InfoFor`
        // puts in the name that suits each reader.
        guild.Info.FounderName = president.Role.Name;
        foreach (int online in guild.MemberIds.Where(Server.IsOnline))
            Server.Find(online)!.SendGuild();
    }

    void Revalue(Player player, ShopValued deed)
    {
        if (player.Guild is not { } guild)
            return;
        // The value must be stored before `Rank`, because the score for shop values is the sum
        // over the members.
        guild.Member(player.Id)!.ShopValue = deed.Value;
        Server.Rank(guild);
    }

    /// <summary>Finds a member of the leader's guild, or refuses the request if the leader's title is too low.</summary>
    static FirmMemberInfo Subject(Player leader, FirmTitle title, int id)
    {
        leader.IfRefused(why => leader.Send(GuildMessages.UpdateFirmMemberInfo, false, null, false, why, id));
        return leader.GuildLedAs(title).Member(id) ?? throw new Refusal(ErrorType.NoSuchFirmMember);
    }

    void Retitle(Player president, int id, FirmTitle from, FirmTitle to)
    {
        var member = Subject(president, FirmTitle.President, id);
        var guild = president.OwnGuild;
        // This also stops presidents from choosing themselves, since no request starts from
        // `President`.
        if (member.Position != from)
            throw new Refusal(ErrorType.Unknow);
        // Abdication skips this limit because it swaps two titles: of four officers one becomes
        // president, the old president takes the free place, and there are four again.
        if (to == FirmTitle.Officer && guild.Members.Count(other => other.Position == FirmTitle.Officer) >= Guild.MostOfficers)
            throw new Refusal(ErrorType.FirmOfficerLimited);
        // Stepping down first means that the guild doesn't have two presidents, not even in the
        // messages that `SetTitle` sends.
        if (to == FirmTitle.President)
            SetTitle(guild, guild.Member(president.Id)!, FirmTitle.Officer);
        SetTitle(guild, member, to);
        if (to == FirmTitle.Officer)
            Server.To([id]).Send(GuildMessages.UpdateFirmMemberApplicationList, guild.Applications);
        if (to == FirmTitle.President)
            NamePresident(guild, Server.Find(id)!);
    }

    void SetTitle(Guild guild, FirmMemberInfo member, FirmTitle title)
    {
        member.Position = title;
        Server.To(guild).Send(GuildMessages.UpdateFirmMemberInfo, true, member, true, ErrorType.NoError, member.UserID);
    }

    void KickOut(Player leader, int id)
    {
        // Officers have to be demoted before they can be removed, and leaders can't remove
        // themselves.
        if (Subject(leader, FirmTitle.Officer, id).Position != FirmTitle.Member)
            throw new Refusal(ErrorType.FirmPermissionDenied);
        var (guild, removed) = (leader.OwnGuild, Server.Find(id)!);
        Server.To(guild).Send(GuildMessages.KickoutFirmMemberResult, id, leader.Id);
        removed.LeaveGuild(removed: true);
        if (removed.IsNeighbour)
            JoiningArea.KeepNeighboursOut(guild);
        if (!removed.Online)
            removed.Mail("Mail_Removed", [], guild.InfoFor(removed).Name);
    }

    /// <summary>Presidents can't leave: they hand their title over first, or dissolve the guild.</summary>
    void Leave(Player player, int guildId)
    {
        player.IfRefused(_ => player.Send(GuildMessages.LeaveFirmResult, false, player.Id));
        var guild = player.OwnGuild;
        if (guild.Id != guildId || guild.Member(player.Id)!.Position == FirmTitle.President)
            throw new Refusal(ErrorType.FirmPermissionDenied);
        Server.To(guild).Send(GuildMessages.LeaveFirmResult, true, player.Id);
        player.LeaveGuild();
    }

    static void Dissolve(Player president, int guildId)
    {
        president.IfRefused(why => president.Send(GuildMessages.DissolveFirmResult, false, why));
        var guild = president.GuildLedAs(FirmTitle.President);
        if (guild.Id != guildId || guild.Members.Count > 1)
            throw new Refusal(ErrorType.Unknow);
        president.Send(GuildMessages.DissolveFirmResult, true, ErrorType.NoError);
        // The departure of the last member ends the guild, so `Succeed` finds none and looks for
        // no heir.
        president.LeaveGuild();
    }
}
