/*
 * Checks how a player's state changes by itself, by server messages and by the passing of time,
 * with no server behind it. The constructor points the data folder at a temporary one, stops the
 * clock at a known moment, fills a small equipment table and only then creates the player. A test
 * then either calls Gamer directly or moves the clock with Pass, whose single frame runs the
 * timers that are due. Outcomes are read from the player's data, from the request names that Asked
 * pulls out of the stage's complaints, and from told, which the listeners bound by Listen fill.
 */
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

/// <summary>
/// What the player's state does automatically. There is no connection, so each request is logged as a complaint, which shows that it was made.
/// </summary>
public sealed partial class GamerTests : IDisposable
{
    /// <summary>
    /// With the zone set to UTC in the constructor, this is also noon on the player's own clock, so
    /// tests can add minutes or hours to it and know the local hour.
    /// </summary>
    static readonly DateTime start = new(2024, 5, 8, 12, 0, 0, DateTimeKind.Utc); // a Wednesday

    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("gamer").FullName;
    readonly List<string> told = [];
    readonly Gamer gamer;

    public GamerTests()
    {
        Platform.Instance.DataFolder = folder;
        (DeviceClock.Instance.Fixed, DeviceClock.Instance.Zone) = (start, TimeZoneInfo.Utc);
        // Settings kept per player throw while no user is set, so this has to come before anything
        // that reads or writes them.
        LocalPlayer.UserID = 1;
        // Pieces made by Piece refer to these rows by DataID: 1 is a sword and 2 is a hat. Another
        // id would have no row here.
        ConfigCache.EquipmentConfig = new()
        {
            Equipments =
            [
                new()
                {
                    SourceID = 1,
                    Type = EquipmentType.Swords,
                    Level = 4,
                },
                new() { SourceID = 2, Type = EquipmentType.Hats },
            ],
        };
        // Comes last because the player is created against the folder, the clock, the user and the
        // table set above.
        gamer = Gamer.NewInstance();
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Returns the requests made since the last call.</summary>
    string Asked()
    {
        // Keeps the second word of each complaint that begins with "Request ", in order, so two
        // requests read as "WorkbenchUpgradeDone WorkbenchUpgradeBegin". Clearing the list
        // afterwards also drops complaints of other kinds, so look at those before calling this.
        string asked = string.Join(' ', stage.Complaints.Where(text => text.StartsWith("Request ")).Select(text => text.Split(' ')[1]));
        stage.Complaints.Clear();
        return asked;
    }

    /// <summary>
    /// The clock leaps in one step and a single short frame follows. Whatever fell due anywhere
    /// within the leap is therefore handled in that one frame, at the new time.
    /// </summary>
    void Pass(double minutes)
    {
        DeviceClock.Instance.Fixed += TimeSpan.FromMinutes(minutes);
        stage.World.Frame(0.01f);
    }

    /// <summary>
    /// Each piece of news becomes its type and its arguments, parted by spaces, such as
    /// "CoinChanged 3 0". Trim removes the space that is left when there are no arguments.
    /// </summary>
    void Listen(params GameLogType[] types)
    {
        foreach (var type in types)
            ClientNotifier.Instance.Bind(type, this, news => told.Add($"{type} {string.Join(' ', news.getArgs())}".Trim()));
    }

    /// <summary>
    /// Hero 0 stands for a piece that nobody wears.
    /// </summary>
    static EquipmentInfo Piece(int id, Quality quality, int hero = 0) =>
        new()
        {
            DataID = id,
            eQuality = quality,
            EquippedHeroID = hero,
        };

    /// <summary>
    /// Starts with 3 coins and 10 of the currency. A change that would go below zero is refused as
    /// a whole and tells nobody, while spending exactly what is there is allowed.
    /// </summary>
    [Fact]
    public void MoneyIsBookedOnlyWhenThereIsEnough()
    {
        Listen(GameLogType.MoneyUpdate, GameLogType.CoinChanged, GameLogType.CurrencyChanged);
        (gamer.DetailData.LongCoin, gamer.DetailData.Currency) = (3, 10);
        // Reads gamer.Currency while the callback runs. The expected "15 from 10" shows that the
        // callback gets the new amount before the player's own value has changed.
        Gamer.DelegateOnCurrencyChanged.Add((gems, _) => told.Add($"{gems} from {gamer.Currency}"));
        // An exception in a listener must neither undo the booking nor hold back the news:
        // "CoinChanged 3 0" is still expected below.
        Gamer.DelegateOnCoinChanged.Add((_, _) => throw new InvalidOperationException("a careless listener"));
        // Both calls must return false, since the second is reached only if the first one did: 5
        // is more than 3, and 11 is more than 10.
        Assert.False(gamer.ChangeCoin(-5, GainSource.UnCategory) || gamer.ChangeCurrency(-11, GainSource.UnCategory));
        // A change of zero succeeds but is no news, so told is still empty after it.
        Assert.True(gamer.ChangeCoin(0, GainSource.UnCategory));
        Assert.Empty(told);
        Assert.True(gamer.ChangeCoin(-3, GainSource.UnCategory) && gamer.ChangeCurrency(5, GainSource.UnCategory));
        // The order is part of the check: MoneyUpdate comes before CoinChanged, and the currency's
        // callback before CurrencyChanged.
        Assert.Equal(["MoneyUpdate coin", "CoinChanged 3 0", "15 from 10", "CurrencyChanged 10 15"], told);
        Assert.False(gamer.ChangeCurrency(int.MaxValue, GainSource.UnCategory)); // no overflow into debt
    }

    /// <summary>
    /// Income and cost are running totals and the current count is their difference: 3 + 2 = 5 came
    /// in, the cost of 6 is refused whole rather than cut down to 5, then 4 go out and 1 is left.
    /// </summary>
    [Fact]
    public void UpgradeToolsAreCountedInAndOut()
    {
        gamer.AddSpecUpgradeItem(UpgradeToolType.Type_Workbench, 3);
        gamer.AddSpecUpgradeItem(UpgradeToolType.Type_Workbench, 2);
        gamer.CostSpecUpgradeItem(UpgradeToolType.Type_Workbench, 6, GainSource.UnCategory); // more than there are
        gamer.CostSpecUpgradeItem(UpgradeToolType.Type_Workbench, 4, GainSource.UnCategory);
        var tools = gamer.DetailData.UpgradeToolsInfo[UpgradeToolType.Type_Workbench];
        Assert.Equal((5, 4, 1), (tools.IncomeCount, tools.CostCount, tools.CurrentCount));
    }

    /// <summary>
    /// Rows give the birthday, the seconds played today, the hour, and the expected answers for
    /// playing and paying. The limits are inclusive: 3600 seconds without a card and 5400 for a
    /// minor still pass, one second more does not. Hour 21 is open to a minor and 22 is not. An
    /// unreadable birthday is treated for payment like the youngest group.
    /// </summary>
    [Theory]
    [InlineData("", 3600, 12, AdultSystemErrorType.None, AdultSystemErrorType.UnRegistedPlayer_CannotPay)]
    [InlineData("", 3601, 12, AdultSystemErrorType.UnRegistedPlayer_Online_OverTime, AdultSystemErrorType.UnRegistedPlayer_CannotPay)]
    [InlineData("20170101", 0, 12, AdultSystemErrorType.None, AdultSystemErrorType.PlayerBelow8_CannotPay)]
    [InlineData("20120101", 5400, 21, AdultSystemErrorType.None, AdultSystemErrorType.PlayerBelow16_CannotPayMonth_Over200)]
    [InlineData("20120101", 0, 22, AdultSystemErrorType.PlayerBelow18_NightMode, AdultSystemErrorType.PlayerBelow16_CannotPayMonth_Over200)]
    [InlineData("20070101", 5401, 12, AdultSystemErrorType.PlayerBelow18_Online_OverTime, AdultSystemErrorType.None)]
    [InlineData("19900101", 99999, 3, AdultSystemErrorType.None, AdultSystemErrorType.None)]
    [InlineData("never", 0, 12, AdultSystemErrorType.None, AdultSystemErrorType.PlayerBelow8_CannotPay)]
    public void MinorsAreHeldBack(string birthday, int seconds, int hour, AdultSystemErrorType play, AdultSystemErrorType pay)
    {
        DeviceClock.Instance.Fixed = start.Date.AddHours(hour);
        // The birthday takes the eight places after the first six, as on an 18-character card
        // number. "never" is padded to eight so that the length stays right and only the date is
        // unreadable.
        string card = birthday == "" ? "" : $"******{birthday.PadRight(8)}****";
        gamer.AdultSystem_Update(
            true,
            new()
            {
                id_card_number = card,
                online_seconds_today = seconds,
                pay_count_current_month = 150,
                last_pay_datetime = start.AddDays(-3),
            },
            0
        );
        // The month's 150 plus the 50 asked for make exactly 200, and that is already refused to
        // the player born in 2012. The last payment, three days before, lies in the same month, so
        // the 150 counts.
        Assert.Equal((play, pay), (gamer.AdultSystem_CanPlayGame(), gamer.AdultSystem_CanPay(50)));
        // The stored monthly sum holds only for the month of the last payment, compared with its
        // year. With a date one year back the 150 no longer counts, and 50 alone passes.
        gamer.myAdultSystemInfo!.last_pay_datetime = start.AddYears(-1); // the same month, but of another year
        if (pay == AdultSystemErrorType.PlayerBelow16_CannotPayMonth_Over200)
            Assert.Equal(AdultSystemErrorType.None, gamer.AdultSystem_CanPay(50));
    }

    /// <summary>
    /// Follows one list of pieces through local deletions, which take only what the player may lose
    /// at once, and through the server's word, which is final.
    /// </summary>
    [Fact]
    public void EquipmentFollowsTheServer()
    {
        gamer.AddEquipment(Piece(1, Quality.Legendary), GainSource.UnCategory);
        gamer.AddEquipment(Piece(1, Quality.Legendary), GainSource.UnCategory);
        // Two legendary pieces of the same id and quality share one entry, so the lock belongs to
        // the kind and not to the single piece.
        Assert.Single(gamer.DetailData.LockedNotForSale);
        // Replaces the whole list: both legendary pieces are gone and these four are what the
        // counts below start from.
        gamer.SyncEquipments([Piece(1, Quality.Good), Piece(1, Quality.Epic), Piece(1, Quality.Epic), Piece(2, Quality.Common, hero: 7)]);
        // Asks for 4 pieces where only three have id 1, so nothing is removed and the count stays
        // at 4.
        gamer.DoLocalDelete(1, Quality.Good, true, 4, GainSource.UnCategory);
        Assert.Equal(4, gamer.OwnEquipments.Count);
        gamer.DoLocalDelete(1, Quality.Good, true, 2, GainSource.UnCategory); // the better one stays until the server removes it
        Assert.Equal(3, gamer.OwnEquipments.Count);
        // The last argument is how many of this kind remain, not how many go. Two epic pieces
        // become one, and the same message again changes nothing, so a repeated one does no harm.
        gamer.OnServerDeleted(Piece(1, Quality.Epic), GainSource.UnCategory, left: 1);
        gamer.OnServerDeleted(Piece(1, Quality.Epic), GainSource.UnCategory, left: 1);
        Assert.Equal(2, gamer.OwnEquipments.Count);
        Assert.True(gamer.EquipToHero(new(1, Quality.Epic), 7, 0)); // takes the place of the hat
        Assert.Equal([1], gamer.GetEquippingEquipments(7).Select(piece => piece.DataID));
        // Throws away the requests made so far, so that the check below sees only what the
        // deletion causes.
        Asked();
        // The message speaks of a hat on hero 7, but here the hat was just taken off. When the
        // player holds no such piece, the whole list is asked for again.
        gamer.OnServerDeleted(Piece(2, Quality.Common, hero: 7), GainSource.UnCategory, 0);
        Assert.Equal("SyncEquipments", Asked());
    }

    /// <summary>
    /// The lock keeps a piece from being sold, but it must not keep a piece that the server has
    /// already removed, or the two lists would differ.
    /// </summary>
    [Fact]
    public void APieceThatWasLockedMeanwhileStillLeaves()
    {
        gamer.AddEquipment(Piece(1, Quality.Good), GainSource.UnCategory);
        gamer.DetailData.LockedNotForSale.Add(new(1, Quality.Good));
        gamer.OnServerDeleted(Piece(1, Quality.Good), GainSource.SoulEquipUpgrade, left: 0);
        Assert.Empty(gamer.OwnEquipments);
    }

    /// <summary>
    /// The store holds 100. With 80 in it, only 20 of the bin's 50 fit, and the other 30 stay in
    /// the bin instead of being lost.
    /// </summary>
    [Fact]
    public void AFullStoreTakesNoMore()
    {
        ConfigCache.ResourceBinSource =
        [
            new()
            {
                SourceID = 5,
                ResourceType = ResourceType.Tong,
                LevelDatas = [new() { RefillCapacity = 60, StorageCapacity = 100 }],
            },
        ];
        // The last calculation was at the very moment of the gathering, so the hourly production
        // adds nothing and the 50 can be checked exactly.
        gamer.DetailData.ResourceBinInfos.Add(
            new()
            {
                ID = 3,
                DataID = 5,
                Placed = true,
                CurrentResource = 50,
                PerHourGetNumber = 1,
                LastCalcResourceTime = start,
            }
        );
        gamer.SetResource(ResourceType.Tong, new() { CurrentCount = 80 });
        // The tuple is evaluated from left to right, so the bin is read after the gathering.
        Assert.Equal((20, 30), (gamer.GatherResourcebin(3, start, true), gamer.getResourceBinInfo(3)!.CurrentResource));
        gamer.SetResource(ResourceType.Tong, new() { CurrentCount = 100 });
        // A full store gives -1 and leaves the bin as it was, while a bin that doesn't exist gives
        // 0. Callers can tell the two apart.
        Assert.Equal(
            (-1, 30, 0),
            (gamer.GatherResourcebin(3, start, true), gamer.getResourceBinInfo(3)!.CurrentResource, gamer.GatherResourcebin(4, start, true))
        );
    }

    /// <summary>
    /// Three designs: one is free from the start, one needs building 9 at level 2, and one needs a
    /// hat. Opening a design also marks it as new, and that mark outlives the player object.
    /// </summary>
    [Fact]
    public void DesignsOpenOnceAndStayNewUntilSeen()
    {
        ConfigCache.StorageSource =
        [
            new() { SourceID = 1 },
            new()
            {
                SourceID = 2,
                UnlockType = SourceUnlockType.ByBuilding,
                Param1 = 2,
                Param2 = 9,
            },
        ];
        ConfigCache.RackSource =
        [
            new()
            {
                SourceID = 3,
                UnlockType = SourceUnlockType.ByEquipType,
                EquipmentType = [EquipmentType.Hats],
            },
        ];
        gamer.UserID = 1;
        // Runs after the tables are filled, as the locks are worked out from their rows.
        gamer.Init();
        var (free, storage, rack) = (ConfigCache.StorageSource[0], ConfigCache.StorageSource[1], ConfigCache.RackSource[0]);
        Assert.Equal((false, true, true), (gamer.IsLock(free), gamer.IsLock(storage), gamer.IsLock(rack)));
        // Level 1 is below the level 2 that the design asks for, so having the building isn't
        // enough.
        gamer.UnlockBuildng(new() { DataID = 9, Level = 1 });
        Assert.True(gamer.IsLock(storage));
        gamer.UpdateBuildingInfo(new() { DataID = 9, Level = 2 });
        gamer.CheckEquipType(EquipmentType.Hats);
        Assert.Equal((false, false), (gamer.IsLock(storage), gamer.IsLock(rack)));
        // A second player object for the same user finds the mark again, so it comes from the
        // stored settings and not from memory.
        var again = Gamer.NewInstance();
        Assert.Equal([2], again.GetNew(PanelFurniture.Category.Storage));
        // There is something new, but its page isn't open to the player yet, so no hint is shown
        // until the feature below is unlocked.
        Assert.False(again.HasNewFurnitureToSee);
        again.BriefData.FeatureUnlocked.Add(Feature.UnlockStoragePage);
        Assert.True(again.HasNewFurnitureToSee);
        again.RemoveNew(PanelFurniture.Category.Storage, 2);
        // A third object shows that the removal was stored too.
        Assert.Empty(Gamer.NewInstance().GetNew(PanelFurniture.Category.Storage));
    }

    /// <summary>
    /// An upgrade takes three steps: begin, wait for the time, then a tap that raises the level.
    /// The clock alone only sets WaitCheckUpgrading.
    /// </summary>
    [Fact]
    public void ABenchRisesWhenItsTimeIsOverAndItIsTapped()
    {
        // The time is taken from the row of the level that the bench rises to: 600 seconds for
        // level 1 and 60 for level 2. The first row is a filler for level 0.
        ConfigCache.WorkbenchSourceArray =
        [
            new() { SourceID = 4, LevelDatas = [new(), new() { BuildSeconds = 600 }, new() { BuildSeconds = 60 }] },
        ];
        var bench = gamer.Add(ConfigCache.WorkbenchSourceArray[0]);
        gamer.Upgrade(bench);
        // The second call finds an upgrade under way and the early finish finds the time not over.
        // Neither may send a request, so a single begin is expected.
        gamer.Upgrade(bench);
        gamer.FinishUpgrade(bench);
        Assert.Equal(("WorkbenchUpgradeBegin", 0), (Asked(), bench.Level));
        // Init has to set the timer again from the stored times, without starting a second one or
        // losing the running upgrade.
        gamer.Init(); // as after a reconnect
        Pass(10);
        Assert.True(bench.WaitCheckUpgrading);
        gamer.FinishUpgrade(bench);
        gamer.Upgrade(bench);
        // Finishes the second upgrade before its 60 seconds are over. The ten minutes after it
        // show that its old timer no longer makes the bench wait for a tap.
        gamer.QuickDoneUpgrade(bench, start);
        Pass(10);
        Assert.Equal((2, false), (bench.Level, bench.WaitCheckUpgrading));
        Assert.Equal("WorkbenchUpgradeDone WorkbenchUpgradeBegin WorkbenchQuickDone", Asked());
    }

    /// <summary>
    /// A new order is requested when a place is free, the assign time has come and no other order
    /// waits to be accepted. The steps below take these conditions one by one.
    /// </summary>
    [Fact]
    public void StoreOrdersAreAskedForWhenThereIsRoom()
    {
        // This is the player's own list, so orders[0] and orders[1] show what later calls make of
        // the entries.
        var orders = gamer.DetailData.StoreOrderInfos;
        orders.AddRange([
            new() { DataID = 1, NextOrderValidTime = start.AddMinutes(5) },
            new() { DataID = 2, NextOrderValidTime = start.AddMinutes(9) },
        ]);
        gamer.DetailData.NextStoreOrderAssignTime = start.AddMinutes(7);
        gamer.Init();
        // At minute 6 the first place has been free since minute 5, but the assign time is minute
        // 7. At 7.1 both hold and one request goes out.
        Pass(6);
        Assert.Equal("", Asked());
        Pass(1.1);
        Assert.Equal("StoreOrderRequestAssign", Asked());

        gamer.UpdateWaitAcceptStoreOrder(
            new()
            {
                DataID = 1,
                State = StoreOrderState.WaitAccept,
                CurOrderAcceptEndTime = start.AddMinutes(60),
                RequireItems = [new() { DataID = 1, Count = 2 }, new() { DataID = 2, Count = 1 }],
            }
        );
        Pass(20);
        Assert.Equal("", Asked()); // one waits already
        // The clock stands still between frames, so the time taken here equals the one used on
        // acceptance, and the end time can be compared exactly.
        var now = SystemClock.UtcNow;
        gamer.AcceptStoreOrder(orders[0]);
        Assert.Equal((now.AddMinutes(66), "StoreOrderAccept"), (orders[0].CurOrderEndTime, Asked()));
        // Two pieces of id 1 in different qualities both count towards the 2 required. The same
        // item can't be handed in twice, and the item for id 2 fails because the player has no
        // such piece.
        gamer.SyncEquipments([Piece(1, Quality.Common), Piece(1, Quality.Good)]);
        Assert.True(gamer.SubmitStoreOrder(orders[0], orders[0].RequireItems[0]));
        Assert.False(
            gamer.SubmitStoreOrder(orders[0], orders[0].RequireItems[0]) || gamer.SubmitStoreOrder(orders[0], orders[0].RequireItems[1])
        );

        // Leaves an order whose waiting time would run out in five minutes, so that Release has a
        // live timer to stop. Without that, the 100 minutes would bring a request.
        gamer.UpdateWaitAcceptStoreOrder(
            new()
            {
                DataID = 2,
                State = StoreOrderState.WaitAccept,
                CurOrderAcceptEndTime = now.AddMinutes(5),
            }
        );
        Asked();
        gamer.Release();
        Pass(100);
        Assert.Equal("", Asked());
    }

    /// <summary>
    /// The client doesn't send the customer away on its own. When the time is over it asks the
    /// server, asks again later if the answer is no, and tells of the refusal only after a yes.
    /// </summary>
    [Fact]
    public void AnOverdueCustomerIsAskedAboutUntilHeMayLeave()
    {
        gamer.DetailData.StoreOrderInfos.Add(new() { DataID = 2 });
        gamer.UpdateWaitAcceptStoreOrder(
            new()
            {
                DataID = 2,
                State = StoreOrderState.WaitAccept,
                CurOrderAcceptEndTime = start.AddMinutes(5),
            }
        );
        Pass(5);
        Assert.Equal("StoreOrderTryOT", Asked());
        gamer.TryStoreOrderOTResult(2, over: false);
        Pass(5);
        Assert.Equal("StoreOrderTryOT", Asked());
        Listen(GameLogType.StoreOrderRefuse);
        gamer.TryStoreOrderOTResult(2, over: true);
        Assert.Single(told);
    }

    /// <summary>
    /// The id identifies a task: adding 2 again replaces it, with progress 3. The new set [2, 5]
    /// then drops task 1 but keeps 2 with its progress, and progress for the unknown task 9 adds
    /// nothing.
    /// </summary>
    [Fact]
    public void TasksOfAnOldSetGo()
    {
        static TaskInfo Daily(int id, int progress = 0) =>
            new()
            {
                DataID = id,
                GroupType = TaskGroup.DailyTask,
                Progress = progress,
            };
        gamer.AddNewTask(Daily(1));
        gamer.AddNewTask(Daily(2));
        gamer.AddNewTask(Daily(2, 3));
        gamer.AddNewGroupTask(new() { TaskGroupType = TaskGroup.DailyTask, TaskIDList = [2, 5] });
        gamer.AddNewTask(Daily(5));
        gamer.UpdateTaskProgress(Daily(9, 9));
        Assert.Equal([(2, 3), (5, 0)], gamer.DetailData.DailyTaskInfoList.Select(task => (task.DataID, task.Progress)));
        Assert.Null(gamer.DetailData.CurrentTask);
    }

    [Fact]
    public void TheWeekEndsOnce()
    {
        List<TaskInfo> week = [new() { GroupType = TaskGroup.WeekChallenge, EndTime = start.AddMinutes(9) }];
        gamer.SyncWeekChallenges(week, 0, false);
        // The same week arrives twice, so a second timer must not be left beside the first, or the
        // end would be requested twice.
        gamer.SyncWeekChallenges(week, 1, false);
        Pass(10);
        Assert.Equal("WeekChallengeEnd", Asked());
        // An empty list with the last argument true changes the number of refreshes but keeps the
        // challenge that is there.
        gamer.SyncWeekChallenges([], 2, true);
        Assert.Equal((1, 2, ""), (gamer.weekchallenges.Count, gamer.CurWeekChallengeRefreshTimes, Asked()));
    }

    /// <summary>
    /// Each level uses up its own badges: 35 pays for 10 and 20, which gives level 2 with 5 over
    /// and 30 needed. A bought level raises only the level, not the badge counts. At 500 the four
    /// rows take 100 and 400 are left, nothing more is needed, and the level stops at 3, the index
    /// of the last row.
    /// </summary>
    [
        Theory,
        InlineData(0, 0, 0, 0, 10),
        InlineData(9, 0, 0, 9, 10),
        InlineData(10, 0, 1, 0, 20),
        InlineData(35, 0, 2, 5, 30),
        InlineData(35, 1, 3, 5, 30),
        InlineData(500, 9, 3, 400, 0)
    ]
    public void BadgesClimbThePass(int badges, int bought, int level, int current, int needed)
    {
        ConfigCache.BusinessConfig = new()
        {
            LevelData = [new() { NeedBadge = 10 }, new() { NeedBadge = 20 }, new() { NeedBadge = 30 }, new() { NeedBadge = 40 }],
        };
        gamer.SyncBusinessInfo(badges, bought, default, false);
        Assert.Equal((level, current, needed), (gamer.BusinessLevel, gamer.CurBusinessLevelBadge, gamer.NextBusinessLevelNeedBadge));
    }

    /// <summary>
    /// Four updates after the first bring just two pieces of news, so a listener can't count on
    /// being told of each change.
    /// </summary>
    [Fact]
    public void AWorkersRiseIsToldByWhatItBrings()
    {
        Listen(GameLogType.WorkerGetNewCraftPoint, GameLogType.WorkerNewlevelNewLimit);
        static WorkerInfo Worker(int level, int hidden) =>
            new()
            {
                DataID = 3,
                Level = level,
                ExpHide = hidden,
                Hired = true,
            };
        gamer.UpdateWorkerInfo(Worker(2, 0)); // a new one comes unhired
        Assert.Equal((2, false), (gamer.GetWorker(3)!.Level, gamer.HasHiredWorker(3)));
        foreach (var (level, hidden) in new[] { (3, 0), (3, 5), (4, 5), (5, 0) })
            gamer.UpdateWorkerInfo(Worker(level, hidden));
        Assert.Equal(["WorkerGetNewCraftPoint 3", "WorkerNewlevelNewLimit 3"], told);
        // The worker is noted once as newly unlocked, however many updates follow.
        Assert.Equal([3], LocalPlayer.UnlockedNewWorker);
    }

    /// <summary>
    /// A slot is free when its EquipmentDataID is 0. The argument true prefers slots of level 1, so
    /// index 2 beats the earlier free index 0. If none of that kind is free, any other free slot is
    /// taken, and -1 means that none is.
    /// </summary>
    [Fact]
    public void AFreeSlotOfTheWantedKindComesFirst()
    {
        static ProductSlotInfo Slot(int level, int equipment) => new() { SlotLevel = level, EquipmentDataID = equipment };
        gamer.InitProductSlots([Slot(0, 0), Slot(1, 8), Slot(1, 0)]);
        Assert.Equal((2, 0), (gamer.New_GetIdleProductSlotIndex(true), gamer.New_GetIdleProductSlotIndex(false)));
        gamer.InitProductSlots([Slot(1, 8), Slot(0, 0)]);
        Assert.Equal(1, gamer.New_GetIdleProductSlotIndex(true));
        gamer.InitProductSlots([Slot(1, 8)]);
        Assert.Equal(-1, gamer.New_GetIdleProductSlotIndex(false));
    }
}
