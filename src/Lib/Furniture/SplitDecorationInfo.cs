using ProtoBuf;

namespace Morvex.Lib;

/// The exchange of split decorations: the coins held, and the offered ids with the copies left.
[ProtoContract]
public class SplitDecorationInfo
{
    [ProtoMember(1)] public int CoinCount { get; set; }
    [ProtoMember(2)] public DateTime LastUpdateUtcTime { get; set; }
    [ProtoMember(3)] public Dictionary<int, int> ShopItemDic { get; set; } = [];
}
