/*
 * Picks the text source by the task's group and looks the description up by DataID; a group other
 * than daily, town or week is treated as a main task.
 */
namespace Morvex;

/// <summary>Descriptions of tasks in the player's language.</summary>
public static class TaskNames
{
    public static string GetTaskName(this TaskInfo task) =>
        task.GroupType switch
        {
            TaskGroup.DailyTask => MultiStringHelper.DailyTaskDesc(task.DataID),
            TaskGroup.TownTask => MultiStringHelper.TownTaskDesc(task.DataID),
            TaskGroup.WeekTask => MultiStringHelper.WeekTaskDesc(task.DataID),
            _ => MultiStringHelper.MainTaskDesc(task.DataID),
        };
}
