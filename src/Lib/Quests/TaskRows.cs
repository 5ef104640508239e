namespace Morvex.Lib;

/// The rows behind a task record: each group has its own table.
public sealed partial class TaskInfo : ITask
{
    CountedTaskSource? row;
    WeekChallengeSource? challenge;

    CountedTaskSource? Row =>
        row ??= GroupType switch
        {
            TaskGroup.DailyTask => ConfigCache.DailyTaskConfig.Tasks.GetBySourceID(DataID),
            TaskGroup.TownTask => ConfigCache.TownTaskSourceArray.GetBySourceID(DataID),
            TaskGroup.WeekTask => ConfigCache.WeekTaskConfig.Tasks.GetBySourceID(DataID),
            TaskGroup.WeekChallenge => null,
            _ => ConfigCache.TaskSourceArray.GetBySourceID(DataID),
        };

    /// The row of a main task.
    public TaskSource? Source => Row as TaskSource;

    public WeekChallengeSource? WeekChallengeSource
    {
        get => GroupType != TaskGroup.WeekChallenge ? null : challenge ??= ConfigCache.WeekChallengeConfig.Tasks.GetBySourceID(DataID);
        set => challenge = value;
    }

    /// Done, and its reward still waits.
    public bool Claimable => HaveAchievement && !HaveGetRewards;

    public TaskType GetTaskType() => Row?.Type ?? WeekChallengeSource?.Type ?? default;

    public int GetTaskParam1() => Row?.Param1 ?? WeekChallengeSource?.Param1 ?? 0;

    public int GetTaskParam2() => Row?.Param2 ?? WeekChallengeSource?.Param2 ?? 0;

    public int GetTaskParam3() => Row?.Param3 ?? WeekChallengeSource?.Param3 ?? 0;

    public int GetTaskTarget() => Row?.TargetCount ?? WeekChallengeSource?.TargetCount ?? 0;

    /// The stars of its difficulty.
    public int GetTaskLevel() =>
        Row switch
        {
            DailyTaskSource daily => daily.TaskLevel,
            TownTaskSource town => town.TaskLevel,
            WeekTaskSource week => week.TaskLevel,
            _ => WeekChallengeSource?.TaskLevel ?? 1,
        };

    /// None for a week challenge: that pays badges.
    public GamerCommand[]? GetRewardItem() => Row?.RewardItems;

    /// A task without its row can never be achieved.
    public bool HaveAchievement => (Row != null || WeekChallengeSource != null) && Progress >= GetTaskTarget();

    /// Levels count from 0. A week challenge names its level, but is open to everyone.
    public bool isLocked(int level, out int needlevel)
    {
        needlevel = Row?.RequireShopkeeperLevel ?? WeekChallengeSource?.NeedPlayerLevel ?? 0;
        return Row != null && level < needlevel;
    }
}
