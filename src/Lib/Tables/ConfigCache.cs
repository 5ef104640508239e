/*
 * Gives static access to the design tables, so that callers needn't pass a TableSet around. The
 * table properties store nothing themselves: they forward to the TableSet in the current host's
 * Holder, where the row type picks the table. Getters use One for a single record and Rows for a
 * list. Use swaps the whole set, after which the same properties show the new rows, while a setter
 * changes one table of the set in use.
 */
namespace Morvex.Lib;

/// <summary>
/// The design tables of the current host. A table that was never read is empty.
/// Only the loader writes here, always a whole set. Rows taken from an older set don't change.
/// </summary>
public static class ConfigCache
{
    /// <summary>
    /// As this type is private, other classes can't ask the host for it, and the set is replaced
    /// only in Use.
    /// </summary>
    sealed class Holder
    {
        /// <summary>
        /// Starts as an empty set rather than null, so that the properties can be read before the
        /// first Use.
        /// </summary>
        public TableSet Tables = new();
    }

    /// <summary>
    /// Looked up again at each access, so two reads can come from different sets if Use runs in
    /// between. Code that needs tables which fit together should take this once and read from it.
    /// </summary>
    public static TableSet Tables => Host.Get<Holder>().Tables;

    /// <summary>Replaces all tables with a newly read set. Keeps the interface texts, which are read separately.</summary>
    public static void Use(TableSet tables)
    {
        // Must be read before the swap, because afterwards LanguageSource looks in the new set.
        var texts = LanguageSource;
        // Keeps the caller's object, not a copy, so the setters below change the set that was
        // passed in.
        Host.Get<Holder>().Tables = tables;
        // Texts in the new set win: 500 old texts are kept if it has none, but if it has 3, only
        // those 3 remain. Without this step, reloading the other tables would leave the interface
        // without texts.
        if (LanguageSource.Length == 0)
            LanguageSource = texts;
    }

    public static SecretEnvironmentConfig SecretEnvironmentConfig
    {
        // The type argument is the key, so a second property with the same type would share this
        // table.
        get => Tables.One<SecretEnvironmentConfig>();
        // Put infers the type from the value, which is why no table is named. The change lasts
        // until the next Use brings another set.
        set => Tables.Put(value);
    }
    public static WeekChallengeConfig WeekChallengeConfig
    {
        get => Tables.One<WeekChallengeConfig>();
        set => Tables.Put(value);
    }
    public static BusinessConfig BusinessConfig
    {
        get => Tables.One<BusinessConfig>();
        set => Tables.Put(value);
    }
    public static DailyTaskConfig DailyTaskConfig
    {
        get => Tables.One<DailyTaskConfig>();
        set => Tables.Put(value);
    }
    public static EquipmentConfig EquipmentConfig
    {
        get => Tables.One<EquipmentConfig>();
        set => Tables.Put(value);
    }
    public static EvilWarConfig EvilWarConfig
    {
        get => Tables.One<EvilWarConfig>();
        set => Tables.Put(value);
    }
    public static ExcitedSellConfig ExcitedSellConfig
    {
        get => Tables.One<ExcitedSellConfig>();
        set => Tables.Put(value);
    }
    public static FirmMissionConfig FirmMissionConfig
    {
        get => Tables.One<FirmMissionConfig>();
        set => Tables.Put(value);
    }
    public static FurnitureConfig FurnitureConfig
    {
        get => Tables.One<FurnitureConfig>();
        set => Tables.Put(value);
    }
    public static HeroShoppingConfig HeroShoppingConfig
    {
        get => Tables.One<HeroShoppingConfig>();
        set => Tables.Put(value);
    }
    public static LegionConfig LegionConfig
    {
        get => Tables.One<LegionConfig>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Has no setter, so its value comes with a whole set or through Tables.
    /// </summary>
    public static NeighbourConfig NeighbourConfig => Tables.One<NeighbourConfig>();
    public static PlayerConfig PlayerConfig
    {
        get => Tables.One<PlayerConfig>();
        set => Tables.Put(value);
    }
    public static QuestConfig QuestConfig
    {
        get => Tables.One<QuestConfig>();
        set => Tables.Put(value);
    }
    public static StoreOrderConfig StoreOrderConfig
    {
        get => Tables.One<StoreOrderConfig>();
        set => Tables.Put(value);
    }
    public static TalkConfig TalkConfig
    {
        get => Tables.One<TalkConfig>();
        set => Tables.Put(value);
    }
    public static VipGuardianConfig VipGuardianConfig
    {
        get => Tables.One<VipGuardianConfig>();
        set => Tables.Put(value);
    }
    public static WeekTaskConfig WeekTaskConfig
    {
        get => Tables.One<WeekTaskConfig>();
        set => Tables.Put(value);
    }
    public static SoulEquipConfig SoulEquipConfig
    {
        get => Tables.One<SoulEquipConfig>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Despite the Source ending, this is a single record and not a list, so it is read with One
    /// like the settings above. The same holds for the other src_ properties.
    /// </summary>
    public static FirmStoreSource src_FirmStore
    {
        get => Tables.One<FirmStoreSource>();
        set => Tables.Put(value);
    }
    public static MachineWorkerSource src_MachineWorker
    {
        get => Tables.One<MachineWorkerSource>();
        set => Tables.Put(value);
    }
    public static SignInRewardsSource src_SignInRewards
    {
        get => Tables.One<SignInRewardsSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// From here on, tables are mainly lists of rows. A table that was never read gives an empty
    /// array, so callers can loop over it without a null check.
    /// </summary>
    public static TeamSlotPriceSource[] TeamSlotPriceSourceArray
    {
        get => Tables.Rows<TeamSlotPriceSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Two commands use these ids: Add_BlockImg in its Value and Add_BlockImg_Part in its Target.
    /// </summary>
    public static BlockImageSource[] BlockImageSourceArray
    {
        get => Tables.Rows<BlockImageSource>();
        set => Tables.Put(value);
    }
    public static AchieveSource[] AchieveSourceArray
    {
        get => Tables.Rows<AchieveSource>();
        set => Tables.Put(value);
    }
    public static AvatarIconSource[] AvatarIconSourceArray
    {
        get => Tables.Rows<AvatarIconSource>();
        set => Tables.Put(value);
    }
    public static AvatarSource[] AvatarSourceArray
    {
        get => Tables.Rows<AvatarSource>();
        set => Tables.Put(value);
    }
    public static BankClientLevelSource[] BankClientLevelSourceArray
    {
        get => Tables.Rows<BankClientLevelSource>();
        set => Tables.Put(value);
    }
    public static BankProductSource[] BankProductSourceArray
    {
        get => Tables.Rows<BankProductSource>();
        set => Tables.Put(value);
    }
    public static BufferSource[] BufferSourceArray
    {
        get => Tables.Rows<BufferSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// The order of these rows matters: TownEventTriggerSource takes the first one if a
    /// BuildingLevel condition has an unknown id. If the table is empty, such conditions fail.
    /// </summary>
    public static BuildingSource[] BuildingSourceArray
    {
        get => Tables.Rows<BuildingSource>();
        set => Tables.Put(value);
    }
    public static CivilianSource[] CivilianSourceArray
    {
        get => Tables.Rows<CivilianSource>();
        set => Tables.Put(value);
    }
    public static ContinueRewardsSource[] ContinueRewardsSourceArray
    {
        get => Tables.Rows<ContinueRewardsSource>();
        set => Tables.Put(value);
    }
    public static DecorationGroupSource[] DecorationGroupSourceArray
    {
        get => Tables.Rows<DecorationGroupSource>();
        set => Tables.Put(value);
    }
    public static DialogSource[] DialogSourceArray
    {
        get => Tables.Rows<DialogSource>();
        set => Tables.Put(value);
    }
    public static EquipSuiteSource[] EquipSuiteSourceArray
    {
        get => Tables.Rows<EquipSuiteSource>();
        set => Tables.Put(value);
    }
    public static EvilWarEventSource[] EvilWarEventSourceArray
    {
        get => Tables.Rows<EvilWarEventSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Add_FestivalToken_Count has one of these ids as its Target. After a row is removed,
    /// CommandRefs.Missing reports the commands that still name it.
    /// </summary>
    public static FestivalSource[] FestivalSourceArray
    {
        get => Tables.Rows<FestivalSource>();
        set => Tables.Put(value);
    }
    public static FirmEmblemSource[] FirmEmblemSourceArray
    {
        get => Tables.Rows<FirmEmblemSource>();
        set => Tables.Put(value);
    }
    public static FirmLevelSource[] FirmLevelSourceArray
    {
        get => Tables.Rows<FirmLevelSource>();
        set => Tables.Put(value);
    }
    public static FirstChargeRewardsSource[] FirstChargeRewardsSourceArray
    {
        get => Tables.Rows<FirstChargeRewardsSource>();
        set => Tables.Put(value);
    }
    public static FurnitureLotterySource[] FurnitureLotterySourceArray
    {
        get => Tables.Rows<FurnitureLotterySource>();
        set => Tables.Put(value);
    }
    public static HeroOrderSource[] HeroOrderSourceArray
    {
        get => Tables.Rows<HeroOrderSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Commands refer to these rows in two ways: Unlock_Hero by its Value, but Set_Hero_LevelLimit,
    /// Set_Hero_Level and Add_Hero_Avatar by their Target.
    /// </summary>
    public static HeroSource[] HeroSourceArray
    {
        get => Tables.Rows<HeroSource>();
        set => Tables.Put(value);
    }
    public static ItemSource[] ItemSourceArray
    {
        get => Tables.Rows<ItemSource>();
        set => Tables.Put(value);
    }
    public static LegionEventSource[] LegionEventSourceArray
    {
        get => Tables.Rows<LegionEventSource>();
        set => Tables.Put(value);
    }
    public static MachineWorkerQueueUnlockSource[] MachineWorkerQueueUnlockSourceArray
    {
        get => Tables.Rows<MachineWorkerQueueUnlockSource>();
        set => Tables.Put(value);
    }
    public static MonthRewardsSource[] MonthRewardsSourceArray
    {
        get => Tables.Rows<MonthRewardsSource>();
        set => Tables.Put(value);
    }
    public static ProductQueueUnlockSource[] ProductQueueUnlockSourceArray
    {
        get => Tables.Rows<ProductQueueUnlockSource>();
        set => Tables.Put(value);
    }
    public static QuestQueueUnlockSource[] QuestQueueUnlockSourceArray
    {
        get => Tables.Rows<QuestQueueUnlockSource>();
        set => Tables.Put(value);
    }
    public static ReceptionDeskSource[] ReceptionDeskSourceArray
    {
        get => Tables.Rows<ReceptionDeskSource>();
        set => Tables.Put(value);
    }
    public static ShopAvatarSource[] ShopAvatarSourceArray
    {
        get => Tables.Rows<ShopAvatarSource>();
        set => Tables.Put(value);
    }
    public static ShopKeeperSource[] ShopKeeperSourceArray
    {
        get => Tables.Rows<ShopKeeperSource>();
        set => Tables.Put(value);
    }
    public static ShopSource[] ShopSourceArray
    {
        get => Tables.Rows<ShopSource>();
        set => Tables.Put(value);
    }
    public static SkillSource[] SkillSourceArray
    {
        get => Tables.Rows<SkillSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Special resources are rows of a table, while ordinary ones are values of the ResourceType
    /// enumeration. CommandRefs therefore checks the two kinds in different ways.
    /// </summary>
    public static SpecialResourceSource[] SpecialResourceSourceArray
    {
        get => Tables.Rows<SpecialResourceSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// A CompletedMainTask condition uses the SourceID of the row found here, and its own number
    /// only if this table is empty.
    /// </summary>
    public static TaskSource[] TaskSourceArray
    {
        get => Tables.Rows<TaskSource>();
        set => Tables.Put(value);
    }
    public static TeachGuideSource[] TeachGuideSourceArray
    {
        get => Tables.Rows<TeachGuideSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// The first row stands in for an unknown id in a DoneTownEventID condition, so sorting this
    /// table can change which event is tested.
    /// </summary>
    public static TownEventSource[] TownEventSourceArray
    {
        get => Tables.Rows<TownEventSource>();
        set => Tables.Put(value);
    }
    public static TownTaskSource[] TownTaskSourceArray
    {
        get => Tables.Rows<TownTaskSource>();
        set => Tables.Put(value);
    }
    public static WorkbenchSource[] WorkbenchSourceArray
    {
        get => Tables.Rows<WorkbenchSource>();
        set => Tables.Put(value);
    }
    public static WorkerHireLimitSource[] WorkerHireLimitSourceArray
    {
        get => Tables.Rows<WorkerHireLimitSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Unlock_Worker names these rows in its Value, Set_Worker_LevelLimit and Set_Worker_Level in
    /// their Target.
    /// </summary>
    public static WorkerSource[] WorkerSourceArray
    {
        get => Tables.Rows<WorkerSource>();
        set => Tables.Put(value);
    }
    public static WorkspaceSource[] WorkspaceSourceArray
    {
        get => Tables.Rows<WorkspaceSource>();
        set => Tables.Put(value);
    }
    public static EventADSource[] EventADSources
    {
        get => Tables.Rows<EventADSource>();
        set => Tables.Put(value);
    }
    public static CurrencyBagSource[] CurrencyBagSourceArray
    {
        get => Tables.Rows<CurrencyBagSource>();
        set => Tables.Put(value);
    }
    public static LevelPurchaseSource[] LevelPurchaseArray
    {
        get => Tables.Rows<LevelPurchaseSource>();
        set => Tables.Put(value);
    }
    public static VipCardSource[] VipCardSourceArray
    {
        get => Tables.Rows<VipCardSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// A single record that may be missing. It is read with Rows instead of One, so that an empty
    /// table gives null.
    /// </summary>
    public static BusinessInvestSource? BusinessInvestSource
    {
        get => Tables.Rows<BusinessInvestSource>().FirstOrDefault();
        // Null is put as an empty array, which the getter turns back into null. A record is
        // wrapped as a table with one row.
        set => Tables.Put(value == null ? [] : new[] { value });
    }
    /// <summary>
    /// Optional like BusinessInvestSource, so check for null before use. The settings read with One
    /// aren't nullable.
    /// </summary>
    public static GrowthFundConfig? GrowthFundConfig
    {
        get => Tables.Rows<GrowthFundConfig>().FirstOrDefault();
        set => Tables.Put(value == null ? [] : new[] { value });
    }
    public static GoodsBagConfig GoodsBagConfig
    {
        get => Tables.One<GoodsBagConfig>();
        set => Tables.Put(value);
    }
    public static CascadePurchaseSource[] CascadePurchaseArray
    {
        get => Tables.Rows<CascadePurchaseSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Like several properties below, this one shares its name with its row type. As a type
    /// argument, the name means the row; in an expression within this class, it means the property,
    /// which is an array.
    /// </summary>
    public static RackSource[] RackSource
    {
        get => Tables.Rows<RackSource>();
        set => Tables.Put(value);
    }
    public static ResourceBinSource[] ResourceBinSource
    {
        get => Tables.Rows<ResourceBinSource>();
        set => Tables.Put(value);
    }
    public static DecorationSource[] DecorationSource
    {
        get => Tables.Rows<DecorationSource>();
        set => Tables.Put(value);
    }
    public static StorageSource[] StorageSource
    {
        get => Tables.Rows<StorageSource>();
        set => Tables.Put(value);
    }
    public static AvatarIconGetwayDescInfoSource[] AvatarIconGetwayDescInfoSource
    {
        get => Tables.Rows<AvatarIconGetwayDescInfoSource>();
        set => Tables.Put(value);
    }
    public static EquipSuiteDescInfoSource[] EquipSuiteDescInfoSource
    {
        get => Tables.Rows<EquipSuiteDescInfoSource>();
        set => Tables.Put(value);
    }
    public static EvilwarEventDescSource[] EvilwarEventDescSource
    {
        get => Tables.Rows<EvilwarEventDescSource>();
        set => Tables.Put(value);
    }
    public static FirmMissionDescInfoSource[] FirmMissionDescInfoSource
    {
        get => Tables.Rows<FirmMissionDescInfoSource>();
        set => Tables.Put(value);
    }
    public static FurnitureDescInfoSource[] FurnitureDescInfoSource
    {
        get => Tables.Rows<FurnitureDescInfoSource>();
        set => Tables.Put(value);
    }
    public static HeroDescInfoSource[] HeroDescInfoSource
    {
        get => Tables.Rows<HeroDescInfoSource>();
        set => Tables.Put(value);
    }
    public static HeroOrderDialogSource[] HeroOrderDialogSource
    {
        get => Tables.Rows<HeroOrderDialogSource>();
        set => Tables.Put(value);
    }
    public static LegionDescInfoSource[] LegionDescInfoSource
    {
        get => Tables.Rows<LegionDescInfoSource>();
        set => Tables.Put(value);
    }
    public static LegionEventFormatSource[] LegionEventFormatSource
    {
        get => Tables.Rows<LegionEventFormatSource>();
        set => Tables.Put(value);
    }
    public static TalkTextSource[] TalkTextSource
    {
        get => Tables.Rows<TalkTextSource>();
        set => Tables.Put(value);
    }
    public static TaskDescInfoSource[] TaskDescInfoSource
    {
        get => Tables.Rows<TaskDescInfoSource>();
        set => Tables.Put(value);
    }
    public static TheNameSource[] TheNameSource
    {
        get => Tables.Rows<TheNameSource>();
        set => Tables.Put(value);
    }
    public static VipGuardDescInfoSource[] VipGuardDescInfoSource
    {
        get => Tables.Rows<VipGuardDescInfoSource>();
        set => Tables.Put(value);
    }
    /// <summary>
    /// Use takes an empty array here to mean that the texts weren't read with the set. Setting an
    /// empty array therefore drops the current texts, and the next Use has none to carry over.
    /// </summary>
    public static LanguageSource[] LanguageSource
    {
        get => Tables.Rows<LanguageSource>();
        set => Tables.Put(value);
    }

    /// <summary>Never filled: the server sends these rules.</summary>
    public static AdrionSource[] AdrionSourceArray
    {
        // Stays an empty array as long as nothing calls the setter, so an empty result doesn't
        // mean that there are no such rules.
        get => Tables.Rows<AdrionSource>();
        set => Tables.Put(value);
    }
}
