/*
 * Names the kinds by which task, week challenge and achievement rows are sorted. TaskGroup picks
 * the table in TaskInfo and the list and set in TaskSets, while TaskType passes from a row through
 * ITask to whatever counts the progress. TaskGroup is also a member of the ProtoContract records,
 * so its numbers are stored data and existing names must keep their positions.
 */
namespace Morvex.Lib;

/// <summary>
/// MainTask is 0, so a record without a stored group reads as a main task and TaskInfo looks up its
/// row in TaskSourceArray.
/// </summary>
public enum TaskGroup { MainTask, DailyTask, TownTask, WeekTask, WeekChallenge }

/// Category of a week challenge.
public enum TaskRandType { War, StoreOrder, FirmQuest, LegionOrder, Login, Lottery, ShopExciting, Bank, Sell, CostNormalResource, RareEquipment, HeroQuest }

/// Tab of an achievement.
public enum AchieveType { business, battle, collection }

/// What a task counts; a row's Param1 to Param3 say of which kind.
public enum TaskType
{
    /// <summary>
    /// Numbering starts at 0, so OwnFurnitureByID is also what GetTaskType returns for a task
    /// without a row.
    /// </summary>
    OwnFurnitureByID, OwnFurnitureByType, PlacedFurnitureByID, PlacedFurnitureByType, UpgradeFurniture,
    ProductEquipment, SellEquipment, UnlockBlueprints, HireHero, HireWorker,
    PriceDiscuss, EquipHero, AssignHeroDoQuest, QuestKillBoss, UpgradeShop,
    RecommendEquipment, UpgradeWorker, UpgradeHero, UpgradeInn, FixTownEntrance,
    LevelUpBuilding, EnterShopExciting, LevelUpWorkbench, DoneStoreOrder, GetSpecialResource,
    DoneLegionOrder, ContributionEvilWar, WinEvilWarOnce, DoDailyTaskCount, DoTownTaskCount,
    UnlockHeroCount, SellItemByType, ReapResourceByType, GetCoinTask, GetSpecialResource_GainSource_NoType,
    BuyDecoration, UseTeamCure, UseQuickQuestPass, UseQuickProduce, UpgradeFurnitureNTimes,
    LevelUpAnyHeroNTimes, LevelUpAnyBlueprintNTimes, OwnBluePrints, GetFurnitureFromLottery, UnlockBuilding,
    DoneTownEventCount, DepositUseBankOnce, DoAvatarOnce, WorldChatOnce, FullDoneStoreOrderNTimes,
    FullDoneLegionOrderNTimes, JoinFirmQuestNTimes, GetNCoinFromBank, TownInvestNCoin, CostNormalNXResource,
    ContributionInWarPrepare, ContributionInWarBattle, BusinessIncome, ContinueLogin, AccumulateLogin,
    OwnDecorationBySuiteID, CostNCurrency, DoneFrimMissionWithAdviceHeroNTimes, SaleEquipInExictState, GetQualityEquipCount,
    /// <summary>
    /// This is number 65. A name inserted further up would shift the number of each type behind it.
    /// </summary>
    SellEquipmentType
}

/// The rows of the achievement table.
public enum AchieveIDs
{
    /// <summary>
    /// Numbers run on from 1, so SaleEquipGainCoin is 2 and DefeatBossTimes is 24. Moving a name
    /// would make it point to another row.
    /// </summary>
    AccumulateLogin = 1, SaleEquipGainCoin, SaleWeaponCount, SaleArmorCount, SaleAdditionalCount,
    IncrPriceTradeTimes, DecrPriceTradeTimes, AdviceTradeTimes, GetLegendaryEquipCount, GetMythicalEquipCount,
    MachineWorkerDoneEquipCount, FurnitureUpgradeCount, DoneStoreOrderCount, DoneLegionOrderCount, SaleFeverTimes,
    SaleEquipGainCoinInSaleFever, TownBuildingInvestTimes, DailyTaskDoneCount, InShopDecorationPoint, FireCostCount,
    FirmCreditCount, FirmDonateEquipCount, TeamQuestTimes, DefeatBossTimes, InQuestGetEquipCount,
    InQuestGetSpecResourceCount, TeamQuestCountinueSuccessTimes, Team4QuestTimes, Team1QuestTimes, FirmMissionJoinCount,
    FirmMissionSetHeroCount, EvilWarSetHeroCount, WinEvilWarTimes, EvilWarPrepareContribution, EvilWarBattleContribution,
    CollectDecorationTypes, FullCollectDecorationTypes, GetItemByFurnitureLottery, OwnBlueprintsCount, HeroHireCount,
    /// <summary>
    /// UnlockWorkerCount is 41 and InterestByBankCount 45, so a name appended here gets id 46.
    /// </summary>
    UnlockWorkerCount, AdvanceQuestSlotCount, AdvanceProductSlotCount, CurrencyCostCount, InterestByBankCount
}
