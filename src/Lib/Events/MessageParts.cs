using Brevatis.Framework;
using ProtoBuf;

namespace Morvex.Lib;

/// The whole VIP state; the record travels only for players who are or were VIP.
public sealed record VipState(VipInfo? Info, List<VipGuardianInfo> Guardians) : IMessageArgument<VipState>
{
    void IMessageArgument<VipState>.AddTo(Message message)
    {
        message.AddBool(Info != null);
        message.AddObj(Info);
        message.AddObj(Guardians);
    }

    static VipState IMessageArgument<VipState>.ReadFrom(ref MessageReader from) =>
        new(from.Next<bool>() ? from.Next<VipInfo>() : null, from.Next<List<VipGuardianInfo>>());
}

/// The pieces held of one puzzle picture: an entry of a map from pictures to lists.
[ProtoContract]
public sealed class BlockImgPieces
{
    [ProtoMember(1)] public int PictureID { get; set; }
    [ProtoMember(2)] public List<int> Pieces { get; set; } = [];
}
