using ProtoBuf;

namespace Morvex.Lib;

/// One slot of the production queue or of the machine's queue.
[ProtoContract]
public class ProductSlotInfo
{
    [ProtoMember(1)] public int SlotIndex { get; set; }
    [ProtoMember(2)] public int EquipmentDataID { get; set; }
    [ProtoMember(3)] public Quality EquipmentQuality { get; set; }
    [ProtoMember(4)] public DateTime BeginTime { get; set; }
    [ProtoMember(5)] public DateTime CompletionTime { get; set; }
    [ProtoMember(6)] public Quality JudgeQuality { get; set; }
    [ProtoMember(7)] public Quality CostCurrencyQuality { get; set; }
    [ProtoMember(8)] public int SlotLevel { get; set; }
    [ProtoMember(10)] public string SplitStuffInfo { get; set; } = "";
    [ProtoMember(11)] public string StuffList { get; set; } = "";
}
