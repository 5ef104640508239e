using Morvex.Lib;

namespace Morvex.Realm;

/// Parts and portraits that a deed earns. The client asks every second for as long as it thinks one due, so a request that comes too early gets no answer.
sealed class EarnedLooks : Area
{
    public EarnedLooks(GameServer server)
        : base(server)
    {
        On(HeroMessages.GetAvatar, (player, id) =>
        {
            if (
                ConfigCache.AvatarSourceArray.GetBySourceID(id) is { hideItem: false, GotCondition: { } deed } part
                && part.Suits(player.Role.IsMale)
                && player.SatifyCondition(deed)
            )
                player.Give(new GamerCommand(GamerCommandType.Add_Avatar, id), GainSource.UnCategory);
        });
        On(HeroMessages.GetAvatarIcon, (player, id) =>
        {
            if (
                ConfigCache.AvatarIconSourceArray.GetBySourceID(id) is { hideItem: false, GotCondition: { } deed } icon
                && icon.Suits(player.Role.IsMale)
                && player.SatifyCondition(deed)
            )
                player.Give(new GamerCommand(GamerCommandType.Add_AvatarIcon, id), GainSource.UnCategory);
        });
    }
}
