/*
 * Sends the player's stored mails to the client as the GM mail list whenever lists go out.
 */
using Morvex.Lib;

namespace Morvex.Realm;

/// Mail.
sealed class SocialLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(SocialMessages.UpdateGMMailList, player.Mails);
    }
}

public sealed partial class Player
{
    public List<MailInfo> Mails => Record<List<MailInfo>>("mails");
}
