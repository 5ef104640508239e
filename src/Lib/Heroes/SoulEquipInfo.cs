using ProtoBuf;

namespace Morvex.Lib;

/// A hero's awakened soul equipment.
[ProtoContract]
public class SoulEquipInfo
{
    [ProtoMember(1)] public int SoulSourceID { get; set; }
    [ProtoMember(2)] public int Exp { get; set; }
    [ProtoMember(3)] public List<int> SkillIDs { get; set; } = [];
    [ProtoMember(4)] public int HeroID { get; set; }
}
