namespace Morvex.Lib;

/// <summary>A notice to all players, shown at its time (UTC).</summary>
[ProtoContract]
public sealed class ServerMessageInfo
{
    [ProtoMember(1)]
    public int ID { get; set; }

    [ProtoMember(2)]
    public string Content { get; set; } = "";

    [ProtoMember(3)]
    public DateTime BeginTime { get; set; }
}
