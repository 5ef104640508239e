using System.Collections;

namespace Morvex;

/// <summary>The button that opens the task board. It says what comes next, and introduces new main tasks.</summary>
public sealed class UITaskBoard : Component, ITranslated
{
    sealed class State
    {
        public bool GoBG,
            ActiveTaskInBG;
    }

    /// <summary>Whether a new main task hasn't been looked at yet. Shared by the buttons in the shop and in the town.</summary>
    sealed class News
    {
        public bool Waits;
    }

    public SceneObject Body,
        DoneFlag,
        NewFlag;
    public Image DoneSign;
    public Text TaskName,
        TaskCount;

    /// <summary>True while the button's screen is hidden. New tasks are then introduced later.</summary>
    public static bool GoBG
    {
        get => Host.Get<State>().GoBG;
        set => Host.Get<State>().GoBG = value;
    }

    /// <summary>True if a new task has arrived while the screen was hidden.</summary>
    public static bool ActiveTaskInBG
    {
        get => Host.Get<State>().ActiveTaskInBG;
        set => Host.Get<State>().ActiveTaskInBG = value;
    }

    public static UITaskBoard? GetInstance() => Host.Find<UITaskBoard>().Live() is { Object.ActiveInTree: true } shown ? shown : null;

    protected override void OnEnable()
    {
        Host.Set(this);
        // The previous screen may have been closed while it was hidden.
        GoBG = ActiveTaskInBG = false;
        ClientNotifier.Instance.Bind(this);
        ShowTaskDone(false);
        NewFlag.Active = LocalPlayer.ThisRun<News>().Waits;
        Describe();
    }

    protected override void OnDisable()
    {
        StopRoutines();
        ClientNotifier.Instance.Unbind(this);
    }

    public void ShowTaskDone(bool show) => DoneFlag.Active = show;

    public void ShowNewTaskCome(bool show) => NewFlag.Active = LocalPlayer.ThisRun<News>().Waits = show;

    public void Translate() => Describe();

    /// <summary>Shows what to do next: the main task or, if that is locked or there is none, a task of one of the sets.</summary>
    void Describe()
    {
        if (Gamer.Maybe is not { } me)
        {
            Body.Active = false;
            return;
        }
        int level = 0;
        var main = me.DetailData.CurrentTask is { HaveGetRewards: false } told ? told : null;
        var task = main?.isLocked(me.Level, out level) == false ? main : me.DetailData.NextSetTask(me.Level);
        Body.Active = (main ?? task) != null || me.DetailData.CurrentDailyTask != null;
        TaskName.Value =
            task != null ? task.GetTaskName()
            : main != null ? PanelTaskBoard.NeedsLevel(level)
            : Words("TaskBoard_Daily");
        TaskCount.Value =
            task == null ? ""
            : task.GetTaskTarget() < 100 ? PanelTaskBoard.Count(task)
            : $"{Math.Min(100, 100L * task.Progress / task.GetTaskTarget())}%";
    }

    public void OpenTaskPanel()
    {
        SystemUIHelper.CloseAllSetWindow();
        Me.DoGuideClick("TaskIconClick");
        ShowTaskDone(false);
        ShowNewTaskCome(false);
        WindowShopMain.CloseFurnitureCFG();
        PanelTaskBoard.Open();
    }

    // ---- what is done

    public bool CheckTaskDone()
    {
        bool done = ShowWaiting();
        if (done)
            ShowNewTaskCome(false);
        if (Me.DetailData.CurrentTask is not { Claimable: true } main)
            return done;
        Me.CatchUpGuide(main.Source?.TeachGuideSourceID ?? 0);
        Me.DoOtherGuideCheck(TeachOtherConditions.FirstDoneMainTask);
        return true;
    }

    /// <summary>Shows what to do next, and a mark if a reward can be taken. Returns true if there is one.</summary>
    bool ShowWaiting()
    {
        Describe();
        var detail = Me.DetailData;
        bool main = detail.CurrentTask is { Claimable: true },
            done = main || detail.SetsToClaim().Any();
        ShowTaskDone(done);
        // A check mark would look as if the task shown were done, although only another one's reward waits.
        DoneSign.Sprite = Styles.Instance.Sprite(main ? "icon.check" : "icon.gift");
        return done;
    }

    public void CheckTask()
    {
        AddNewTask();
        Run(Later());

        IEnumerator Later()
        {
            yield return Wait.EndOfFrame;
            CheckTaskDone();
        }
    }

    public void AddNewTask() => OnNotifyUnlockTask(new());

    [Observer(GameLogType.TaskProgressUpdate), Observer(GameLogType.NewTaskGroupAdded), Observer(GameLogType.NomoreTownTask)]
    public void TaskProgressUpdate(GameEvent e) => CheckTaskDone();

    [Observer(GameLogType.NewTaskAdded)]
    public void NewTaskAdded(GameEvent e)
    {
        ShowWaiting(); // the last task's reward is taken, but others may be left
        if (GoBG)
            ActiveTaskInBG = true;
        else
            AddNewTask();
    }

    [Observer(GameLogType.UnlockTask)]
    public void OnNotifyUnlockTask(GameEvent e)
    {
        Describe();
        if (Me.DetailData.CurrentTask is { HaveRead: false } task && !task.isLocked(Me.Level, out _))
            TaskUnlockFirstShow(task);
    }

    // ---- its introduction

    Routine? introduction;

    /// <summary>Introduces a task, once the rewards of the last one have all been presented.</summary>
    public void TaskUnlockFirstShow(TaskInfo task)
    {
        introduction?.Stop();
        if (UIManager.Instance is not { Announcing: true })
        {
            Introduce(task);
            return;
        }
        introduction = Run(Later());

        IEnumerator Later()
        {
            yield return Wait.Until(static () => UIManager.Instance is not { Announcing: true });
            Introduce(task);
        }
    }

    void Introduce(TaskInfo task)
    {
        if (task.Introduction() is not { } talk)
        {
            if (!CheckTaskDone())
                CheckGuide(task);
            return;
        }
        // A talk that a change of scene has interrupted isn't shown again, but what follows it must still happen.
        if (!SystemUIHelper.ShowTalkWindow(talk, () => Introduced(task), canskip: false) && !UIManager.Instance!.IsAsked(typeof(UITalk)))
            Introduced(task);
    }

    void Introduced(TaskInfo task)
    {
        Netware.Instance.NotifyTaskRead(task);
        if (this.Live() is not { Running: true })
            return;
        bool done = CheckTaskDone();
        if (!done)
            CheckGuide(task);
        ShowNewTaskCome(!done);
    }

    public void CheckGuide(TaskInfo? task)
    {
        if (
            task is { HaveAchievement: false, Source.TeachGuideSourceID: not 0 and var guide }
            && ShopController.Instance != null
            && !Me.HadDoneTeachGuide(guide)
        )
            Me.StartGuide(guide);
    }

    Routine? DelayCheckGuide;

    /// <summary>Restarts an unfinished guide, a moment after the screen has opened.</summary>
    public void CheckGuideOnStart()
    {
        DelayCheckGuide?.Stop();
        DelayCheckGuide = Run(Later());

        IEnumerator Later()
        {
            yield return Wait.Seconds(0.25f);
            if (WindowDailySign.Entered)
                yield break;
            if (Me.DetailData.CurrentTask is { HaveRead: true } task && !task.isLocked(Me.Level, out _))
                CheckGuide(task);
            if (Me.GetAllProductSlots.Any(static slot => slot.EquipmentHasDone))
                Me.DoOtherGuideCheck(TeachOtherConditions.EquipmentProductDone);
            // The feature is only unlocked once, so players who missed its guide then get it now.
            if (Me is { MyMachine.IsBroken: true } && Me.BriefData.HasUnlockFeature(Feature.UnlockMachineWorker))
                Me.ActiveNewGuide_ConditionFunc(Feature.UnlockMachineWorker);
            Me.ActiveNewGuide_Continue();
        }
    }
}
