namespace Morvex.Realm;

/// <summary>
/// Clothes and portraits that players earn by what they do. The client asks every second while it thinks that one is due, so a request that comes too early
/// gets no answer.
/// </summary>
sealed class EarnedLooks : Area
{
    public EarnedLooks(GameServer server)
        : base(server)
    {
        On(HeroMessages.GetAvatar, (player, id) =>
            Give(player, ConfigCache.AvatarSourceArray.GetBySourceID(id), new(GamerCommandType.Add_Avatar, id))
        );
        On(HeroMessages.GetAvatarIcon, (player, id) =>
            Give(player, ConfigCache.AvatarIconSourceArray.GetBySourceID(id), new(GamerCommandType.Add_AvatarIcon, id))
        );
    }

    static void Give(Player player, ILook? look, GamerCommand reward)
    {
        if (
            look is { hideItem: false, GotCondition: { } deed }
            && look.Suits(player.Role.IsMale)
            && player.SatifyCondition(deed)
            && !player.HasOwnContent(reward)
        )
            player.Give(reward, GainSource.UnCategory);
    }
}
