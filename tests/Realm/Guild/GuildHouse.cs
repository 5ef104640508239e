using static Morvex.Lib.GuildMessages;

namespace Morvex.Tests.Realm;

/// <summary>Makes players who may join guilds, and guilds to test with.</summary>
static class GuildHouse
{
    public static Seat Keeper(this RealmHouse house, string name) =>
        house.Seat(
            name,
            player =>
            {
                player.Unlock(Feature.UnlockGameChat);
                player.Unlock(Feature.UnlockFirmFunc);
            },
            stocked: true
        );

    public static int GuildId(this Seat seat) => seat.Ask(player => player.Card.GuildId);

    /// <summary>Founds a guild with these members, who have no unread messages left. Anyone else has to apply.</summary>
    public static int Found(this Seat president, params Seat[] members)
    {
        president.Do(CreateNewFirm, $"Guild {president.Id}");
        int guild = president.GuildId();
        foreach (var member in members)
            member.Do(ApplyForFirmMember, guild);
        president.Do(SetFirmAutoAcceptedApplication, false);
        foreach (var member in members)
            member.Listen();
        return guild;
    }
}
