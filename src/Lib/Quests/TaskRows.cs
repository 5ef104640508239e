namespace Morvex.Lib;

/// <summary>Finds the table row of a task. Each group has its own table.</summary>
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

    /// <summary>The row of a main task.</summary>
    public TaskSource? Source => Row as TaskSource;

    public WeekChallengeSource? WeekChallengeSource
    {
        get => GroupType != TaskGroup.WeekChallenge ? null : challenge ??= ConfigCache.WeekChallengeConfig.Tasks.GetBySourceID(DataID);
        set => challenge = value;
    }

    /// <summary>Whether the task is done and its reward not claimed yet.</summary>
    public bool Claimable => HaveAchievement && !HaveGetRewards;

    public TaskType GetTaskType() => Row?.Type ?? WeekChallengeSource?.Type ?? default;

    public int GetTaskParam1() => Row?.Param1 ?? WeekChallengeSource?.Param1 ?? 0;

    public int GetTaskParam2() => Row?.Param2 ?? WeekChallengeSource?.Param2 ?? 0;

    public int GetTaskParam3() => Row?.Param3 ?? WeekChallengeSource?.Param3 ?? 0;

    public int GetTaskTarget() => Row?.TargetCount ?? WeekChallengeSource?.TargetCount ?? 0;

    /// <summary>The number of stars for its difficulty.</summary>
    public int GetTaskLevel() =>
        Row switch
        {
            DailyTaskSource daily => daily.TaskLevel,
            TownTaskSource town => town.TaskLevel,
            WeekTaskSource week => week.TaskLevel,
            _ => WeekChallengeSource?.TaskLevel ?? 1,
        };

    /// <summary>Null for a week challenge, which pays badges instead.</summary>
    public GamerCommand[]? GetRewardItem() => Row?.RewardItems;

    /// <summary>Whether the task is done. Never true for a task without a row.</summary>
    public bool HaveAchievement => (Row != null || WeekChallengeSource != null) && Progress >= GetTaskTarget();

    /// <summary>Whether the keeper's level, counted from 0, is too low for the task. Week challenges have a `needlevel` but are never locked.</summary>
    public bool isLocked(int level, out int needlevel)
    {
        needlevel = Row?.RequireShopkeeperLevel ?? WeekChallengeSource?.NeedPlayerLevel ?? 0;
        return Row != null && level < needlevel;
    }
}
