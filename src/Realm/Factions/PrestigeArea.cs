using Morvex.Lib;

namespace Morvex.Realm;

sealed class PrestigeArea : Area
{
    public PrestigeArea(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Add_Legion_Badge, (player, reward, _) => player.ChangeBadges(reward.Target, reward.Value));
    }
}
