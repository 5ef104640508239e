/*
 * Carries a player's public profile as a protobuf record, in which the ProtoMember numbers, not
 * the property names, identify the fields.
 */
namespace Morvex.Lib;

/// <summary>What other players can see of a player.</summary>
[ProtoContract]
public sealed class OtherGamerInfo
{
    /// <summary>
    /// May be the only field filled in, when ResponseOtherGamerInfo reports a player as not found.
    /// </summary>
    [ProtoMember(1)]
    public int ID { get; set; }

    [ProtoMember(2)]
    public string Name { get; set; } = "";

    [ProtoMember(3)]
    public int Exp { get; set; }

    [ProtoMember(4)]
    public bool Online { get; set; }

    [ProtoMember(5)]
    public int AvatarIconCenter { get; set; }

    [ProtoMember(6)]
    public int AvatarIconBorder { get; set; }

    [ProtoMember(7)]
    public DateTime LastLoginDate { get; set; }
}
