using System.Collections;

namespace Morvex;

/// <summary>The board with the player's tasks: the main task, and beside it the daily, town and weekly sets once there are any.</summary>
public sealed class PanelTaskBoard : Component, IWindow, ITranslated
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelTaskBoard.prefab";

    sealed class State
    {
        public bool CreatedShowPanel,
            MainTask,
            ShowOverCloseBoard;
        public readonly List<GamerCommand> SaveForShow = [];
    }

    static State Known => LocalPlayer.ThisRun<State>();

    public MainTaskBoardCell MainTaskCell;
    public TaskBoardCell DailyTaskCell,
        TownTaskCell,
        WeekTaskCell;
    public ScrollView SCview;
    public RectTransform Board;

    /// <summary>`Small` is the board's size with only the main task, `Large` with sets of tasks. `SetsWidth` is the width of the sets.</summary>
    public Vector2 Small,
        Large;
    public float SetsWidth;

    TaskBoardCell[] SetCells => [DailyTaskCell, TownTaskCell, WeekTaskCell];

    /// <summary>True while the rewards of the last claim are shown.</summary>
    public static bool CreatedShowPanel
    {
        get => Known.CreatedShowPanel;
        set => Known.CreatedShowPanel = value;
    }

    /// <summary>True if the last claim was for the main task.</summary>
    public static bool MainTask
    {
        get => Known.MainTask;
        set => Known.MainTask = value;
    }

    public static bool ShowOverCloseBoard
    {
        get => Known.ShowOverCloseBoard;
        set => Known.ShowOverCloseBoard = value;
    }

    /// <summary>Rewards to show once the server has paid them.</summary>
    public static List<GamerCommand> SaveForShow => Known.SaveForShow;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<PanelTaskBoard>(PrefabFile, root => root.Get<PanelTaskBoard>()!.Begin(), UIWindowInputType.Sole);

    public static void Close() => UIManager.TryCloseWindow<PanelTaskBoard>();

    public static PanelTaskBoard? GetInstance() => UIManager.TryGetWindow<PanelTaskBoard>();

    public void CloseMe()
    {
        Me.DoGuideClick("ClaimTaskReward");
        Close();
    }

    public void OnWindowOpen()
    {
        CreatedShowPanel = MainTask = false;
        ClientNotifier.Instance.Bind(this);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        StopRoutines();
        UITaskBoard.GetInstance()?.CheckTaskDone();
    }

    public void Translate() => UpdatePanel();

    void Begin()
    {
        Board.Object.Active = true;
        UpdatePanel();
        SCview.Offset = default;
        if (Me.DetailData.SetsToClaim().FirstOrDefault() is { } waiting)
            ScrollTo(Array.Find(SetCells, cell => cell._taskgroup == waiting.TaskGroupType)!);
        if (Me.DetailData.CurrentDailyTask != null)
            Me.DoUIGuideCheck(TeachUIConditions.TaskBoard);
    }

    public void UpdatePanel()
    {
        UpdateMainTaskCell();
        foreach (var cell in SetCells)
            UpdateSetCell(cell);
        Arrange(MainTaskCell.Object.Active, Array.Exists(SetCells, static cell => cell.Object.Active));
    }

    static void UpdateSetCell(TaskBoardCell cell)
    {
        var set = Me.DetailData.SetOf(cell._taskgroup);
        cell.Object.Active = set != null && Me.DetailData.TasksOf(cell._taskgroup)!.Count > 0;
        if (cell.Object.Active)
            cell.UpdateGroupCell(set!);
    }

    void Arrange(bool main, bool sets)
    {
        SCview.Object.Active = sets;
        Board.SetSize(
            !sets ? Small
            : main ? Large
            : Large with { X = SetsWidth }
        );
    }

    /// <summary>Scrolls at the end of the frame, when the list has its new length.</summary>
    public void ScrollTo(TaskBoardCell cell)
    {
        StopRoutines();
        Run(Later());

        IEnumerator Later()
        {
            yield return Wait.EndOfFrame;
            var above = SetCells.TakeWhile(other => other != cell).Where(static other => other.Object.Active);
            SCview.GlideTo(above.Sum(other => other.Rect.Size.Y + SCview.Content.Object.Get<LayoutGroup>()!.Spacing.Y));
        }
    }

    public void Opendesc() =>
        DescInfoPage.Open([new("TaskBoard_TipTitle1", "TaskBoard_Tip1"), new("TaskBoard_TipTitle2", "TaskBoard_Tip2")]);

    public void UpdateMainTaskCell()
    {
        var task = Me.DetailData.CurrentTask;
        MainTaskCell.Object.Active = task is { HaveGetRewards: false };
        if (MainTaskCell.Object.Active)
            MainTaskCell.UpdateCell(task!);
    }

    [Observer(GameLogType.TaskProgressUpdate), Observer(GameLogType.NewTaskGroupAdded), Observer(GameLogType.NomoreTownTask)]
    public void TasksChanged(GameEvent e)
    {
        // While a main task's rewards are shown, the board stays as it was, because the next task begins with a story.
        if (!MainTask)
            UpdatePanel();
    }

    [Observer(GameLogType.TaskAchievement), Observer(GameLogType.GroupTaskAchievement)]
    public void RewardPaid(GameEvent e)
    {
        MainTask = e.Get<TaskInfo>(0) is { GroupType: TaskGroup.MainTask };
        if (!MainTask)
            UpdatePanel();
        CreateGetItemShownPanel();
    }

    // ---- words

    /// <summary>Returns what to add to a displayed progress: 1 for levels, which count from 0, and otherwise 0.</summary>
    public static int GetProgressBaseValue(TaskType type) =>
        type
            is TaskType.UpgradeFurniture
                or TaskType.UpgradeWorker
                or TaskType.UpgradeHero
                or TaskType.UpgradeInn
                or TaskType.LevelUpBuilding
            ? 1
            : 0;

    public static string Count(TaskInfo task)
    {
        int from = GetProgressBaseValue(task.GetTaskType());
        string count = $"{from + Math.Min(task.Progress, task.GetTaskTarget()):N0}/{from + task.GetTaskTarget():N0}";
        return from > 0 ? MultiStringHelper.Format("TaskBoard_Levels", count) : count;
    }

    public static float Share(TaskInfo task)
    {
        int from = GetProgressBaseValue(task.GetTaskType());
        return (float)(from + task.Progress) / Math.Max(1, from + task.GetTaskTarget());
    }

    public static string NeedsLevel(int level) => MultiStringHelper.Format("KeeperLevelXToUnlockTask", level + 1);

    // ---- rewards

    /// <summary>Remembers the rewards to show once the server has paid them.</summary>
    public static void BeginClaim(IEnumerable<GamerCommand> rewards, bool main = false)
    {
        SaveForShow.Clear();
        ShowOverCloseBoard = main;
        foreach (var reward in rewards)
            SaveRewardsForShow(reward);
    }

    /// <summary>Remembers a reward to show. Skips those shown elsewhere: experience in the keeper's bar, workers and recipes in windows of their own.</summary>
    public static void SaveRewardsForShow(GamerCommand reward)
    {
        bool shownElsewhere =
            reward.Type
            is GamerCommandType.Unlock_Building
                or GamerCommandType.Add_Exp
                or GamerCommandType.Unlock_Worker
                or GamerCommandType.Unlock_Blueprints;
        if (!shownElsewhere)
            SaveForShow.Add(reward);
    }

    public static void CreateGetItemShownPanel()
    {
        if (MainTask && SaveForShow.Count == 0)
            Close();
        if (SaveForShow.Count == 0 || CreatedShowPanel)
            return;
        CreatedShowPanel = true;
        GetItem.Open([.. SaveForShow], ShowOverCloseBoard, MainTask, null);
        // Hide the board behind the rewards. It closes together with them.
        if (MainTask && GetInstance() is { } board)
            board.Board.Object.Active = false;
    }
}
