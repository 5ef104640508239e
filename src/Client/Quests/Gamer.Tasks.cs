namespace Morvex;

/// <summary>Main, daily, town and weekly tasks. The server counts and pays.</summary>
public sealed partial class Gamer
{
    /// <summary>Returns the player's record of the task. For main tasks, that is always the current one.</summary>
    TaskInfo? Held(TaskInfo task) =>
        DetailData.TasksOf(task.GroupType) is { } list ? list.Find(held => held.DataID == task.DataID) : DetailData.CurrentTask;

    public static string NameOf(TaskInfo task) =>
        (
            task.GroupType switch
            {
                TaskGroup.DailyTask => ConfigCache.DailyTaskConfig.Tasks.GetBySourceID(task.DataID),
                TaskGroup.TownTask => ConfigCache.TownTaskSourceArray.GetBySourceID(task.DataID),
                TaskGroup.WeekTask => ConfigCache.WeekTaskConfig.Tasks.GetBySourceID(task.DataID),
                _ => (ISource?)ConfigCache.TaskSourceArray.GetBySourceID(task.DataID),
            }
        )?.SourceName
        ?? "";

    public void AddNewTask(TaskInfo task)
    {
        if (task.GroupType == TaskGroup.WeekChallenge)
            return;
        if (DetailData.TasksOf(task.GroupType) is { } list)
        {
            list.RemoveAll(held => held.DataID == task.DataID);
            list.Add(task);
        }
        else
        {
            DetailData.CurrentTask = task;
            ClientNotifier.Instance.NotifyAll(GameLogType.NewTaskAdded);
        }
        DelegateOnTaskBegin.Raise(call => call(task.GroupType, task.DataID, NameOf(task)));
    }

    /// <summary>Adds a new set and removes the tasks of the old one. The new tasks may have arrived before their set.</summary>
    public void AddNewGroupTask(GroupTaskInfo set)
    {
        DetailData.Keep(set);
        DetailData.TasksOf(set.TaskGroupType)?.RemoveAll(task => !set.TaskIDList.Contains(task.DataID));
        ClientNotifier.Instance.NotifyAll(GameLogType.NewTaskGroupAdded, new(set.TaskGroupType));
    }

    /// <summary>Marks a task's reward as taken. Call when the server has paid it.</summary>
    public void AchievementTask(TaskInfo task)
    {
        DelegateOnTaskComplete.Raise(call => call(task.GroupType, task.DataID, NameOf(task)));
        if (Held(task) is { } held)
            held.HaveGetRewards = true;
        ClientNotifier.Instance.NotifyAll(GameLogType.TaskAchievement, new(task));
    }

    public void AchievementGroupTask(TaskGroup group)
    {
        var set = group switch
        {
            TaskGroup.DailyTask => DetailData.CurrentDailyTask,
            TaskGroup.WeekTask => DetailData.CurrentWeekTask,
            _ => null,
        };
        if (set != null)
            set.HaveGetRewards = true;
        ClientNotifier.Instance.NotifyAll(GameLogType.GroupTaskAchievement, new(group));
    }

    public void UpdateTaskProgress(TaskInfo task)
    {
        if (task.GroupType == TaskGroup.WeekChallenge)
            UpdateChallenge(task);
        else if (Held(task) is { } held)
            held.Progress = task.Progress;
        ClientNotifier.Instance.NotifyAll(GameLogType.TaskProgressUpdate);
    }

    /// <summary>Updates a task that waited for a level and counts from now on.</summary>
    public void UnlockCurrentTask(TaskInfo task)
    {
        if (task.GroupType == TaskGroup.WeekChallenge)
            return;
        Log.Info(
            task.GroupType switch
            {
                TaskGroup.DailyTask => "unlock current DayliTask",
                TaskGroup.TownTask => "unlock current TownTask",
                TaskGroup.WeekTask => "unlock current WeekTask",
                _ => "unlock current Task",
            }
        );
        if (Held(task) is { } held)
            held.Progress = task.Progress;
        if (task.GroupType == TaskGroup.MainTask)
            ClientNotifier.Instance.NotifyAll(GameLogType.UnlockTask);
    }

    public void EndTownTasks()
    {
        DetailData.TownTaskInfoList.Clear();
        DetailData.CurrentTownTask = null;
        ClientNotifier.Instance.NotifyAll(GameLogType.NomoreTownTask);
    }
}
