namespace Morvex.Lib;

/// <summary>The whole VIP state. Messages only contain <see cref="Info"/> for players who are or were VIP.</summary>
[ProtoContract]
public sealed class VipState : IMessageArgument<VipState>
{
    [ProtoMember(1)]
    public VipInfo? Info { get; set; }

    [ProtoMember(2)]
    public List<VipGuardianInfo> Guardians { get; set; } = [];

    public bool IsVip => Info?.EndTime > SystemClock.UtcNow;

    /// <summary>Id of the item that lights a guardian.</summary>
    public const int Fire = 1;

    /// <summary>How many days one fire item keeps a guardian lit.</summary>
    public static int FireDays => ConfigCache.ItemSourceArray.GetBySourceID(Fire)?.Command.Value ?? 0;

    public VipGuardianInfo? Guardian(int id) => Guardians.Find(guardian => guardian.GuardianID == id);

    /// <summary>When the guardian's flame goes out, or null if the guardian isn't active.</summary>
    public DateTime? LitUntil(int id) =>
        IsVip && Guardian(id) is { } guardian && guardian.EndTime > SystemClock.UtcNow ? guardian.EndTime : null;

    /// <summary>The time that a guardian had left when VIP ended, or null. It doesn't run down meanwhile.</summary>
    public TimeSpan? Frozen(int id) =>
        !IsVip && Info is { EndTime.Ticks: > 0 } info && Guardian(id) is { } guardian && guardian.EndTime > info.EndTime
            ? guardian.EndTime - info.EndTime
            : null;

    /// <summary>Whether a guardian stays below the limit of days after using this many more fire items.</summary>
    public bool HasRoomFor(int id, int flames) =>
        ((LitUntil(id) - SystemClock.UtcNow)?.TotalDays ?? 0) + (double)flames * FireDays < ConfigCache.VipGuardianConfig.DaysLimit;

    /// <summary>The fraction of production time that the active guardians save.</summary>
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
