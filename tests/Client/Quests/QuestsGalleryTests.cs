namespace Morvex.Tests.Client;

public sealed class QuestsGalleryTests(SampleStage stage) : GalleryTests<QuestsGalleryTests>(stage)
{
    [Fact]
    public void EveryTaskOfASetHasRoom()
    {
        static IEnumerable<string> Names(TaskGroup group, IEnumerable<CountedTaskSource> rows) =>
            rows.Select(row => new TaskInfo { DataID = row.SourceID, GroupType = group }.GetTaskName());
        Stage.AllFit("TaskBoardSets", "TaskName", () =>
            [
                .. Names(TaskGroup.DailyTask, ConfigCache.DailyTaskConfig.Tasks),
                .. Names(TaskGroup.TownTask, ConfigCache.TownTaskSourceArray),
                .. Names(TaskGroup.WeekTask, ConfigCache.WeekTaskConfig.Tasks),
            ]
        );
    }
}
