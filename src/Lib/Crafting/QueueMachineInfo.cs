using ProtoBuf;

namespace Morvex.Lib;

/// The player's production machine. Experience below 0 means that it is broken.
[ProtoContract]
public class QueueMachineInfo
{
    [ProtoMember(1)] public int Exp { get; set; }
    [ProtoMember(2)] public int MyLevel { get; set; }
    [ProtoMember(3)] public bool isAdvancedMode { get; set; }
    [ProtoMember(4)] public string CraftValues { get; set; } = "";
    [ProtoMember(5)] public int CraftPtNotSign { get; set; }
    [ProtoMember(6)] public bool advModeUnlocked { get; set; }
}
