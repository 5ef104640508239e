/*
 * Fills one card of a task set and handles its claim and renewal buttons. UpdateCell stores the
 * task and its position, which the button handlers read later, so it has to run before them. A
 * claim hands the rewards to the board and then sends the request. A renewal goes through a
 * confirmation and a gem payment before a task for the same position is requested, and the waiting
 * state it turns on ends with the next UpdateCell.
 */
namespace Morvex;

/// <summary>One task of a set.</summary>
public sealed class TaskBoardSubCell : Component
{
    public SceneObject MainBody,
        WaitingRenew,
        DoneFlag,
        TaskDone,
        RenewBtn,
        ProcessGroup;
    public Text TaskName,
        ProcessText,
        RewardItemCount;
    public Image RewardItemIcon;
    public ProgressBar ProcessImg;
    public StarGroup LevelStars;
    public Vector2 RewardSetSize = new(46);

    /// <summary>The template for all rewards but the first, which is shown large.</summary>
    public TaskRewardCell OtherReward;

    readonly List<TaskRewardCell> others = [];
    TaskInfo _taskinfo;
    /// <summary>
    /// Counts from 0, so the card with index 1 asks for position 0.
    /// </summary>
    int taskpos;

    /// <summary>Shows a task. `index` counts from 1.</summary>
    public void UpdateCell(TaskInfo task, int index)
    {
        (_taskinfo, taskpos) = (task, index - 1);
        Wait(false);
        LevelStars.UpdateView(task.GetTaskLevel(), task.GetTaskLevel());
        var rewards = task.GetRewardItem() ?? [];
        if (rewards is [var first, ..])
            SystemUIHelper.ProcessEventReward(first, RewardItemIcon, RewardItemCount, RewardSetSize);
        // The first reward is already shown large, so three rewards fill two small cells.
        SystemUIHelper.FillCells(rewards.Skip(1), others, OtherReward, static (cell, reward) => cell.UpdateShow(reward));
        (TaskName.Value, ProcessText.Value, ProcessImg.Value) = (
            task.GetTaskName(),
            PanelTaskBoard.Count(task),
            PanelTaskBoard.Share(task)
        );
        (ProcessGroup.Active, TaskDone.Active, DoneFlag.Active) = (!task.HaveGetRewards, task.Claimable, task.HaveGetRewards);
        // A renewal can only request a daily or a week task, so town tasks get no button.
        RenewBtn.Active = task.GroupType != TaskGroup.TownTask && !task.HaveGetRewards;
    }

    void Wait(bool waiting) => (MainBody.Active, WaitingRenew.Active) = (!waiting, waiting);

    public void AskReward()
    {
        PanelTaskBoard.BeginClaim(_taskinfo.GetRewardItem() ?? []);
        Netware.Instance.RequestTaskAchievement(_taskinfo);
    }

    public void AskRenewTask()
    {
        var task = _taskinfo;
        int price = Me.DetailData.SetOf(task.GroupType)!.RenewalPrice;
        string question = task.HaveAchievement ? Words("TaskBoard_SwapDone") : Words("RefreshCurrentTask");
        // The card may be given another task while the question is open. Comparing with the
        // captured task keeps the answer from renewing that other one.
        var renew = SystemUIHelper.IfStill(() => task == _taskinfo, () => DoAskForNewTask(price));
        if (price > 0)
            SystemUIHelper.CreateCostGemConfirm(price, question, null, renew);
        else
            SystemUIHelper.CreateWarning(question, Words("WeekTaskRewardChangeFreeDesc2"), true, null, renew, null, Words("FreshBtn"));
    }

    void DoAskForNewTask(int price)
    {
        bool daily = _taskinfo.GroupType == TaskGroup.DailyTask;
        // Without a successful payment nothing is reported or requested, and the card stays as it
        // is.
        if (!Me.PayGems(price, daily ? GainSource.RefreshDailyTask : GainSource.AskForNewTask))
            return;
        Wait(true);
        ReportFailure(_taskinfo, "ManualRefresh");
        if (daily)
            Netware.Instance.RequestDailyTaskOnPos(taskpos);
        else
            Netware.Instance.RequestWeekTaskOnPos(taskpos);
    }

    public static void ReportFailure(TaskInfo task, string cause)
    {
        string mission = $"{task.DataID}.{Gamer.NameOf(task)}";
        if (task.GroupType == TaskGroup.DailyTask)
            StatisticsMgr.OnDailyTaskFailed(mission, cause);
        else
            StatisticsMgr.OnWeekTaskFailed(mission, cause);
    }
}
