/*
 * Holds a player's state as one protobuf message, with two calculations on top of it.
 * NewPlayer.Detail creates it with starting coins and gems, and the shared rules reach it through
 * IPlayerState.DetailData. The ProtoMember numbers identify the values in the serialized data, so
 * a property can be renamed, but its number must stay, and a new one needs an unused number, such
 * as 104. Protobuf doesn't write empty collections, which is why the lists and dictionaries start
 * as empty ones: they are then empty rather than null after reading. GetCraftPoint and
 * IsExcitedState calculate their results from the stored members at each call and store nothing.
 */
namespace Morvex.Lib;

/// <summary>The player's own state. It is sent at each login and then updated in place.</summary>
[ProtoContract]
public class GamerDetailData
{
    /// <summary>
    /// Holds amounts only. Whether a resource is unlocked is decided by an entry in
    /// ResourcesProductionSpeed, not by one here.
    /// </summary>
    [ProtoMember(1)]
    public Dictionary<ResourceType, int> Resources { get; set; } = [];

    /// <summary>
    /// Keyed by a plain int and not by ResourceType, so the ids can't be mixed up with those of
    /// Resources at compile time. SpecialResourcesInfo uses the same type of key.
    /// </summary>
    [ProtoMember(2)]
    public Dictionary<int, int> SpecialResources { get; set; } = [];

    /// <summary>Sent in a separate message, like the decorations.</summary>
    [ProtoMember(4)]
    public List<EquipmentInfo> EquipmentInfos { get; set; } = [];

    [ProtoMember(5)]
    public List<HeroInfo> HeroInfos { get; set; } = [];

    [ProtoMember(6)]
    public List<QuestProgressInfo> QuestProgressInfos { get; set; } = [];

    /// <summary>
    /// May also contain workers who aren't hired, so check Hired before counting them.
    /// GetCraftPoint does: with 12 and 8 points from hired workers and 5 from one who isn't, it
    /// returns 20. A negative sum becomes 0.
    /// </summary>
    [ProtoMember(7)]
    public List<WorkerInfo> WorkerInfos { get; set; } = [];

    [ProtoMember(8)]
    public List<WorkBenchInfo> WorkBenchInfos { get; set; } = [];

    [ProtoMember(9)]
    public List<ResourceBinInfo> ResourceBinInfos { get; set; } = [];

    [ProtoMember(10)]
    public List<StorageInfo> StorageInfos { get; set; } = [];

    [ProtoMember(11)]
    public List<RackInfo> RackInfos { get; set; } = [];

    [ProtoMember(12)]
    public List<DecorationInfo> DecorationInfos { get; set; } = [];

    /// <summary>Gems.</summary>
    [ProtoMember(13)]
    public int Currency { get; set; }

    /// <summary>Only in old records; <see cref="LongCoin"/> replaces it.</summary>
    [ProtoMember(14)]
    public int Coin { get; set; }

    /// <summary>The last furniture id assigned. Client and realm both count it, in step.</summary>
    [ProtoMember(15)]
    public int LastGenerateID { get; set; }

    [ProtoMember(16)]
    public int TotalEvilWarContribution { get; set; }

    [ProtoMember(17)]
    public List<CustomerInfo> CustomerInfos { get; set; } = [];

    [ProtoMember(18)]
    public int Energy { get; set; }

    [ProtoMember(20)]
    public int CurrentWorkerHireCapacity { get; set; }

    [ProtoMember(23)]
    public List<WorkspaceInfo> WorkspaceInfos { get; set; } = [];

    [ProtoMember(24)]
    public int adventure_success_count { get; set; }

    [ProtoMember(25)]
    public int adventure_failure_count { get; set; }

    /// <summary>
    /// A long, like LongCoin, because a running total of coins can pass the int limit of
    /// 2,147,483,647.
    /// </summary>
    [ProtoMember(26)]
    public long business_income_count { get; set; }

    /// <summary>
    /// Null while there is no such task, so check it before use. The same goes for the nullable
    /// group tasks below.
    /// </summary>
    [ProtoMember(27)]
    public TaskInfo? CurrentTask { get; set; }

    /// <summary>Income earned towards the next sale fever.</summary>
    [ProtoMember(28)]
    public int ExcitedProgress { get; set; }

    /// <summary>
    /// Exclusive: at this very moment IsExcitedState already returns false. It compares with
    /// SystemClock.UtcNow, so store UTC here.
    /// </summary>
    [ProtoMember(29)]
    public DateTime ExcitedEndTime { get; set; }

    [ProtoMember(31)]
    public Dictionary<UpgradeToolType, int> UpgradeTools { get; set; } = [];

    /// <summary>
    /// Used as a flag, where every value but 0 means on. It isn't enough by itself: IsExcitedState
    /// also requires that ExcitedEndTime is still ahead, so a flag left on after that time has no
    /// effect there.
    /// </summary>
    [ProtoMember(32)]
    public int InExcitMode { get; set; }

    [ProtoMember(33)]
    public Dictionary<int, DateTime> DecorationGetTime { get; set; } = [];

    /// <summary>
    /// Refers to equipment by key instead of holding the items, so the list doesn't change by
    /// itself when EquipmentInfos does.
    /// </summary>
    [ProtoMember(34)]
    public List<EquipmentKey> LockedNotForSale { get; set; } = [];

    [ProtoMember(35)]
    public List<StoreOrderInfo> StoreOrderInfos { get; set; } = [];

    /// <summary>
    /// Starts as DateTime.MinValue, which is before any real time, so a new player's value compares
    /// as already due.
    /// </summary>
    [ProtoMember(36)]
    public DateTime NextStoreOrderAssignTime { get; set; }

    /// <summary>Units per hour. A resource is unlocked if it has an entry.</summary>
    [ProtoMember(37)]
    public Dictionary<ResourceType, int> ResourcesProductionSpeed { get; set; } = [];

    /// <summary>Bonus on the pay of store orders, in percent.</summary>
    [ProtoMember(40)]
    public int StoreOrderTradeUpgrade { get; set; }

    [ProtoMember(42)]
    public List<BuildingInfo> BuildingInfos { get; set; } = [];

    [ProtoMember(43)]
    public bool StoreOrderLocked { get; set; }

    [ProtoMember(44)]
    public bool AuctioneerLocked { get; set; }

    [ProtoMember(45)]
    public int KeyCount { get; set; }

    [ProtoMember(46)]
    public List<LegionRelationInfo> LegionRelationInfos { get; set; } = [];

    [ProtoMember(47)]
    public EvilWarPersonalInfo? EvilWarSelfInfo { get; set; }

    [ProtoMember(48)]
    public int TownUnlockProgress { get; set; }

    /// <summary>Income needed for the next sale fever.</summary>
    [ProtoMember(49)]
    public int ExcitedProgressNow { get; set; }

    [ProtoMember(50)]
    public List<TaskInfo> DailyTaskInfoList { get; set; } = [];

    [ProtoMember(51)]
    public List<TaskInfo> TownTaskInfoList { get; set; } = [];

    [ProtoMember(52)]
    public GroupTaskInfo? CurrentDailyTask { get; set; }

    [ProtoMember(53)]
    public GroupTaskInfo? CurrentTownTask { get; set; }

    /// <summary>
    /// Created with the object and marked as required, so code can read it on a new player without
    /// a null check, unlike EvilWarSelfInfo.
    /// </summary>
    [ProtoMember(54, IsRequired = true)]
    public HighSaleInfo MyHighSaleInfo { get; set; } = new();

    [ProtoMember(56)]
    public DateTime NextFreeFurnitureLotteryDate { get; set; }

    [ProtoMember(57)]
    public DateTime GetCurrenyEndDate { get; set; }

    [ProtoMember(58)]
    public int ExcitedAddSec { get; set; }

    [ProtoMember(59)]
    public int FurnitureCoin { get; set; }

    [ProtoMember(60)]
    public List<AvatarInfo> AvatarInfos { get; set; } = [];

    [ProtoMember(61)]
    public int AccumulateLoginCount { get; set; }

    [ProtoMember(62)]
    public DateTime LastAccumulateLoginUtcTime { get; set; }

    [ProtoMember(63)]
    public int DoneTownTaskCount { get; set; }

    [ProtoMember(64)]
    public int DoneDailyTaskCount { get; set; }

    [ProtoMember(65)]
    public int ResourceBuildingLevelLimit { get; set; }

    [ProtoMember(66)]
    public int Credit { get; set; }

    [ProtoMember(67)]
    public DateTime NextFirmDate { get; set; }

    [ProtoMember(68)]
    public string? LastFirmName { get; set; }

    [ProtoMember(69)]
    public List<SlotItemWeightData> CurrentFirmStoreSlotList { get; set; } = [];

    /// <summary>
    /// Starts as DateTime.MaxValue, so a comparison with the current time finds no refresh due
    /// until a real time is assigned. With the usual default, DateTime.MinValue, a refresh would be
    /// due at once.
    /// </summary>
    [ProtoMember(70, IsRequired = true)]
    public DateTime NextFirmStoreSlotListRefresh { get; set; } = DateTime.MaxValue;

    /// <summary>
    /// A separate list from CurrentFirmStoreSlotList, and nothing here ties their lengths, so check
    /// the index before using a position from one in the other.
    /// </summary>
    [ProtoMember(71)]
    public List<bool> CurrentFirmStoreSlotSaleOut { get; set; } = [];

    [ProtoMember(72)]
    public DateTime utcTimeRecordAppealOrderDonate { get; set; }

    /// <summary>
    /// The limit to compare it with is GlobalVar.DonateAppealOrderDailyLimit, 20 items per day.
    /// Nothing in this class enforces it or starts a new day.
    /// </summary>
    [ProtoMember(73)]
    public int AppealOrderDonateCount { get; set; }

    [ProtoMember(74)]
    public List<int> OwnAvatarIcons { get; set; } = [];

    [ProtoMember(75)]
    public int SelectingAvatarIconCenterID { get; set; }

    [ProtoMember(76)]
    public int SelectingAvatarIconBorderID { get; set; }

    [ProtoMember(77)]
    public bool HasBoughtGrowthFund { get; set; }

    /// <summary>
    /// A set, so a level can be in it only once, and Add returns false for one that is already
    /// there.
    /// </summary>
    [ProtoMember(78)]
    public HashSet<int> HasGotGrowthFundLevels { get; set; } = [];

    /// <summary>
    /// DateTime.MinValue for a new player, which compares as long expired, so no separate flag is
    /// needed for someone who never had it.
    /// </summary>
    [ProtoMember(79)]
    public DateTime VipEndTime { get; set; }

    [ProtoMember(80)]
    public int VipGuardian { get; set; }

    [ProtoMember(81)]
    public DateTime LastTimeGetVipDailyCurrency { get; set; }

    [ProtoMember(82)]
    public int LeftChangedGuardianTimes { get; set; }

    [ProtoMember(83)]
    public DateTime NextTimeResetChangedGuardianTimes { get; set; }

    [ProtoMember(84)]
    public DateTime LastTimeChangeGuardian { get; set; }

    /// <summary>
    /// Has no initial value, unlike the lists. Protobuf doesn't write an empty array, so one that
    /// was empty before sending can be null after reading: treat both alike.
    /// </summary>
    [ProtoMember(85)]
    public GoodsBagPurchaseInfo[]? GoodsBagPurchasedInfo { get; set; }

    [ProtoMember(87)]
    public List<TaskInfo> WeekTaskInfoList { get; set; } = [];

    [ProtoMember(88)]
    public GroupTaskInfo? CurrentWeekTask { get; set; }

    [ProtoMember(89)]
    public int DoneWeekTaskCount { get; set; }

    [ProtoMember(93)]
    public Dictionary<ResourceType, ResourceUsageInfo> ResourcesInfo { get; set; } = [];

    [ProtoMember(94)]
    public Dictionary<int, ResourceUsageInfo> SpecialResourcesInfo { get; set; } = [];

    [ProtoMember(95)]
    public Dictionary<UpgradeToolType, ResourceUsageInfo> UpgradeToolsInfo { get; set; } = [];

    [ProtoMember(98)]
    public int UsingShopFloor { get; set; }

    [ProtoMember(99)]
    public int UsingShopWall { get; set; }

    /// <summary>
    /// Kept apart from HeroInfos, so a search in one list doesn't find the heroes of the other.
    /// </summary>
    [ProtoMember(100)]
    public List<HeroInfo> LockedHeroInfos { get; set; } = [];

    [ProtoMember(101)]
    public Dictionary<int, DateTime> OwnShopAvatars { get; set; } = [];

    /// <summary>
    /// A counter of its own, and a long, so it doesn't advance together with LastGenerateID, which
    /// numbers furniture.
    /// </summary>
    [ProtoMember(102)]
    public long LastEquipGenerateID { get; set; }

    /// <summary>
    /// The balance to read and change. NewPlayer.Detail fills only this one and leaves Coin at 0,
    /// so code that reads Coin would see a new player without money.
    /// </summary>
    [ProtoMember(103)]
    public long LongCoin { get; set; }

    /// <summary>Craft points of all hired workers.</summary>
    public int GetCraftPoint(CraftType type) => Math.Max(0, WorkerInfos.Sum(worker => worker.Hired ? worker.GetFinalCraftPoints(type) : 0));

    /// <summary>Whether a sale fever is running.</summary>
    public bool IsExcitedState() => InExcitMode != 0 && SystemClock.UtcNow < ExcitedEndTime;
}
