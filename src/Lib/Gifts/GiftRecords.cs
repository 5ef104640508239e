namespace Morvex.Lib;

/// <summary>A day of the sign-in calendar.</summary>
[ProtoContract]
public sealed class SignInInfo
{
    [ProtoMember(1)]
    public DateTime UtcDate { get; set; }

    /// <summary>Whether the player missed the day and paid gems to sign in later.</summary>
    [ProtoMember(2)]
    public bool IsMakeup { get; set; }
}

/// <summary>A series of login days with a reward each.</summary>
[ProtoContract]
public sealed class AccumulateLoginEventInfo
{
    [ProtoMember(1)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(2)]
    public DateTime EndTime { get; set; }

    [ProtoMember(3)]
    public List<GamerCommand> Rewards { get; set; } = [];

    public bool HasBegin => BeginTime <= SystemClock.UtcNow;
    public bool HasExpired => EndTime <= SystemClock.UtcNow;

    /// <summary>How many of its rewards a player has claimed. Starts at 0 for each new series.</summary>
    public int Taken(GamerDetailData player) => player.LastAccumulateLoginUtcTime < BeginTime ? 0 : player.AccumulateLoginCount;

    /// <summary>The reward that the player can claim now, or null. There is one per server day.</summary>
    public GamerCommand? Due(GamerDetailData player) =>
        HasBegin && !HasExpired && Period.Day(SystemClock.UtcNow).Follows(player.LastAccumulateLoginUtcTime)
            ? Rewards.ElementAtOrDefault(Taken(player))
            : null;
}
