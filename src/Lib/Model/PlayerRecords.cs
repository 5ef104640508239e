/*
 * Builds the complete state of a new account from the config tables and a few fixed lists. New
 * creates the object with its slots, recipes and details, then runs steps that add to it in a set
 * order: desk, town, workers, looks. The order matters, because the desk starts the furniture id
 * counter that the resource bins continue, and the town may bring workers who are hired
 * afterwards. Hero, Worker and Dress are public and don't need a PlayerRecords instance, so they
 * also serve for single heroes, workers and outfits.
 */
namespace Morvex.Lib;

/// <summary>Everything that an account owns, as sent at login. The realm, the gallery and the tests all create their players here.</summary>
public sealed partial class PlayerRecords
{
    /// <summary>The keeper's experience.</summary>
    public int Exp { get; set; }

    /// <summary>
    /// These properties can only be set while the object is created. Later steps therefore change
    /// the objects and lists in place, and whoever holds a reference to one of them sees the
    /// changes.
    /// </summary>
    public GamerBriefData Brief { get; init; } = new();
    public GamerDetailData Detail { get; init; } = new();
    public List<EquipmentInfo> Equipments { get; init; } = [];
    public List<ItemInfo> Items { get; init; } = [];
    public List<DecorationInfo> Decorations { get; init; } = [];
    public List<BlueprintsInfo> Blueprints { get; init; } = [];
    public List<ProductSlotInfo> ProductSlots { get; init; } = [];
    public QueueMachineInfo Machine { get; init; } = new();
    public List<ProductSlotInfo> MachineSlots { get; init; } = [];
    public List<QuestOngoingInfo> QuestSlots { get; init; } = [];
    public List<AchieveInfo> Achievements { get; init; } = [];

    /// <summary>The recipes known at the start. The first main tasks need them.</summary>
    static readonly int[] firstBlueprints = [11, 21];

    /// <summary>Goods in the storage at the start, so that the first customers can be served at once.</summary>
    static readonly (int Item, Quality Quality)[] firstGoods =
    [
        (11, Quality.Common),
        (11, Quality.Common),
        (11, Quality.Good),
        (21, Quality.Common),
        (21, Quality.Common),
    ];

    /// <summary>The carpenter's bench and the grindstone.</summary>
    static readonly int[] firstBenches = [2, 3];

    /// <summary>Both the design id and the furniture id of the reception desk: the scene looks for both.</summary>
    const int Desk = 1;

    /// <summary>Records of a new account. It starts with everything that is free and that no reward brings.</summary>
    public static PlayerRecords New()
    {
        // Read once, so that recipes, bins and looks of one account carry exactly the same time.
        var now = SystemClock.UtcNow;
        var rules = ConfigCache.PlayerConfig;
        var records = new PlayerRecords
        {
            // customers come from the first day on
            Brief = new() { TeamSettingSlotCount = rules.TeamSettingSlotMin, FeatureUnlocked = { Feature.UnlockNormalVisitor } },
            Detail = NewDetail(rules),
            Blueprints = [.. firstBlueprints.Select(id => new BlueprintsInfo { EquipmentDataID = id, UnlockTime = now })],
            ProductSlots = Slots(ConfigCache.ProductQueueUnlockSourceArray.Count(slot => slot is { NeedLevel: 0, Coin: 0, Currency: 0 })),
            Machine = new() { Exp = -1 }, // it is found broken
            MachineSlots = Slots(1),
            QuestSlots =
            [
                .. Enumerable
                    .Range(
                        0,
                        Math.Max(1, ConfigCache.QuestQueueUnlockSourceArray.Count(slot => slot is { NeedLevel: 0, Coin: 0, Currency: 0 }))
                    )
                    .Select(i => new QuestOngoingInfo { SlotIndex = i }),
            ],
            Achievements = [.. ConfigCache.AchieveSourceArray.Select(row => new AchieveInfo { DataID = row.SourceID })],
        };
        // Goods whose design is missing from the table are skipped before the counter moves, so
        // the UIDs have no gaps. Repeated entries in the list are separate pieces, each with its
        // own UID.
        foreach (var (item, quality) in firstGoods)
            if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(item) != null)
                records.Equipments.Add(
                    new()
                    {
                        UID = ++records.Detail.LastEquipGenerateID,
                        DataID = item,
                        eQuality = quality,
                    }
                );
        records.Machine.UpdateCraftValues();
        // Must come before whatever draws a furniture id: it sets the counter to a fixed value,
        // and a later call would make ids repeat.
        records.PlaceDesk();
        records.OpenTown(now);
        // Needs the hire capacity from NewDetail, and runs after OpenTown because that may enter a
        // worker as not hired.
        records.HireFreeWorkers();
        records.TakeFreeLooks(now);
        return records;
    }

    /// <summary>
    /// Collects what the tables offer at no cost or level: hire places, quests and workspaces. An
    /// empty task table gives no current task instead of an error, and a first bench that the table
    /// lacks is left out. The hire capacity can come out as 0 here; HireFreeWorkers allows for
    /// that.
    /// </summary>
    static GamerDetailData NewDetail(PlayerConfig rules) =>
        new()
        {
            LongCoin = rules.DefaultCoin,
            Currency = rules.DefaultCurrency,
            StoreOrderLocked = true,
            AuctioneerLocked = true,
            ExcitedProgressNow = Math.Max(1, ConfigCache.ExcitedSellConfig.ExcitedTarget),
            CurrentWorkerHireCapacity = ConfigCache.WorkerHireLimitSourceArray.Count(place =>
                place is { NeedLevel: 0, Coin: 0, Currency: 0 }
            ),
            CurrentTask = ConfigCache.TaskSourceArray is [var first, ..]
                ? new() { DataID = first.SourceID, GroupType = TaskGroup.MainTask }
                : null,
            LegionRelationInfos =
            [
                .. ConfigCache.LegionConfig.Legions.Select(legion => new LegionRelationInfo { LegionID = legion.SourceID }),
            ],
            QuestProgressInfos =
            [
                .. ConfigCache
                    .QuestConfig.Quests.Where(quest => quest.InnLevelToUnlock == 0)
                    .Select(quest => new QuestProgressInfo { DataID = quest.SourceID }),
            ],
            WorkBenchInfos =
            [
                .. firstBenches
                    .Where(id => ConfigCache.WorkbenchSourceArray.GetBySourceID(id) != null)
                    .Select(id => new WorkBenchInfo { DataID = id }),
            ],
            WorkspaceInfos =
            [
                .. ConfigCache
                    .WorkspaceSourceArray.Where(room => room is { UnlockLevel: 0, UnlockCoin: 0 })
                    .Select(room => new WorkspaceInfo { DataID = room.SourceID }),
            ],
        };

    /// <summary>
    /// Gives at least one slot, so a table without free slots still leaves the player able to
    /// produce. Indices count from 0 without gaps: a count of 3 gives 0, 1, 2, and a count of 0
    /// gives just slot 0.
    /// </summary>
    static List<ProductSlotInfo> Slots(int count) =>
        [.. Enumerable.Range(0, Math.Max(1, count)).Select(i => new ProductSlotInfo { SlotIndex = i })];

    /// <summary>
    /// Places the reception desk and the first decorations. Rows, columns and rotations are taken
    /// as written, with no check for overlap, so a change to the list has to keep the pieces apart.
    /// </summary>
    void PlaceDesk()
    {
        // The chained assignment gives the desk its fixed id 1 and starts the counter there as
        // well, so the next piece of furniture gets 2.
        var desk = new DecorationInfo
        {
            ID = Detail.LastGenerateID = Desk,
            DataID = Desk,
            Placed = true,
            Row = 3,
            Column = 3,
        };
        Decorations.Add(desk);
        Detail.Energy = desk.GetSpiritAdditional();
        // A design that the table lacks is skipped and uses up no id. With all nine present they
        // get the ids 2 to 10, and the first resource bin gets 11.
        foreach (var (design, row, column, rotation) in firstDecorations)
            if (ConfigCache.DecorationSource.GetBySourceID(design) != null)
                Decorations.Add(
                    new()
                    {
                        ID = ++Detail.LastGenerateID,
                        DataID = design,
                        Placed = true,
                        Row = row,
                        Column = column,
                        Rotation = rotation,
                    }
                );
    }

    /// <summary>Decorations at the start, so that it looks like a shop from the first day on.</summary>
    static readonly (int Design, int Row, int Column, int Rotation)[] firstDecorations =
    [
        (31, 4, 3, 0), // a carpet before the desk
        (3, 3, 2, 0),
        (2, 0, 7, 0),
        (5, 7, 0, 0), // a lantern, a plant, a rosebush
        (8, 4, 0, 90),
        (23, 4, 0, 90),
        (37, 0, 6, 0), // an armchair below a painting, a banner
        (28, 0, 3, 0),
        (6, 0, 0, 0), // a shelf of bottles, apples
    ];

    /// <summary>Adds the buildings that no reward unlocks, and grants what their first level gives.</summary>
    void OpenTown(DateTime now)
    {
        // Gathers the rewards of every building level, town event and task, because a building can
        // be granted by any of these.
        var rewards = ConfigCache
            .BuildingSourceArray.SelectMany(building => building.LevelDatas)
            .SelectMany(level => level.LevelEffect)
            .Concat(ConfigCache.TownEventSourceArray.SelectMany(townEvent => townEvent.Rewards))
            .Concat(ConfigCache.TaskSourceArray.SelectMany(task => task.RewardItems));
        // Ids of the buildings that the player will receive later. Opening one of them now would
        // make its reward pointless. The set also absorbs a building that several rewards name.
        var given = rewards.Where(reward => reward.Type == GamerCommandType.Unlock_Building).Select(reward => reward.Value).ToHashSet();
        foreach (var building in ConfigCache.BuildingSourceArray.Where(building => !given.Contains(building.SourceID)))
        {
            Detail.BuildingInfos.Add(new() { DataID = building.SourceID });
            // Only the first level row counts, as the building starts there. A building without
            // level rows is still added but grants nothing.
            foreach (var effect in building.LevelDatas is [var first, ..] ? first.LevelEffect : [])
                switch (effect.Type)
                {
                    case GamerCommandType.Unlock_Resource:
                        // There is no check for a resource that is already open, so two starting
                        // buildings that unlock the same one would each add a bin.
                        OpenResource((ResourceType)effect.Value, now);
                        break;
                    case GamerCommandType.Unlock_Hero:
                        // The hero becomes known but still has to be hired. AddWorker below gets
                        // hired: false for the same reason.
                        AddHero(effect.Value, HeroState.UnHired);
                        break;
                    case GamerCommandType.Unlock_Worker:
                        AddWorker(effect.Value, hired: false);
                        break;
                }
        }
    }

    /// <summary>Unlocks the resource, with a full bin for it.</summary>
    void OpenResource(ResourceType type, DateTime now)
    {
        // The speed is stored even if the resource has no bin design. The entry in
        // ResourcesProductionSpeed thus marks the resource as unlocked, and StockMaterials tests
        // for it.
        int speed = ConfigCache.PlayerConfig.GetInitialProductSpeed(type);
        Detail.ResourcesProductionSpeed[type] = speed;
        // Stops if there is no bin design or it has no level row; otherwise takes the first row
        // for the capacity.
        if (ResourceBinSource.Of(type) is not { LevelDatas: [var level, ..] } design)
            return;
        // The filling is booked as income too, so that income less cost equals the current amount
        // from the start.
        Detail.ResourcesInfo[type] = new() { IncomeCount = level.RefillCapacity, CurrentCount = level.RefillCapacity };
        // Bins stand in row 0 on every second column. The count is read before the new bin is
        // added: the first gets column 1, the second 3, the third 5.
        Detail.ResourceBinInfos.Add(
            new()
            {
                ID = ++Detail.LastGenerateID,
                DataID = design.SourceID,
                Placed = true,
                Row = 0,
                Column = 1 + Detail.ResourceBinInfos.Count * 2,
                CurrentResource = level.RefillCapacity,
                LastCalcResourceTime = now,
                PerHourGetNumber = speed,
            }
        );
    }

    /// <summary>A hero at the initial level, or null if the table has no such id.</summary>
    public static HeroInfo? Hero(int id, HeroState state) =>
        ConfigCache.HeroSourceArray.GetBySourceID(id) is not { } row
            ? null
            : new()
            {
                DataID = id,
                Level = row.InitialLevel,
                LevelLimit = row.InitialLevelLimit,
                State = state,
            };

    /// <summary>
    /// A worker at the initial level, or null if the table has no such id. The craft points get one
    /// zero for each craft type, so that the list can be indexed by type at once.
    /// </summary>
    public static WorkerInfo? Worker(int id, bool hired) =>
        ConfigCache.WorkerSourceArray.GetBySourceID(id) is not { } row
            ? null
            : new()
            {
                DataID = id,
                Level = row.InitialLevel,
                LevelLimit = row.InitialLevelLimit,
                Hired = hired,
                NewPointsAssigned = true,
                CraftPointsAssign = [.. new int[GlobalVar.CraftTypeCount]],
            };

    /// <summary>
    /// Adds the hero unless the id is known or missing from the table. An entry that exists keeps
    /// its state, even if another one is passed, so a caller who needs a certain state has to set
    /// it afterwards.
    /// </summary>
    void AddHero(int id, HeroState state)
    {
        if (!Detail.HeroInfos.Exists(known => known.DataID == id) && Hero(id, state) is { } hero)
            Detail.HeroInfos.Add(hero);
    }

    /// <summary>
    /// Follows the same rule as AddHero: a worker who is already listed keeps the old Hired value,
    /// whatever is passed here.
    /// </summary>
    void AddWorker(int id, bool hired)
    {
        if (!Detail.WorkerInfos.Exists(known => known.DataID == id) && Worker(id, hired) is { } worker)
            Detail.WorkerInfos.Add(worker);
    }

    /// <summary>Hires the workers who cost nothing, as far as there is room.</summary>
    void HireFreeWorkers()
    {
        // Takes workers in table order whose first level costs no coins. The minimum of 1 lets one
        // start even if no hire place is free of charge.
        foreach (
            var worker in ConfigCache
                .WorkerSourceArray.Where(worker => worker.LevelInfo is [{ HireCoin: 0 }, ..])
                .Take(Math.Max(1, Detail.CurrentWorkerHireCapacity))
        )
        {
            // The worker is in the list after this call, either from before or newly added, since
            // the id comes from the table itself. That is why the result of Find can be used
            // without a null check.
            AddWorker(worker.SourceID, hired: true);
            Detail.WorkerInfos.Find(known => known.DataID == worker.SourceID)!.Hired = true; // a building may have brought them already
        }
    }

    /// <summary>
    /// Grants the looks that cost nothing, then puts some of them on. Ownership has to be entered
    /// first, because First and Dress choose only from what is owned.
    /// </summary>
    void TakeFreeLooks(DateTime now)
    {
        foreach (var skin in ConfigCache.ShopAvatarSourceArray)
            if (skin is { Coin: 0, Currency: 0, Source: Source.Common, Unlock.Type: SourceUnlockType.None })
                Detail.OwnShopAvatars[skin.SourceID] = now;
        // The first owned skin of the type in table order, so the order of the rows decides the
        // starting look. Gives 0 if none is owned.
        int First(ShopAvatarComponentType type) =>
            Array
                .Find(ConfigCache.ShopAvatarSourceArray, skin => skin.Type == type && Detail.OwnShopAvatars.ContainsKey(skin.SourceID))
                ?.SourceID
            ?? 0;
        Detail.UsingShopFloor = First(ShopAvatarComponentType.Floor);
        Detail.UsingShopWall = First(ShopAvatarComponentType.Wall);
        Detail.AvatarInfos =
        [
            .. ConfigCache.AvatarSourceArray.Where(part => part.IsDefault).Select(part => new AvatarInfo { DataID = part.SourceID }),
        ];
        Detail.OwnAvatarIcons = [.. ConfigCache.AvatarIconSourceArray.Where(icon => icon.IsDefault).Select(icon => icon.SourceID)];
        // Comes last because it reads the avatar parts and portrait icons assigned just above.
        Dress(Detail, male: false);
    }

    /// <summary>Selects the first owned avatar part of each kind that suits the gender, and likewise the portrait.</summary>
    public static void Dress(GamerDetailData detail, bool male)
    {
        // Parts are handled by PartIndex, so that each kind ends with at most one choice. Parts
        // without a Source are passed over and keep their Selected value.
        foreach (var group in detail.AvatarInfos.Where(part => part.Source != null).GroupBy(part => part.Source!.PartIndex))
        {
            // The first match in list order wins. A part that isn't mounted on the keeper or cat
            // suits either gender. If nothing matches, chosen is null and the loop below deselects
            // the whole group.
            var chosen = group.FirstOrDefault(part => part.Source!.Suits(male) || !part.Source.IsMountOnKeeperOrCat);
            foreach (var part in group)
                part.Selected = part == chosen;
        }
        // Looks through the owned icons in their order and ignores ids that the table lacks. Find
        // gives 0 if no icon fits, so 0 stands for no selection.
        int Icon(AvatarIconType type) =>
            detail.OwnAvatarIcons.Find(id =>
                ConfigCache.AvatarIconSourceArray.GetBySourceID(id) is { } icon && icon.Type == type && icon.Suits(male)
            );
        detail.SelectingAvatarIconCenterID = Icon(AvatarIconType.Center);
        detail.SelectingAvatarIconBorderID = Icon(AvatarIconType.Border);
    }
}
