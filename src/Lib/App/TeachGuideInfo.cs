/*
 * Keeps a source ID and step flags as protocol buffer fields.
 */
using ProtoBuf;

namespace Morvex.Lib;

[ProtoContract]
public class TeachGuideInfo
{
    [ProtoMember(1)] public int SourceID { get; set; }
    [ProtoMember(2)] public List<bool> StepDone { get; set; } = [];
}
