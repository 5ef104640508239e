using ProtoBuf;

namespace Morvex.Lib;

/// What a player has done with one blueprint.
[ProtoContract]
public class BlueprintsInfo
{
    [ProtoMember(1)] public int EquipmentDataID { get; set; }
    [ProtoMember(2)] public long ProduceCount { get; set; }
    [ProtoMember(3)] public DateTime LastProduceTime { get; set; }
    [ProtoMember(4)] public long SellCount { get; set; }
    [ProtoMember(5)] public DateTime LastSellTime { get; set; }
    [ProtoMember(6)] public long SellPriceCount { get; set; }
    [ProtoMember(7)] public DateTime UnlockTime { get; set; }
    [ProtoMember(8)] public Quality BuildQuality { get; set; }
    [ProtoMember(9)] public List<long> QualityGotCount { get; set; } = [];
    [ProtoMember(10)] public bool IsFavor { get; set; }
}
