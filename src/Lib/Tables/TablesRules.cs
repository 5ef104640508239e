/*
 * Collects the rules that loaded tables break, above all those that span several rows or tables.
 * Check makes one object, runs its parts one after another and returns the list that they fill
 * through Must. Counted and Rising word common rules and end in Must as well. The parts share only
 * that list and read their rows from ConfigCache, so the tables must be loaded there before Check
 * is called.
 */
using SimpleExpressionEngine;

namespace Morvex.Lib;

/// <summary>Checks what the game relies on in the tables beyond the types of their members. Reads ConfigCache.</summary>
public sealed partial class TablesRules
{
    /// <summary>
    /// Keeps the messages in the order in which the parts run; an empty list means that no rule is
    /// broken.
    /// </summary>
    readonly List<string> broken = [];

    /// <summary>All rules that the current tables break.</summary>
    public static IReadOnlyList<string> Check()
    {
        // A new object for each call keeps the messages of an earlier check out of the result.
        var rules = new TablesRules();
        // A part runs only if it is named here or called by one that is, so a new method with
        // rules has to be added to this list.
        foreach (
            Action part in new[]
            {
                rules.Keeper,
                rules.Shop,
                rules.Crafting,
                rules.People,
                rules.Quests,
                rules.Tasks,
                rules.Town,
                rules.Talks,
                rules.Social,
                rules.Dungeon,
                rules.Offers,
                rules.Gems,
            }
        )
            part();
        return rules.broken;
    }

    /// <summary>
    /// Records a broken rule and lets the check go on, so one run can report many. The message is
    /// built before the call even when the rule holds, so it must be able to read its values from
    /// correct rows too.
    /// </summary>
    void Must(bool holds, string rule)
    {
        if (!holds)
            broken.Add(rule);
    }

    /// <summary>Ids must be the row numbers, counted from 1.</summary>
    void Counted<T>(T[] rows)
        where T : ISource =>
        Must(
            rows.Length > 0 && rows.Select((row, i) => row.SourceID == i + 1).All(right => right),
            $"{typeof(T).Name}: ids count from 1 without a gap"
        );

    /// <summary>
    /// Pairs each row with the next, and equal neighbours break the rule: 0, 10, 10 fails at its
    /// second pair. Lists with no row or just one have no pairs and pass.
    /// </summary>
    void Rising<T>(IReadOnlyList<T> rows, Func<T, double> value, string what) =>
        Must(rows.Zip(rows.Skip(1)).All(pair => value(pair.First) < value(pair.Second)), $"{what} must rise");

    void Keeper()
    {
        var levels = ConfigCache.ShopKeeperSourceArray;
        Counted(levels);
        // Counted has already reported an empty table but does not stop the method, so the length
        // is tested again before levels[0] is read.
        Must(levels.Length > 0 && levels[0].Exp == 0, "ShopKeeperSource: the first level needs no experience");
        Rising(levels, level => level.Exp, "ShopKeeperSource: Exp");
        // Only decorations that open at a keeper level above 0 are concerned. Their news must be
        // in the row with the id one higher, so for UnlockByKeeperLevel 4 it is row 5. If that row
        // is missing, the result is null, which is not true, and the rule is broken.
        foreach (var piece in ConfigCache.DecorationSource)
            Must(
                piece is not { UnlockType: SourceUnlockType.ByKeeperLevel, UnlockByKeeperLevel: > 0 and var level }
                    || levels
                        .GetBySourceID(level + 1)
                        ?.StageInfos.Any(news =>
                            (news.BonusType, news.Value) == (ShopkeeperLevelupBonusType.UnlockNewDecorations, piece.SourceID)
                        ) == true,
                $"ShopKeeperSource: the level that opens decoration {piece.SourceID} does not say so"
            );
        foreach (var type in Enum.GetValues<ResourceType>())
        {
            Must(ConfigCache.PlayerConfig.GetInitialProductSpeed(type) > 0, $"PlayerConfig: {type} needs a speed");
            // Looks at the first bin of this type. Without one the price is null, and null > 0 is
            // false, so a missing bin is reported too.
            Must(
                ConfigCache.ResourceBinSource.FirstOrDefault(bin => bin.ResourceType == type)?.ExchangeCurrency > 0,
                $"ResourceBinSource: {type} needs a bin with a gem price"
            );
        }
    }

    void Shop()
    {
        var sizes = ConfigCache.ShopSourceArray;
        Counted(sizes);
        Must(sizes.Length >= 20, "ShopSource: 20 sizes");
        // Unlike Rising, this allows equal neighbours, so a size may grow in one direction only,
        // or in neither.
        Must(
            sizes.Zip(sizes.Skip(1)).All(pair => pair.First.Row <= pair.Second.Row && pair.First.Column <= pair.Second.Column),
            "ShopSource: sizes never shrink"
        );
        // Compares with the busiest size. If that has 30 visitors, 60 people are too few and 61
        // are enough.
        Must(
            ConfigCache.HeroSourceArray.Length + ConfigCache.CivilianSourceArray.Length > 2 * sizes.Max(size => size.VisitorCount),
            "ShopSource: nobody visits twice, so there must be twice as many people as visitors"
        );
        Talkers();
        Furniture();
    }

    void Talkers()
    {
        var talkers = ConfigCache.DialogSourceArray;
        // HeroID holds the id of a hero or of a townsman, and HumanType tells which: 0 for heroes,
        // 2 for townsmen. Both must be compared, since the same number can occur in both tables.
        foreach (var hero in ConfigCache.HeroSourceArray)
            Must(
                talkers.Any(row => row.HumanType == 0 && row.HeroID == hero.SourceID),
                $"DialogSource: hero {hero.SourceID} has nothing to say"
            );
        foreach (var person in ConfigCache.CivilianSourceArray)
            Must(
                talkers.Any(row => row.HumanType == 2 && row.HeroID == person.SourceID),
                $"DialogSource: townsman {person.SourceID} has nothing to say"
            );
        // The lists are named one by one, so a new list in DialogSource is only checked once it is
        // added here.
        foreach (var row in talkers)
            Must(
                new[]
                {
                    row.GreetingWords_WaitAccept,
                    row.SurchargeWords_Dealing,
                    row.DiscountWords_DealingLeftLitteTime,
                    row.AdvisedWords_DealingExpired,
                    row.ConsultWords_TradeAll,
                    row.SaleSuccessWords_TradePart,
                    row.RefusedWords_TradeNothing,
                }.All(words => words.Length > 0),
                $"DialogSource {row.SourceID}: every list needs a line"
            );
    }

    void Furniture()
    {
        var desk = ConfigCache.DecorationSource.GetBySourceID(1);
        // A missing row 1 makes the first comparison false, so LevelDatas is not read from null.
        Must(desk?.subtype == SubFurnitureType.Jiedaitai && desk.LevelDatas.Length > 1, "DecorationSource 1 is the reception desk");
        // An ExchangePrice of 0 exempts the piece. Otherwise splitting must pay less: at a price
        // of 100, 99 is accepted and 100 is not, so that nobody gains by exchanging and splitting
        // in turn.
        foreach (var row in ConfigCache.DecorationSource)
            Must(
                row.SplitPrice < row.ExchangePrice || row.ExchangePrice == 0,
                $"DecorationSource {row.SourceID}: splitting pays more than exchanging costs"
            );
        // A Weight above 0 puts the piece among the offers of the exchange. With the rule above,
        // its price must then also exceed its SplitPrice.
        foreach (var row in ConfigCache.DecorationSource)
            Must(row.Weight == 0 || row.ExchangePrice > 0, $"DecorationSource {row.SourceID}: what the exchange offers needs a price");
        foreach (var rack in ConfigCache.RackSource)
            Must(Rises(rack.LevelDatas, level => level.EnergySalesValue), $"RackSource {rack.SourceID}: every level gives more");
        foreach (var storage in ConfigCache.StorageSource)
            Must(Rises(storage.LevelDatas, level => level.CapacityAdditional), $"StorageSource {storage.SourceID}: every level gives more");
        foreach (var bin in ConfigCache.ResourceBinSource)
            Must(Rises(bin.LevelDatas, level => level.StorageCapacity), $"ResourceBinSource {bin.SourceID}: every level gives more");
        // An unknown SuiteID gives null, which equals no length, so it is reported as well.
        foreach (var pool in ConfigCache.FurnitureLotterySourceArray.Where(pool => pool.Type == LotteryType.Suite))
            Must(
                ConfigCache.DecorationGroupSourceArray.GetBySourceID(pool.SuiteID)?.DecorationIDs.Length == pool.Itemlist.Length,
                $"FurnitureLotterySource {pool.SourceID}: as many prizes as its suite has pieces"
            );

        // Makes the same strict comparison as Rising, but returns the result so that the caller
        // can word its own message.
        static bool Rises<T>(T[] levels, Func<T, int> value) =>
            levels.Zip(levels.Skip(1)).All(pair => value(pair.First) < value(pair.Second));
    }

    void Crafting()
    {
        Counted(ConfigCache.ProductQueueUnlockSourceArray);
        Counted(ConfigCache.MachineWorkerQueueUnlockSourceArray);
        Must(ConfigCache.WorkspaceSourceArray.Length == 3, "WorkspaceSource: 3 workspaces");
        foreach (var craft in Enum.GetValues<CraftType>())
        {
            var benches = Array.FindAll(ConfigCache.WorkbenchSourceArray, bench => bench.CraftType == craft);
            // The length is tested first, so benches[0] is only read if there is a bench.
            Must(
                benches.Length == 1
                    && ConfigCache.WorkspaceSourceArray.Count(space => space.WorkbenchList.Contains(benches[0].SourceID)) == 1,
                $"WorkbenchSource: one bench for {craft}, in one workspace"
            );
            // The highest bench level that any recipe asks for in this craft. DefaultIfEmpty
            // supplies 0 if no recipe uses the craft, where Max would otherwise throw.
            int finest = ConfigCache
                .EquipmentConfig.Equipments.SelectMany(row => row.Blueprints.RequireCraft)
                .Where(need => need.Type == craft)
                .Select(need => need.BenchLevel)
                .DefaultIfEmpty()
                .Max();
            // Levels count from 0, so a bench with 11 entries ends at level 10, and some recipe
            // must need exactly that. A lower last level would leave recipes that nobody can make,
            // a higher one an upgrade that opens nothing.
            Must(
                benches.All(bench => bench.LevelDatas.Length - 1 == finest),
                $"WorkbenchSource: the best bench for {craft} makes what no other can"
            );
        }
        // A constant, because the pattern below can only compare Target with a constant value.
        const UpgradeToolType opener = UpgradeToolType.Type_Workspace;
        // Adds up the tools from the main tasks and the goods bags and compares them with what the
        // workspaces take. If two workspaces take 3 and 5, the sources must bring exactly 8.
        Must(
            TaskSource
                .Chain.SelectMany(task => task.RewardItems)
                .Concat(ConfigCache.GoodsBagConfig.GoodsBags.SelectMany(bag => bag.Items))
                .Where(reward => reward is { Type: GamerCommandType.Add_SpecUpgradeItem_Count, Target: (int)opener })
                .Sum(reward => reward.Value)
                == ConfigCache
                    .WorkspaceSourceArray.Where(room => room.SpecialUpgradeItemType == opener)
                    .Sum(room => room.SpecialUpgradeItemCount),
            "WorkspaceSource: there are as many tools as the workspaces take"
        );
        foreach (var worker in ConfigCache.WorkerSourceArray)
            Must(worker.LevelInfo.Length > 1, $"WorkerSource {worker.SourceID}: at least 2 levels");
        var rules = ConfigCache.EquipmentConfig;
        Must(
            rules.ProductEquipTimeParam > 0 && ConfigCache.FurnitureConfig.UpgradeTimeParam > 0,
            "EquipmentConfig, FurnitureConfig: time prices divide by their time parameter"
        );
        Must(rules.QualityUpgrade.Length >= 11, "EquipmentConfig: 11 quality steps");
        foreach (var type in Enum.GetValues<EquipmentType>())
            Must(rules.Equipments.Any(row => row.Type == type), $"EquipmentConfig: no {type}");
        // Starts the set of recipes that players can get, with those that stages of other recipes
        // bring. For GainBlueprint, BoundsIntParam1 is the id of the recipe.
        var gained = rules
            .Equipments.SelectMany(row => row.Blueprints.Stages)
            .Where(stage => stage.BoundsType == ProductStageBoundsType.GainBlueprint)
            .Select(stage => stage.BoundsIntParam1)
            .ToHashSet();
        // Add does two things: it puts the recipe into the set and returns false if it was there
        // already. So a recipe paid by two tasks, or by a task and a stage, is reported. This has
        // to come after the stages are collected and before the set is searched below.
        foreach (var task in TaskSource.Chain)
        foreach (var reward in task.RewardItems.Where(reward => reward.Type == GamerCommandType.Unlock_Blueprints))
            Must(gained.Add(reward.Value), $"TaskSource {task.SourceID}: pays with a recipe that is learnt elsewhere");
        // Recipes that a new player already owns count as reachable too. UnionWith accepts those
        // that are in the set already.
        gained.UnionWith(PlayerRecords.New().Blueprints.Select(blueprint => blueprint.EquipmentDataID));
        foreach (var row in rules.Equipments)
        {
            var recipe = row.Blueprints;
            Must(
                recipe.Stages.Length > 0 && recipe.RequireCraft.Length > 0 && recipe.RequireCraft.All(craft => craft.ValueForTime > 0),
                $"EquipmentConfig {row.SourceID}: a recipe needs stages, crafts and their times"
            );
            Rising(recipe.Stages, stage => stage.LevelupProductCount, $"EquipmentConfig {row.SourceID}: the stages");
            Must(!NeedsItself(row.SourceID, row, 0), $"EquipmentConfig {row.SourceID}: is made of itself");
            // Only recipes with the source Common must be in the set; the others are not looked
            // for here.
            if (recipe.Source == Source.Common)
                Must(gained.Contains(row.SourceID), $"EquipmentConfig {row.SourceID}: no blueprint leads here");
        }
    }

    /// <summary>
    /// Searches the parts of a recipe, and the parts of those, for the id it started from. The
    /// limit of 20 levels ends loops that do not contain that id: if A needs B, and B and C need
    /// each other, the search for A would never return, while those for B and C find themselves. A
    /// part without a row of its own ends its branch.
    /// </summary>
    static bool NeedsItself(int id, EquipmentSource row, int depth) =>
        depth < 20
        && row.Blueprints.RequireEquipments.Any(part =>
            part.ID == id
            || ConfigCache.EquipmentConfig.Equipments.GetBySourceID(part.ID) is { } component && NeedsItself(id, component, depth + 1)
        );

    void People()
    {
        foreach (var group in Enum.GetValues<ProfessionGroup>())
            Must(ConfigCache.HeroSourceArray.Any(hero => hero.Profession_Group == group), $"HeroSource: nobody in {group}");
        foreach (var hero in ConfigCache.HeroSourceArray)
        {
            // The id of a skin must be its index, so 0, 1, 2 passes and 1, 2, 3 does not.
            Must(
                hero.Avatars.Length > 0 && hero.Avatars.Select((skin, i) => skin.id == i).All(right => right),
                $"HeroSource {hero.SourceID}: skins count from 0"
            );
            Must(
                hero.LevelInfos.Length > 0 && hero.LevelInfos.All(level => level.LevelupExp > 0),
                $"HeroSource {hero.SourceID}: every level needs experience"
            );
            Must(hero.UnlockSkills.Length is 2 or 3, $"HeroSource {hero.SourceID}: 2 or 3 skills");
            Must(
                new[] { hero.Weapon, hero.Body, hero.Head, hero.Hand, hero.Foot, hero.Ornament1, hero.Ornament2 }.All(slot =>
                    slot.Length > 0
                ),
                $"HeroSource {hero.SourceID}: every slot takes something"
            );
            Must(Buildings(GamerCommandType.Unlock_Hero, hero.SourceID) == 1, $"HeroSource {hero.SourceID}: one building brings each hero");
            // Levels count from 0, so 40 entries need a limit of exactly 39. A higher limit breaks
            // the rule as well, since it promises levels that do not exist.
            Must(
                HighestLimit(GamerCommandType.Set_Hero_LevelLimit, hero.SourceID) == hero.LevelInfos.Length - 1,
                $"HeroSource {hero.SourceID}: his building must bring him to his last level, or he asks for more of it for ever"
            );
        }
        foreach (var worker in ConfigCache.WorkerSourceArray)
        {
            Must(
                Buildings(GamerCommandType.Unlock_Worker, worker.SourceID) == 1,
                $"WorkerSource {worker.SourceID}: one building brings each worker"
            );
            Must(
                HighestLimit(GamerCommandType.Set_Worker_LevelLimit, worker.SourceID) == worker.LevelInfo.Length - 1,
                $"WorkerSource {worker.SourceID}: his building must bring him to his last level, or he asks for more of it for ever"
            );
        }
    }

    /// <summary>
    /// Searches the effects of all building levels for the largest value set for this target.
    /// Without any such effect the result is 0, not an exception. Here Target is the id and Value
    /// the level.
    /// </summary>
    static int HighestLimit(GamerCommandType raises, int person) =>
        ConfigCache
            .BuildingSourceArray.SelectMany(row => row.LevelDatas)
            .SelectMany(level => level.LevelEffect)
            .Where(effect => effect.Type == raises && effect.Target == person)
            .Select(effect => effect.Value)
            .DefaultIfEmpty()
            .Max();

    /// <summary>
    /// Counts buildings, not effects, so one that brings the same thing at two levels counts once.
    /// Unlike in HighestLimit, the id is in the effect's Value.
    /// </summary>
    static int Buildings(GamerCommandType type, int value) =>
        ConfigCache.BuildingSourceArray.Count(row =>
            row.LevelDatas.Any(level => level.LevelEffect.Any(effect => effect.Type == type && effect.Value == value))
        );

    void Quests()
    {
        var rules = ConfigCache.QuestConfig;
        Counted(rules.Quests);
        Counted(ConfigCache.QuestQueueUnlockSourceArray);
        Must(rules.TimeParam > 0 && rules.HeroCureTimeParam > 0, "QuestConfig: time prices divide by their time parameter");
        foreach (var quest in rules.Quests)
        {
            // Quest ids count from 1 and inn levels from 0, so quest 1 is open at level 0 and
            // quest 5 needs level 4.
            Must(quest.InnLevelToUnlock == quest.SourceID - 1, $"QuestConfig {quest.SourceID}: each inn level opens one quest, in order");
            Must(
                quest.StageInfos.Length is > 0 and <= 20
                    && quest.StageInfos.All(stage => stage.ThroughCount > 0 && stage.ExploreSeconds > 0),
                $"QuestConfig {quest.SourceID}: 1 to 20 stages, with runs and seconds"
            );
        }
        // Counted compares SourceID, but here the running number is in Count, so it is compared by
        // hand.
        Must(rules.TeamCountData.Select((row, i) => row.Count == i + 1).All(right => right), "QuestConfig: TeamCountData counts from 1");
        Rising(rules.TeamCountData, row => row.NeedLevel, "QuestConfig: TeamCountData.NeedLevel");
        var tiers = rules.TeamPowerToSuccessList;
        // Tiers 1, 2 and 3 must join without a gap or an overlap. The length comes first, so that
        // index 3 exists when it is read.
        Must(
            tiers.Length >= 4
                && tiers[1].power_multiple_high == tiers[2].power_multiple_low
                && tiers[2].power_multiple_high == tiers[3].power_multiple_low,
            "QuestConfig: each tier of success begins where the one before ends"
        );
    }

    void Tasks()
    {
        // The pattern also fails if EndTask is null.
        Must(TaskSource.EndTask is { NextID: 0 }, "TaskSource: the chain from 1 needs an end");
        // The four tables share a base type, so one loop can check them all. The message takes the
        // name of the row's own type to show which table is meant.
        IEnumerable<CountedTaskSource> all =
        [
            .. ConfigCache.TaskSourceArray,
            .. ConfigCache.DailyTaskConfig.Tasks,
            .. ConfigCache.TownTaskSourceArray,
            .. ConfigCache.WeekTaskConfig.Tasks,
        ];
        foreach (var task in all)
            Must(
                task.RewardItems.Length > 0 && task.TargetCount > 0,
                $"{task.GetType().Name} {task.SourceID}: needs a target and a reward"
            );
        foreach (var row in ConfigCache.AchieveSourceArray)
            Rising(row.StepData, step => step.Target, $"AchieveSource {row.SourceID}: the steps");
        Must(
            ConfigCache.WeekChallengeConfig.Tasks.Length >= ConfigCache.WeekChallengeConfig.WeekTaskMax,
            "WeekChallengeConfig: too few challenges for a week"
        );
    }

    void Talks()
    {
        foreach (var talk in ConfigCache.TalkConfig.Talks)
        foreach (var (line, words) in talk.LinesFor(null))
        {
            Must(ConfigCache.TalkTextSource.GetBySourceName(words) != null, $"TalkConfig {talk.SourceID}: {words} is missing");
            Must(
                ConfigCache.TalkConfig.Talkers.Any(talker => talker.Identifier == line.Talker),
                $"TalkConfig {talk.SourceID}: nobody is called {line.Talker}"
            );
            // An empty If means that the line has no condition, so it is not given to the parser.
            Must(line.If == "" || Reads(line.If), $"TalkConfig {talk.SourceID}: \"{line.If}\" is no condition");
        }
        foreach (var guide in ConfigCache.TeachGuideSourceArray)
        foreach (var step in guide.TeachStepDataList)
            Must(step.If == "" || Reads(step.If), $"TeachGuideSource {guide.SourceID}: \"{step.If}\" is no condition");
    }

    /// <summary>
    /// Only parses the condition and drops the result, so nothing is evaluated. A FormatException
    /// means that it cannot be read; other exceptions are passed on to the caller.
    /// </summary>
    static bool Reads(string condition)
    {
        try
        {
            Parser.ParseBool(condition);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
