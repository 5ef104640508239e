namespace Morvex.Lib;

/// Where a player's daily, town and weekly tasks are kept. Other groups have neither set nor list.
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

    /// Those with a reward that waits, their own or a task's.
    public static IEnumerable<GroupTaskInfo> SetsToClaim(this GamerDetailData detail) =>
        new[] { detail.CurrentDailyTask, detail.CurrentTownTask, detail.CurrentWeekTask }
            .OfType<GroupTaskInfo>()
            .Where(set => !set.HaveGetRewards && (set.IsDone(detail) || set.Tasks(detail).Exists(task => task.Claimable)));

    /// The first that is open and not done yet.
    public static TaskInfo? NextSetTask(this GamerDetailData detail, int level) =>
        new[] { detail.CurrentDailyTask, detail.CurrentTownTask, detail.CurrentWeekTask }
            .OfType<GroupTaskInfo>()
            .Where(set => !set.isLocked(detail, level, out _))
            .SelectMany(set => set.Tasks(detail))
            .FirstOrDefault(task => !task.HaveAchievement);

    /// In place of the set of its group.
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
    /// Gems for another task in place of one.
    public int RenewalPrice =>
        GetNewTaskCostList.Price(
            TaskGroupType == TaskGroup.DailyTask ? ConfigCache.DailyTaskConfig.RefreshCosts : ConfigCache.WeekTaskConfig.RefreshTaskCosts,
            mParam1
        );

    /// In the set's order, without those that have not come yet.
    public List<TaskInfo> Tasks(GamerDetailData detail) =>
        [.. TaskIDList.Select(id => detail.TasksOf(TaskGroupType)?.Find(task => task.DataID == id)).OfType<TaskInfo>()];

    public bool IsDone(GamerDetailData detail) =>
        TaskIDList.Count > 0 && Tasks(detail).Count(task => task.HaveAchievement) == TaskIDList.Count;

    /// The first locked task locks the set.
    public bool isLocked(GamerDetailData detail, int level, out int needlevel)
    {
        foreach (var task in Tasks(detail))
            if (task.isLocked(level, out needlevel))
                return true;
        needlevel = 0;
        return false;
    }
}
