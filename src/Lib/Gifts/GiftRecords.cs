namespace Morvex.Lib;

/// A day of the sign-in calendar.
[ProtoContract]
public sealed class SignInInfo
{
    [ProtoMember(1)]
    public DateTime UtcDate { get; set; }

    /// Made up for gems.
    [ProtoMember(2)]
    public bool IsMakeup { get; set; }
}

/// A series of login days with a reward each.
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

    /// How many of its rewards a player has taken. The count of an earlier series does not go on.
    public int Taken(GamerDetailData player) => player.LastAccumulateLoginUtcTime < BeginTime ? 0 : player.AccumulateLoginCount;

    /// The reward that he can take now: one in each day of the server.
    public GamerCommand? Due(GamerDetailData player) =>
        HasBegin && !HasExpired && Period.Day(SystemClock.UtcNow).Follows(player.LastAccumulateLoginUtcTime)
            ? Rewards.ElementAtOrDefault(Taken(player))
            : null;
}
