namespace Morvex.Realm;

/// <summary>The days on which the player was online. `First` and `Latest` are when those days began, each in the time zone of that day.</summary>
[ProtoContract]
public sealed class Visits
{
    [ProtoMember(1)]
    public DateTime First { get; set; }

    [ProtoMember(2)]
    public DateTime Latest { get; set; }

    [ProtoMember(3)]
    public int InARow { get; set; }

    public DateTime FirstNoon => First.AddHours(12);
    public DateTime LatestNoon => Latest.AddHours(12);
}

/// <summary>The days that the player has signed in the calendar, and the month's rewards that they have taken.</summary>
[ProtoContract]
public sealed class SignInBook
{
    [ProtoMember(1)]
    public List<SignInInfo> Days { get; set; } = [];

    /// <summary>One bit for each reward taken, by the first day of the month.</summary>
    [ProtoMember(2)]
    public Dictionary<DateTime, int> MonthRewards { get; set; } = [];

    public bool HasTaken(DateTime month, int step) => (MonthRewards.GetValueOrDefault(month) >> step & 1) == 1;

    public void Take(DateTime month, int step) => MonthRewards[month] = MonthRewards.GetValueOrDefault(month) | 1 << step;
}

public sealed partial class Player
{
    public Visits Visits => Record<Visits>("visits");
    public SignInBook SignIns => Record<SignInBook>("sign-ins");

    /// <summary>The player's current series of login rewards, or null. The table's series take turns, two weeks each, from the player's first day on.</summary>
    public AccumulateLoginEventInfo? LoginSeries
    {
        get
        {
            var rows = ConfigCache.ContinueRewardsSourceArray;
            var (turn, number) = Period.EveryDays(14, Visits.FirstNoon, SystemClock.UtcNow);
            if (rows.Length == 0 || number < 0)
                return null;
            return new()
            {
                BeginTime = turn.Start,
                EndTime = turn.End,
                Rewards = [.. rows[number % rows.Length].RewardItems],
            };
        }
    }
}
