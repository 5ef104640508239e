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

    /// <summary>-1 for a text, else the number of the emoji.</summary>
    [ProtoMember(3)]
    public int ExpressionID { get; set; }

    [ProtoMember(4)]
    public long SaidTimeInTicks { get; set; }
}
