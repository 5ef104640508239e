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

    /// The item that lights a guardian.
    public const int Fire = 1;

    /// Days that one of them burns.
    public static int FireDays => ConfigCache.ItemSourceArray.GetBySourceID(Fire)?.Command.Value ?? 0;

    public VipGuardianInfo? Guardian(int id) => Guardians.Find(guardian => guardian.GuardianID == id);

    /// None for a guardian who is not at work.
    public DateTime? LitUntil(int id) =>
        IsVip && Guardian(id) is { } guardian && guardian.EndTime > SystemClock.UtcNow ? guardian.EndTime : null;

    /// What a guardian had left when VIP ended. It does not run.
    public TimeSpan? Frozen(int id) =>
        !IsVip && Info is { EndTime.Ticks: > 0 } info && Guardian(id) is { } guardian && guardian.EndTime > info.EndTime
            ? guardian.EndTime - info.EndTime
            : null;

    /// Whether so many more flames keep a guardian below the limit of days.
    public bool HasRoomFor(int id, int flames) =>
        ((LitUntil(id) - SystemClock.UtcNow)?.TotalDays ?? 0) + (double)flames * FireDays < ConfigCache.VipGuardianConfig.DaysLimit;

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
