namespace Morvex.Game;

/// <summary>A player's identity, as returned by a publisher's login.</summary>
[ProtoContract]
public sealed class Passport
{
    [ProtoMember(1)]
    public string Username { get; set; } = "";

    [ProtoMember(2)]
    public string Token { get; set; } = "";

    [ProtoMember(3)]
    public string RandomID { get; set; } = "";

    [ProtoMember(4)]
    public string SDKTag { get; set; } = "";
}
