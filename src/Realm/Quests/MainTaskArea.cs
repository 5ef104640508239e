namespace Morvex.Realm;

/// <summary>The chain of main tasks: counts the current one, pays its reward when asked, unlocks its feature and deals the next.</summary>
sealed class MainTaskArea : Area
{
    public MainTaskArea(GameServer server)
        : base(server)
    {
        On(QuestMessages.RequireAchievementTask, (player, group, id) =>
        {
            if (group == TaskGroup.MainTask)
                Pay(player, id);
            else
                TaskSetArea.Claim(player, group, id);
        });
        On(QuestMessages.NotifyTaskRead, (player, id) =>
        {
            if (player.DetailData.CurrentTask is { } task && task.DataID == id)
                task.HaveRead = true;
        });
        Hears<Deed>(Count);
        Hears<LevelReached>(TellOpened);
    }

    void Pay(Player player, int id)
    {
        // A repeated request: the task has been paid, and the next one has been dealt.
        if (player.DetailData.CurrentTask is not { HaveGetRewards: false, Source: { } row } task || task.DataID != id)
            return;
        player.IfRefused(_ => player.Send(QuestMessages.UpdateTaskProgress, player.DetailData.CurrentTask!));
        Refusal.Unless(!task.isLocked(player.KeeperLevel(), out _) && task.HaveAchievement);
        task.HaveGetRewards = true;
        player.Send(QuestMessages.AchievementTask, task);
        foreach (var reward in row.RewardItems)
            player.Give(reward, GainSource.TaskAchievement);
        player.Unlock(row.UnlockGameLockerID);
        if (ConfigCache.TaskSourceArray.GetBySourceID(row.NextID) is not { } next)
            return;
        player.DetailData.CurrentTask = new() { DataID = next.SourceID, GroupType = TaskGroup.MainTask };
        Moves(player, null);
        player.Send(QuestMessages.GotNewTask, player.DetailData.CurrentTask);
    }

    void Count(Player player, Deed deed)
    {
        // Gets the record for changing only now: without progress it needn't be checked and saved.
        if (Moves(player, deed))
            player.Send(QuestMessages.UpdateTaskProgress, player.DetailData.CurrentTask!);
    }

    bool Moves(Player player, Deed? deed)
    {
        if (
            player.Read(me => me.DetailData.CurrentTask) is not { HaveGetRewards: false } task
            || task.isLocked(player.KeeperLevel(), out _)
        )
            return false;
        bool moved = Server.Goals.Advance(player, task, deed);
        if (
            deed is not (null or Acted)
            || task.HaveAchievement
            || player.Read(me => DoneBefore(me, Goal.Of(task), task.GetTaskTarget())) is var done && done <= task.Progress
        )
            return moved;
        task.Progress = (int)Math.Min(done, task.GetTaskTarget());
        return true;
    }

    /// <summary>
    /// Returns how much of a task the player had done before it began, so that they needn't do it again. It is 0 for tasks that ask for more of what players do
    /// all day.
    /// </summary>
    static long DoneBefore(Player player, Goal goal, int target)
    {
        return (goal.Type, target) switch
        {
            (TaskType.ProductEquipment, _) => player.Blueprints.Find(recipe => recipe.EquipmentDataID == goal.P1)?.ProduceCount ?? 0,
            (TaskType.GetSpecialResource, _) => player.DetailData.SpecialResourcesInfo.GetValueOrDefault(goal.P1)?.CurrentCount ?? 0,
            (TaskType.GetQualityEquipCount, _) => player.Equipments.Count(piece => piece.eQuality >= (Quality)goal.P1),
            (TaskType.QuestKillBoss, 1) => player.DetailData.QuestProgressInfos.Count(quest =>
                quest.DataID == goal.P1 && (quest.QuestStep > 0 || quest.BossFightDone)
            ),
            (TaskType.SellEquipment, 1) => Achieved(AchieveIDs.SaleWeaponCount, AchieveIDs.SaleArmorCount, AchieveIDs.SaleAdditionalCount),
            (TaskType.JoinFirmQuestNTimes, 1) => Achieved(AchieveIDs.FirmMissionSetHeroCount),
            (TaskType.EnterShopExciting, 1) => Achieved(AchieveIDs.SaleFeverTimes),
            (TaskType.DoneStoreOrder, 1) => Achieved(AchieveIDs.DoneStoreOrderCount),
            (TaskType.DoneLegionOrder, 1) => Achieved(AchieveIDs.DoneLegionOrderCount),
            (TaskType.GetFurnitureFromLottery, 1) => Achieved(AchieveIDs.GetItemByFurnitureLottery),
            (TaskType.ContributionEvilWar, _) => Achieved(AchieveIDs.EvilWarPrepareContribution, AchieveIDs.EvilWarBattleContribution),
            _ => 0,
        };

        long Achieved(params ReadOnlySpan<AchieveIDs> counted)
        {
            long sum = 0;
            foreach (var id in counted)
                sum += player.Achievements.Find(held => held.DataID == (int)id)?.CurProgress ?? 0;
            return sum;
        }
    }

    /// <summary>Starts counting for a task that was waiting for this level.</summary>
    void TellOpened(Player player, LevelReached level)
    {
        if (player.DetailData.CurrentTask is not { } task || !task.isLocked(level.From, out _) || task.isLocked(level.To, out _))
            return;
        Moves(player, null);
        player.Send(QuestMessages.UnlockCurrentTask, task);
    }
}
