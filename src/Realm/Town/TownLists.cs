using Morvex.Lib;

namespace Morvex.Realm;

/// Buffers and town events; the buildings stand in the detail record.
sealed class TownLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(TownMessages.SyncGamerBuffer, player.Buffers);
        player.Send(TownMessages.TownEventList, player.TownEvents);
    }
}

public sealed partial class Player
{
    public List<BufferInfo> Buffers => Record<List<BufferInfo>>("buffers");
    public List<TownEventInfo> TownEvents => Record<List<TownEventInfo>>("town events");
}
