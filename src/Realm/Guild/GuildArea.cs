/*
 * Answers client requests that show or change a guild's public side. A handler that changes
 * something first sets the answer for a refusal, then gets the guild through `GuildLedAs`, which
 * also checks the player's title. Its own checks come next, and only then does it change
 * `guild.Info` and tell the whole guild. The queries change nothing and answer only the player who
 * asked.
 */
namespace Morvex.Realm;

/// <summary>Handles what others see of a guild: its notice, its badge, whether it is open, and its ranks in the toplists.</summary>
sealed class GuildArea : Area
{
    const int LongestToplist = 100;

    public GuildArea(GameServer server)
        : base(server)
    {
        On(GuildMessages.SetFirmAutoAcceptedApplication, SetOpen);
        On(GuildMessages.EditFirmNotice, EditNotice);
        On(GuildMessages.SetFirmBadge, SetBadge);
        On(GuildMessages.BuyFirmBadge, BuyBadge);
        On(GuildMessages.QueryToplist, TellToplist);
        On(GuildMessages.QueryFirmProfile, TellProfile);
        On(GuildMessages.QueryMyFirmToplist, (player, _) => TellRanks(player));
        Hears<LanguageChanged>(
            (player, _) =>
            {
                // The pattern asks for at least one neighbour. `InfoFor` gives the notice under a
                // neighbour president in the reader's language, so the guild must be sent again
                // when that changes.
                if (player.Guild is { NeighbourIds: [_, ..] })
                    player.SendGuild();
            }
        );
    }

    public override void SendLists(Player player) => player.SendGuild();

    void SetOpen(Player player, bool open)
    {
        player.IfRefused(why => player.Send(GuildMessages.SetFirmAutoAcceptedApplicationResult, false, (int)why, false));
        var guild = player.GuildLedAs(FirmTitle.President);
        // The flag is stored inside the argument list, so it is already set when `AcceptAll` runs
        // below. Opening the guild lets in those on the list as far as there is room; closing it
        // leaves the list alone.
        Server.To(guild).Send(GuildMessages.SetFirmAutoAcceptedApplicationResult, true, player.Id, guild.Info.AutoAcceptApplication = open);
        if (open)
            JoiningArea.AcceptAll(player);
    }

    void EditNotice(Player player, string notice)
    {
        player.IfRefused(why => player.Send(GuildMessages.UpdateFirmNoticeResult, false, (int)why, ""));
        // The comparison uses `InfoFor`, not `Info.Notice`, because this player may be looking at
        // the translation of `NoticeKey`. Sending that text back unchanged must not turn it into a
        // fixed notice for readers of other languages.
        var guild = player.GuildLedAs(FirmTitle.Officer);
        // The client sends the notice whenever its field loses focus. If nothing has changed, the others aren't told.
        if (notice == guild.InfoFor(player).Notice)
            return;
        if (!Typed.Fits(notice, GuildRules.NoticeWidth) || player.IsMuted)
            throw new Refusal(ErrorType.Unknow);
        (guild.Info.Notice, guild.NoticeKey) = (notice, "");
        Server.To(guild).Send(GuildMessages.UpdateFirmNoticeResult, true, player.Id, notice);
    }

    /// <summary>Returns the emblem, or refuses the request if the guild's level is too low for it.</summary>
    static FirmEmblemSource Emblem(Guild guild, int id) =>
        ConfigCache.FirmEmblemSourceArray.GetBySourceID(id) is { } row && row.FirmLevel <= guild.Info.Level
            ? row
            : throw new Refusal(ErrorType.Unknow);

    void SetBadge(Player player, int emblem)
    {
        player.IfRefused(why =>
        {
            player.Send(GuildMessages.UpdateFirmBadgeCenterResult, false, (int)why, 0);
            // The refusal carries 0 instead of an emblem, so the guild is sent after it to give
            // the client the stored badge again.
            player.SendGuild();
        });
        var guild = player.GuildLedAs(FirmTitle.President);
        if (guild.Info.MustBuy(Emblem(guild, emblem)))
            throw new Refusal(ErrorType.Unknow);
        Server.To(guild).Send(GuildMessages.UpdateFirmBadgeCenterResult, true, player.Id, guild.Info.BadgeCenter = emblem);
    }

    void BuyBadge(Player player, int emblem)
    {
        player.IfRefused(_ => player.Send(GuildMessages.BuyFirmBadgeResult, false, emblem));
        var guild = player.GuildLedAs(FirmTitle.President);
        var row = Emblem(guild, emblem);
        if (!guild.Info.MustBuy(row))
            throw new Refusal(ErrorType.HasOwn);
        // Payment comes before the emblem is added, so a refusal here leaves it unowned. Buying
        // doesn't put the emblem on the badge; that takes a separate `SetBadge`.
        player.Pay(GainSource.BuyFirmBadge, gems: row.Currency);
        guild.Info.OwnedBadgeCenter.Add(emblem);
        Server.To(guild).Send(GuildMessages.BuyFirmBadgeResult, true, emblem);
    }

    void TellToplist(Player player, FirmToplistType list)
    {
        if (list == FirmToplistType.Count)
            player.Send(GuildMessages.QueryFirmToplistResult, false, (int)ErrorType.InvalidFirmToplistType, [], default, (int)list);
        else
            player.Send(
                GuildMessages.QueryFirmToplistResult,
                true,
                (int)list,
                Server.Toplist(list).Top(LongestToplist).ConvertAll(entry => entry.Id),
                Now,
                (int)list
            );
        // so that the player's own ranks match the list next to them
        if (player.Guild != null)
            TellRanks(player);
    }

    void TellRanks(Player player)
    {
        // Players without a guild get an empty list and `FirmNotExist` when they ask directly,
        // whereas `TellToplist` skips this call for them.
        if (player.Guild is { } guild)
            player.Send(GuildMessages.QueryMyFirmToplistResult, true, Server.RanksOf(guild), Now, ErrorType.NoError);
        else
            player.Send(GuildMessages.QueryMyFirmToplistResult, false, [], default, ErrorType.FirmNotExist);
    }

    void TellProfile(Player player, int id)
    {
        // An unknown id leaves the profile null, which becomes the false flag of the answer.
        // Scores are calculated on request: two members with shop values of 100 and 250 give a
        // `FirmShopValue` of 350.
        var profile = Server.FindGuild(id) is not { } guild
            ? null
            : new FirmProfile
            {
                Info = guild.InfoFor(player),
                MemberCount = guild.Members.Count,
                FirmShopValue = guild.Score(FirmToplistType.MemberShopValue),
                FirmCoin = guild.Score(FirmToplistType.MemberGainCoin),
                FirmCredit = guild.Score(FirmToplistType.MemberGainCredit),
            };
        player.Send(GuildMessages.QueryFirmProfileResult, profile != null, profile, id);
    }
}
