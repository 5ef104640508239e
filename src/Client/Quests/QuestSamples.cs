/*
 * Sets up sample states of the task board and its weekly reward windows. Each sample fills the
 * local player's data first and opens the board last, because the board reads that data as it
 * opens. Deal hands out a set with its tasks, and Board sets the main task and opens the panel.
 * The two weekly samples build on TaskBoardSets.
 */
namespace Morvex;

static class QuestSamples
{
    [Sample]
    static void TaskBoard() => Board(task: 14, progress: 0);

    [Sample]
    static void TaskBoardPractice()
    {
        var player = PlayerRecords.New();
        player.Blueprints.Add(
            new()
            {
                EquipmentDataID = 1,
                ProduceCount = 3,
                UnlockTime = SystemClock.UtcNow,
            }
        );
        // The record, with recipe 1 made 3 times, goes into play before experience and task are
        // set through Me.
        SampleWorld.Play(player);
        Me.Exp = GamerLevelHelper.LevelToExp(15);
        Board(task: 45, progress: 0);
    }

    [Sample]
    static void TaskBoardDone()
    {
        Me.Exp = GamerLevelHelper.LevelToExp(15);
        Board(task: 44, progress: 1);
    }

    /// <summary>A daily set that is half done, a town set that waits for a level, and a weekly set that is done.</summary>
    [Sample]
    static void TaskBoardSets()
    {
        Me.Exp = GamerLevelHelper.LevelToExp(15);
        Deal(
            TaskGroup.DailyTask,
            new(GamerCommandType.Add_FurnitureCoin, 10),
            Period.Day(SystemClock.UtcNow).End,
            (13, 8),
            (18, 3),
            (21, 4_300)
        );
        // The town set gets no end time, since TaskBoardCell shows no countdown for town sets.
        Deal(TaskGroup.TownTask, new(GamerCommandType.Add_Currency, 15), default, (7, 0), (8, 0), (9, 0));
        Deal(TaskGroup.WeekTask, ConfigCache.WeekTaskConfig.WeekRewards[0], Period.Week(SystemClock.UtcNow).End, (7, 250), (9, 18));
        // Deal has left the list in the order given, so index 0 is task 13, which now counts as
        // taken.
        Me.DetailData.DailyTaskInfoList[0].HaveGetRewards = true;
        Board(task: 14, progress: 0);
    }

    [Sample]
    static void WeekReward()
    {
        TaskBoardSets();
        // Asking on the weekly cell opens GetWeekReward, which would close itself at once if the
        // set were not done.
        GiftSamples.Once<PanelTaskBoard>(static board => board.WeekTaskCell.AskForReward());
    }

    [Sample]
    static void WeekRewardChange()
    {
        TaskBoardSets();
        // Set before the window opens; a value above 0 is what GetWeekReward words as a paid
        // change.
        Me.DetailData.CurrentWeekTask!.mParam2 = 1;
        GiftSamples.Once<PanelTaskBoard>(static board => board.WeekTaskCell.OpenChangeWeekReward());
    }

    /// <summary>
    /// Uses the same Gamer methods as server messages do. The set comes second and removes tasks of
    /// its group whose IDs it doesn't list.
    /// </summary>
    static void Deal(TaskGroup group, GamerCommand reward, DateTime end, params (int Id, int Progress)[] tasks)
    {
        foreach (var (id, progress) in tasks)
            Me.AddNewTask(
                new()
                {
                    DataID = id,
                    GroupType = group,
                    Progress = progress,
                }
            );
        Me.AddNewGroupTask(
            new()
            {
                TaskGroupType = group,
                Reward = reward,
                TaskEndDate = end,
                TaskIDList = [.. tasks.Select(static task => task.Id)],
            }
        );
    }

    /// <summary>
    /// Writes CurrentTask directly instead of calling AddNewTask, so no news of a new task is
    /// raised.
    /// </summary>
    static void Board(int task, int progress)
    {
        Me.DetailData.CurrentTask = new()
        {
            DataID = task,
            GroupType = TaskGroup.MainTask,
            Progress = progress,
            HaveRead = true,
        };
        PanelTaskBoard.Open();
    }
}
