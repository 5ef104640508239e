/*
 * Numbers each kind of server message by feature and by its place within that feature. The members
 * hold no data themselves: OfferMessages, for instance, ties some of them to the argument types of
 * a Push. Up to 0xFFFF an id splits into id >> 8 and id & 0xFF, so 0x2B0A is number 10 of feature
 * 0x2B. Above that it splits into id >> 16 and id & 0xFFFF. The two splits can give the same
 * feature number, 1 for both 0x0101 and 0x10001, so code that sorts ids by feature has to look at
 * the range first.
 */
namespace Morvex.Lib;

/// <summary>
/// Kinds of messages from the server. The high byte identifies the feature; for ids from 0x10000, the upper 16 bits do.
/// Numbers are never reused. The names appear in the log.
/// </summary>
public enum SCMsgID
{
    /// <summary>
    /// Numbering starts at 1, so no member equals 0. An SCMsgID that was never assigned is
    /// therefore distinct from all messages, and prints as "0" instead of a name.
    /// </summary>
    QuickLoginSuceed = 0x0001,
    GetGamerBriefData = 0x0002,
    GetGamerDetailData = 0x0003,
    InvalidLoginToken = 0x0004,
    /// <summary>
    /// The list goes from 0x0004 to 0x0006. Leave the gap and continue after 0x000E, because a
    /// number must not get a second meaning.
    /// </summary>
    InvalidInvitationCode = 0x0006,
    UsernameExist = 0x0007,
    ChannelAccessTokenExpired = 0x0008,
    RepeatLogin = 0x0009,
    UpdateShopValue = 0x000A,
    OnEnterGamerResult = 0x000B,
    CreateRoleResult = 0x000C,
    ReconnectSucceed = 0x000D,
    ReconnectFailed = 0x000E,

    SpecUpgradeToolSync = 0x0101,
    SyncKey = 0x0102,
    SyncFeverTicks = 0x0103,
    MoneyUpdate = 0x0104,
    RefillVisitors = 0x0105,
    UTCTimeSync = 0x0106,
    /// <summary>
    /// Failures have no common id. This one, ProductSlotError in the same feature, MachineSlotError
    /// at 0x9001 and Error at 0x2501 are separate messages, so handling one doesn't cover the
    /// others.
    /// </summary>
    SomethingError = 0x0107,
    SyncEquipments = 0x0108,
    ProductSlotError = 0x0109,
    CurrencyChanged = 0x010A,

    QuestResult = 0x0201,
    TestQuestSpecResRewardCount = 0x0202,
    UpdateTaskProgress = 0x0203,
    AchievementTask = 0x0204,
    AchievementGroupTask = 0x0205,
    GotNewTask = 0x0206,
    GotNewGroupTask = 0x0207,
    UnlockCurrentTask = 0x0208,
    TownTaskOver = 0x0209,

    SyncProductInfo = 0x0301,
    JudgedProductInfo = 0x0302,
    ProductEquipmentDone = 0x0303,
    AddEquipment = 0x0304,
    DeleteEquipment = 0x0305,
    BuyLacResForProductDone = 0x0306,

    InitBlueprints = 0x0401,
    UpdateBlueprint = 0x0402,
    UnlockBlueprint = 0x0403,
    UpgradeBlueprintsInfo = 0x0404,

    SyncFurnitureUpgradeInfo = 0x0501,
    UpgradeFurniture = 0x0502,
    UpdateRackEnergyInfo = 0x0503,

    SyncResource = 0x0601,
    SyncResourcebin = 0x0602,
    RenewResourceProductionUpgrade = 0x0603,
    UnlockResource = 0x0604,

    UpdateExcitedProgress = 0x0701,

    UnlockStoreOrder = 0x0801,
    WaitAcceptStoreOrder = 0x0802,
    UpdateStoreOrder = 0x0803,
    UpdateNextStoreOrderAssginTime = 0x0804,
    StoreOrderOTAccept = 0x0805,

    RenewWorkerInfo = 0x0901,
    RenewHeroInfo = 0x0902,
    RenewHeroDataAccount = 0x0903,
    /// <summary>
    /// Members marked DEPRECATED_ keep their numbers occupied. Without them, 0x0904 and 0x0905
    /// would look free between RenewHeroDataAccount and RenewLockingHeroInfo.
    /// </summary>
    DEPRECATED_RenewCraftProductionPeriodUpgrade = 0x0904,
    DEPRECATED_RenewHeroOrderAndTradePeriodUpgrade = 0x0905,
    RenewLockingHeroInfo = 0x0906,

    UpdateBuildingInfo = 0x0A01,
    UnlockBuildng = 0x0A02,
    /// <summary>
    /// Numbered with the buildings in 0x0A, while the store orders themselves are in 0x08. The id
    /// decides the feature, not the words in the name.
    /// </summary>
    UnlockStoreOrderSystem = 0x0A03,
    UnlockAuctioneerSystem = 0x0A04,

    UpdateLegionList = 0x0B01,
    UpdateLegion = 0x0B02,
    UpdateLegionRelationList = 0x0B03,
    UpdateLegionRelation = 0x0B04,

    NewLegionOrderComing = 0x0C01,
    LegionOrderUpdated = 0x0C02,
    LegionOrderEnded = 0x0C03,
    AceChestReward = 0x0C04,
    GetLegionPrestigeRewardResult = 0x0C05,

    EvilWarBattleStart = 0x0D01,
    EvilWarBattleEnd = 0x0D02,
    UpdateEvilWarInfo = 0x0D03,
    UpdateEvilWarPersonalInfo = 0x0D04,
    /// <summary>
    /// Has its own number, apart from EvilWarBattleEnd at 0x0D02, so code that reacts to the end of
    /// a battle has to consider both ids.
    /// </summary>
    EvilWarBattleEnd_TimeOver = 0x0D05,

    UpdatePreparingStageProgress = 0x0E01,
    GetEvilwarTeamDataOutSide = 0x0E02,
    DEPRECATED_UpdateAutoHealHero = 0x0E03,
    SubmitEvilWarMaterialsSucceed = 0x0E04,
    GetEvilWarPrepareStageRewardSucceed = 0x0E05,
    GetEvilWarBattleStageRewardSucceed = 0x0E06,
    GetEvilWarPrepareFinalRewardSucceed = 0x0E07,
    GetEvilWarBattleFinalRewardSucceed = 0x0E08,

    ErrorTeamPower = 0x0F01,
    BluePrintsToCurrency = 0x0F02,

    /// <summary>
    /// The high byte here is 0x10, a feature with a single message. Don't confuse 0x1001 with
    /// 0x10001, which has one more digit and belongs to SyncGamerBusinessData.
    /// </summary>
    Echo = 0x1001,

    RoleNameSettingSucceed = 0x1101,
    PlayerNameChangeResult = 0x1102,

    BuyWorkspace_Done = 0x1201,
    BuyWorkspace_Fail = 0x1202,
    ProductingItemNotFind = 0x1203,
    NoMoreStorage = 0x1204,
    ProduceEquipmentCanStart = 0x1205,
    ProduceEquipmentCannotStart = 0x1206,

    GetFurnitureLotteryList = 0x1301,
    FurnitureLottery_Error = 0x1302,
    FurnitureLottery_Success = 0x1303,

    UpdateMailState = 0x1401,
    UpdateGMMailList = 0x1402,
    NewGMMail = 0x1403,
    RemoveMail = 0x1404,

    GetAvatarList = 0x1501,
    GotAvatarResult = 0x1502,
    BuyAvatarResult = 0x1503,
    UpdateSelectingAvatar = 0x1504,

    GotNewAvatarIcon = 0x1601,
    BuyAvatarIconResult = 0x1602,
    UpdateSelectingAvatarIcon = 0x1603,

    ExcitedSaleEndData = 0x1701,
    GetFeverRankList = 0x1702,
    AllHealed = 0x1703,
    OneHealed = 0x1704,

    FeverTimeAdd = 0x1801,

    UpdateResourceBuildingLevelLimit = 0x1901,

    TownEventList = 0x1A01,
    NewTownEvent = 0x1A02,
    UnachieveTownEvent = 0x1A03,
    InvalidTownEventID = 0x1A04,

    EventGetReward = 0x1B01,
    SyncLotteryCoin = 0x1B02,

    MonthSignInfos = 0x1C01,
    SignInfo = 0x1C02,
    AccumulateLogin = 0x1C03,
    AccumulateLoginEventInfo = 0x1C04,
    DEPRECATED_SendGameCommand = 0x1C05,

    SyncExp = 0x1D01,
    SyncDecorationPoints = 0x1D02,
    SyncGamerBuffer = 0x1D03,
    AddGamerBuffer = 0x1D04,
    RemoveGamerBuffer = 0x1D05,

    ResponseOtherGamerInfo = 0x1E01,

    CMD_AddFurniture = 0x1F01,

    RecommendFirmList = 0x2001,
    SearchedFirm = 0x2002,
    OnFirmMemberApplicationAccepted = 0x2003,
    UpdateFirmMemberApplicationList = 0x2004,
    UpdateFirmMemberInfo = 0x2005,
    SendMyFirmAndMemberInfo = 0x2006,
    NewFirmMemberApplication = 0x2007,
    ApplicationSent = 0x2008,
    FirmCreateResult = 0x2009,
    /// <summary>
    /// The places are hexadecimal: after 0x2009 come 0x200A to 0x200F, and only then 0x2010.
    /// LeaveFirmResult is thus number 16 of its feature, not number 10.
    /// </summary>
    DealFirmMemberApplicationRsl = 0x200A,
    OnFirmMemberOnline = 0x200B,
    OnFirmMemberOffline = 0x200C,
    NewMember = 0x200D,
    DissolveFirmResult = 0x200E,
    KickoutFirmMemberResult = 0x200F,
    LeaveFirmResult = 0x2010,
    SetFirmAutoAcceptedApplicationResult = 0x2011,
    UpdateFirmNoticeResult = 0x2012,
    UpdateFirmBadgeCenterResult = 0x2013,
    QueryFirmToplistResult = 0x2014,
    QueryFirmProfileResult = 0x2015,
    QueryMyFirmToplistResult = 0x2016,
    LeaveFirmAndSetLastFirmNameCDTime = 0x2017,
    BuyFirmBadgeResult = 0x2018,

    ChatResult = 0x2101,
    BlackListFriendListResult = 0x2102,
    UpdateMuteEndTime = 0x2103,

    LegionOrderList = 0x2201,
    SetLegionOrderAppeals = 0x2202,
    UpdateLegionOrderAppeal = 0x2203,
    RemoveLegionOrderAppeal = 0x2204,
    AppealLegionOrderRsl = 0x2205,
    DonateAppealLegionOrderRsl = 0x2206,
    UpdateRefreshDonateAppealCount = 0x2207,

    SyncCredit = 0x2301,
    UpdateStoreSlotList = 0x2302,
    RenewSlotResult = 0x2303,
    BuySlotResult = 0x2304,
    BuyBoxResult = 0x2305,

    buyResbinSuccess = 0x2401,
    buyRackSuccess = 0x2402,
    buyDecorationSuccess = 0x2403,
    buyStorageSuccess = 0x2404,
    SendSyncAllDecorations = 0x2405,
    SendSyncAllSplitDecorations = 0x2406,
    TransSplitCoinToDecorationResult = 0x2407,
    SplitDecorationResult = 0x2408,

    Error = 0x2501,

    InitProductSlots = 0x2601,
    UpgradeProductSlotResult = 0x2602,
    /// <summary>
    /// 0x2603 is skipped, so the place of a member in the list can't be used to work out its
    /// number. That is why the values are written out.
    /// </summary>
    UpgradeQuestSlotResult = 0x2604,

    InitQuestSlots = 0x2701,

    UpdateBankDepositInfo = 0x2801,
    NewBankDepositInfoError = 0x2802,
    GetBankDepositInfoRsl = 0x2803,

    /// <summary>
    /// Evil war messages are spread over 0x0D, 0x0E and this feature. A filter on one high byte
    /// misses the rest.
    /// </summary>
    UpdateEvilwarContribution = 0x2901,

    HeroAvatarExchangeResult = 0x2A01,
    HeroAvatarDressResult = 0x2A02,

    NewFirmMission = 0x2B01,
    FirmMissionStartOff = 0x2B02,
    NewMissionReinforce = 0x2B03,
    NewMissionHero = 0x2B04,
    RemoveMissionHero = 0x2B05,
    DispatchFirmMissionStartOffHeroResult = 0x2B06,
    DispatchFirmMissionReinforceHeroResult = 0x2B07,
    GetFirmMissionRewardsResult = 0x2B08,
    CancelFirmMissionPreparingHeroResult = 0x2B09,
    FirmMissionComplete = 0x2B0A,
    BuyFirmMissionReinforceLimitResult = 0x2B0B,
    MemberBuyReinforceLimit = 0x2B0C,

    UpdateFirmExp = 0x2C01,

    InitExistGuideData = 0x2D01,
    UnlockGameFunc = 0x2D02,

    /// <summary>
    /// OfferMessages gives this feature and the next two their argument types. A new offer message
    /// needs a member here and a Push there.
    /// </summary>
    OnSaleGoodsBag = 0x2E01,
    UpdateGoodsBagPurchasedInfo = 0x2E02,
    PurchasedGoodsBagResult = 0x2E03,

    BuyGrowthFundResult = 0x2F01,
    GetGrowthFundLevelRewardResult = 0x2F02,

    BuyVipCardResult = 0x3001,
    GetVipDailyRewardResult = 0x3002,
    /// <summary>
    /// Still referenced by a Push in OfferMessages, so removing this member breaks the build there.
    /// </summary>
    DEPRECATED_ChangeVipGuardianResult = 0x3003,

    NewServerMessage = 0x3101,
    ServerMessages = 0x3102,

    /// <summary>
    /// From here to 0xF002 the high byte grows by 0x10 per feature instead of by 1: 0x31 is
    /// followed by 0x40, 0x50 and so on. The high bytes between them have no members.
    /// </summary>
    ApplyForPurchaseResult = 0x4001,
    PurchaseResult = 0x4002,
    NewPurchase = 0x4003,
    LevelLimitPurchaseList = 0x4004,
    CascadePurchaseList = 0x4005,

    IAPCurrencyResult = 0x5001,
    GetFirstChargeReward = 0x5002,
    FirstPurchaseState = 0x5003,

    OnGetGameReward = 0x6001,

    ExchangeGiftCodeResult = 0x7001,

    GotShopAvatar = 0x8001,
    SyncUsingShopAvatarID = 0x8002,

    MachineSlotError = 0x9001,
    SyncQueueProductSlots = 0x9002,
    BuyQueueProductSlotResult = 0x9003,
    UpdateMachineWorkerInfo = 0x9004,
    UpdateOneMachineSlotInfo = 0x9005,

    UpdateFestivalData = 0xA001,
    UpdateFestivalUserInfo = 0xA002,
    ExpireFestivalData = 0xA003,
    NewFestivalTask = 0xA004,
    UpdateFestivalTaskProgress = 0xA005,
    ResultGetFestivalTaskReward = 0xA006,
    ResultExchangeFestivalGoods = 0xA007,
    ResultPlayFestivalTurntable = 0xA008,

    UpdateAdrionInfo = 0xB001,

    UpdateReceptionDescView = 0xC001,

    UpdateItem = 0xD001,
    SetItemList = 0xD002,

    SetLevelAchieveList = 0xE001,
    NewLevelAchieve = 0xE002,

    SyncAllGamerAchieve = 0xF001,
    UpdateAchieveInfo = 0xF002,

    /// <summary>
    /// The step after 0xF0 leaves the 16-bit range, so from here on the feature is in the upper 16
    /// bits: 0x10003 is number 3 of feature 1. Shifting it by 8 as for the smaller ids would give
    /// 0x100. These ids don't fit in a ushort; a cast to one would turn 0x10001 into 0x0001, which
    /// is QuickLoginSuceed.
    /// </summary>
    SyncGamerBusinessData = 0x10001,
    SyncGamerBusinessRewardsGetDate = 0x10002,
    UpdateGamerBusinessRewardsGet = 0x10003,

    SyncWeekChallengeData = 0x20001,
    RefreshedChallenge = 0x20002,
    ChallengeAllDoneRewardState = 0x20003,

    /// <summary>
    /// Feature 3 of the large ids holds both the DLC messages and the Secret ones. It has nothing
    /// in common with 0x3001, the VIP card, but the look of the number.
    /// </summary>
    GetDLC_State = 0x30001,
    DLC_BusinessActived = 0x30002,
    DLC_VipActived = 0x30003,
    SyncAllSoulEquips = 0x30004,
    UpdateSoulEquip = 0x30005,
    SyncAllSecretEnvs = 0x30006,
    SyncSecretSimple = 0x30007,
    SyncSecretShop = 0x30008,
    SyncSecretMap = 0x30009,
    SyncAllBlockImg = 0x3000A,
    SyncBlockImg = 0x3000B,
    SyncHeroGroupAtkBuffer = 0x3000C,
    SyncSecretTeam = 0x3000D,
    SyncMapMove = 0x3000E,
    DEPRECATED_SyncMapEvent = 0x3000F,
    /// <summary>
    /// Sixteenth in its feature, since 0x3000F comes before it. The deprecated member there keeps
    /// the sequence without a gap.
    /// </summary>
    SyncCellEnvEvent = 0x30010,
    SyncSecretGameStart = 0x30011,
    SyncSecretGameEnd = 0x30012,
    SecretCellEventDone = 0x30013,
    UpdateSecretMapCells = 0x30014,
    UpdateSecretDoubleMove = 0x30015,
    SendCurRollStepRsl = 0x30016,
    SendSecretItemUseRsl = 0x30017,
    UpdateSecretGameFinalRewardBox = 0x30018,

    RecoverResult = 0x40001,
    SyncGetWholeBlockImg = 0x40002,

    BuyTeamsettingSlotRsl = 0x50001,
    TooManyPlayerOnline = 0x50002,

    /// <summary>
    /// The only feature that starts at 0 instead of 1. A lower half of 0 is therefore a valid
    /// message and can't serve as a sign for "none".
    /// </summary>
    SyncAdultSystemInfo = 0x60000,
    SetAdultIDCardNumResult = 0x60001,
    AdultSystemCanPlayerOnlineResult = 0x60002,
}
