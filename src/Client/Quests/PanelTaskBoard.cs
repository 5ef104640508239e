namespace Morvex;

/// The board with the player's tasks. So far it shows the main task; sets of tasks come with what hands them out.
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

    static State Known => Host.Get<State>();

    public TaskBoardCell MainTaskCell;

    /// The rewards of the last claim are being shown.
    public static bool CreatedShowPanel
    {
        get => Known.CreatedShowPanel;
        set => Known.CreatedShowPanel = value;
    }

    /// The present claim is the main task's.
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

    /// What to show once the server has paid.
    public static List<GamerCommand> SaveForShow => Known.SaveForShow;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<PanelTaskBoard>(
            PrefabFile,
            root => root.Get<PanelTaskBoard>()!.UpdatePanel(),
            UIWindowInputType.Sole
        );

    public static void Close() => UIManager.TryCloseWindow<PanelTaskBoard>();

    public static PanelTaskBoard? GetInstance() => UIManager.TryGetWindow<PanelTaskBoard>();

    public void CloseMe()
    {
        Gamer.Instance.DoGuideClick("ClaimTaskReward");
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

    public void UpdatePanel() => UpdateMainTaskCell();

    public void UpdateMainTaskCell()
    {
        var task = Gamer.Instance.DetailData.CurrentTask;
        MainTaskCell.Object.Active = task is { HaveGetRewards: false };
        if (MainTaskCell.Object.Active)
            MainTaskCell.UpdateCell(task!);
    }

    [Observer(GameLogType.TaskProgressUpdate)]
    public void ProgressChanged(GameEvent e) => UpdateMainTaskCell();

    // ---- words

    /// Levels count from 0 and are shown from 1.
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
        return $"{from + Math.Min(task.Progress, task.GetTaskTarget()):N0}/{from + task.GetTaskTarget():N0}";
    }

    public static string NeedsLevel(int level) => MultiStringHelper.Format("KeeperLevelXToUnlockTask", level + 1);

    // ---- rewards

    /// Experience has no picture: the keeper's bar tells of it. Workers and recipes are presented by windows of their own.
    public static void SaveRewardsForShow(GamerCommand reward)
    {
        if (
            reward.Type
            is not (
                GamerCommandType.Unlock_Building
                or GamerCommandType.Add_Exp
                or GamerCommandType.Unlock_Worker
                or GamerCommandType.Unlock_Blueprints
            )
        )
            SaveForShow.Add(reward);
    }

    public static void CreateGetItemShownPanel()
    {
        // The next main task has a story to tell first.
        if (MainTask)
            Close();
        if (SaveForShow.Count == 0 || CreatedShowPanel)
            return;
        CreatedShowPanel = true;
        GetItem.Open([.. SaveForShow], ShowOverCloseBoard, MainTask, null);
    }
}
