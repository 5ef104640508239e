/*
 * Sends the player's letters as they are stored, without translating them first.
 */
using Morvex.Lib;

namespace Morvex.Realm;

/// Mail.
sealed class MailLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(SocialMessages.UpdateGMMailList, player.Mails);
    }
}
