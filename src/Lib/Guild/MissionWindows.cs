namespace Morvex.Lib;

/// The times of a guild mission: its start, and the three windows in which reinforcements may join.
public partial class FirmMissionInfo
{
    public bool HasBegin => BeginTime != DateTime.MinValue;

    public DateTime BeginDeadline => CreateTime.AddHours(ConfigCache.FirmMissionConfig.BeginDeadlineInHours);

    /// What leaving before the deadline saved.
    public TimeSpan PrepareStageSavedTimeSpan => BeginDeadline - BeginTime;

    public bool IsRecommendHero(int heroID) => Source is { } row && Array.IndexOf(row.RecommendHeroIDs, heroID) >= 0;

    /// Opening and end of a window, 0 to 2. Only the last one ends with the mission at the latest.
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

    /// All three windows at once.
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

    /// The window that holds a moment, or -1.
    public int GetReinforceIndex(DateTime time)
    {
        for (int index = 0; index < 3; index++)
            if (ReinforceWindow(index) is var (from, to) && from <= time && time < to)
                return index;
        return -1;
    }

    /// What part of the reward a hero gets who joins at that time, as it is shown beforehand.
    public double ReinforceParam(DateTime time)
    {
        var config = ConfigCache.FirmMissionConfig;
        return time < (HasBegin ? BeginTime : BeginDeadline) ? config.DispatchTimePointParamStartOff
            : time < ReinforceWindow(0).to ? config.DispatchTimePointParamFirstReinforce
            : time < ReinforceWindow(1).to ? config.DispatchTimePointParamSecondReinforce
            : config.DispatchTimePointParamThirdReinforce;
    }

    /// Its heroes rest for as long as it took.
    public DateTime RestEnd => EndTime + (EndTime - BeginTime);

    /// What the outcome multiplies rewards by.
    public double ResultFactor =>
        Result switch
        {
            FirmMissionResult.PerfectWin => ConfigCache.FirmMissionConfig.PerfectWinParamResult,
            FirmMissionResult.CompleteWin => ConfigCache.FirmMissionConfig.CompleteWinParamResult,
            FirmMissionResult.NarrowVictory => ConfigCache.FirmMissionConfig.NarrowVictoryParamResult,
            _ => 1,
        };

    /// When the next window opens; the smallest date: none does.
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
