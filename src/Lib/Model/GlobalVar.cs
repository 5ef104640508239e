namespace Morvex.Lib;

/// <summary>Constants shared by client and realm, and limits taken from the tables.</summary>
public static class GlobalVar
{
    public const int CraftTypeCount = 11;

    /// <summary>Set to true to make every furniture upgrade take 30 seconds.</summary>
    public static readonly bool FurnitureUpgradeTest = false;
    public const int HeroEquipmentSlotCount = 7;

    /// <summary>Items that a player may donate to faction appeals per day.</summary>
    public const int DonateAppealOrderDailyLimit = 20;
    public const int Base_Refuse_EnergyChange = 0;

    /// <summary>Energy gained with every sale.</summary>
    public const int Base_Sell_EnergyChange = 1;
    public const int BaseEnergy = 0;

    /// <summary>Tolerance in seconds. For example, log entries repeated within it are dropped.</summary>
    public const int TIME_DELAY_MAX = 30;
    public const int Hero_Satisfaction_Max = 100;
    public const float ExcitedSellPriceMultiParam = 2;
    public const float ExcitedVisitorMultiParam = 2;
    public const int StoreOrderAssignMaxCount = 3;

    /// <summary>Minutes to deliver an accepted store order, for each requested item and level.</summary>
    public const int StoreOrderEndTimePerRequireItemMinutes = 6;

    /// <summary>Defaults and limits of a faction's strength, favour and time between changes.</summary>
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

    /// <summary>Seconds between two messages on the public channel.</summary>
    public const int PublicChannelChatTimeCD = 8;

    /// <summary>The highest shop level, counted from 0.</summary>
    public const int Shop_LevelMax = 19;
    public const int BuyItemMaxCount = 10;

    /// <summary>Gems for one key of the faction chests.</summary>
    public const int SinglePrice_Key = 30;

    /// <summary>Gems for signing in for a missed day.</summary>
    public const int MakeupSignInCostCurrency = 10;

    public static int MaxProductionQueueSize => ConfigCache.ProductQueueUnlockSourceArray.Length;
    public static int MaxQuestQueueSize => ConfigCache.QuestQueueUnlockSourceArray.Length;
    public static int MaxMachineQueueSize => ConfigCache.MachineWorkerQueueUnlockSourceArray.Length;

    /// <summary>The inn level that unlocks the last quest.</summary>
    public static int Inn_LevelMax => ConfigCache.QuestConfig.Quests.Select(quest => quest.InnLevelToUnlock).DefaultIfEmpty().Max();

    // Unused: changing the constants below has no effect.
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
