/*
 * Gives each kind of client request the number that travels in its RequestData. A RequestKind
 * holds one of these values, its New casts the value to int for the message, and RequestRoutes
 * registers the realm's handler under the same value, so client and realm must agree on the
 * numbers, while the names stay local. The bits above the lowest eight form a group of related
 * requests, and the low byte counts within the group from 1: 0x0803 is group 8, request 3. Each
 * value is written out, so a member can be added or moved without shifting the others.
 */
namespace Morvex.Lib;

/// <summary>Kinds of messages from the client. Numbered separately from <see cref="SCMsgID"/>, but in the same way.</summary>
public enum CSMsgID
{
    /// <summary>
    /// Numbering starts at 1, so 0, the default value of the enum, names no request. Beat takes -1,
    /// which is also outside the named values. A second member with a number already taken would
    /// still compile, and both would then ask for the same route.
    /// </summary>
    Login = 0x0001,
    OnEnterGame = 0x0002,
    Logout = 0x0003,
    /// <summary>
    /// Takes the same argument types as Login, an int and a string, so only this number tells the
    /// realm which of the two was meant.
    /// </summary>
    Reconnect = 0x0004,

    BuyWorkspace = 0x0101,
    BuyWorkbench = 0x0102,
    WorkbenchUpgradeBegin = 0x0103,
    WorkbenchUpgradeDone = 0x0104,
    WorkbenchQuickDone = 0x0105,
    WorkbenchImmDone = 0x0106,
    DislikeDecoration = 0x0107,

    BuyResourcebin = 0x0201,
    BuyStorage = 0x0202,
    BuyRack = 0x0203,
    BuyDecoration = 0x0204,
    UpdateFurnitureLocation = 0x0205,
    BuyProductSlot = 0x0206,
    BuyQuestSlot = 0x0207,

    FurnitureUpgradeBegin = 0x0301,
    FurnitureQuickDone = 0x0302,
    FurnitureImmDone = 0x0303,
    FurnitureUpgradeDone = 0x0304,

    IncrPriceTradeWithHero = 0x0401,
    DecrPriceTradeWithHero = 0x0402,
    RecommendTradeWithHero = 0x0403,
    SellTradeWithHero = 0x0404,
    RefuseTradeWithHero = 0x0405,
    ChangeShoppingWannaQuality = 0x0406,

    GatherResourcebin = 0x0501,
    UpdateCurrentResource = 0x0502,

    UpdateWorkerCraftAssign = 0x0601,
    HireWorker = 0x0602,
    FireWorker = 0x0603,
    AddWorkerSlot = 0x0604,

    ProduceEquipment = 0x0701,
    ProduceEquipment_Senior = 0x0702,
    EquipmentIsDone = 0x0703,
    DoEquipmentJudgement = 0x0704,
    EquipmentQuickDone = 0x0705,
    DeleteEquipment = 0x0706,
    AddNormalResource = 0x0707,
    AddSpecialResource = 0x0708,
    DestroyBrokenEquip = 0x0709,
    /// <summary>
    /// Counting is hexadecimal: the tenth request of a group ends in 0A, not in 10.
    /// </summary>
    BlueprintFavor = 0x070A,
    BuyLackResForProduct = 0x070B,

    StartQuest = 0x0801,
    QuickDoneQuest = 0x0802,
    QuestIsDone = 0x0803,

    ServerTime = 0x0901,

    EquipToHero = 0x0A01,
    TakeOffFromHero = 0x0A02,
    FixEquipment = 0x0A03,
    SyncEquipments = 0x0A04,

    LevelupShop = 0x0B01,

    HireHero = 0x0C01,
    HealAllHeroInQuest = 0x0C02,
    HealHeroInRest = 0x0C03,

    ExchangeCoin = 0x0D01,

    UpgradeInn = 0x0E01,

    RequireAchievementTask = 0x0F01,
    RequireAchievementGroupTask = 0x0F02,
    AddCurrency = 0x0F03,

    AskOverExcitedSell = 0x1001,
    AskStartExcitedSell = 0x1002,

    HeroOrderSubmitItem = 0x1101,
    HeroOrderTrade = 0x1102,
    HeroOrderRefuse = 0x1103,
    HeroOrderQueryOver = 0x1104,

    StoreOrderRequestAssign = 0x1201,
    StoreOrderAccept = 0x1202,
    StoreOrderRefuse = 0x1203,
    StoreOrderSubmit = 0x1204,
    StoreOrderTrade = 0x1205,
    StoreOrderTryOT = 0x1206,

    FirstVisitBuilding = 0x1301,
    BuildingInvest = 0x1302,
    BuildingLevelUpEndLimit = 0x1303,

    FetchLegionList = 0x1401,
    FetchLegionInfo = 0x1402,
    ExchangeLegionChest = 0x1403,
    FetchLegionRelationList = 0x1404,

    RequestNewLegionOrder = 0x1501,
    RefreshLegionOrder = 0x1502,
    AcceptLegionOrder = 0x1503,
    SubmitLegionOrderRequire = 0x1504,
    EndLegionOrder = 0x1505,
    GetLegionPrestigeReward = 0x1506,
    AceChestOpen = 0x1507,

    EvilWarBattleStart = 0x1601,
    QuickDoneEvilWarBattle = 0x1602,
    EvilWarBattleIsDone = 0x1603,
    EvilWarTimeUpDone = 0x1604,
    EvilWarSubmitMaterials = 0x1605,
    FetchEvilWarInfo = 0x1606,
    FetchEvilWarPersonalInfo = 0x1607,
    GetEvilWarPrepareStageReward = 0x1608,
    GetEvilWarPrepareFinalReward = 0x1609,
    GetEvilWarBattleStageReward = 0x160A,
    GetEvilWarBattleFinalReward = 0x160B,

    QueryPrepareStageProgress = 0x1701,

    /// <summary>
    /// Sends the name before the bool, while CreateRoleResult brings them back the other way round,
    /// after its own first bool. The types differ, so a mix-up doesn't compile.
    /// </summary>
    CreateRole = 0x1801,
    FillEnergy = 0x1802,
    CheckEvilWarOutSide = 0x1803,
    /// <summary>
    /// The name leaves the item open, but NetMessages.CostBuyItem fixes it: the argument is a
    /// number of faction chest keys, not an item id.
    /// </summary>
    CostBuyItem = 0x1804,
    /// <summary>
    /// Apart from CreateRole in spite of the name: NetMessages.CreateRole goes out as 0x1801, and a
    /// handler for that number doesn't get this one.
    /// </summary>
    _CreateRole = 0x1805,
    ChangePlayerName = 0x1806,

    /// <summary>
    /// Has no arguments, so nothing is echoed. The push with the number SCMsgID.Echo carries three
    /// counts of unread chat instead.
    /// </summary>
    Echo = 0x1901,

    NotifyTaskRead = 0x1A01,
    GetDailyTaskToday = 0x1A02,
    RenewOneDailyTask = 0x1A03,
    GetWeekTaskNew = 0x1A04,
    RenewOneWeekTask = 0x1A05,
    RenewWeekTaskReward = 0x1A06,

    /// <summary>
    /// Group 0x1B is skipped, so a group's number can't be found by counting the groups above it.
    /// </summary>
    LockUnSale = 0x1C01,
    AskForFurnitureLotteryList = 0x1C02,
    AskForFurnitureLottery = 0x1C03,

    ReadMail = 0x1D01,
    RecvMailAttached = 0x1D02,
    DeleteMail = 0x1D03,

    GetAvatar = 0x1E01,
    BuyAvatar = 0x1E02,
    UpdateAvatar = 0x1E03,

    GetAvatarIcon = 0x1F01,
    BuyAvatarIcon = 0x1F02,
    UpdateAvatarIcon = 0x1F03,

    GetExcitedTicket = 0x2001,
    GetRankList = 0x2002,
    FeverInfoShown = 0x2003,

    DoneSupplyTownEvent = 0x2101,
    StepDoCoinTownEvent = 0x2102,
    DoneCoinTownEvent = 0x2103,
    FightTownEventBegin = 0x2104,
    FightTownEventDone = 0x2105,
    StepSupplyTownEvent = 0x2106,
    FightTownEventQuickOver = 0x2107,
    RequestTownEvent = 0x2108,

    RequestMonthSignInfos = 0x2201,
    RequestSign = 0x2202,
    RequestMonthSignReward = 0x2203,

    GetAccumulateLoginEventInfo = 0x2301,
    GetAccumulateLoginReward = 0x2302,

    QueryOtherGamerInfo = 0x2401,

    GetRecommendFirmList = 0x2501,
    SearchFirm = 0x2502,
    ApplyForFirmMember = 0x2503,
    CreateNewFirm = 0x2504,
    AcceptFirmMemberApplication = 0x2505,
    RefuseFirmMemberApplication = 0x2506,
    AbdicateFirmMember = 0x2507,
    PromoteFirmMember = 0x2508,
    DemotionFirmMember = 0x2509,
    KickoutFirmMember = 0x250A,
    SetFirmAutoAcceptedApplication = 0x250B,
    EditFirmNotice = 0x250C,
    SetFirmBadge = 0x250D,
    DissolveFirm = 0x250E,
    LeaveFirm = 0x250F,
    /// <summary>
    /// Comes right after 0x250F: the low byte runs on from 0F to 10, which makes this the sixteenth
    /// request of its group.
    /// </summary>
    QueryToplist = 0x2510,
    QueryMyFirmToplist = 0x2511,
    QueryFirmProfile = 0x2512,
    BuyFirmBadge = 0x2513,

    Chat = 0x2601,
    QueryChatInfo = 0x2602,
    AddToBlackList = 0x2603,
    AddToFriendList = 0x2604,

    AppealLegionOrder = 0x2701,
    DonateAppealLegionOrder = 0x2702,
    AskRefreshLegionOrderCount = 0x2703,

    AutoAskForNewSlotListData = 0x2801,
    CostAskForNewSlotListData = 0x2802,
    GetFirmStoreSlotItem = 0x2803,
    GetFirmStoreBoxItem = 0x2804,

    UpgradeProductSlot = 0x2901,
    UpgradeQuestSlot = 0x2902,

    NewBankDepositInfo = 0x2A01,
    GetBankDepositInfo = 0x2A02,

    DispatchFirmMissionStartOffHero = 0x2B01,
    DispatchFirmMissionReinforceHero = 0x2B02,
    GetFirmMissionRewards = 0x2B03,
    CancelFirmMissionPreparingHero = 0x2B04,
    BuyFirmMissionReinforceLimit = 0x2B05,

    ExchangeHeroAvatar = 0x2C01,
    DressHeroAvatar = 0x2C02,

    /// <summary>
    /// The step has a special value: SetGameGuide with 3 and -1 says that the whole of guide 3 was
    /// skipped, so -1 can't stand for an ordinary step.
    /// </summary>
    SetGameGuide = 0x2D01,
    ActiveNewGuide = 0x2D02,

    QueryOnSaleGoodsBag = 0x2E01,
    _PurchasedGoodsBag = 0x2E02,
    _ValidPurchasedGoodsBag = 0x2E03,

    GetGrowthFundLevelReward = 0x2F01,

    _BuyVipCard = 0x3001,
    _ValidBuyVipCard = 0x3002,
    GetVipDailyReward = 0x3003,
    /// <summary>
    /// The prefix is only part of the name. The number stays taken, and giving it to a new request
    /// would change the meaning of a message from a client that still sends it.
    /// </summary>
    DEPRECATED_ChangeVipGuardian = 0x3004,

    ExchangeGiftCode = 0x3101,
    DeliverGiftCode = 0x3102,

    SetShopAvatar = 0x3201,

    /// <summary>
    /// From this group on, group numbers lie 0x10 or more apart (0x40, 0x50, 0x60), where the
    /// earlier ones mostly rise by one.
    /// </summary>
    DEPRECATED_DeliverDigitGoods = 0x4001,
    ApplyForPurchase = 0x4002,
    AskForFirstChargeReward = 0x4003,

    GMMailAdded = 0x5001,

    BuyMachineQueueSlot = 0x6001,
    SwitchMachineAdvMode = 0x6002,
    AddMachineProduct = 0x6003,
    CancelMachineProduct = 0x6004,
    QuickDoneMachineProduct = 0x6005,
    TryGetMachineProduct = 0x6006,
    MachineProductJudgement = 0x6007,
    ResetMachinePtAssign = 0x6008,
    SaveMachinePtAssign = 0x6009,
    LevelupMachine = 0x600A,
    GetFestivalTaskReward = 0x600B,
    ExchangeFestivalGoods = 0x600C,
    PlayFestivalTurntable = 0x600D,
    AskFestivalRefresh = 0x600E,

    AdrionViewed = 0x7001,
    AdrionOpen = 0x7002,

    ChangeReceptionDeskView = 0x8001,

    /// <summary>
    /// All three arguments are int, so the compiler can't notice a wrong order. Item, target and
    /// count must be passed and handled in just that order.
    /// </summary>
    UseItem = 0x9001,
    CostBuyFire = 0x9002,

    BuyBusinessLevel = 0xA001,
    GetBusinessLevelReward = 0xA002,
    AskForBusinessInvest = 0xA003,

    WeekChallengeEnd = 0xB001,
    RefreshNewChallenge = 0xB002,
    DoneOneChallenge = 0xB003,
    GetChallengeAllDoneReward = 0xB004,

    GetAchieveReward = 0xC001,
    /// <summary>
    /// The spelling doesn't reach the message, which gets only the number. It matters to code that
    /// looks members up by name, as Enum.Parse is case-sensitive by default.
    /// </summary>
    syncteamsetting = 0xC002,
    ActiveSoulEquip = 0xC003,
    AddSoulEquipExp = 0xC004,
    UnlockSoulSkillSlot = 0xC005,
    ChangeSoulSkill = 0xC006,
    UseItemChangeSoulSkill = 0xC007,
    AskSyncSecretMP = 0xC008,
    AskFillSecretMPWithValue = 0xC009,
    AskFillSecretMPMax = 0xC00A,
    AskSyncSecretShop = 0xC00B,
    AskRenewSecretShop = 0xC00C,
    BuyItemFromSecretShop = 0xC00D,
    UseSecretGameItem = 0xC00E,
    AskRenewSecretGame = 0xC00F,
    SyncSecretTeam = 0xC010,
    AskStartSecretGame = 0xC011,
    AskEndSecretGame = 0xC012,
    PlaySecretGame_Roll = 0xC013,
    PlaySecretGame_Battle = 0xC014,
    PlaySecretGame_Event = 0xC015,
    PlayerOpenEventBox = 0xC016,
    PlayerGiveupEventBox = 0xC017,
    PlayerOpenFinalBox = 0xC018,
    PlayerSecretGameExchange = 0xC019,
    UpdateSecretNormalInfo = 0xC01A,
    TestSecretGameDie = 0xC01B,

    RequestRecoverRole = 0xE001,

    RequestBuyTeamSettingSlot = 0xF001,
    /// <summary>
    /// Jumps from 0xF001 to 0xF005, so the highest number of a group doesn't tell its size: this
    /// one reaches 7 with four members.
    /// </summary>
    RequestSplitDecorations = 0xF005,
    TransSplitCoinToDecoration = 0xF006,
    RequestGetSplitDecorationList = 0xF007,

    /// <summary>
    /// This group needs more than 16 bits: 0x10001 is 65537. Cut down to a ushort it would become
    /// 1, the number of Login, and 0x10002 would become OnEnterGame, so whatever stores or sends a
    /// request number must keep the wider type.
    /// </summary>
    RequestCheckCanPlayerOnline = 0x10001,
    SetAdultIDCardNum = 0x10002,
}
