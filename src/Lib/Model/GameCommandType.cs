/*
 * Numbers the kinds of GameCommand, which writes the number into its text and messages, so
 * existing numbers must stay. Some names matter as well: ToGamerCommand looks up kinds without a
 * case of their own, such as Add_Item_Count, by name in GamerCommandType. A new kind needs a case
 * there or the same name in both enums.
 */
namespace Morvex.Lib;

/// The older numbering of rewards. It names the kind of every icon that flies to a counter.
public enum GameCommandType
{
    UnlockResource = 0, UpgradeResourceProduction = 1, AddResource = 2, UnlockWorker = 3, SetWorkerLevelLimit = 4,
    PeriodUpgradeCraft = 5, UnlockHero = 6, SetHeroLevelLimit = 7, PeriodUpgradeHeroPower = 8, UnlockBuilding = 9,
    AutoHealHero = 10, UnlockStoreOrder = 11, UpgradeStoreOrderTrade = 12, PeriodUpgradeHeroOrderAndTrade = 13,
    UnlockAuctioneer = 14, LegionBadge = 15, UnlockLegionOrder = 16, UnlockEvilWar = 17, AddExcitedTime = 18,
    ResourceBuildingLevelLimit = 19, AddFurnitureCoin = 20, AddSpecResource = 21, AddHeroExp = 22, AddCoin = 23,
    AddCurrency = 24, AddExcitedTicket = 25, AddKey = 26, AddSpecUpgradeItem = 27, AddExp = 28, AddEquipment = 29,
    LegionForce = 30, AddDecoration = 31, UnlockBlueprints = 32, ChangeHeroState = 33, AddContributionInEvilWar = 34,
    EvilEnemyReduce = 35, UnlockFirmMissionReinforceLimit = 36, UnlockFeature = 37, AddFirmCredit = 38,
    AddAvatar = 39, AddAvatarIcon = 40, ResetStoreOrderCD = 41, AddHeroAvatar = 42, AddHeroPower = 43,
    /// <summary>
    /// 45 has no name here, but GameCommand.TryParser accepts it like any other number.
    /// </summary>
    AddShopAvatar = 44, FestivalToken = 46, Add_Item_Count = 47, Add_Worker_Exp = 48, Add_VipGuard_Days = 49,
    Add_Object_Buffer = 50,
}
