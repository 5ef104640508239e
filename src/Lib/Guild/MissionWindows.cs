namespace Morvex.Lib;

/// <summary>The times of a guild mission: its start, and the three windows in which reinforcements may join.</summary>
public partial class FirmMissionInfo
{
    public bool HasBegin => BeginTime != DateTime.MinValue;

    public DateTime BeginDeadline => CreateTime.AddHours(ConfigCache.FirmMissionConfig.BeginDeadlineInHours);

    /// <summary>The time saved by starting before the deadline.</summary>
    public TimeSpan PrepareStageSavedTimeSpan => BeginDeadline - BeginTime;

    public bool IsRecommendHero(int heroID) => Source is { } row && Array.IndexOf(row.RecommendHeroIDs, heroID) >= 0;

    /// <summary>Start and end of window 0, 1 or 2. Only the last one is cut short if the mission ends earlier.</summary>
    public (DateTime from, DateTime to) ReinforceWindow(int index)
    {
        var config = ConfigCache.FirmMissionConfig;
        double duration = Source?.Duration ?? 0;
        double start = index switch
        {
            0 => config.FirstReinforceBeginTimeParam,
            1 => config.SecondReinforceBeginTimeParam,
            _ => config.ThirdReinforceBeginTimeParam,
        };
        var from = BeginTime.AddSeconds(start * duration);
        var to = from.AddSeconds(config.ReinforceEnableDuration * duration);
        return (from, index == 2 && EndTime < to ? EndTime : to);
    }

    /// <summary>Returns the start and end of all three reinforcement windows.</summary>
    public void GetStageTimePoints(
        out DateTime firstAssistBeginTime,
        out DateTime firstAssistEndTime,
        out DateTime secondAssistBeginTime,
        out DateTime secondAssistEndTime,
        out DateTime thirdAssistBeginTime,
        out DateTime thirdAssistEndTime
    )
    {
        (firstAssistBeginTime, firstAssistEndTime) = ReinforceWindow(0);
        (secondAssistBeginTime, secondAssistEndTime) = ReinforceWindow(1);
        (thirdAssistBeginTime, thirdAssistEndTime) = ReinforceWindow(2);
    }

    /// <summary>Index of the reinforcement window containing this time, or -1.</summary>
    public int GetReinforceIndex(DateTime time)
    {
        for (int index = 0; index < 3; index++)
            if (ReinforceWindow(index) is var (from, to) && from <= time && time < to)
                return index;
        return -1;
    }

    /// <summary>The reward factor for a hero who joins at this time, as displayed before joining.</summary>
    public double ReinforceParam(DateTime time)
    {
        var config = ConfigCache.FirmMissionConfig;
        return time < (HasBegin ? BeginTime : BeginDeadline) ? config.DispatchTimePointParamStartOff
            : time < ReinforceWindow(0).to ? config.DispatchTimePointParamFirstReinforce
            : time < ReinforceWindow(1).to ? config.DispatchTimePointParamSecondReinforce
            : config.DispatchTimePointParamThirdReinforce;
    }

    /// <summary>When the heroes finish resting, which takes as long as the mission did.</summary>
    public DateTime RestEnd => EndTime + (EndTime - BeginTime);

    /// <summary>The factor by which the outcome multiplies rewards.</summary>
    public double ResultFactor =>
        Result switch
        {
            FirmMissionResult.PerfectWin => ConfigCache.FirmMissionConfig.PerfectWinParamResult,
            FirmMissionResult.CompleteWin => ConfigCache.FirmMissionConfig.CompleteWinParamResult,
            FirmMissionResult.NarrowVictory => ConfigCache.FirmMissionConfig.NarrowVictoryParamResult,
            _ => 1,
        };

    /// <summary>When the next window opens, or DateTime.MinValue if none does.</summary>
    public DateTime GetNextReinforceTime(DateTime now)
    {
        for (int index = 0; index < 3; index++)
            if (ReinforceWindow(index).from is var from && from > now)
                return from;
        return DateTime.MinValue;
    }

    public DateTime GetReinforceEndTime(DateTime now)
    {
        for (int index = 0; index < 3; index++)
            if (ReinforceWindow(index).to is var to && to > now)
                return to;
        return DateTime.MinValue;
    }

    public DateTime GetLastReinforceEndTime => ReinforceWindow(2).to;
}
