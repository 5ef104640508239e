using ProtoBuf;

namespace Morvex.Lib;

/// A craft worker that the player has unlocked, hired or not.
[ProtoContract]
public class WorkerInfo
{
    [ProtoMember(1)] public int DataID { get; set; }
    [ProtoMember(2)] public int Level { get; set; }
    [ProtoMember(3)] public int Exp { get; set; }
    [ProtoMember(4)] public List<int> CraftPointsAssign { get; set; } = [];
    [ProtoMember(5)] public bool Hired { get; set; }
    [ProtoMember(6)] public bool NewPointsAssigned { get; set; }
    [ProtoMember(7)] public int LevelLimit { get; set; }
    [ProtoMember(8)] public int ExpHide { get; set; }
}
