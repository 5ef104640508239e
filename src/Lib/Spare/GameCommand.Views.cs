/*
 * Gives names to the positions in a command's Params and turns the id in position 0 into a row of
 * a ConfigCache table. The number and enum properties go through the indexer, so a short array
 * reads as 0 and grows on a write. Names for different command types share positions, so setting
 * one property changes the others on the same position. Row properties that can't be null replace
 * an unknown id with that of the table's first row, even on a read, while the nullable ones return
 * null and leave Params alone. ExplicitGameCommand collects a type and three numbers and builds a
 * command from them once.
 */
namespace Morvex.Lib;

/// <summary>The parameters by name, and the rows that they refer to. Type decides which of these properties make sense.</summary>
public partial class GameCommand
{
    // csharpier-ignore-start
    public ResourceType UnlockResourceType { get => (ResourceType)this[0]; set => this[0] = (int)value; }
    /// <summary>
    /// The positions are part of the stored format, because ToString and the ProtoMember on Params
    /// write the numbers in order. Moving a name to another index would misread saved commands. The
    /// enum casts don't check the number, so an undefined one comes through as an undefined enum
    /// value.
    /// </summary>
    public ResourceType UpgradeProductionResourceType { get => (ResourceType)this[0]; set => this[0] = (int)value; }
    public int UpgradeProductionResourceTo { get => this[1]; set => this[1] = value; }
    public ResourceType AddResourceType { get => (ResourceType)this[0]; set => this[0] = (int)value; }
    /// <summary>
    /// Position 1 must agree with AmountAt, which CommonCount and AddCommand use to find the amount
    /// for the AddResource type.
    /// </summary>
    public int AddResourceCount { get => this[1]; set => this[1] = value; }
    public int UnlockWorkerID { get => this[0]; set => this[0] = value; }
    public int UnlockWorkerStartLv { get => this[1]; set => this[1] = value; }
    /// <summary>
    /// Writing position 2 first is fine: on an empty Params, setting 20 gives [0, 0, 20].
    /// </summary>
    public int UnlockWorkerLimitLv { get => this[2]; set => this[2] = value; }
    public int WorkerLevelLimitID { get => this[0]; set => this[0] = value; }
    public int WorkerLevelLimitLevel { get => this[1]; set => this[1] = value; }
    public CraftType PeriodUpgradeCraftType { get => (CraftType)this[0]; set => this[0] = (int)value; }
    public int PeriodUpgradeCraftPercent { get => this[1]; set => this[1] = value; }
    public int PeriodUpgradeCraftMinute { get => this[2]; set => this[2] = value; }
    public int UnlockHeroID { get => this[0]; set => this[0] = value; }
    public int UnlockHeroStartLv { get => this[1]; set => this[1] = value; }
    public int UnlockHeroLimitLv { get => this[2]; set => this[2] = value; }
    public int HeroLevelLimitID { get => this[0]; set => this[0] = value; }
    public int HeroLevelLimitLevel { get => this[1]; set => this[1] = value; }
    public int PeriodUpgradePowerHeroID { get => this[0]; set => this[0] = value; }
    public int PeriodUpgradeHeroPowerPercent { get => this[1]; set => this[1] = value; }
    public int PeriodUpgradeHeroPowerMinute { get => this[2]; set => this[2] = value; }
    public int UnlockBuildingSourceID { get => this[0]; set => this[0] = value; }
    public int PeriodHealHeroMinute { get => this[1]; set => this[1] = value; }
    public int StoreOrderTradePercent { get => this[1]; set => this[1] = value; }
    public int PeriodUpgradeHeroOrderAndTradePercent { get => this[1]; set => this[1] = value; }
    public int PeriodUpgradeHeroOrderAndTradeMinute { get => this[2]; set => this[2] = value; }
    public int LegionID { get => this[0]; set => this[0] = value; }
    /// <summary>
    /// AddCommand sums badges only if position 0, the LegionID, is equal in both commands.
    /// </summary>
    public int AddLegionBadgeCount { get => this[1]; set => this[1] = value; }
    public int AddExcitedStatusTime { get => this[1]; set => this[1] = value; }
    public int ResourceBuildingLevelLimit { get => this[0]; set => this[0] = value; }
    public int AddFurnitureCoinCount { get => this[0]; set => this[0] = value; }
    public int AddSpecResourceType { get => this[0]; set => this[0] = value; }
    public int AddSpecResourceCount { get => this[1]; set => this[1] = value; }
    /// <summary>
    /// The amount comes first and the hero second, the reverse of AddHeroPower_HeroID and
    /// AddHeroPower_Power.
    /// </summary>
    public int HeroExpCount { get => this[0]; set => this[0] = value; }
    public int ExpHeroID { get => this[1]; set => this[1] = value; }
    public int AddCoinCount { get => this[0]; set => this[0] = value; }
    public int AddCurrencyCount { get => this[0]; set => this[0] = value; }
    public int AddExcitedTicketCount { get => this[0]; set => this[0] = value; }
    public int AddKeyCount { get => this[0]; set => this[0] = value; }
    public UpgradeToolType AddSpecUpgradeItemType { get => (UpgradeToolType)this[0]; set => this[0] = (int)value; }
    public int AddSpecUpgradeItemCount { get => this[1]; set => this[1] = value; }
    public int AddKeeperExpVal { get => this[0]; set => this[0] = value; }
    public int EquipmentSourceID { get => this[0]; set => this[0] = value; }
    public Quality eQuality { get => (Quality)this[1]; set => this[1] = (int)value; }
    /// <summary>
    /// Id and quality come before the amount, so AddCommand merges equipment only if both match:
    /// [7, 2, 1] and [7, 2, 3] become [7, 2, 4], but [7, 3, 3] is refused.
    /// </summary>
    public int AddEquipmentCount { get => this[2]; set => this[2] = value; }
    public int AddLegionForce { get => this[1]; set => this[1] = value; }
    /// <summary>
    /// Has no amount beside it; CommonCount returns 1 for the AddDecoration type.
    /// </summary>
    public int AddDecorationID { get => this[0]; set => this[0] = value; }
    public int UnlockBlueprintID { get => this[0]; set => this[0] = value; }
    public int ChangeHeroStateHeroID { get => this[0]; set => this[0] = value; }
    public HeroState ChangeHeroStateTo { get => (HeroState)this[1]; set => this[1] = (int)value; }
    public int UnlockFirmMissionReinforceLimitCountTo { get => this[0]; set => this[0] = value; }
    public Feature UnlockFeature { get => (Feature)this[0]; set => this[0] = (int)value; }
    public int AddFirmCreditCount { get => this[0]; set => this[0] = value; }
    public int AddAvatarID { get => this[0]; set => this[0] = value; }
    public int AddAvatarIconID { get => this[0]; set => this[0] = value; }
    public int ResetStoreOrderID { get => this[0]; set => this[0] = value; }
    public int AddHeroAvatar_HeroID { get => this[0]; set => this[0] = value; }
    public int AddHeroAvatar_AvatarID { get => this[1]; set => this[1] = value; }
    public int AddHeroPower_HeroID { get => this[0]; set => this[0] = value; }
    public int AddHeroPower_Power { get => this[1]; set => this[1] = value; }
    public int ShopAvatarID { get => this[0]; set => this[0] = value; }
    public int FestivalID { get => this[0]; set => this[0] = value; }
    public int FestivalTokenCount { get => this[1]; set => this[1] = value; }
    public int AddItemID { get => this[0]; set => this[0] = value; }
    public int AddItemCount { get => this[1]; set => this[1] = value; }
    /// <summary>
    /// Amount first and worker second, as with HeroExpCount and ExpHeroID.
    /// </summary>
    public int WorkerExpCount { get => this[0]; set => this[0] = value; }
    public int ExpWorkerID { get => this[1]; set => this[1] = value; }

    /// <summary>
    /// Reading this or another RowOrFirst property can change the command, since an unknown id is
    /// overwritten in Params and a later ToString writes the new one. The setters need a row that
    /// isn't null.
    /// </summary>
    public WorkerSource UnlockWorker { get => RowOrFirst(ConfigCache.WorkerSourceArray); set => this[0] = value.SourceID; }
    public WorkerSource LevelLimitWorker { get => RowOrFirst(ConfigCache.WorkerSourceArray); set => this[0] = value.SourceID; }
    public HeroSource UnlockHero { get => RowOrFirst(ConfigCache.HeroSourceArray); set => this[0] = value.SourceID; }
    public HeroSource HeroLevelLimitSource { get => RowOrFirst(ConfigCache.HeroSourceArray); set => this[0] = value.SourceID; }
    public HeroSource PeriodUpgradePowerHeroSource { get => RowOrFirst(ConfigCache.HeroSourceArray); set => this[0] = value.SourceID; }
    public HeroSource AddHeroAvatarHeroSource { get => RowOrFirst(ConfigCache.HeroSourceArray); set => this[0] = value.SourceID; }
    public HeroSource AddHeroPowerHeroSource { get => RowOrFirst(ConfigCache.HeroSourceArray); set => this[0] = value.SourceID; }
    public BuildingSource UnlockBuildingSource { get => RowOrFirst(ConfigCache.BuildingSourceArray); set => this[0] = value.SourceID; }
    public SpecialResourceSource AddSpecResourceSource { get => RowOrFirst(ConfigCache.SpecialResourceSourceArray); set => this[0] = value.SourceID; }
    /// <summary>
    /// From here on an unknown id gives null and stays in Params, so callers must handle null.
    /// Setting null stores id 0.
    /// </summary>
    public AvatarSource? AddAvatarSource { get => Row(ConfigCache.AvatarSourceArray); set => this[0] = value?.SourceID ?? 0; }
    public AvatarIconSource? AddAvatarIconSource { get => Row(ConfigCache.AvatarIconSourceArray); set => this[0] = value?.SourceID ?? 0; }
    public EquipmentSource? EquipmentSource { get => Row(ConfigCache.EquipmentConfig.Equipments); set => this[0] = value?.SourceID ?? 0; }
    /// <summary>
    /// Looks in the same equipment table as EquipmentSource, so the two return the same row for a
    /// command.
    /// </summary>
    public EquipmentSource? UnlockBlueprint { get => Row(ConfigCache.EquipmentConfig.Equipments); set => this[0] = value?.SourceID ?? 0; }
    public DecorationSource? AddDecoration { get => Row(ConfigCache.DecorationSource); set => this[0] = value?.SourceID ?? 0; }
    public StoreOrderSource? ResetStoreOrderSource { get => Row(ConfigCache.StoreOrderConfig.Orders); set => this[0] = value?.SourceID ?? 0; }
    public ItemSource? AddItemSource { get => Row(ConfigCache.ItemSourceArray); set => this[0] = value?.SourceID ?? 0; }
    // csharpier-ignore-end

    public HeroAvatar AddHeroAvatarHeroAvatar
    {
        // The hero is resolved first, which may rewrite position 0, and then position 1 is looked
        // up among that hero's avatars. If it isn't found, the inner assignment runs the setter,
        // so the id of the hero's first avatar is stored in position 1 and that avatar is
        // returned. The hero needs at least one avatar for this.
        get => AddHeroAvatarHeroSource.GetAvatar(this[1]) ?? (AddHeroAvatarHeroAvatar = AddHeroAvatarHeroSource.Avatars[0]);
        // Stores only the avatar's id. Position 0 must name the hero that owns it, or the getter
        // searches another hero's avatars.
        set => this[1] = value.id;
    }

    /// <summary>
    /// With empty Params this looks up id 0.
    /// </summary>
    T? Row<T>(T[] table)
        where T : class, ISource => table.GetBySourceID(this[0]);

    /// <summary>If no row has the id, returns the first row and stores its id.</summary>
    T RowOrFirst<T>(T[] table)
        where T : class, ISource
    {
        // Throws if the id is unknown and the table is empty, as there is no first row to fall
        // back on.
        var row = Row(table) ?? table[0];
        // With [99, 5], no row 99 and a first row with id 1, Params becomes [1, 5]; the later
        // parameters stay as they were. An empty Params grows to one element here.
        this[0] = row.SourceID;
        return row;
    }
}

/// <summary>A command as an editor shows it.</summary>
public sealed class ExplicitGameCommand
{
    /// <summary>
    /// Set Type and the three parameters before the first read of Command. That read copies them
    /// into a new GameCommand and keeps it, so later changes here don't reach the command, and
    /// changes to the command don't come back. GainSource isn't set and keeps its default.
    /// </summary>
    public GameCommandType Type { get; set; }
    public int Param1 { get; set; }
    public int Param2 { get; set; }
    public int Param3 { get; set; }

    /// <summary>Created on first use.</summary>
    public GameCommand Command => field ??= new() { Type = Type, Params = [Param1, Param2, Param3] };
}
