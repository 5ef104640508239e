namespace Morvex.Lib;

/// Numbers fixed for client and realm alike. Those of the screen and the language belong to the client.
public static class GlobalVar
{
    public const int InvalidID = -1;
    public const int CraftTypeCount = 11;
    public const int HeroEquipmentSlotCount = 7;
    public const int Shop_LevelMax = 19;
    public const int Gamer_LevelMax = 99;
    public const int MaxCoinValue = int.MaxValue;
    public const int MaxCurrencyValue = int.MaxValue;
    public const int MaxCreditValue = int.MaxValue;
    public const int BaseInventory = 25;
    public const int BatchUpdateTime = 120;

    /// Furniture upgrades of 30 seconds, for trying them out.
    public static readonly bool FurnitureUpgradeTest = false;

    // trade
    public const int NPCSaleCountMAX = 25;
    public const int Base_Refuse_EnergyChange = 0;
    public const int Base_Sell_EnergyChange = 1;
    public const int BaseEnergy = 0;
    public const float ExcitedSellPriceMultiParam = 2;
    public const float ExcitedVisitorMultiParam = 2;
    public const int BuyItemMaxCount = 10;
    public const int SinglePrice_Key = 30;
    public const int MakeupSignInCostCurrency = 10;

    // heroes
    public const int Hero_Satisfaction_Max = 100;
    public const int Hero_Satisfaction_Min = 50;
    public const int Hero_RefuseTrade_Satisfaction_Effect = -10;
    public const int Hero_SucceedTrade_Satisfaction_Effect = 15;
    public const int Hero_RequireEquipmentLevelDiff = 7;
    public const int Hero_SellEquipmentLevelDiff = 3;

    // store orders
    public const int StoreOrderAssignMaxCount = 3;
    public const int StoreOrderWaitAcceptHours = 12;
    public const int StoreOrderCDHours = 12;
    public const int StoreOrderRefuseCDHoursChanged = 2;
    public const int StoreOrderTradeFullItemsCDHoursChanged = -2;
    public const int StoreOrderTradePartItemsCDHoursChanged = -1;
    public const int StoreOrderTradeNoneItemsCDHoursChanged = 0;
    public const int StoreOrderEndTimePerRequireItemMinutes = 6;
    public const int StoreOrderNextOrderAssignWaitMinutesWhileRefuse = 1;

    // factions and raids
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
    public const int EvilWarPrepareSubmitItemOnceCount = 5;

    // guilds and chat
    public const int FirmMaxMember = 20;
    public const int DonateAppealOrderDailyLimit = 20;
    public const int MaxChatCell = 50;

    /// Seconds between two public messages of a player.
    public const int PublicChannelChatTimeCD = 8;

    /// Seconds: how long a changed guild switch stays locked, and how close two equal log entries count as one.
    public const int TIME_DELAY_MAX = 30;

    // ---- as many as the tables have rows for

    public static int MaxProductionQueueSize => ConfigCache.ProductQueueUnlockSourceArray.Length;
    public static int MaxQuestQueueSize => ConfigCache.QuestQueueUnlockSourceArray.Length;
    public static int MaxMachineQueueSize => ConfigCache.MachineWorkerQueueUnlockSourceArray.Length;
}
