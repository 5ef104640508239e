/*
 * Lists the week's challenges with their countdown, and shows how far the player is from the
 * reward for doing them all. Build redraws everything when the panel is enabled or new challenges
 * arrive, while a change to one challenge goes through UpdateCell to the cell with its SubIndex.
 * Both end in UpdateTotals, which also runs when the final reward's state changes. Clicks send
 * requests, and the view changes when Gamer raises its events.
 */
namespace Morvex;

/// <summary>The week's challenges, and the reward for doing them all.</summary>
public sealed class PanelWeekChallenge : Component
{
    public weekchallengecell _tmpCell;
    public Text AllDoneRewardCount;
    public CountBar ProgressGroup;
    public SceneObject AllDoneGroup,
        FinalGroup;
    public Text NotYet;
    public Countdown ReNewCDLab;

    readonly List<weekchallengecell> CellList = [];

    protected override void OnEnable()
    {
        Gamer.DelegateOnChallengeInfoChange.Add(UpdateCell);
        Gamer.DelegateOnNewWeekChallenge.Add(Build);
        Gamer.DelegateOnWeekChallengeRewardGet.Add(UpdateTotals);
        Build();
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnChallengeInfoChange.Remove(UpdateCell);
        Gamer.DelegateOnNewWeekChallenge.Remove(Build);
        Gamer.DelegateOnWeekChallengeRewardGet.Remove(UpdateTotals);
    }

    void Build()
    {
        if (Me.weekchallenges is [var first, ..] && first.EndTime > SystemClock.UtcNow)
            ReNewCDLab.CountTo(first.EndTime, words: static left =>
                MultiStringHelper.Format("gamerweekchallenge_resettime", TimeHelper.GetRemainTimeStr3(left))
            );
        else
            ReNewCDLab.Stop("");
        NotYet.Object.Active = Me.weekchallenges.Count == 0;
        NotYet.Value = MultiStringHelper.Format(
            "Pass_NoChallenges",
            SystemUIHelper.WhatOpens(Feature.WeekTask, Words("Pass_FirstChallenges"))
        );
        // Cells follow slot order, not list order. Empty slots are dropped: with slots 0, 1 and 3
        // held, three cells are filled.
        var slots = Enumerable.Range(0, ConfigCache.WeekChallengeConfig.WeekTaskMax).Select(Me.GetWeekChallenge).OfType<TaskInfo>();
        // An earlier fill may still be running and would write to the same CellList.
        StopRoutines();
        Run(SystemUIHelper.FillSlowly(slots, CellList, _tmpCell, static (cell, task) => cell.UpdateView(task)));
        UpdateTotals();
    }

    void UpdateCell(TaskInfo task)
    {
        CellList.Find(cell => cell.subindex == task.SubIndex)?.UpdateView(task);
        UpdateTotals();
    }

    void UpdateTotals()
    {
        // Below WeekTaskMax the bar shows; from there on AllDoneGroup does, until the reward is
        // taken. FinalGroup follows the taken flag alone.
        var (config, done) = (ConfigCache.WeekChallengeConfig, Me.DoneWeekchallengesCount);
        AllDoneRewardCount.Value = $"{config.AllDoneGiveBadge}";
        (ProgressGroup.Object.Active, AllDoneGroup.Active, FinalGroup.Active) = (
            done < config.WeekTaskMax,
            Me.CanGetChallengeLastReward,
            Me.GetWeekChallengeLastReward
        );
        ProgressGroup.Show(done, config.WeekTaskMax);
    }

    public void BtnClick_GetAllDoneReward() => Netware.Instance.RequestGetChallengeAllDoneReward();
}

/// <summary>One of the week's challenges.</summary>
public sealed class weekchallengecell : Component
{
    public Text taskName,
        rewardcount;
    public CountBar taskProgress;
    public SceneObject CanGetReward,
        HaveGotReward;

    /// <summary>
    /// Starts at -1, which matches no slot shown here, until UpdateView fills the cell.
    /// </summary>
    public int subindex { get; private set; } = -1;

    public void UpdateView(TaskInfo task)
    {
        // Compares the state still on screen with the new task, so it must run before the lines
        // below overwrite it. Badges fly when the same slot goes from claimable to taken, not when
        // the cell is reused for another slot.
        if (CanGetReward.Active && subindex == task.SubIndex && task.HaveGetRewards)
            Object.GetAbove<PanelBusinessChallenge>()?.Head.Count(task.WeekChallengeSource?.BadgeGive ?? 0, rewardcount);
        subindex = task.SubIndex;
        (taskName.Value, rewardcount.Value) = (MultiStringHelper.WeekChallengeDesc(task.DataID), $"{task.WeekChallengeSource?.BadgeGive}");
        taskProgress.Show(task.Progress, task.GetTaskTarget());
        (CanGetReward.Active, HaveGotReward.Active) = (task.Claimable, task.HaveGetRewards);
        taskProgress.Object.Active = !task.HaveAchievement;
    }

    public void BtnClick_AskForTaskAchieve()
    {
        if (CanGetReward.Active)
            Netware.Instance.RequestDoneOneChallenge(subindex);
    }
}
