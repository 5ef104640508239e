namespace Morvex;

static class QuestSamples
{
    [Sample] static void TaskBoard() => Board(progress: 0);

    [Sample] static void TaskBoardDone() => Board(progress: 3);

    static void Board(int progress)
    {
        Gamer.Instance.DetailData.CurrentTask = new() { DataID = 4, GroupType = TaskGroup.MainTask, Progress = progress, HaveRead = true };
        PanelTaskBoard.Open();
    }
}
