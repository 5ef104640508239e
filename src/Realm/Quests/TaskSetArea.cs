/*
 * Runs the daily, town and weekly task sets of a player, from dealing to payment. Advance deals
 * when midnight changes, and a player's own actions and the client's requests deal as well. Deal
 * asks TaskDealer for rows and passes them to Begin, which mails what is left of an old daily or
 * weekly set and then replaces it. Deeds reach Count, which advances the unlocked tasks. Claim and
 * ClaimSet pay through Pay, whose TaskPaid deed is itself counted. Daily and weekly sets end by
 * date, whereas the town's sets follow one another by level, tracked in TaskCalendar.
 */
namespace Morvex.Realm;

/// <summary>The reward of one task of a set was taken.</summary>
public sealed record TaskPaid(TaskGroup Group) : Deed;

/// <summary>
/// The member numbers identify the fields in serialized data, so they must not be changed or
/// reused. In a new record TownLevel is 0, which Deal reads as "no town set dealt yet".
/// </summary>
[ProtoContract]
public sealed class TaskCalendar
{
    /// <summary>End of the current day. No set of tasks ends before it, unless the clocks change.</summary>
    [ProtoMember(1)]
    public DateTime NextMidnight { get; set; }

    /// <summary>The keeper's level, counted from 0, that the town's latest set requires.</summary>
    [ProtoMember(2)]
    public int TownLevel { get; set; }
}

/// <summary>Daily, town and weekly tasks: deals them at their times, counts them, renews them for gems and pays them.</summary>
sealed class TaskSetArea : Area
{
    const int SlackSeconds = 2,
        DailyLotteryCoins = 10,
        DailyGems = 5,
        TownGems = 15;

    static readonly TaskGroup[] groups = [TaskGroup.DailyTask, TaskGroup.TownTask, TaskGroup.WeekTask];

    public TaskSetArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.RequireAchievementGroupTask, (player, group) => ClaimSet(player, group));
        // Looking 2 seconds ahead lets a request that comes just before midnight get the new set:
        // at 23:59:59 it is dealt as of 00:00:01. Follow must then leave such a set alone.
        On(QuestMessages.GetDailyTaskToday, player => Deal(player, Now.AddSeconds(SlackSeconds)));
        On(QuestMessages.GetWeekTaskNew, player => Deal(player, Now.AddSeconds(SlackSeconds)));
        On(QuestMessages.RenewOneDailyTask, (player, place) => Renew(player, TaskGroup.DailyTask, place));
        On(QuestMessages.RenewOneWeekTask, (player, place) => Renew(player, TaskGroup.WeekTask, place));
        On(QuestMessages.RenewWeekTaskReward, RenewWeekReward);
        // Advance deals only when midnight changes, so this is what gives a feature unlocked
        // during the day its first set without waiting for the next one.
        Hears<Acted>(
            (player, _) =>
            {
                if (!player.IsNeighbour)
                    Deal(player, Now);
            }
        );
        Hears<Deed>(Count);
        Hears<LevelReached>(TellOpened);
        Counts<TaskPaid>(TaskType.DoDailyTaskCount, (paid, _) => paid.Group == TaskGroup.DailyTask);
        Counts<TaskPaid>(TaskType.DoTownTaskCount, (paid, _) => paid.Group == TaskGroup.TownTask);
        Counts<TaskPaid>(AchieveIDs.DailyTaskDoneCount, paid => paid.Group == TaskGroup.DailyTask);
    }

    /// <summary>
    /// Writes the progress directly instead of raising deeds, so locked tasks are filled too and no
    /// progress messages are sent. The rewards stay unclaimed.
    /// </summary>
    [Prepares("town")]
    static void WithAllSetsDone(Player player)
    {
        Deal(player, Now);
        foreach (var task in All(player))
            task.Progress = task.GetTaskTarget();
    }

    // ---- dealing

    public override void Advance(Player player)
    {
        // Compares for equality, not for "later", so a midnight moved by a time zone change also
        // leads to Deal, and through it to Follow.
        var midnight = Period.Day(Now).End;
        if (player.TaskCalendar.NextMidnight == midnight)
            return;
        player.TaskCalendar.NextMidnight = midnight;
        Deal(player, Now);
    }

    /// <summary>Deals new sets where the last one has ended or the feature has just been unlocked.</summary>
    static void Deal(Player player, DateTime now)
    {
        var (day, week, dealer) = (Period.Day(now), Period.Week(now), new TaskDealer(player, now));
        bool Has(Feature feature) => player.Read(me => me.BriefData.HasUnlockFeature(feature));
        // Without a set the end is DateTime.MinValue, so that a newly unlocked feature counts as
        // ended and gets its first set.
        bool Ended(TaskGroup group, Period now) => now.FollowsEnd(player.Read(me => me.DetailData.SetOf(group))?.TaskEndDate ?? default);
        if (Has(Feature.UnlockDailyTask) && Ended(TaskGroup.DailyTask, day))
        {
            GamerCommand reward = Has(Feature.UnlockFurnitureLottery)
                ? new(GamerCommandType.Add_FurnitureCoin, DailyLotteryCoins)
                : new(GamerCommandType.Add_Currency, DailyGems);
            Begin(player, TaskGroup.DailyTask, dealer.Day(), reward, day.End);
        }
        else
            Follow(player, TaskGroup.DailyTask, day);
        // Town sets have no end date, so the level decides here. While TownAfter finds nothing,
        // the level stays 0 and each later Deal tries again.
        if (Has(Feature.UnlockTownTask) && player.Read(me => me.TaskCalendar.TownLevel) == 0)
            BeginTownSet(player, after: 0);
        if (Has(Feature.WeekTask) && Ended(TaskGroup.WeekTask, week))
            Begin(player, TaskGroup.WeekTask, dealer.Week(), dealer.WeekReward(), week.End);
        else
            Follow(player, TaskGroup.WeekTask, week);
    }

    /// <summary>Corrects the set's end after summer time or a new time zone has moved the end of its day or week.</summary>
    static void Follow(Player player, TaskGroup group, Period now)
    {
        // Without a set this equals now.End, so the method returns before the set is used. For a
        // 24-hour day, a set dealt early ends 24 hours after now.End, beyond the 12 allowed, and
        // is kept. One that is an hour off is corrected.
        var end = player.Read(me => me.DetailData.SetOf(group))?.TaskEndDate ?? now.End;
        // A set that was dealt a little early belongs to the next day or week.
        if (end == now.End || end > now.End + now.Length / 2)
            return;
        var set = player.DetailData.SetOf(group)!;
        set.TaskEndDate = now.End;
        player.Send(QuestMessages.GotNewGroupTask, set);
    }

    static void BeginTownSet(Player player, int after)
    {
        if (new TaskDealer(player, Now).TownAfter(after) is [.., var last] rows)
        {
            player.TaskCalendar.TownLevel = last.RequireShopkeeperLevel;
            Begin(player, TaskGroup.TownTask, rows, new(GamerCommandType.Add_Currency, TownGems), default);
        }
        else if (player.DetailData.CurrentTownTask != null)
        {
            (player.DetailData.CurrentTownTask, player.DetailData.TownTaskInfoList) = (null, []);
            player.Send(QuestMessages.TownTaskOver);
        }
    }

    static void Begin(Player player, TaskGroup group, List<CountedTaskSource> rows, GamerCommand reward, DateTime end)
    {
        // Has to come before Keep and Clear, because it reads the old set and its tasks.
        if (group != TaskGroup.TownTask)
            MailUnclaimed(player, group);
        var set = new GroupTaskInfo
        {
            TaskGroupType = group,
            TaskEndDate = end,
            Reward = reward,
            TaskIDList = rows.ConvertAll(row => row.SourceID),
        };
        player.DetailData.Keep(set);
        player.DetailData.TasksOf(group)!.Clear();
        foreach (var (place, row) in rows.Index())
            Add(player, NewTask(set, row.SourceID, place));
        player.Send(QuestMessages.GotNewGroupTask, set);
    }

    /// <summary>
    /// `place` must be the index of `id` in the set's TaskIDList, since Renew looks tasks up by
    /// that index.
    /// </summary>
    static TaskInfo NewTask(GroupTaskInfo set, int id, int place) =>
        new()
        {
            DataID = id,
            GroupType = set.TaskGroupType,
            SubIndex = place,
            EndTime = set.TaskEndDate,
        };

    /// <summary>Mails the rewards that were earned but not claimed before the set ended.</summary>
    static void MailUnclaimed(Player player, TaskGroup group)
    {
        // A claimed set has nothing left, as ClaimSet pays its tasks first. Nothing is marked as
        // paid here, so the caller must replace the set at once, or a second call would mail the
        // same rewards again.
        if (player.DetailData.SetOf(group) is not { HaveGetRewards: false } old)
            return;
        // Rewards of the same type and target are merged: 5 and 10 of one currency become a single
        // reward of 15. The set's own reward is added only if the whole set is done.
        var left = old.Tasks(player.DetailData)
            .Where(task => task.Claimable)
            .SelectMany(task => task.GetRewardItem() ?? [])
            .Concat(old.IsDone(player.DetailData) ? [old.Reward!] : [])
            .GroupBy(
                reward => (reward.Type, reward.Target),
                (kind, same) => new GamerCommand(kind.Type, kind.Target, same.Sum(one => one.Value))
            )
            .ToList();
        if (left.Count > 0)
            player.Mail("Mail_TasksOver", left);
    }

    /// <summary>
    /// Appends to the list, so after a renewal the list order differs from the board's. SubIndex
    /// holds the place.
    /// </summary>
    static void Add(Player player, TaskInfo task)
    {
        player.DetailData.TasksOf(task.GroupType)!.Add(task);
        player.Send(QuestMessages.GotNewTask, task);
    }

    // ---- counting

    static IEnumerable<TaskInfo> All(Player player) => groups.SelectMany(group => player.DetailData.TasksOf(group)!);

    /// <summary>
    /// A locked task ignores deeds, because the check stops before Goals.Advance is called. What is
    /// done before it opens is therefore not credited to it.
    /// </summary>
    void Count(Player player, Deed deed)
    {
        if (player.IsNeighbour)
            return;
        foreach (var group in groups)
            player.Bring(
                me => me.DetailData.TasksOf(group)!,
                task => !task.isLocked(player.KeeperLevel(), out _) && Server.Goals.Advance(player, task, deed),
                task => player.Send(QuestMessages.UpdateTaskProgress, task)
            );
    }

    static void TellOpened(Player player, LevelReached level)
    {
        // Only now is it known which of the town's tasks the player can do.
        int town = player.TaskCalendar.TownLevel;
        // One step may skip levels, hence the range. With the set at 7 and a rise from 6 to 8, the
        // rows above 6 are dealt again, now without those the player can't do. This precedes the
        // loop below, so that it looks at the new tasks.
        if (level.From < town && town <= level.To)
            BeginTownSet(player, after: town - 1);
        foreach (var task in All(player).Where(task => task.isLocked(level.From, out _) && !task.isLocked(level.To, out _)))
            player.Send(QuestMessages.UnlockCurrentTask, task);
    }

    // ---- paying

    /// <summary>The player's current set. The client redraws its board from it, so a refusal sends it, too.</summary>
    static GroupTaskInfo Current(Player player, TaskGroup group)
    {
        // A player without a set is refused before the correction is registered, since there would
        // be nothing to send. The correction reads the set again when it runs.
        var set = player.DetailData.SetOf(group) ?? throw new Refusal(ErrorType.NotExist);
        player.IfRefusedCorrect(() => player.Send(QuestMessages.GotNewGroupTask, player.DetailData.SetOf(group)!));
        return set;
    }

    static GainSource Reason(TaskGroup group) =>
        group switch
        {
            TaskGroup.DailyTask => GainSource.DailyTaskAchievement,
            TaskGroup.TownTask => GainSource.TownTaskAchievement,
            _ => GainSource.WeekTaskAchievement,
        };

    public static void Claim(Player player, TaskGroup group, int id)
    {
        // Called only for its refusal and its correction; the set itself isn't needed. A missing
        // task fails the pattern below and is refused as well.
        Current(player, group);
        var task = player.DetailData.TasksOf(group)!.Find(task => task.DataID == id);
        Refusal.Unless(task is { HaveAchievement: true });
        Pay(player, task!);
    }

    /// <summary>Pays a task's reward, but only once.</summary>
    static void Pay(Player player, TaskInfo task)
    {
        if (task.HaveGetRewards)
            return;
        // Set before anything is given, so that code triggered by Give or Did already finds the
        // task paid.
        task.HaveGetRewards = true;
        player.Give(task.GetRewardItem() ?? [], Reason(task.GroupType));
        player.Send(QuestMessages.AchievementTask, task);
        player.Did(new TaskPaid(task.GroupType));
    }

    static void ClaimSet(Player player, TaskGroup group)
    {
        var (set, tasks) = (Current(player, group), player.DetailData.TasksOf(group)!);
        if (set.HaveGetRewards)
            return;
        Refusal.Unless(set.IsDone(player.DetailData));
        // Tasks claimed one by one are skipped by Pay. ForEach throws if the list changes
        // meanwhile, so nothing that Pay sets off may add or remove tasks of this group.
        tasks.ForEach(task => Pay(player, task));
        set.HaveGetRewards = true;
        player.Give(set.Reward!, Reason(group));
        player.Send(QuestMessages.AchievementGroupTask, new Packed<TaskGroup>(group));
        // Asks for a level strictly above the finished one, so the same set can't come again.
        if (group == TaskGroup.TownTask)
            BeginTownSet(player, after: player.TaskCalendar.TownLevel);
    }

    // ---- renewing

    static void Renew(Player player, TaskGroup group, int place)
    {
        var (set, tasks) = (Current(player, group), player.DetailData.TasksOf(group)!);
        // A place outside the list yields 0, and the refusal below relies on no task having that
        // DataID.
        var old = tasks.Find(task => task.DataID == set.TaskIDList.ElementAtOrDefault(place));
        Refusal.Unless(old is { HaveGetRewards: false }, ErrorType.InvalidIndex);
        // The replacement is found before the player pays, so nobody is charged when there is
        // none.
        var row = new TaskDealer(player, Now).Instead(old!, tasks) ?? throw new Refusal(ErrorType.NotExist);
        player.Pay(group == TaskGroup.DailyTask ? GainSource.RefreshDailyTask : GainSource.AskForNewTask, gems: set.RenewalPrice);
        tasks.Remove(old!);
        (set.TaskIDList[place], set.mParam1) = (row.SourceID, set.mParam1 + 1);
        Add(player, NewTask(set, row.SourceID, place));
        player.Send(QuestMessages.GotNewGroupTask, set);
    }

    static void RenewWeekReward(Player player)
    {
        var set = Current(player, TaskGroup.WeekTask);
        Refusal.Unless(!set.HaveGetRewards, ErrorType.RepeatOperation);
        // mParam2 counts the renewals of this reward and is raised only afterwards, so the first
        // is priced with 0 and the second with 1. The current reward is passed on so that the draw
        // avoids its target.
        player.Pay(
            GainSource.RefreshWeekReward,
            gems: GetNewTaskCostList.Price(ConfigCache.WeekTaskConfig.RefreshRewardCosts, set.mParam2)
        );
        (set.Reward, set.mParam2) = (new TaskDealer(player, Now).WeekReward(set.Reward), set.mParam2 + 1);
        player.Send(QuestMessages.GotNewGroupTask, set);
    }
}
