namespace Morvex;

/// VIP time and the guardians that it lights.
public sealed partial class Gamer
{
    public VipState Vip { get; private set; } = new();

    public bool IsVip => Vip.IsVip;
    public DateTime VipEndTime => Vip.Info?.EndTime ?? DateTime.MinValue;

    /// Whole days from the last midnight, by UTC.
    public int LeftVipDays => IsVip ? (VipEndTime - SystemClock.UtcNow.Date).Days : 0;

    /// The gems of the day: taken once in each day of the server.
    public bool HasGotVipDailyReward => Vip.Info?.LastTimeGetDailyReward >= SystemClock.ServerDayStart(SystemClock.UtcNow);
    public DateTime TomorrowVipDailyRewardRefreshTime => SystemClock.NextServerDay(SystemClock.UtcNow);

    /// True when today's gems can be taken; else it tells when the next ones can.
    public bool GetNextTimeGainVipDailyReward(out DateTime next)
    {
        next = HasGotVipDailyReward ? TomorrowVipDailyRewardRefreshTime : default;
        return !HasGotVipDailyReward;
    }

    public int FireCount => GetMyItem(VipState.Fire)?.Count ?? 0;

    public void SyncVipInfo(VipState state)
    {
        Vip = state;
        DelegateChangeVipGuardians.Raise(call => call(state.Guardians));
        DelegateOnVipGuardianChange.Raise(static call => call());
    }

    public void UpdateLastTimeGetDailyReward(DateTime when)
    {
        if (Vip.Info is { } info)
            info.LastTimeGetDailyReward = when;
    }

    public float GetVipGuardianAcceleratePercent(EquipmentType type) => Vip.AcceleratePercent(type);
}
