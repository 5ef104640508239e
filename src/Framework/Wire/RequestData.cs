using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>A request from the client: scalars as text, records as bytes, each list in an order fixed by the request's type.</summary>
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

    /// <summary>Sent in the frame's header instead of the body.</summary>
    public int Ticket { get; set; }
}
