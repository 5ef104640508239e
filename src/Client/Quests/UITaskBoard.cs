using System.Collections;

namespace Morvex;

/// The button that opens the task board. It says what comes next, and introduces new main tasks.
public sealed class UITaskBoard : Component, ITranslated
{
    sealed class State
    {
        public bool GoBG,
            ActiveTaskInBG;
    }

    /// A new main task was introduced and not looked at yet. The shop's button and the town's both say so.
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

    /// The screen that holds the button is hidden: new tasks are only noted.
    public static bool GoBG
    {
        get => Host.Get<State>().GoBG;
        set => Host.Get<State>().GoBG = value;
    }

    /// One was noted.
    public static bool ActiveTaskInBG
    {
        get => Host.Get<State>().ActiveTaskInBG;
        set => Host.Get<State>().ActiveTaskInBG = value;
    }

    public static UITaskBoard? GetInstance() => Host.Find<UITaskBoard>().Live() is { Object.ActiveInTree: true } shown ? shown : null;

    protected override void OnEnable()
    {
        Host.Set(this);
        // The screen before this one may have gone while it was hidden.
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

    /// What there is to do, in a few words. While the story rests, and when it is told, the sets go on.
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

    /// Shows what there is to do, and whether a reward waits.
    bool ShowWaiting()
    {
        Describe();
        var detail = Me.DetailData;
        bool main = detail.CurrentTask is { Claimable: true },
            done = main || detail.SetsToClaim().Any();
        ShowTaskDone(done);
        // The task on the card is not done when another one's reward waits.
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
        ShowWaiting(); // the last one's reward is taken, others may be left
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

    /// What the last reward brought is shown to its end; only then does somebody say what comes next.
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
        // A talk that was told last, and broken off by a change of scene, is not told again: its end must still come.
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

    /// A guide that was left in the middle begins anew, once the screen has come to rest.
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
            // Its feature has opened once and for all: who has not heard of it then hears it now.
            if (Me is { MyMachine.IsBroken: true } && Me.BriefData.HasUnlockFeature(Feature.UnlockMachineWorker))
                Me.ActiveNewGuide_ConditionFunc(Feature.UnlockMachineWorker);
            Me.ActiveNewGuide_Continue();
        }
    }
}
