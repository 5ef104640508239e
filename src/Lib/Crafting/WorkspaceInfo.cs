using ProtoBuf;

namespace Morvex.Lib;

/// An unlocked workspace; one without a record is locked.
[ProtoContract]
public class WorkspaceInfo
{
    [ProtoMember(1)] public int DataID { get; set; }
    [ProtoMember(2)] public int Level { get; set; }
}
