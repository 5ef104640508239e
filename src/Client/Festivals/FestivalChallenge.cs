/*
 * Lists a festival's chains of tasks, one cell for each, with progress, rewards and a way to claim
 * them. FestivalChallenge picks the chains and reuses its cells from one update to the next; each
 * cell draws the step that the player has reached. A click only sends a request, and the cell
 * changes when the task is drawn again.
 */
namespace Morvex;

/// <summary>A festival's chains of tasks.</summary>
public sealed class FestivalChallenge : Component
{
    public FestivalChallengeCell CellTMP;

    readonly List<FestivalChallengeCell> TaskList = [];

    public void UpdateView(GamerFestival festival) =>
        SystemUIHelper.FillCells(
            festival.TaskInfos.Where(task => festival.GetTaskData(task.TaskIndex) is { step.Count: > 0 }),
            TaskList,
            CellTMP,
            (cell, task) => cell.InitCell(festival.GetTaskData(task.TaskIndex)!, task)
        );
}

/// <summary>One chain of tasks, at the player's current step.</summary>
public sealed class FestivalChallengeCell : Component
{
    public StarGroup TaskStepGroup;
    public Text TaskDesc,
        TaskProgressInfo;
    public ProgressBar TaskProgressBar;
    public SceneObject TaskCompleteFlag,
        AllDone;
    public CellGameCommand TaskRewardTMP;

    readonly List<CellGameCommand> CellGameCommandList = [];
    FestivalTaskInfo held = new();

    /// <summary>
    /// Needs a chain with at least one step, which the filter in FestivalChallenge.UpdateView
    /// ensures.
    /// </summary>
    public void InitCell(FestivalTask chain, FestivalTaskInfo task)
    {
        (held, Object.Name) = (task, $"Chain{task.TaskIndex}");
        var step = chain.StepOf(task)!;
        TaskStepGroup.Object.Active = chain.step.Count > 1;
        // Steps count from 0 and stars from 1, so step 1 of 3 lights two stars. The minimum keeps
        // a step beyond the last from lighting more stars than there are.
        TaskStepGroup.UpdateView(Math.Min(task.Step + 1, chain.step.Count), chain.step.Count);
        TaskDesc.Value = MultiStringHelper.Fill(MultiStringHelper.GetTaskDesc(chain.name), step.target);
        (TaskProgressInfo.Value, TaskProgressBar.Value) = ($"({task.Progress}/{step.target})", (float)task.Progress / step.target);
        (TaskCompleteFlag.Active, AllDone.Active) = (chain.Waits(task), chain.IsComplete(task) && task.HaveGotReward);
        SystemUIHelper.FillCells(step.reward, CellGameCommandList, TaskRewardTMP, (cell, reward) =>
        {
            cell.UpdateShow(reward);
            cell.SetGotFlagShow(task.HaveGotReward);
        });
    }

    public void ClickGetReward()
    {
        // The flag was set from chain.Waits when the cell was drawn, so it also decides whether
        // there is a reward to ask for.
        if (TaskCompleteFlag.Active)
            Netware.Instance.GetFestivalTaskReward(held.FestivalID, held.TaskIndex);
    }
}
