/*
 * Numbers the features that GamerBriefData keeps as unlocked and that GameCommand.ToGamerCommand
 * puts into Unlock_Feature commands. The numbers travel in messages and command parameters, so
 * existing ones must not change and a new feature needs a number of its own.
 */
namespace Morvex.Lib;

/// Parts of the game that open one after another.
public enum Feature
{
    /// <summary>
    /// None stands for no feature; GamerBriefData.UnlockFeature ignores it.
    /// </summary>
    None = 0, UnlockWorkerMenu = 1, UnlockHeroMenu = 2, UnlockArchieveMenu = 3, UnlockNormalVisitor = 4,
    UnlockEquipmentBuilderSlot = 5, UnlockChangePriceInSale = 6, UnlockChangeAdviseInSale = 7,
    UnlockShopExcitedState = 8, UnlockAdventure = 9, UnlockInn = 10, UnlockFixTown = 11,
    UnlockFirstQuickDoneQuest = 12, UnlockWorkerExp = 13, UnlockInnUpgradeicon = 14, UnlockNPCSellItem = 15,
    UnlockAddProductSlotBtn = 16, UsedMustSuccessInQuest = 17, UsedMustBrokenItemInQuest = 18,
    UsedMustHurtInQuest = 19, UsedFreeCraftReset = 20, UnlockDailyTask = 21, UnlockTownTask = 22,
    UnlockFurnitureLottery = 23, UnlockSeniorProduct = 24, UnlockSeniorQuest = 25, UnlockGameChat = 26,
    UnlockFirmFunc = 27, UnlockFurnitureUpgrade = 28, Bank = 29, WeekTask = 30, UnlockRackPage = 31,
    UnlockStoragePage = 32, UnlockLegionOrder = 33, UnlockEvilWar = 34, UnlockMachineWorker = 35,
    UnlockFurnitureLocker = 36, Auctioneer = 37, StoreOrder = 38,
}
