namespace Morvex.Lib;

/// <summary>Finds a player's daily, town and weekly tasks. Other groups have neither a set nor a list.</summary>
public static class TaskSets
{
    public static List<TaskInfo>? TasksOf(this GamerDetailData detail, TaskGroup group) =>
        group switch
        {
            TaskGroup.DailyTask => detail.DailyTaskInfoList,
            TaskGroup.TownTask => detail.TownTaskInfoList,
            TaskGroup.WeekTask => detail.WeekTaskInfoList,
            _ => null,
        };

    public static GroupTaskInfo? SetOf(this GamerDetailData detail, TaskGroup group) =>
        group switch
        {
            TaskGroup.DailyTask => detail.CurrentDailyTask,
            TaskGroup.TownTask => detail.CurrentTownTask,
            TaskGroup.WeekTask => detail.CurrentWeekTask,
            _ => null,
        };

    /// <summary>The sets with a reward to claim, either for the whole set or for one of its tasks.</summary>
    public static IEnumerable<GroupTaskInfo> SetsToClaim(this GamerDetailData detail) =>
        new[] { detail.CurrentDailyTask, detail.CurrentTownTask, detail.CurrentWeekTask }
            .OfType<GroupTaskInfo>()
            .Where(set => !set.HaveGetRewards && (set.IsDone(detail) || set.Tasks(detail).Exists(task => task.Claimable)));

    /// <summary>The first unlocked task of any set that isn't done yet, or null.</summary>
    public static TaskInfo? NextSetTask(this GamerDetailData detail, int level) =>
        new[] { detail.CurrentDailyTask, detail.CurrentTownTask, detail.CurrentWeekTask }
            .OfType<GroupTaskInfo>()
            .Where(set => !set.isLocked(detail, level, out _))
            .SelectMany(set => set.Tasks(detail))
            .FirstOrDefault(task => !task.HaveAchievement);

    /// <summary>Stores the set in place of its group's previous one.</summary>
    public static void Keep(this GamerDetailData detail, GroupTaskInfo set)
    {
        switch (set.TaskGroupType)
        {
            case TaskGroup.DailyTask:
                detail.CurrentDailyTask = set;
                break;
            case TaskGroup.TownTask:
                detail.CurrentTownTask = set;
                break;
            case TaskGroup.WeekTask:
                detail.CurrentWeekTask = set;
                break;
        }
    }
}

public sealed partial class GroupTaskInfo
{
    /// <summary>Gems to replace one task with another.</summary>
    public int RenewalPrice =>
        GetNewTaskCostList.Price(
            TaskGroupType == TaskGroup.DailyTask ? ConfigCache.DailyTaskConfig.RefreshCosts : ConfigCache.WeekTaskConfig.RefreshTaskCosts,
            mParam1
        );

    /// <summary>The tasks in the order of the set. Those that the client hasn't received yet are missing.</summary>
    public List<TaskInfo> Tasks(GamerDetailData detail) =>
        [.. TaskIDList.Select(id => detail.TasksOf(TaskGroupType)?.Find(task => task.DataID == id)).OfType<TaskInfo>()];

    public bool IsDone(GamerDetailData detail) =>
        TaskIDList.Count > 0 && Tasks(detail).Count(task => task.HaveAchievement) == TaskIDList.Count;

    /// <summary>The set is locked if one of its tasks is. `needlevel` is that of the first locked task.</summary>
    public bool isLocked(GamerDetailData detail, int level, out int needlevel)
    {
        foreach (var task in Tasks(detail))
            if (task.isLocked(level, out needlevel))
                return true;
        needlevel = 0;
        return false;
    }
}
