namespace Morvex.Realm;

/// <summary>Chooses the tasks of daily, town and weekly sets. It offers nothing that the player cannot do.</summary>
sealed class TaskDealer(Player player, DateTime now)
{
    const int TasksOfADay = 3,
        TasksOfAWeek = 4;

    static readonly Dictionary<TaskType, Feature> opensWith = new()
    {
        [TaskType.AssignHeroDoQuest] = Feature.UnlockInn,
        [TaskType.QuestKillBoss] = Feature.UnlockInn,
        [TaskType.GetSpecialResource] = Feature.UnlockInn,
        [TaskType.TownInvestNCoin] = Feature.UnlockFixTown,
        [TaskType.EnterShopExciting] = Feature.UnlockShopExcitedState,
        [TaskType.SaleEquipInExictState] = Feature.UnlockShopExcitedState,
        [TaskType.DoDailyTaskCount] = Feature.UnlockDailyTask,
        [TaskType.DoneStoreOrder] = Feature.StoreOrder,
        [TaskType.DoneLegionOrder] = Feature.UnlockLegionOrder,
        [TaskType.GetNCoinFromBank] = Feature.Bank,
    };

    Random Dice => player.Server.Dice;

    public bool CanDo(CountedTaskSource row) =>
        player.Server.Goals.Knows(row.Type)
        && (!opensWith.TryGetValue(row.Type, out var feature) || player.BriefData.HasUnlockFeature(feature))
        && row.Type switch
        {
            TaskType.ReapResourceByType => player.DetailData.ResourceBinInfos.Exists(bin =>
                bin.Source?.ResourceType == (ResourceType)row.Param1
            ),
            TaskType.SellItemByType => player.Blueprints.Exists(recipe =>
                recipe.HasUnlock && recipe.ProductEquipmentSource?.Type == (EquipmentType)row.Param1
            ),
            TaskType.DoDailyTaskCount => row.TargetCount <= TasksOfADay * WholeDaysLeft,
            _ => true,
        };

    /// <summary>Days left in the week, without today, whose tasks may have been paid already.</summary>
    int WholeDaysLeft => (Period.Week(now).End - Period.Day(now).End).Days;

    /// <summary>Returns the tasks for the highest level that the keeper has reached, in random order. Leaves out those that the player can't do.</summary>
    List<T> Band<T>(T[] rows)
        where T : CountedTaskSource
    {
        var levels = rows.Select(row => row.RequireShopkeeperLevel).Order().ToList();
        int band = levels.LastOrDefault(level => level <= player.KeeperLevel(), levels.FirstOrDefault());
        var doable = Array.FindAll(rows, row => row.RequireShopkeeperLevel == band && CanDo(row));
        Dice.Shuffle(doable);
        return [.. doable];
    }

    public List<CountedTaskSource> Day()
    {
        var (config, level) = (ConfigCache.DailyTaskConfig, player.KeeperLevel());
        var mix = Array.Find(config.RandomDatas, row => level >= row.LevelMin && level <= row.LevelMax) ?? config.RandomDatas[^1];
        var (band, chosen) = (Band(config.Tasks), new List<CountedTaskSource>());
        foreach (var (index, count) in new[] { mix.Star_1, mix.Star_2, mix.Star_3 }.Index())
            for (int i = 0; i < count; i++)
                if (Unlike(band.Where(row => row.TaskLevel == index + 1), chosen) is { } row)
                    chosen.Add(row);
        return chosen;
    }

    public List<CountedTaskSource> Week() => [.. Band(ConfigCache.WeekTaskConfig.Tasks).Take(TasksOfAWeek).OrderBy(row => row.TaskLevel)];

    /// <summary>
    /// Returns the town's next set of tasks after the one for `level`. It is shown immediately, but locked until the keeper reaches its level. A locked set may
    /// contain tasks that the player can't do yet, because that may have changed by then.
    /// </summary>
    public List<CountedTaskSource> TownAfter(int level)
    {
        var all = ConfigCache.TownTaskSourceArray;
        var next = all.Where(row => row.RequireShopkeeperLevel > level && (row.RequireShopkeeperLevel > player.KeeperLevel() || CanDo(row)))
            .GroupBy(row => row.RequireShopkeeperLevel)
            .MinBy(set => set.Key);
        if (next == null)
            return [];
        List<CountedTaskSource> set = [.. next];
        // Earlier tasks replace those that the player can't do. They are put first, because the last task determines the set's level.
        var earlier = Reached(Array.FindAll(all, row => row.RequireShopkeeperLevel < next.Key)).ToList();
        while (set.Count < all.Count(row => row.RequireShopkeeperLevel == next.Key) && Unlike(earlier, set) is { } standIn)
            set.Insert(0, standIn);
        return set;
    }

    /// <summary>Returns a replacement for this task, just as hard if possible.</summary>
    public CountedTaskSource? Instead(TaskInfo old, List<TaskInfo> set)
    {
        IEnumerable<CountedTaskSource> band =
            old.GroupType == TaskGroup.DailyTask
                ? Band(ConfigCache.DailyTaskConfig.Tasks).OrderBy(row => row.TaskLevel != old.GetTaskLevel())
                : Band(ConfigCache.WeekTaskConfig.Tasks).Concat(Reached(ConfigCache.WeekTaskConfig.Tasks));
        return band.FirstOrDefault(row => !set.Exists(task => task.DataID == row.SourceID));
    }

    /// <summary>
    /// Returns the tasks up to the keeper's level that the player can do, the highest level first. Used when the tasks for their own level don't suffice.
    /// </summary>
    IEnumerable<CountedTaskSource> Reached(CountedTaskSource[] rows) =>
        rows.Where(row => row.RequireShopkeeperLevel <= player.KeeperLevel() && CanDo(row))
            .OrderByDescending(row => row.RequireShopkeeperLevel);

    /// <summary>Returns a task that isn't chosen yet, of a new type if possible.</summary>
    static CountedTaskSource? Unlike(IEnumerable<CountedTaskSource> rows, List<CountedTaskSource> chosen) =>
        rows.Except(chosen).OrderBy(row => chosen.Exists(other => other.Type == row.Type)).FirstOrDefault();

    /// <summary>Draws a reward for the whole week, other than the `present` one if possible.</summary>
    public GamerCommand WeekReward(GamerCommand? present = null)
    {
        var all = ConfigCache.WeekTaskConfig.WeekRewards;
        var others = Array.FindAll(all, reward => reward.Target != present?.Target) is { Length: > 0 } some ? some : all;
        var drawn = others[Dice.Next(others.Length)];
        return new(drawn.Type, drawn.Target, drawn.Value);
    }
}
