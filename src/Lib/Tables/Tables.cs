/*
 * Lists the design table files and loads them into a TableSet. Read asks its caller for the JSON
 * of a file by name; the entry parses it with TableReader, removes what this build must not show,
 * and stores the result under its row type. The name is that of the type unless an entry gives
 * another, as with "CurrencyBagConfig". RowsFile filters rows that implement IBuildRow by itself,
 * but offers in a list inside a one-object table need a Trim, as GoodsBagConfig has. Language and
 * Neighbours stand outside Files, so Read doesn't load them.
 */
namespace Morvex.Lib;

/// <summary>The files of the design tables, and how a whole set is read from them.</summary>
public static class Tables
{
    /// <summary>The files that <see cref="Read"/> loads, in this order.</summary>
    public static readonly TableFile[] Files =
    [
        new TableFile<SecretEnvironmentConfig>(),
        new TableFile<WeekChallengeConfig>(),
        new TableFile<BusinessConfig>(),
        new TableFile<DailyTaskConfig>(),
        new TableFile<EquipmentConfig>() { Trim = (table, _) => table.Equipments = [.. table.Equipments.Where(row => !row.isNotOpen)] },
        new TableFile<EvilWarConfig>(),
        new TableFile<ExcitedSellConfig>(),
        new TableFile<FirmMissionConfig>(),
        new TableFile<FurnitureConfig>(),
        new TableFile<HeroShoppingConfig>(),
        new TableFile<LegionConfig>(),
        new TableFile<PlayerConfig>(),
        new TableFile<QuestConfig>(),
        new TableFile<StoreOrderConfig>(),
        new TableFile<TalkConfig>(),
        new TableFile<VipGuardianConfig>(),
        new TableFile<WeekTaskConfig>(),
        new TableFile<SoulEquipConfig>(),
        new TableFile<FirmStoreSource>(),
        new TableFile<MachineWorkerSource>(),
        new TableFile<SignInRewardsSource>(),
        new RowsFile<TeamSlotPriceSource>(),
        new RowsFile<BlockImageSource>(),
        new RowsFile<AchieveSource>(),
        new RowsFile<AvatarIconSource>(),
        new RowsFile<AvatarSource>(),
        new RowsFile<BankClientLevelSource>(),
        new RowsFile<BankProductSource>(),
        new RowsFile<BufferSource>(),
        new RowsFile<BuildingSource>(),
        new RowsFile<CivilianSource>(),
        new RowsFile<ContinueRewardsSource>(),
        new RowsFile<DecorationGroupSource>(),
        new RowsFile<DialogSource>(),
        new RowsFile<EquipSuiteSource>(),
        new RowsFile<EvilWarEventSource>(),
        new RowsFile<FestivalSource>(),
        new RowsFile<FirmEmblemSource>(),
        new RowsFile<FirmLevelSource>(),
        new RowsFile<FirstChargeRewardsSource>(),
        new RowsFile<FurnitureLotterySource>(),
        new RowsFile<HeroOrderSource>(),
        new RowsFile<HeroSource>(),
        new RowsFile<ItemSource>(),
        new RowsFile<LegionEventSource>(),
        new RowsFile<MachineWorkerQueueUnlockSource>("MachineQueueUnlockSource"),
        new RowsFile<MonthRewardsSource>(),
        new RowsFile<ProductQueueUnlockSource>(),
        new RowsFile<QuestQueueUnlockSource>(),
        new RowsFile<ReceptionDeskSource>(),
        new RowsFile<ShopAvatarSource>(),
        new RowsFile<ShopKeeperSource>(),
        new RowsFile<ShopSource>(),
        new RowsFile<SkillSource>(),
        new RowsFile<SpecialResourceSource>(),
        new RowsFile<TaskSource>(),
        new RowsFile<TeachGuideSource>() { Keep = row => !row.isBlockedGuide },
        new RowsFile<TownEventSource>(),
        new RowsFile<TownTaskSource>(),
        new RowsFile<WorkbenchSource>(),
        new RowsFile<WorkerHireLimitSource>(),
        new RowsFile<WorkerSource>(),
        new RowsFile<WorkspaceSource>(),
        new RowsFile<EventADSource>(),
        new RowsFile<CurrencyBagSource>("CurrencyBagConfig"),
        new RowsFile<LevelPurchaseSource>(),
        new RowsFile<VipCardSource>(),
        new RowsFile<BusinessInvestSource>(),
        new RowsFile<GrowthFundConfig>(),
        new TableFile<GoodsBagConfig>()
        {
            Trim = (table, build) => table.GoodsBags = [.. table.GoodsBags.Where(bag => IsOfBuild(bag, build))],
        },
        new RowsFile<CascadePurchaseSource>(),
        new RowsFile<RackSource>(),
        new RowsFile<ResourceBinSource>(),
        new RowsFile<DecorationSource>(),
        new RowsFile<StorageSource>(),
        new RowsFile<AvatarIconGetwayDescInfoSource>("AvatarIconSourceDesc"),
        new RowsFile<EquipSuiteDescInfoSource>(),
        new RowsFile<EvilwarEventDescSource>(),
        new RowsFile<FirmMissionDescInfoSource>(),
        new RowsFile<FurnitureDescInfoSource>(),
        new RowsFile<HeroDescInfoSource>(),
        new RowsFile<HeroOrderDialogSource>(),
        new RowsFile<LegionDescInfoSource>(),
        new RowsFile<LegionEventFormatSource>(),
        new RowsFile<TalkTextSource>(),
        new RowsFile<TaskDescInfoSource>(),
        new RowsFile<TheNameSource>(),
        new RowsFile<VipGuardDescInfoSource>(),
    ];

    /// <summary>The interface texts, read separately before the login.</summary>
    public static readonly RowsFile<LanguageSource> Language = new();

    /// <summary>The simulated shopkeepers. Only the realm reads this file.</summary>
    public static readonly TableFile<NeighbourConfig> Neighbours = new();

    /// <summary>All table files, including those that are read separately.</summary>
    public static IEnumerable<TableFile> All => [.. Files, Language, Neighbours];

    /// <summary>
    /// Reads all tables for this build configuration into a new set; <see cref="ConfigCache.Use"/> then puts it in place.
    /// Needs no host, so it can run on a background thread. Throws a <see cref="TableException"/> on failure.
    /// </summary>
    public static TableSet Read(Func<string, string?> jsonOfFile, string build)
    {
        // The set is handed out only after the last file has been read. If one file fails, the
        // exception leaves this method and the partly filled set is dropped, so the tables in use
        // stay as they were.
        var tables = new TableSet();
        // Null from the delegate means that there is no such file, and one missing file ends the
        // whole load. The build name goes on to IsOfBuild, which lowers the case of the row's name
        // but not of this one: a row limited to "Beta" is kept for "beta", but would be dropped
        // for "Beta". Rows without a limit are kept for all builds. Keep runs before this filter,
        // and both run before the rows are stored, so nobody sees the removed ones.
        foreach (var file in Files)
            file.Read(jsonOfFile(file.Name) ?? throw new TableException(file.Name, "the file is missing"), tables, build);
        // A type that no entry of Files has stored is not an error when it is asked for later:
        // TableSet.Rows gives an empty array and TableSet.One a new object with default values. A
        // new table therefore needs its entry in Files, or its data will silently seem empty. The
        // set has one slot for a type, so a second entry with the same row type would replace the
        // first.
        return tables;
    }

    /// <summary>Whether an offer belongs to this build, whose name must be in lower case.</summary>
    public static bool IsOfBuild(IBuildRow row, string build) =>
        string.IsNullOrEmpty(row.LimitedConfigName) || row.LimitedConfigName.ToLowerInvariant() == build;
}
