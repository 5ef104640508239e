/*
 * Sends the player's VIP state, with 0 as the card id.
 */
using Morvex.Lib;

namespace Morvex.Realm;

/// VIP.
sealed class OfferLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(EventMessages.BuyVipCardResult, 0, player.Vip);
    }
}
