namespace Morvex;

/// <summary>The player's VIP time and guardians.</summary>
public sealed partial class Gamer
{
    public VipState Vip { get; private set; } = new();

    public bool IsVip => Vip.IsVip;
    public DateTime VipEndTime => Vip.Info?.EndTime ?? DateTime.MinValue;

    /// <summary>Whole days left, counted from the last midnight UTC.</summary>
    public int LeftVipDays => IsVip ? (VipEndTime - SystemClock.UtcNow.Date).Days : 0;

    /// <summary>True if the player has already taken today's gems. The server decides when a day begins.</summary>
    public bool HasGotVipDailyReward => Vip.Info?.LastTimeGetDailyReward >= SystemClock.ServerDayStart(SystemClock.UtcNow);
    public DateTime TomorrowVipDailyRewardRefreshTime => SystemClock.NextServerDay(SystemClock.UtcNow);

    /// <summary>True if today's gems can be taken. Otherwise `next` is when the next ones can.</summary>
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
