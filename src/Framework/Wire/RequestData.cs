using ProtoBuf;

namespace Brevatis.Framework;

/// One request of the client: scalars as text, records as bytes, each list in the order that the kind fixes.
[ProtoContract]
public sealed class RequestData
{
    public RequestData() { }

    public RequestData(int type) => Type = type;

    [ProtoMember(1)]
    public int Type { get; set; }

    [ProtoMember(2)]
    public List<string> VarTable { get; } = [];

    [ProtoMember(3)]
    public List<byte[]> ObjectTable { get; } = [];

    [ProtoMember(4)]
    public string? Sign { get; set; }

    /// Travels in the frame's header.
    public int Ticket { get; set; }
}
