namespace Morvex.Lib;

/// Numbers fixed for client and realm alike, and the bounds that the tables set.
public static class GlobalVar
{
    public const int CraftTypeCount = 11;

    /// Set to let every furniture upgrade last 30 seconds.
    public static readonly bool FurnitureUpgradeTest = false;
    public const int HeroEquipmentSlotCount = 7;

    /// Pieces that a player may give to faction appeals in a day.
    public const int DonateAppealOrderDailyLimit = 20;
    public const int Base_Refuse_EnergyChange = 0;

    /// Energy that any sale brings.
    public const int Base_Sell_EnergyChange = 1;
    public const int BaseEnergy = 0;

    /// Seconds within which a repeated act of the same kind counts as the same.
    public const int TIME_DELAY_MAX = 30;
    public const int Hero_Satisfaction_Max = 100;
    public const float ExcitedSellPriceMultiParam = 2;
    public const float ExcitedVisitorMultiParam = 2;
    public const int StoreOrderAssignMaxCount = 3;

    /// Minutes for each wanted piece once an order is accepted.
    public const int StoreOrderEndTimePerRequireItemMinutes = 6;

    /// What a faction's strength, favour and the time between its changes keep to.
    public const int LegionDefaultStrength = 1500;
    public const int LegionMinStrength = 1;
    public const int LegionMaxStrength = 9999;
    public const int LegionStateChangeDurationMinInHour = 48;
    public const int LegionStateChangeDurationMaxInHour = 48;
    public const int LegionNextEventDurationMinInHour = 6;
    public const int LegionNextEventDurationMaxInHour = 10;
    public const int LegionStateDefaultProbability = 0;
    public const int LegionFavorWithOtherLegionDefaultFavor = 50;
    public const int LegionFavorWithOtherLegionMinFavor = 1;
    public const int LegionFavorWithOtherLegionMaxFavor = 100;
    public const int LegionFavorWithPlayerMin = 1;
    public const int LegionFavorWithPlayerMax = 100;
    public const int FirmMaxMember = 20;

    /// Seconds between two messages on the public channel.
    public const int PublicChannelChatTimeCD = 8;

    /// Levels count from 0.
    public const int Shop_LevelMax = 19;
    public const int BuyItemMaxCount = 10;

    /// Gems for one key of the faction chests.
    public const int SinglePrice_Key = 30;

    /// Gems for signing in for a missed day.
    public const int MakeupSignInCostCurrency = 10;

    public static int MaxProductionQueueSize => ConfigCache.ProductQueueUnlockSourceArray.Length;
    public static int MaxQuestQueueSize => ConfigCache.QuestQueueUnlockSourceArray.Length;
    public static int MaxMachineQueueSize => ConfigCache.MachineWorkerQueueUnlockSourceArray.Length;

    /// The inn level that opens the last quest.
    public static int Inn_LevelMax => ConfigCache.QuestConfig.Quests.Select(quest => quest.InnLevelToUnlock).DefaultIfEmpty().Max();

    // Nobody reads what follows: changing it changes nothing.
    public const int NPCSaleCountMAX = 25;
    public const int InvalidID = -1;
    public const int MaxCoinValue = int.MaxValue;
    public const int MaxCurrencyValue = int.MaxValue;
    public const int MaxCreditValue = int.MaxValue;
    public const int BatchUpdateTime = 120;
    public const int BaseInventory = 25;
    public const int Hero_Satisfaction_Min = 50;
    public const int Hero_RefuseTrade_Satisfaction_Effect = -10;
    public const int Hero_SucceedTrade_Satisfaction_Effect = 15;
    public const int Hero_RequireEquipmentLevelDiff = 7;
    public const int Hero_SellEquipmentLevelDiff = 3;
    public const int StoreOrderWaitAcceptHours = 12;
    public const int StoreOrderCDHours = 12;
    public const int StoreOrderRefuseCDHoursChanged = 2;
    public const int StoreOrderTradeFullItemsCDHoursChanged = -2;
    public const int StoreOrderTradePartItemsCDHoursChanged = -1;
    public const int StoreOrderTradeNoneItemsCDHoursChanged = 0;
    public const int StoreOrderNextOrderAssignWaitMinutesWhileRefuse = 1;
    public const int MaxChatCell = 50;
    public const int EvilWarPrepareSubmitItemOnceCount = 5;
    public const int Gamer_LevelMax = 99;
}
