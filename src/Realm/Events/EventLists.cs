/*
 * Reads the player's VIP state and puzzle pictures from records kept under fixed names, and sends
 * both when the player's lists are sent.
 */
using Morvex.Lib;

namespace Morvex.Realm;

/// VIP and the puzzle pictures.
sealed class EventLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(EventMessages.BuyVipCardResult, 0, player.Vip);
        player.Send(EventMessages.SyncAllBlockImg, player.BlockImgs, []);
    }
}

public sealed partial class Player
{
    public VipState Vip => Record<VipState>("vip");
    public List<BlockImgPieces> BlockImgs => Record<List<BlockImgPieces>>("puzzle pictures");
}
