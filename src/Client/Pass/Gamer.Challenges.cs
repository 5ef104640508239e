/*
 * Keeps the player's week challenges and achievements, and raises events so that windows can
 * redraw. A Sync method replaces a whole list, while the smaller updates look an entry up by
 * SubIndex or DataID, change it in place and pass the held object to the listeners. One tick
 * follows the current challenges and asks the server to end the week. Totals and reward checks are
 * computed from the lists on each read, so they need no upkeep.
 */
namespace Morvex;

/// <summary>Week challenges and achievements.</summary>
public sealed partial class Gamer
{
    TickInfo? WeekChallengeEndTick;

    public List<TaskInfo> weekchallenges { get; private set; } = [];

    /// <summary>True if the player has taken this week's final reward.</summary>
    public bool GetWeekChallengeLastReward { get; private set; }
    public int CurWeekChallengeRefreshTimes { get; private set; }

    /// <summary>Updates the week's challenges. If `challenges` is empty, they stay as they are.</summary>
    public void SyncWeekChallenges(List<TaskInfo> challenges, int refreshes, bool lastReward)
    {
        if (challenges.Count > 0)
        {
            weekchallenges = challenges;
            // The old tick must go before a new one is stored, or it would still fire for the
            // replaced week.
            WeekChallengeEndTickStop();
            // The first challenge's end stands for the whole list. A future end schedules the
            // request, a past one sends it at once, and a default one does neither.
            var end = challenges[0].EndTime;
            if (end > SystemClock.UtcNow)
                WeekChallengeEndTick = Ticks.Instance.Add(end, Netware.Instance.RequestWeekChallengeEnd);
            else if (end != default)
                Netware.Instance.RequestWeekChallengeEnd();
        }
        (CurWeekChallengeRefreshTimes, GetWeekChallengeLastReward) = (refreshes, lastReward);
        DelegateOnNewWeekChallenge.Raise(static call => call());
    }

    public void WeekChallengeEndTickStop()
    {
        Ticks.Instance.Remove(WeekChallengeEndTick);
        WeekChallengeEndTick = null;
    }

    public TaskInfo? GetWeekChallenge(int subIndex) => weekchallenges.Find(challenge => challenge.SubIndex == subIndex);

    /// <summary>Replaces the challenge in a slot.</summary>
    public void RenewOneChallenge(TaskInfo challenge, int refreshes)
    {
        // Stored before the lookup, so the count changes even if no challenge has this SubIndex.
        // No event is raised in that case.
        CurWeekChallengeRefreshTimes = refreshes;
        if (GetWeekChallenge(challenge.SubIndex) is not { } held)
            return;
        (held.DataID, held.Progress, held.WeekChallengeSource) = (challenge.DataID, challenge.Progress, challenge.WeekChallengeSource);
        DelegateOnChallengeInfoChange.Raise(call => call(held));
    }

    public void DoneChallenge(TaskInfo challenge)
    {
        DelegateOnTaskComplete.Raise(call =>
            call(TaskGroup.WeekChallenge, challenge.DataID, challenge.WeekChallengeSource?.SourceName ?? "")
        );
        if (GetWeekChallenge(challenge.SubIndex) is not { } held)
            return;
        // Set before the event, because listeners read the flag from the held object.
        held.HaveGetRewards = true;
        DelegateOnChallengeInfoChange.Raise(call => call(held));
    }

    void UpdateChallenge(TaskInfo challenge)
    {
        if (GetWeekChallenge(challenge.SubIndex) is not { } held)
            return;
        held.Progress = challenge.Progress;
        DelegateOnChallengeInfoChange.Raise(call => call(held));
    }

    public void SetChallengeLastReward(bool taken)
    {
        GetWeekChallengeLastReward = taken;
        DelegateOnWeekChallengeRewardGet.Raise(static call => call());
    }

    public int DoneWeekchallengesCount => weekchallenges.Count(challenge => challenge.HaveAchievement);
    public bool HaveChallengeReward => weekchallenges.Exists(challenge => challenge.Claimable);
    public bool CanGetChallengeLastReward =>
        !GetWeekChallengeLastReward && DoneWeekchallengesCount >= ConfigCache.WeekChallengeConfig.WeekTaskMax;

    // ---- achievements

    public List<AchieveInfo> achieveInfos { get; private set; } = [];

    /// <summary>
    /// Raises no event, so an open window shows the new list at its next redraw.
    /// </summary>
    public void SyncServerAchieves(List<AchieveInfo> achievements) => achieveInfos = achievements;

    public AchieveInfo? GetAchievementInfo(int id) => achieveInfos.Find(info => info.DataID == id);

    public void UpdateAchieveData(AchieveInfo info)
    {
        // An unknown DataID adds the given object itself. A known one is copied into the held
        // object, so references to that stay valid.
        var held = GetAchievementInfo(info.DataID);
        if (held == null)
            achieveInfos.Add(held = info);
        else
        {
            held.CurProgress = info.CurProgress;
            held.AchieveDate = info.AchieveDate;
            held.Step = info.Step;
            held.RewardStep = info.RewardStep;
        }
        DelegateOnAchieveInfoChange.Raise(call => call(held));
        // Not while the reward book is open, because an update would clear the player's selection.
        if (UIManager.TryGetWindow<BusinessRewardBook>() == null)
            DelegateOnBusinessChange.Raise(static call => call());
    }

    /// <summary>
    /// Each step is worth one point: two achievements with 3 and 5 steps make 8.
    /// </summary>
    public int TotalAchievementPoint => ConfigCache.AchieveSourceArray.Sum(row => row.StepData.Length);
    public int CurAchievementPoint => achieveInfos.Sum(info => info.Step);
    /// <summary>
    /// Step 3 with RewardStep 1 leaves two steps to collect.
    /// </summary>
    public bool HaveAchievementReward => achieveInfos.Exists(info => info.RewardStep < info.Step);

    public bool HaveAchievementReward_Type(AchieveType type) =>
        achieveInfos.Exists(info => info.RewardStep < info.Step && info.Source?.Type == type);
}
