using ProtoBuf;

namespace Morvex.Lib;

/// One owned piece of equipment.
[ProtoContract]
public class EquipmentInfo
{
    [ProtoMember(1)] public int DataID { get; set; }
    [ProtoMember(2)] public Quality eQuality { get; set; }
    [ProtoMember(3)] public int EquippedHeroID { get; set; }
    [ProtoMember(4)] public int EquippedSlotIndex { get; set; }
    [ProtoMember(5)] public bool Broken { get; set; }
    [ProtoMember(6)] public GainSource GainFrom { get; set; }
    [ProtoMember(7)] public long UID { get; set; }
}
