/*
 * Brings players and guilds together; the static methods also serve `GuildNeighboursArea` and
 * `GuildArea`. `Apply` either joins an open guild at once or puts an entry on
 * `guild.Applications`. `Decide` later turns that entry into a result, takes it off the list
 * through `Close` and, if it is accepted, lets the applicant join. `GuildJoined` then makes
 * `TakeBackOthers` clear the newcomer's remaining entries. An entry must be closed before the
 * join, or its leaders could be told that it expired.
 */
namespace Morvex.Realm;

/// <summary>Handles finding a guild, founding one, and applications and their answers.</summary>
sealed class JoiningArea : Area
{
    const int MostRecommended = 12;

    /// <summary>How long an application waits for an answer before the player may apply again.</summary>
    static readonly TimeSpan patience = TimeSpan.FromDays(3);

    public JoiningArea(GameServer server)
        : base(server)
    {
        On(GuildMessages.GetRecommendFirmList, (player, onlyOpen, _) => Recommend(player, onlyOpen));
        On(GuildMessages.SearchFirm, Search);
        On(GuildMessages.CreateNewFirm, Found);
        On(GuildMessages.ApplyForFirmMember, (player, id) =>
        {
            player.IfRefused(why => player.Send(GuildMessages.ApplicationSent, false, (int)why));
            Apply(player, Server.FindGuild(id) ?? throw new Refusal(ErrorType.FirmNotExist));
        });
        On(GuildMessages.AcceptFirmMemberApplication, (player, guild, applicant) => Answer(player, guild, applicant, accept: true));
        On(GuildMessages.RefuseFirmMemberApplication, (player, guild, applicant) => Answer(player, guild, applicant, accept: false));
        Hears<GuildJoined>(TakeBackOthers);
    }

    /// <summary>
    /// An open guild never shows a sent application, since applying there joins at once. An entry
    /// older than `patience` counts as not sent either, so the player can apply again.
    /// </summary>
    static FirmProfileForApplicant Offer(Guild guild, Player to) =>
        new()
        {
            Info = guild.InfoFor(to),
            MemberCount = guild.Members.Count,
            HaveSentApplication = !guild.Info.AutoAcceptApplication && Awaits(to, guild),
        };

    /// <summary>Recommends active guilds first, then those of neighbours, and last those whose players no longer come.</summary>
    void Recommend(Player player, bool onlyOpen)
    {
        var fitting = Server.Guilds.Where(guild => !guild.IsFull && (guild.Info.AutoAcceptApplication || !onlyOpen));
        // False sorts before true. An active guild has the keys (false, true), one without players
        // (true, false), and one whose players stay away (true, true), which gives the order
        // above. Chance decides only among equals.
        var drawn = fitting
            .OrderBy(guild => guild.IsForsaken)
            .ThenBy(guild => guild.PeopleIds.Any())
            .ThenBy(_ => Server.Dice.Next())
            .Take(MostRecommended);
        player.Send(GuildMessages.RecommendFirmList, [.. drawn.Select(guild => Offer(guild, player))]);
    }

    void Search(Player player, int id)
    {
        var guild = Server.FindGuild(id);
        player.Send(GuildMessages.SearchedFirm, guild != null, guild == null ? null : Offer(guild, player));
    }

    static void CheckFree(Player player)
    {
        if (player.Guild != null)
            throw new Refusal(ErrorType.AlreadyInFirm);
        if (!player.IsNeighbour && !player.BriefData.HasUnlockFeature(Feature.UnlockFirmFunc))
            throw new Refusal(ErrorType.NoEnoughLevel);
    }

    void Found(Player player, string name)
    {
        player.IfRefused(why => player.Send(GuildMessages.FirmCreateResult, false, why));
        CheckFree(player);
        name = name.Trim();
        if (VisibleText.IsBlank(name) || !Typed.Fits(name, RoleName.MaxWidth))
            throw new Refusal(ErrorType.Forbid);
        // Paying comes before founding, so a refusal here leaves no guild without members behind.
        player.Pay(GainSource.CreateFirm, gems: ConfigCache.PlayerConfig.FirmFounderCost);
        player.Join(Server.FoundGuild(name));
        player.Send(GuildMessages.FirmCreateResult, true, ErrorType.NoError);
    }

    internal static void Apply(Player player, Guild guild)
    {
        CheckFree(player);
        if (!Due(player.MayJoin))
            throw new Refusal(ErrorType.TooEarly);
        player.Send(GuildMessages.ApplicationSent, true, guild.Id);
        if (guild.Info.AutoAcceptApplication)
        {
            // Clears an entry from before the guild was opened. Closing it as accepted must come
            // before `Join`, or `TakeBackOthers` would report it to the leaders as expired.
            Close(player.Server, guild, player.Id, FirmMemberApplicationResult.Accept);
            player.Join(guild);
            player.Send(GuildMessages.OnFirmMemberApplicationAccepted, true);
        }
        else if (!Awaits(player, guild))
        {
            var list = guild.Applications;
            // Only an entry that no longer waits can be left here. Removing it first keeps one
            // entry per player and frees a place: with 30 entries, one of them this player's, 29
            // remain and nobody is pushed out.
            list.RemoveAll(held => held.UserID == player.Id);
            if (list.Count >= Guild.MostApplications)
            {
                // Entries are appended, so the first match is the oldest. A neighbour's entry
                // gives way before a player's.
                var oldest = list.Find(held => player.Server.Neighbours.Contains(held.UserID)) ?? list[0];
                Close(player.Server, guild, oldest.UserID, FirmMemberApplicationResult.Expired);
            }
            list.Add(
                new()
                {
                    FirmID = guild.Id,
                    UserID = player.Id,
                    ApplicationTime = Now,
                }
            );
            player.Server.To(guild.LeaderIds).Send(GuildMessages.NewFirmMemberApplication, list[^1]);
            player.Did(new GuildApplicationSent(guild.Id));
        }
    }

    void Answer(Player leader, int guildId, int applicant, bool accept)
    {
        leader.IfRefused(why => leader.Send(GuildMessages.DealFirmMemberApplicationRsl, false, (int)why, guildId, applicant));
        // A request for a guild other than the leader's present one fails the comparison. Id 0 is
        // refused even if the card holds 0 too.
        if (leader.Card.GuildId != guildId || guildId == 0)
            throw new Refusal(ErrorType.FirmPermissionDenied);
        Decide(leader, applicant, accept);
    }

    internal static void Decide(Player leader, int applicantId, bool accept)
    {
        var (server, guild) = (leader.Server, leader.GuildLedAs(FirmTitle.Officer));
        if (!guild.Applications.Exists(held => held.UserID == applicantId))
        {
            // another leader was quicker
            var past = guild.Member(applicantId) != null ? FirmMemberApplicationResult.Accept : FirmMemberApplicationResult.Expired;
            leader.Send(GuildMessages.DealFirmMemberApplicationRsl, true, (int)past, guild.Id, applicantId);
            return;
        }
        var applicant = server.Find(applicantId)!;
        // An applicant who is in a guild by now is reported as expired, whatever the leader chose.
        var result =
            applicant.Guild != null ? FirmMemberApplicationResult.Expired
            : accept ? FirmMemberApplicationResult.Accept
            : FirmMemberApplicationResult.Refuse;
        Close(server, guild, applicantId, result);
        // Refusing a neighbour has two effects, both for three days: their own `AppliesAgain` is
        // put off, and `Hosts` passes over this guild for the other neighbours. A refused player
        // gets no such delay here.
        if (result == FirmMemberApplicationResult.Refuse && applicant.IsNeighbour)
        {
            applicant.Card.AppliesAgain = Now + patience;
            KeepNeighboursOut(guild);
        }
        if (result != FirmMemberApplicationResult.Accept)
            return;
        applicant.Join(guild);
        applicant.Send(GuildMessages.OnFirmMemberApplicationAccepted, false);
    }

    /// <summary>Accepts all applicants for whom there is room.</summary>
    internal static void AcceptAll(Player leader)
    {
        var guild = leader.OwnGuild;
        // Iterates over a copy, because `Decide` removes entries. Room is checked anew each time:
        // with 28 of 30 places taken by players and four players waiting, two are accepted and the
        // others stay on the list.
        foreach (var application in guild.Applications.ToList())
            if (!guild.IsFull)
                Decide(leader, application.UserID, accept: true);
    }

    /// <summary>Stops neighbours from applying for a while. Those who have already applied can still be accepted.</summary>
    internal static void KeepNeighboursOut(Guild guild) => guild.NeighboursAskAgain = Now + patience;

    /// <summary>True if the player waits for an answer. The application stays in the list until it is answered, even if they no longer wait.</summary>
    internal static bool Awaits(Player applicant, Guild guild) =>
        guild.Applications.Exists(held => held.UserID == applicant.Id && Waits(held));

    internal static bool Waits(FirmMemberApplication application) => !Due(application.ApplicationTime + patience);

    /// <summary>Withdraws the other applications of a player who has joined a guild, so that every application in a list can be accepted.</summary>
    void TakeBackOthers(Player newcomer, GuildJoined deed)
    {
        foreach (var guild in Server.Guilds)
            Close(Server, guild, newcomer.Id, FirmMemberApplicationResult.Expired);
    }

    /// <summary>Removes an application from the guild's list, and notifies its leaders.</summary>
    internal static void Close(GameServer server, Guild guild, int applicant, FirmMemberApplicationResult result)
    {
        // Leaders are told only if something was removed, so `TakeBackOthers` can call this for
        // every guild without needless messages. The applicant isn't told here.
        if (guild.Applications.RemoveAll(held => held.UserID == applicant) > 0)
            server.To(guild.LeaderIds).Send(GuildMessages.DealFirmMemberApplicationRsl, true, (int)result, guild.Id, applicant);
    }
}
