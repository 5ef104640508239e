/*
 * Fills a sample account far beyond a fresh one: it takes the records from New, then raises,
 * replaces or tops up their contents from the config tables. The Stock methods work on the same
 * Brief and Detail, so what New left there matters: some lists are rebuilt, others only gain what
 * is missing. InnLevel has to be set before StockTown, which picks the quests by it. Ids of
 * furniture and equipment continue the counters that New has begun, so they don't clash with the
 * starting pieces.
 */
namespace Morvex.Lib;

public sealed partial class PlayerRecords
{
    /// <summary>
    /// A sample account with every hero, worker, recipe and feature, regardless of limits. <see cref="Veteran"/> turns it into a realistic shop.
    /// </summary>
    public static PlayerRecords WellStocked()
    {
        var records = New();
        var (brief, detail, now) = (records.Brief, records.Detail, SystemClock.UtcNow);
        brief.FeatureUnlocked = [.. Enum.GetValues<Feature>().Where(feature => feature != Feature.None)];
        // Half of the shop table, by integer division: 21 rows give level 10. The clamp keeps a
        // long table from exceeding the highest level.
        brief.ShopLevel = Math.Clamp(ConfigCache.ShopSourceArray.Length / 2, 0, GlobalVar.Shop_LevelMax);
        brief.InnLevel = GlobalVar.Inn_LevelMax / 2;
        (detail.LongCoin, detail.Currency, detail.KeyCount, detail.Credit) = (2_500_000, 3_000, 12, 4_000);
        (detail.StoreOrderLocked, detail.AuctioneerLocked) = (false, false);
        // Does nothing if the task table is empty, since New then leaves CurrentTask null.
        detail.CurrentTask?.HaveRead = true;
        // New leaves -1 here, which marks the machine as broken; 0 takes it out of that state.
        records.Machine.Exp = 0;
        records.StockTown(now);
        records.StockPeople();
        records.StockWorkshops();
        records.StockMaterials(now);
        records.StockFurniture();
        records.StockGoods(now);
        return records;
    }

    void StockTown(DateTime now)
    {
        // Buildings that New has opened keep their level. Added ones get the index of a level row,
        // at most 3: ten rows give 3, two rows give 1.
        foreach (var building in ConfigCache.BuildingSourceArray)
            if (!Detail.BuildingInfos.Exists(known => known.DataID == building.SourceID))
                Detail.BuildingInfos.Add(
                    new()
                    {
                        DataID = building.SourceID,
                        Level = Math.Min(3, building.LevelDatas.Length - 1),
                        LastInvestTime = now,
                    }
                );
        // Replaces the list instead of adding to it, because New has already entered the quests
        // with unlock level 0 and they would appear twice.
        Detail.QuestProgressInfos =
        [
            .. ConfigCache
                .QuestConfig.Quests.Where(quest => quest.InnLevelToUnlock <= Brief.InnLevel)
                .Select(quest => new QuestProgressInfo { DataID = quest.SourceID, CompletionCount = 5 }),
        ];
    }

    void StockPeople()
    {
        foreach (var hero in ConfigCache.HeroSourceArray)
            AddHero(hero.SourceID, HeroState.Normal);
        // AddHero skips known ids, so heroes that a building brought are still UnHired here. This
        // second pass sets the state and the top level for old and new heroes alike.
        foreach (var hero in Detail.HeroInfos)
            (hero.State, hero.Level) = (HeroState.Normal, hero.LevelLimit);
        foreach (var worker in ConfigCache.WorkerSourceArray)
            AddWorker(worker.SourceID, hired: true);
        // Only ever raises the capacity, so that it isn't below the number of workers listed.
        Detail.CurrentWorkerHireCapacity = Math.Max(Detail.CurrentWorkerHireCapacity, Detail.WorkerInfos.Count);
    }

    void StockWorkshops()
    {
        Detail.WorkBenchInfos =
        [
            .. ConfigCache.WorkbenchSourceArray.Select(bench => new WorkBenchInfo
            {
                DataID = bench.SourceID,
                Level = Math.Min(3, bench.LevelDatas.Length - 1),
            }),
        ];
        Detail.WorkspaceInfos = [.. ConfigCache.WorkspaceSourceArray.Select(room => new WorkspaceInfo { DataID = room.SourceID })];
    }

    void StockMaterials(DateTime now)
    {
        foreach (var type in Enum.GetValues<ResourceType>())
        {
            // OpenResource appends a bin on each call, so an already unlocked resource must not go
            // through it again. It also writes ResourcesInfo, which is why the amounts below are
            // set after it.
            if (!Detail.ResourcesProductionSpeed.ContainsKey(type))
                OpenResource(type, now);
            // The three numbers belong together: 900 gained less 500 spent leaves 400.
            Detail.ResourcesInfo[type] = new()
            {
                IncomeCount = 900,
                CostCount = 500,
                CurrentCount = 400,
            };
        }
        Detail.SpecialResourcesInfo = ConfigCache.SpecialResourceSourceArray.ToDictionary(
            row => row.SourceID,
            _ => new ResourceUsageInfo { IncomeCount = 60, CurrentCount = 60 }
        );
        foreach (var tool in new[] { UpgradeToolType.Type_Furniture, UpgradeToolType.Type_Workbench, UpgradeToolType.Type_Workspace })
            Detail.UpgradeToolsInfo[tool] = new() { IncomeCount = 30, CurrentCount = 30 };
    }

    void StockFurniture()
    {
        foreach (var rack in ConfigCache.RackSource)
            Detail.RackInfos.Add(Stored<RackInfo>(rack));
        foreach (var storage in ConfigCache.StorageSource)
            Detail.StorageInfos.Add(Stored<StorageInfo>(storage));
        // The desk is left out because PlaceDesk has already put it in the shop under its fixed
        // id.
        foreach (var decoration in ConfigCache.DecorationSource.Where(row => row.SourceID != Desk))
            Decorations.Add(Stored<DecorationInfo>(decoration));

        T Stored<T>(ISource design)
            where T : ISceneFurniture, new() =>
            new()
            {
                // Racks, storages and decorations draw from one counter, which the desk and the
                // bins use too, so an id is unique across these kinds.
                ID = ++Detail.LastGenerateID,
                DataID = design.SourceID,
                Rotation = 90,
            };
    }

    void StockGoods(DateTime now)
    {
        var equipments = ConfigCache.EquipmentConfig.Equipments;
        // The list can't be assigned after construction, so it is emptied in place. Without this,
        // the first recipes would be there twice.
        Blueprints.Clear();
        Blueprints.AddRange(
            equipments.Select(row => new BlueprintsInfo
            {
                EquipmentDataID = row.SourceID,
                UnlockTime = now,
                ProduceCount = 10,
            })
        );
        // Adds to the starting goods. The query counts up the UID as it runs, so it must be
        // enumerated just once. Qualities repeat in sixes: row 0 gets 0, row 5 gets 5, row 6 gets
        // 0 again.
        Equipments.AddRange(
            equipments.Select(
                (row, i) =>
                    new EquipmentInfo
                    {
                        UID = ++Detail.LastEquipGenerateID,
                        DataID = row.SourceID,
                        eQuality = (Quality)(i % 6),
                    }
            )
        );
        Items.AddRange(ConfigCache.ItemSourceArray.Select(row => new ItemInfo { SourceID = row.SourceID, Count = 5 }));
    }
}
