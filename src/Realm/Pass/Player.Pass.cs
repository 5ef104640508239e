/*
 * Holds what a player has reached in the business pass and in the challenges of a week, and sends
 * the pass to the client. Both are records that the player's properties fetch by name. The
 * ProtoMember numbers identify the fields in serialized data, so a number must keep its field.
 */
namespace Morvex.Realm;

/// <summary>The business pass.</summary>
[ProtoContract]
public sealed class BusinessPass
{
    [ProtoMember(1)]
    public int Badges { get; set; }

    [ProtoMember(2)]
    public int LevelsBought { get; set; }

    /// <summary>When its paid track was bought.</summary>
    [ProtoMember(3)]
    public DateTime Invested { get; set; }

    /// <summary>When the rewards of each track were taken, by level.</summary>
    [ProtoMember(4)]
    public Dictionary<int, DateTime> NormalTaken { get; set; } = [];

    [ProtoMember(5)]
    public Dictionary<int, DateTime> InvestTaken { get; set; } = [];

    /// <summary>
    /// Calculated anew at each reading, so it follows a change of Badges or LevelsBought at once.
    /// </summary>
    public PassProgress Progress => new(Badges, LevelsBought);
}

/// <summary>The challenges of one week.</summary>
[ProtoContract]
public sealed class ChallengeWeek
{
    [ProtoMember(1)]
    public DateTime Start { get; set; }

    [ProtoMember(2)]
    public List<TaskInfo> Tasks { get; set; } = [];

    [ProtoMember(3)]
    public int Refreshes { get; set; }

    [ProtoMember(4)]
    public bool LastRewardTaken { get; set; }

    /// <summary>
    /// 84 hours after the start: a week from Monday 0:00 has its middle on Thursday 12:00.
    /// </summary>
    public DateTime Middle => Start.AddDays(3.5);

    /// <summary>
    /// Measured against the configured number, not the length of the list, so an empty list doesn't
    /// count as done while that number is above zero.
    /// </summary>
    public bool AllDone => Tasks.Count(task => task.HaveAchievement) >= ConfigCache.WeekChallengeConfig.WeekTaskMax;
}

public sealed partial class Player
{
    public BusinessPass Business => Record<BusinessPass>("business pass");
    public ChallengeWeek Challenges => Record<ChallengeWeek>("challenges");

    public void SendPass(bool showGain = false) =>
        Send(TownMessages.SyncGamerBusinessData, Business.Badges, Business.LevelsBought, showGain, Business.Invested);

    public void AddBadges(int count, bool show = true)
    {
        // On overflow this throws before the sum is stored, instead of wrapping round to a
        // negative count.
        Business.Badges = checked(Business.Badges + count);
        SendPass(show);
    }
}
