/*
 * Draws one set of tasks on the board and handles its folding, claiming and expiry. PanelTaskBoard
 * calls UpdateGroupCell with the current set, which redraws everything and calls the linked reward
 * window, if there is one. Claim remembers the rewards to show and asks the server, whose answer
 * leads to another update. When a daily or weekly set runs out, OnTimeout requests the next one.
 * The fold state is kept in LocalPlayer, not in the cell.
 */
namespace Morvex;

/// <summary>The daily, the town or the weekly set on the board: its reward, its time, and a row for each task unless it is folded.</summary>
public sealed class TaskBoardCell : Component
{
    const float HeadHeight = 99,
        RowHeight = 83;

    public TaskGroup _taskgroup;
    public Text _taskDesc,
        _taskprocesstext,
        TaskUnlockDesc,
        RewardItemCount;
    public Countdown _taskTimeLeft,
        _nexttasktime;
    public ProgressBar _taskprocessimg;
    public Image RewardItemIcon;
    public Vector2 RewardSetSize = new(46);
    public SceneObject TimeGroup,
        NextTasktimeGroup,
        TaskprocessGroup,
        GetRewardGroup,
        RewardItemGroup,
        TaskLockedGroup;
    public SceneObject MiniFrame,
        MaxFrame,
        NewFlag,
        SubTaskGroup,
        ChangeReward;
    public TaskBoardSubCell SubTask;

    readonly List<TaskBoardSubCell> SubTaskcells = [];
    /// <summary>
    /// Blocks a second claim while one is pending. UpdateGroupProcess ends it once there is nothing
    /// to claim.
    /// </summary>
    readonly AwaitedAnswer claim = new();
    Action? GWPanel;

    /// <summary>The end time for which the next set has already been requested.</summary>
    DateTime reported;

    [NotCopied]
    public GroupTaskInfo getGroupTaskInfo { get; private set; }

    GroupTaskInfo Set => getGroupTaskInfo;
    /// <summary>
    /// Town sets have no time limit, so they show no countdown and request nothing on timeout.
    /// </summary>
    bool Timed => _taskgroup != TaskGroup.TownTask;

    bool Collapsed
    {
        get =>
            _taskgroup switch
            {
                TaskGroup.DailyTask => LocalPlayer.CollapseDailyTaskPanel,
                TaskGroup.WeekTask => LocalPlayer.CollapseWeekTaskPanel,
                _ => LocalPlayer.CollapseTownTaskPanel,
            };
        set
        {
            if (_taskgroup == TaskGroup.DailyTask)
                LocalPlayer.CollapseDailyTaskPanel = value;
            else if (_taskgroup == TaskGroup.WeekTask)
                LocalPlayer.CollapseWeekTaskPanel = value;
            else
                LocalPlayer.CollapseTownTaskPanel = value;
        }
    }

    /// <summary>Sets what to call when the set's reward may have changed, for a window that shows it.</summary>
    public void SetGWPanel(Action? changeIcon) => GWPanel = changeIcon;

    public void UpdateGroupCell(GroupTaskInfo set)
    {
        // Must come first: the reward window called below, UpdateGroupProcess and Unfold all read
        // the set from here.
        getGroupTaskInfo = set;
        var tasks = set.Tasks(Me.DetailData);
        bool locked = set.isLocked(Me.DetailData, Me.Level, out int level),
            done = set.IsDone(Me.DetailData),
            over = done && set.HaveGetRewards;
        ShowTitle(tasks, locked);
        if (set.Reward is { } reward)
            SystemUIHelper.ProcessEventReward(reward, RewardItemIcon, RewardItemCount, RewardSetSize);
        GWPanel?.Invoke();
        (TaskLockedGroup.Active, TaskUnlockDesc.Value) = (locked, PanelTaskBoard.NeedsLevel(level));
        (RewardItemGroup.Active, ChangeReward.Active) = (!locked && !over, _taskgroup == TaskGroup.WeekTask);
        UpdateGroupProcess(tasks, locked, done);
        // A row's number is its place in TaskIDList plus 1, so the third ID is shown as 3 wherever
        // its task stands in the list.
        SystemUIHelper.FillCells(tasks, SubTaskcells, SubTask, (row, task) =>
            row.UpdateCell(task, set.TaskIDList.IndexOf(task.DataID) + 1)
        );
        // A set that was unfolded to show a reward stays unfolded when the reward is taken.
        if (locked || over)
            Collapsed = true;
        else if (tasks.Exists(static task => task.Claimable))
            Collapsed = false;
        Unfold(!Collapsed);
        // Unfold shows this button on a folded set. Hiding it again keeps a locked or finished set
        // from being unfolded.
        MaxFrame.Active &= !locked && !over;
    }

    void UpdateGroupProcess(List<TaskInfo> tasks, bool locked, bool done)
    {
        bool over = done && Set.HaveGetRewards;
        (TaskprocessGroup.Active, GetRewardGroup.Active) = (!locked && !done, done && !over);
        (TimeGroup.Active, NextTasktimeGroup.Active) = (Timed && TaskprocessGroup.Active, Timed && over);
        // Ends the pending claim when the reward is taken or a new, unfinished set has come, so
        // that the next claim can begin.
        if (!GetRewardGroup.Active)
            claim.End();
        // With 1 of 3 tasks achieved, the text is 1/3 and the bar a third full. For an empty set,
        // Math.Max avoids dividing 0 by 0.
        int achieved = tasks.Count(static task => task.HaveAchievement);
        (_taskprocesstext.Value, _taskprocessimg.Value) = ($"{achieved}/{tasks.Count}", (float)achieved / Math.Max(1, tasks.Count));
        (over ? _nexttasktime : _taskTimeLeft).CountTo(Set.TaskEndDate, OnTimeout, static left => TimeHelper.GetLeftTimeDescription(left));
    }

    void ShowTitle(List<TaskInfo> tasks, bool locked)
    {
        // The last task's level stands for the whole set, and 0 remains if there are no tasks. A
        // town level of 4 is titled as 5.
        int level = 0;
        tasks.LastOrDefault()?.isLocked(Me.Level, out level);
        // Compared before the new level is stored below; the other way round the flag would never
        // show. The next update at the same level hides it.
        NewFlag.Active = !Timed && !locked && LocalPlayer.TownTaskLevel != level;
        if (!Timed && !locked)
            LocalPlayer.TownTaskLevel = level;
        _taskDesc.Value = _taskgroup switch
        {
            TaskGroup.DailyTask => Words("TaskBoard_Daily"),
            TaskGroup.WeekTask => Words("TaskBoard_Weekly"),
            _ => MultiStringHelper.Format("TaskBoard_Town", level + 1),
        };
    }

    // ---- folding

    void Unfold(bool open)
    {
        (SubTaskGroup.Active, MiniFrame.Active, MaxFrame.Active) = (open, open, !open);
        // Three tasks give 99 + 83 × 3 = 348 when unfolded, and 99 when folded. The board's
        // scrolling adds up these heights.
        Object.Get<LayoutElement>()!.Height = HeadHeight + (open ? RowHeight * Set.TaskIDList.Count : 0);
    }

    public void MiniFrame_Press()
    {
        Collapsed = true;
        Unfold(false);
    }

    public void MaxFrame_Press()
    {
        Collapsed = false;
        Unfold(true);
        // Unfolding lengthens the list, so the board scrolls to bring this set to the top.
        PanelTaskBoard.GetInstance()?.ScrollTo(this);
    }

    // ---- rewards

    public void AskForReward()
    {
        // The weekly reward can still be changed, so its window comes first and calls Claim from
        // there.
        if (_taskgroup == TaskGroup.WeekTask)
            GetWeekReward.OpenPanel(this);
        else
            Claim();
    }

    /// <summary>Requests the set's current reward, together with the rewards of its tasks that the player hasn't taken yet.</summary>
    public void Claim()
    {
        if (!claim.Begin())
            return; // the next set may be on its way already
        // This query is lazy. BeginClaim runs through it before the request goes out, so it sees
        // the tasks as they were before payment.
        var unpaid = Set.Tasks(Me.DetailData)
            .Where(static task => !task.HaveGetRewards)
            .SelectMany(static task => task.GetRewardItem() ?? []);
        // The set's own reward is shown first. If one of three tasks is already taken, the rewards
        // of the other two follow.
        PanelTaskBoard.BeginClaim(Set.Reward is { } reward ? unpaid.Prepend(reward) : unpaid);
        Netware.Instance.RequestGroupTaskAchievement(_taskgroup);
    }

    public void OpenChangeWeekReward() => ChangeWeekReward.OpenPanel(this, null);

    void OnTimeout()
    {
        // Each update starts the countdown again, so an expired set can time out repeatedly.
        // Remembering its end time limits this cell to one request per set.
        if (!Timed || reported == Set.TaskEndDate)
            return;
        reported = Set.TaskEndDate;
        foreach (var task in Set.Tasks(Me.DetailData))
            TaskBoardSubCell.ReportFailure(task, "Timeout");
        if (_taskgroup == TaskGroup.DailyTask)
            Netware.Instance.RequestDailyTaskToday();
        else
            Netware.Instance.RequestWeekTaskNew();
    }
}
