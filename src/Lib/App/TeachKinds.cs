/*
 * Numbers the arrow sides, marker states and triggers that guide steps refer to. The two trigger
 * enums count separately, so a bare number is ambiguous: 5 is TaskBoard in TeachUIConditions but
 * StartQuest in TeachOtherConditions. The marker states are bit positions rather than masks, so
 * WaitingHireHero, 3, is the mask 1 << 3 = 8.
 */
namespace Morvex.Lib;

/// <summary>
/// None is 0 and therefore what an unset field of this type holds.
/// </summary>
public enum GuidArrowSide { None = 0, Top = 1, Down = 2, Left = 3, Right = 4 }

/// States a marker can carry, as bit n of a mask.
public enum TeachUnitState { None = 0, HeroHurt = 1, WorkerNewPoints = 2, WaitingHireHero = 3, EquipmentBroken = 4 }

/// The window or page whose opening starts a guide step.
public enum TeachUIConditions
{
    /// <summary>
    /// The numbers are explicit, so the order of the names can change without changing a value.
    /// </summary>
    None = 0, FurnitureWindow_Buy_Resbin = 1, FurnitureWindow_Buy_Storage = 2, FurnitureWindow_Buy_Rack = 3,
    FurnitureWindow_Buy_Decoration = 4, TaskBoard = 5, ResourceBuilding = 6, OthersBuilding = 7, HeroOrderUI = 8,
    NpcStoreDataInfo = 9, StoreOrderAccept = 10, StoreOrderSubmit = 11, BankPage = 12, LegionView_TotalList = 13,
    LegionBox = 14, LegionInfo = 15, EvilWarMain = 16, EvilWarPrepare = 17, EvilWarbattle = 18, FirmStore = 19,
    /// <summary>
    /// The Own windows, 21 to 24, follow the order of the Buy windows, 1 to 4, so each is its
    /// counterpart plus 20.
    /// </summary>
    FirmMission = 20, FurnitureWindow_Own_Resbin = 21, FurnitureWindow_Own_Storage = 22,
    FurnitureWindow_Own_Rack = 23, FurnitureWindow_Own_Decoration = 24, EquipmentProductList = 25,
    EquipmentProductList_Deatail = 26, FurnitureWindow_Lottery = 27, WorkerList_Left = 28, WorkerList_Right = 29,
    HeroList_Left = 30, HeroList_Right = 31, HeroChangeEquipmentPanel = 32, Firm_noFirm = 33, Firm_Mission = 34,
    Fever_Account = 35, Fever_Rank = 36, KeeperPage = 37, InnUI = 38, QuestList = 39, QuestTeamSetting = 40,
    ReceiptUpgrade = 41, Workspace = 42, UISaleItemToNpc = 43, UINpcSaleItem = 44, AddWorkerSlot = 45,
    QuestTeamMemberList = 46, ShopUpgradeUI = 47, TownMainMenu = 48, LegionOrder = 49, FurnitureWindow_Normal = 50,
    /// <summary>
    /// The numbers run from 0 to 54 without a gap, so the next free one is 55.
    /// </summary>
    FurnitureNoPlace = 51, EqiupProductJudgement = 52, QuestQuickDonePanel = 53, OtherFurnitureUpgrade = 54,
}

/// The event that starts a guide step.
public enum TeachOtherConditions
{
    None = 0, ClickFurnitureIntoEditMode = 1, EquipmentProductStart = 2, EquipmentProductDone = 3, WorkerLevelup = 4,
    StartQuest = 5, QuestFailed = 6, BuildButtonInSale = 7, HeroInInn = 8, FirstBossQuest = 9,
    QuestEquipmentBroken = 10, QuestHeroHurted = 11, StorageViewWithSpecRes = 12, FirstFeverTime = 13,
    FirstAdvanceProduct = 14, FirstSelectMofaCleanr = 15, FirstBuyFurniture = 16, SaleAdvice = 17,
    SaleUIProduceBtn = 18, FirstDoneMainTask = 19, FirstHeroVisitor = 20, EndQuest = 21, QuestSuccess = 22,
    /// <summary>
    /// The next free number here is 25.
    /// </summary>
    Morethan3ProductSlot = 23, TaskDialog = 24,
}
