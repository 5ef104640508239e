namespace Morvex.Lib;

public enum ChatChannel
{
    Public,
    Firm,
    Personal,
    Count,
}

/// <summary>One chat message, identified by sender and time.</summary>
[ProtoContract]
public sealed class ChatInfo
{
    [ProtoMember(1)]
    public int GamerID { get; set; }

    [ProtoMember(2)]
    public string Content { get; set; } = "";

    /// <summary>Number of the emoji, or -1 for a text message.</summary>
    [ProtoMember(3)]
    public int ExpressionID { get; set; }

    [ProtoMember(4)]
    public long SaidTimeInTicks { get; set; }
}
