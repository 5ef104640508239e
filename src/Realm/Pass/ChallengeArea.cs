namespace Morvex.Realm;

/// <summary>The week's challenges. They are drawn from what the player can do, with as much variety as possible, and paid in badges.</summary>
sealed class ChallengeArea : Area
{
    /// <summary>Features that the player needs for a kind of challenge. Kinds that aren't listed need only the row's level.</summary>
    static readonly Dictionary<TaskRandType, Feature> needs = new()
    {
        [TaskRandType.War] = Feature.UnlockEvilWar,
        [TaskRandType.StoreOrder] = Feature.StoreOrder,
        [TaskRandType.FirmQuest] = Feature.UnlockFirmFunc,
        [TaskRandType.LegionOrder] = Feature.UnlockLegionOrder,
        [TaskRandType.Lottery] = Feature.UnlockFurnitureLottery,
        [TaskRandType.ShopExciting] = Feature.UnlockShopExcitedState,
        [TaskRandType.Bank] = Feature.Bank,
        [TaskRandType.HeroQuest] = Feature.UnlockInn,
    };

    public ChallengeArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.WeekChallengeEnd, player =>
        {
            if (!Renew(player))
                SendLists(player);
        });
        On(QuestMessages.RefreshNewChallenge, Exchange);
        On(QuestMessages.DoneOneChallenge, Take);
        On(QuestMessages.GetChallengeAllDoneReward, TakeLastReward);
        Hears<Deed>(
            (player, deed) =>
            {
                if (!player.IsNeighbour)
                    player.Bring(
                        me => me.Challenges.Tasks,
                        task => Server.Goals.Advance(player, task, deed),
                        task => player.Send(QuestMessages.UpdateTaskProgress, task)
                    );
            }
        );
    }

    static WeekChallengeConfig Config => ConfigCache.WeekChallengeConfig;

    public override void SendLists(Player player) =>
        player.Send(
            QuestMessages.SyncWeekChallengeData,
            player.Challenges.Tasks,
            player.Challenges.Refreshes,
            player.Challenges.LastRewardTaken
        );

    public override void Advance(Player player) => Renew(player);

    // ---- dealing

    /// <summary>Deals new challenges and returns true if a new week has begun, or begins within 2 seconds, because the client asks by its own clock.</summary>
    bool Renew(Player player)
    {
        var (held, week) = (player.Challenges, Period.Week(Now.AddSeconds(2), (DayOfWeek)Config.StartDay));
        if (!player.BriefData.HasUnlockFeature(Feature.WeekTask))
            return false;
        if (!week.Follows(held.Middle))
        {
            if (!week.Holds(held.Middle))
                return false;
            if (week.Start != held.Start)
                Move(player, week);
            // If this week's challenges were dealt late in the week, there may have been too few for the last reward.
            if (held.Tasks.Count < Config.WeekTaskMax && Fill(player, week.End))
                SendLists(player);
            return false;
        }
        int badges = WhatWasLeft(player);
        (held.Start, held.Refreshes, held.LastRewardTaken) = (week.Start, 0, false);
        held.Tasks = [];
        Fill(player, week.End);
        SendLists(player);
        if (badges > 0)
            player.AddBadges(badges);
        return true;
    }

    /// <summary>Deals the missing challenges. False if there are no more to deal.</summary>
    bool Fill(Player player, DateTime end)
    {
        var tasks = player.Challenges.Tasks;
        int before = tasks.Count;
        var more = Choices(player)
            .Where(row => !tasks.Exists(task => task.DataID == row.SourceID))
            .Take(Config.WeekTaskMax - before)
            .ToList();
        foreach (var row in more)
            tasks.Add(Deal(player, row, tasks.Count, end));
        return tasks.Count > before;
    }

    /// <summary>Moves the challenges to the week's new start and end after summer time or a new time zone has changed them.</summary>
    void Move(Player player, Period week)
    {
        player.Challenges.Start = week.Start;
        player.Challenges.Tasks.ForEach(task => task.EndTime = week.End);
        SendLists(player);
    }

    /// <summary>Number of badges that the player has earned but not claimed.</summary>
    static int WhatWasLeft(Player player)
    {
        var held = player.Challenges;
        int badges = held.Tasks.Where(task => task.Claimable).Sum(task => task.WeekChallengeSource?.BadgeGive ?? 0);
        return held is { AllDone: true, LastRewardTaken: false } ? badges + Config.AllDoneGiveBadge : badges;
    }

    /// <summary>All rows that are open to the player, in random order: first the hardest of each kind, then the easier ones.</summary>
    IEnumerable<WeekChallengeSource> Choices(Player player)
    {
        var open = Array.FindAll(Config.Tasks, row => IsOpen(player, row));
        Server.Dice.Shuffle(open);
        return open.OrderBy(row => open.Count(other => other.RandType == row.RandType && other.NeedPlayerLevel > row.NeedPlayerLevel));
    }

    bool IsOpen(Player player, WeekChallengeSource row) =>
        row.NeedPlayerLevel <= player.KeeperLevel()
        && Server.Goals.Knows(row.Type)
        && (!needs.TryGetValue(row.RandType, out var feature) || player.BriefData.HasUnlockFeature(feature))
        && FitsTheWeek(row);

    /// <summary>False if a challenge asks for logins on more days than the week has left.</summary>
    static bool FitsTheWeek(WeekChallengeSource row) =>
        row.Type != TaskType.AccumulateLogin
        || Now.AddDays(row.TargetCount) < Period.Week(Now.AddSeconds(2), (DayOfWeek)Config.StartDay).End;

    TaskInfo Deal(Player player, WeekChallengeSource row, int slot, DateTime end)
    {
        var task = new TaskInfo
        {
            DataID = row.SourceID,
            GroupType = TaskGroup.WeekChallenge,
            SubIndex = slot,
            EndTime = end,
        };
        Server.Goals.Advance(player, task);
        return task;
    }

    void Exchange(Player player, int slot)
    {
        player.IfRefused(_ => player.Send(QuestMessages.RefreshedChallenge, false, null, player.Challenges.Refreshes));
        var held = player.Challenges;
        var row = Choices(player).FirstOrDefault(choice => !held.Tasks.Exists(task => task.DataID == choice.SourceID));
        Refusal.Unless(row != null && held.Tasks.ElementAtOrDefault(slot) is { HaveAchievement: false });
        player.Pay(GainSource.AskForNewTask, gems: GetNewTaskCostList.Price(Config.RefreshTaskCosts, held.Refreshes++));
        held.Tasks[slot] = Deal(player, row, slot, held.Tasks[slot].EndTime);
        player.Send(QuestMessages.RefreshedChallenge, true, held.Tasks[slot], held.Refreshes);
    }

    // ---- taking

    void Take(Player player, int slot)
    {
        player.IfRefusedCorrect(() => SendLists(player));
        var task = player.Challenges.Tasks.ElementAtOrDefault(slot);
        Refusal.Unless(task is { Claimable: true, WeekChallengeSource: not null });
        task.HaveGetRewards = true;
        player.Send(QuestMessages.AchievementTask, task);
        player.AddBadges(task.WeekChallengeSource.BadgeGive, show: false);
    }

    void TakeLastReward(Player player)
    {
        player.IfRefusedCorrect(() => SendLists(player));
        Refusal.Unless(player.Challenges is { AllDone: true, LastRewardTaken: false });
        player.Challenges.LastRewardTaken = true;
        player.Send(QuestMessages.ChallengeAllDoneRewardState, true);
        player.AddBadges(Config.AllDoneGiveBadge);
    }
}
