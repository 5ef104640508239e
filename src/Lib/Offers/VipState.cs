using Brevatis.Framework;
using ProtoBuf;

namespace Morvex.Lib;

/// The whole VIP state. In a message the first record travels only for players who are or were VIP.
[ProtoContract]
public sealed class VipState : IMessageArgument<VipState>
{
    [ProtoMember(1)]
    public VipInfo? Info { get; set; }

    [ProtoMember(2)]
    public List<VipGuardianInfo> Guardians { get; set; } = [];

    public bool IsVip => Info?.EndTime > SystemClock.UtcNow;

    /// The part of a production's time that the lit guardians save.
    public float AcceleratePercent(EquipmentType type)
    {
        var now = SystemClock.UtcNow;
        return !IsVip
            ? 0
            : Guardians
                .Where(guardian => guardian.EndTime > now)
                .Sum(guardian =>
                    ConfigCache.VipGuardianConfig.Guardians.GetBySourceID(guardian.GuardianID) is { } row && row.IsEffect(type)
                        ? row.ReduceProductDuration
                        : 0
                );
    }

    void IMessageArgument<VipState>.AddTo(Message message)
    {
        message.AddBool(Info != null);
        message.AddObj(Info);
        message.AddObj(Guardians);
    }

    static VipState IMessageArgument<VipState>.ReadFrom(ref MessageReader from) =>
        new() { Info = from.Next<bool>() ? from.Next<VipInfo>() : null, Guardians = from.Next<List<VipGuardianInfo>>() };
}
