using Morvex.Lib;

namespace Morvex.Realm;

/// Buffers; the buildings stand in the detail record. The list of town events is not sent: it would set the client asking
/// for new ones every second, which nobody grants yet.
sealed class TownLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player) => player.Send(TownMessages.SyncGamerBuffer, player.Buffers);
}
