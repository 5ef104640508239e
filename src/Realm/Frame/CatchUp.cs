namespace Morvex.Realm;

/// <summary>The part of the database migrations that needs the design tables. Players never lose anything by it.</summary>
static class CatchUp
{
    /// <summary>The main tasks that every version of the game has started with.</summary>
    static readonly int[] opening = [1, 2, 3, 4, 5, 13, 14];

    /// <summary>Players who are past the `opening` continue with this main task, so that they are shown everything new.</summary>
    const int FirstNewTask = 15;

    /// <summary>The bench level that used to be enough for recipes that now need a better bench.</summary>
    const int OnceEnough = 6;

    /// <summary>The experience at which each level used to begin.</summary>
    // csharpier-ignore
    static readonly int[] oldLevels =
    [
        0, 40, 120, 240, 400, 610, 880, 1200, 1580, 2030, 2560, 3170, 3880, 4680,
        5590, 6620, 7770, 9070, 10520, 12140, 13930, 15920, 18120, 20550, 23220, 26160, 29390, 32920,
        36800, 41030, 45650, 50690, 56190, 62160, 68660, 75720, 83380, 91680, 100680, 110420, 120950, 132340,
        144650, 157940, 172270, 187730, 204390, 222340, 241660, 262450, 284810, 308840, 334670, 362420, 392200, 424160,
        458450, 495220, 534630, 576860, 622100, 670540, 722390, 777880, 837240, 900720, 968590, 1041130, 1118640, 1201440,
        1289860, 1384270, 1485040, 1592580, 1707310, 1829680, 1960170, 2099300, 2247600, 2405630, 2574010, 2753380, 2944410, 3147820,
        3364370, 3594870, 3840170, 4101180, 4378850, 4674200, 4988290, 5322260, 5677320, 6054720, 6455820, 6882040, 7334870, 7815930,
        8326880, 8869500
    ];

    public static void Run(GameServer server, Store store)
    {
        foreach (
            var (id, version) in store.Rows("select owner, version from behind order by version", row => (row.GetInt32(0), row.GetInt32(1)))
        )
            if (version == 6)
                ToVersion6(server);
            else if (server.Find(id) is { } player)
                if (version == 4)
                    ToVersion4(player);
                else if (version == 5)
                    ToVersion5(player);
                else
                    ToVersion7(player);
        store.Run("delete from behind");
    }

    /// <summary>Before version 4, shops had all benches but no workspaces, levels took less experience, and the main tasks covered only the shop.</summary>
    static void ToVersion4(Player player)
    {
        player.Role.Exp = SameLevel(player.Role.Exp);
        Workshop(player);
        Materials(player);
        Tasks(player);
        player.UnlockByLevel(0);
    }

    /// <summary>Raises benches so that players can still make what they have made before, and gives them what their buildings' levels now bring.</summary>
    static void ToVersion5(Player player)
    {
        foreach (var need in player.Blueprints.Where(recipe => recipe.ProduceCount > 0).SelectMany(recipe => recipe.GetRequireCraftList()))
            if (player.GetWorkbenchInfo(need.Type, OnceEnough) is { } bench)
                bench.Level = Math.Max(bench.Level, bench.Upgrading ? need.BenchLevel - 1 : need.BenchLevel);
        foreach (var building in player.DetailData.BuildingInfos)
            if (
                building.LevelData?.LevelEffect.FindByType(GamerCommandType.Set_Resource_ProductSpeed) is { } speed
                && speed.Value > player.ProductionSpeed((ResourceType)speed.Target)
            )
                player.Give(speed, GainSource.Init);
    }

    /// <summary>
    /// Restores the capital letters in player names, also in the raid's rankings, and deletes guild applications of players who are already in a guild.
    /// </summary>
    static void ToVersion6(GameServer server)
    {
        var names = server.RoleNames.Owners;
        foreach (var (small, id) in names.ToList())
            if (server.Find(id)?.Read(me => me.Role.Name) is { } written && written.ToLowerInvariant() == small)
            {
                names.Remove(small);
                names.Add(written, id);
            }
        foreach (var entry in server.Raid.Entries)
            entry.Name = server.Find(entry.UserID)?.Read(me => me.Role.Name) ?? entry.Name;
        foreach (var guild in server.Guilds)
            guild.Applications.RemoveAll(held => server.Find(held.UserID)?.Read(me => me.Card.GuildId) is not 0);
    }

    /// <summary>
    /// Estimates `RealmBook.Latest`, which wasn't stored before version 7, from the last sale and the daily tasks. Without it, a realm whose machine's clock
    /// had been ahead would stand still until that time came again.
    /// </summary>
    static void ToVersion7(Player player)
    {
        const int LongestDay = 25;
        var book = player.Server.Book;
        var seen = player.Blueprints.Select(recipe => recipe.LastSellTime).Append(book.Latest);
        if (player.DetailData.SetOf(TaskGroup.DailyTask) is { TaskEndDate: var end } && end > SystemClock.UtcNow)
            seen = seen.Append(end.AddHours(-LongestDay));
        book.Latest = seen.Max();
    }

    /// <summary>Converts old experience to the same level, with the same share of the way to the next one.</summary>
    static int SameLevel(int exp)
    {
        var levels = ConfigCache.ShopKeeperSourceArray;
        int level = Array.FindLastIndex(oldLevels, start => start <= exp);
        if (level + 1 >= Math.Min(oldLevels.Length, levels.Length))
            return Math.Max(exp, levels.LastOrDefault()?.Exp ?? 0);
        long gone = exp - oldLevels[level];
        return levels[level].Exp + (int)(gone * (levels[level + 1].Exp - levels[level].Exp) / (oldLevels[level + 1] - oldLevels[level]));
    }

    /// <summary>Adds the benches and workers of a new game, and the workspace of each bench.</summary>
    static void Workshop(Player player)
    {
        var detail = player.DetailData;
        var first = PlayerRecords.New().Detail;
        detail.WorkBenchInfos.AddRange(
            first.WorkBenchInfos.FindAll(bench => !detail.WorkBenchInfos.Exists(own => own.DataID == bench.DataID))
        );
        foreach (var room in ConfigCache.WorkspaceSourceArray)
            if (
                detail.WorkBenchInfos.Exists(bench => room.WorkbenchList.Contains(bench.DataID))
                && !detail.WorkspaceInfos.Exists(own => own.DataID == room.SourceID)
            )
                detail.WorkspaceInfos.Add(new() { DataID = room.SourceID });
        // the workers that come with a new game's buildings
        foreach (var worker in first.WorkerInfos)
            player.Give(new GamerCommand(GamerCommandType.Unlock_Worker, worker.DataID), GainSource.Init);
    }

    /// <summary>Raises production speeds that are below what a new game starts with.</summary>
    static void Materials(Player player)
    {
        foreach (var (type, speed) in player.DetailData.ResourcesProductionSpeed.ToList())
            if (ConfigCache.PlayerConfig.GetInitialProductSpeed(type) is var least && least > speed)
                player.Give(new GamerCommand(GamerCommandType.Set_Resource_ProductSpeed, (int)type, least), GainSource.Init);
    }

    static void Tasks(Player player)
    {
        if (player.DetailData.CurrentTask is not { } current)
            return;
        foreach (
            var done in opening
                .TakeWhile(id => id != current.DataID)
                .Select(id => ConfigCache.TaskSourceArray.GetBySourceID(id))
                .OfType<TaskSource>()
        )
        {
            player.Give(done.RewardItems.Where(reward => reward.Type == GamerCommandType.Unlock_Blueprints), GainSource.TaskAchievement);
            player.Unlock(done.UnlockGameLockerID);
        }
        if (!opening.Contains(current.DataID))
            player.DetailData.CurrentTask = new() { DataID = FirstNewTask, GroupType = TaskGroup.MainTask };
    }
}
