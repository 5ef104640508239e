using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    public List<BufferInfo> Buffers => Record<List<BufferInfo>>("buffers");
    public List<TownEventInfo> TownEvents => Record<List<TownEventInfo>>("town events");
}
