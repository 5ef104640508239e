namespace Morvex;

static class QuestSamples
{
    [Sample]
    static void TaskBoard() => Board(task: 14, progress: 0);

    [Sample]
    static void TaskBoardDone() => Board(task: 44, progress: 1);

    static void Board(int task, int progress)
    {
        Gamer.Instance.DetailData.CurrentTask = new()
        {
            DataID = task,
            GroupType = TaskGroup.MainTask,
            Progress = progress,
            HaveRead = true,
        };
        PanelTaskBoard.Open();
    }
}
