/*
 * Checks the tables of the town, the firms and factions, the dungeon and the shop's paid offers.
 * Town, Social, Dungeon and Offers are run by Check; the first calls TasksFindSomebodyToHelp and
 * BadgesHaveAUse, and Dungeon calls Board for each map. They read ConfigCache and change nothing
 * in it, and report through Must, Counted and Rising into the shared list of broken rules. Limits
 * and unlocks that buildings bring are looked up with HighestLimit and Buildings.
 */
using System.Text.RegularExpressions;

namespace Morvex.Lib;

public sealed partial class TablesRules
{
    void Town()
    {
        foreach (var building in ConfigCache.BuildingSourceArray)
        {
            // All is true for an empty array, so the lengths are tested as well.
            Must(
                building.LevelDatas.Length > 0
                    && building.LevelDatas.All(level => level.InvestEffect.Length > 0 && level.LevelupInvestCount > 0),
                $"BuildingSource {building.SourceID}: each investment brings something"
            );
            // The first entry is exempt, so a building may start without any LevelEffect.
            Must(
                building.LevelDatas.Skip(1).All(level => level.LevelEffect.Length > 0),
                $"BuildingSource {building.SourceID}: each level brings something"
            );
        }
        // Buildings counts the buildings whose effects unlock this resource, so both 0 and 2 break
        // the rule.
        foreach (var type in Enum.GetValues<ResourceType>())
            Must(Buildings(GamerCommandType.Unlock_Resource, (int)type) == 1, $"BuildingSource: one building brings {type}");
        // The limit for mines is stored with target 0. HighestLimit gives 0 if no building sets
        // it, and then only mines with a single level entry would pass.
        int lastOfMines = HighestLimit(GamerCommandType.Set_ResourceBuildingLevelLimit, 0);
        Must(
            ConfigCache
                .BuildingSourceArray.Where(building => building.Type == BuildingType.Resource)
                .All(mine => mine.LevelDatas.Length - 1 == lastOfMines),
            "BuildingSource: the hall's last level brings the mines to theirs, and promises no other"
        );
        // Puts the starting speed first, then the speeds that building levels set for this type,
        // in table order, since Rising compares neighbours. A better yield means fewer seconds, so
        // the seconds are negated: 90 and then 80 become -90 < -80. Two speeds with the same
        // SecondsAt break the rule, because the player would gain nothing from the step.
        foreach (var type in Enum.GetValues<ResourceType>())
            Rising(
                [
                    ConfigCache.PlayerConfig.GetInitialProductSpeed(type),
                    .. ConfigCache
                        .BuildingSourceArray.SelectMany(building => building.LevelDatas)
                        .SelectMany(level => level.LevelEffect)
                        .Where(effect => effect is { Type: GamerCommandType.Set_Resource_ProductSpeed } && effect.Target == (int)type)
                        .Select(effect => effect.Value),
                ],
                perHour => -ResourceBinInfo.SecondsAt(perHour),
                $"BuildingSource: what a bin yields of {type} with each level"
            );
        foreach (var row in ConfigCache.TownEventSourceArray)
        {
            var objectives = row.Objectives;
            Must(Reads(row.TriggerCondition), $"TownEventSource {row.SourceID}: the condition cannot be read");
            // Objectives of other types pass at once. For coins, 250 is accepted, while 0 and 252
            // are not.
            Must(
                objectives.All(objective =>
                    objective.Type != TownEventObjectiveType.Coin_Count || objective.Coin > 0 && objective.Coin % 5 == 0
                ),
                $"TownEventSource {row.SourceID}: coins are paid in fifths"
            );
            bool fight = objectives.Any(objective => objective.Type == TownEventObjectiveType.HeroQuest_Number_Power_Duration);
            // Accepts a single hero quest, a single coin payment, or several objectives without a
            // hero quest. An empty list breaks the rule, because it is neither a quest nor one
            // coin objective.
            Must(
                objectives.Length > 1 ? !fight : fight || objectives is [{ Type: TownEventObjectiveType.Coin_Count }],
                $"TownEventSource {row.SourceID}: no window shows these objectives"
            );
            Must(
                !fight || row.Rewards.Any(reward => reward.Type == GamerCommandType.Add_Hero_Exp),
                $"TownEventSource {row.SourceID}: heroes learn from a quest"
            );
            // Compares each event with the others, like with like: TalkID with TalkID and
            // OverTalkID with OverTalkID. Within one event the two must differ.
            Must(
                row.TalkID != row.OverTalkID
                    && ConfigCache.TownEventSourceArray.All(other =>
                        other == row || other.TalkID != row.TalkID && other.OverTalkID != row.OverTalkID
                    ),
                $"TownEventSource {row.SourceID}: needs talks of its own"
            );
        }
        TasksFindSomebodyToHelp();
        Counted(ConfigCache.BankClientLevelSourceArray);
        Rising(ConfigCache.BankClientLevelSourceArray, level => level.NextLevelAccumulativeProfit, "BankClientLevelSource: the profit");
        // The cast to long comes before the multiplication. In int, 50,000 * 50,000 would wrap to
        // -1,794,967,296 and pass the comparison.
        foreach (var level in ConfigCache.BankClientLevelSourceArray)
            Must(
                (long)level.OnceDeposit * level.DepositCount < int.MaxValue,
                $"BankClientLevelSource {level.SourceID}: the deposit is too large"
            );
        Counted(ConfigCache.BusinessConfig.LevelData);
        Must(ConfigCache.BusinessConfig.LevelData.All(level => level.NeedBadge > 0), "BusinessConfig: every level needs badges");
        BadgesHaveAUse();
    }

    /// <summary>Challenges and achievements only pay badges, so the pass must always have a use for them.</summary>
    void BadgesHaveAUse()
    {
        var challenges = ConfigCache.WeekChallengeConfig;
        // Takes the most that players can earn: every achievement step once, and each week the
        // WeekTaskMax challenges that pay best.
        int once = ConfigCache.AchieveSourceArray.SelectMany(row => row.StepData).Sum(step => step.Exp),
            aWeek = challenges.Tasks.Select(task => task.BadgeGive).OrderDescending().Take(challenges.WeekTaskMax).Sum();
        // The last level's NeedBadge is left out of the sum. With 1,000 badges from achievements,
        // 50 a week from challenges and 10 for doing them all, the other levels must need at least
        // 1,000 + 52 * 60 = 4,120.
        Must(
            ConfigCache.BusinessConfig.LevelData.SkipLast(1).Sum(level => level.NeedBadge)
                >= once + 52 * (aWeek + challenges.AllDoneGiveBadge),
            "BusinessConfig: the pass lasts for a year of challenges, and for all achievements"
        );
    }

    /// <summary>A main task about town events must not come before enough events are available.</summary>
    void TasksFindSomebodyToHelp()
    {
        // Holds the highest level that the chain has asked for so far. A later task may ask for
        // less, but players who get there have already passed the higher one: 3, 7, 5 is read as
        // 3, 7, 7. So the tasks must be walked in the order of the chain.
        int level = 0;
        foreach (var task in TaskSource.Chain)
        {
            level = Math.Max(level, task.RequireShopkeeperLevel);
            int events = ConfigCache.TownEventSourceArray.Count(row => LevelOf(row.TriggerCondition) <= level);
            Must(
                task.Type != TaskType.DoneTownEventCount || events >= task.TargetCount,
                $"TaskSource {task.SourceID}: the town has {events} events at that level"
            );
        }

        // Reads the first keeper level in the condition. A condition that asks for none counts as
        // level 0, so its event is available from the start.
        static int LevelOf(string condition) =>
            AskedLevel.Match(condition) is { Success: true } asked ? int.Parse(asked.Groups[1].Value) : 0;
    }

    /// <summary>
    /// Finds the number as group 1, for example 12 in "Check_KeeperLevel(12)". It must be written
    /// in digits without spaces inside the brackets.
    /// </summary>
    [GeneratedRegex(@"Check_KeeperLevel\((\d+)\)")]
    private static partial Regex AskedLevel { get; }

    void Social()
    {
        Counted(ConfigCache.FirmLevelSourceArray);
        // The list pattern also fails for an empty table, so no length test is needed.
        Must(ConfigCache.FirmLevelSourceArray is [{ Exp: 0 }, ..], "FirmLevelSource: the first level needs no experience");
        Rising(ConfigCache.FirmLevelSourceArray, level => level.Exp, "FirmLevelSource: Exp");
        Must(
            ConfigCache.FirmLevelSourceArray[^1].MissionReinforceLimit == ConfigCache.FirmMissionConfig.ReinforceLimit,
            "FirmLevelSource: the last level brings the most reinforcements"
        );
        Must(
            ConfigCache.FirmEmblemSourceArray is [{ FirmLevel: 0, Currency: 0 }, ..],
            "FirmEmblemSource: the first emblem is free for everyone"
        );
        var missions = ConfigCache.FirmMissionConfig;
        Must(
            missions.Missions.Length > 0 && missions.Missions.All(row => row.HeroForceMinRequirement > 0 && row.Duration > 0),
            "FirmMissionConfig: missions need a power and a duration"
        );
        var factions = ConfigCache.LegionConfig;
        Must(factions.Legions.Length == 3 && factions.AceChests.Length == 3, "LegionConfig: 3 factions and 3 chests");
        foreach (var faction in factions.Legions)
        {
            Must(faction.PrestigeStagesInfo.Length == 3, $"LegionConfig {faction.SourceID}: 3 stages of prestige");
            Rising(faction.PrestigeStagesInfo, stage => stage.AchievePrestige, $"LegionConfig {faction.SourceID}: prestige");
            // For an Unlock_Blueprints reward, Value is the id of the recipe, which must not be
            // among the faction's PeculiarBlueprintIDs.
            Must(
                !faction.PrestigeStagesInfo.Any(stage =>
                    stage.Reward is { Type: GamerCommandType.Unlock_Blueprints, Value: var recipe }
                    && faction.PeculiarBlueprintIDs.Contains(recipe)
                ),
                $"LegionConfig {faction.SourceID}: a recipe that prestige brings lies in no chest"
            );
        }
        // The enum member Count serves as the number of battle levels, so the table must have one
        // entry for each of them.
        Must(
            ConfigCache.EvilWarConfig.WarDatas.Length == (int)EvilWarBattleLevel.Count && ConfigCache.EvilWarConfig.Evils.Length > 0,
            "EvilWarConfig: 3 battle levels, and an enemy"
        );
    }

    void Dungeon()
    {
        var rules = ConfigCache.SecretEnvironmentConfig;
        Must(
            rules.seconds2mp is { seconds: > 0, mp: > 0 } && rules.currency2mp.getmp > 0,
            "SecretEnvironmentConfig: food must come from somewhere"
        );
        // Map types are stored as text, so they are compared with the names of the enum members,
        // not with their numbers.
        foreach (var mode in Enum.GetNames<SecretEnvMode>())
            Must(rules.MapDatas.Count(map => map.Type == mode) >= 2, $"SecretEnvironmentConfig: 2 maps for {mode}");
        foreach (string only in new[] { "free_buff_power_round", "debuff_power_round", "flag_point" })
            Must(rules.Environments.Count(row => row.EffectType == only) == 1, $"SecretEnvironmentConfig: one environment for {only}");
        var bands = rules.WinRateCal;
        // The bands must stand in ascending order in the table, as nothing sorts them here. 0 to
        // 50, 50 to 100 and 100 to 65535 pass; if the second began at 60, a ratio of 55 would
        // belong to no band.
        Must(
            bands.Length > 0
                && bands[0].ratio_low == 0
                && bands[^1].ratio_high >= 65535
                && bands.Zip(bands.Skip(1)).All(pair => pair.First.ratio_high == pair.Second.ratio_low),
            "SecretEnvironmentConfig: WinRateCal has a gap"
        );
        foreach (var map in rules.MapDatas)
            Board(rules, map);
        // Gathers the cells with battles from all maps once, because the list is searched again
        // for each place of each skill.
        var fields = rules.MapDatas.SelectMany(map => map.MapCells).Where(cell => cell.RandomBattleSelect.Length > 0).ToList();
        // All numbers of SkillEffectParam but the last are compared with environment ids, so a
        // skill for several places is checked for each of them.
        foreach (var skill in ConfigCache.SoulEquipConfig.SkillDatas.Where(skill => skill.Type == "team_atk_up_reach_environment"))
        foreach (float place in skill.SkillEffectParam.SkipLast(1))
            Must(
                fields.Exists(cell => cell.environment_id == place),
                $"SoulEquipConfig, skill {skill.SkillID}: nobody fights in place {place}"
            );
    }

    void Board(SecretEnvironmentConfig rules, MapSets map)
    {
        // TryAdd keeps the first cell of an id and ignores repeats instead of throwing. The count
        // then shows them: 10 cells with one repeated id leave 9 entries.
        var cells = new Dictionary<int, MapCellData>();
        foreach (var cell in map.MapCells)
            cells.TryAdd(cell.cellid, cell);
        string name = $"SecretEnvironmentConfig, map {map.MapID}";
        Must(map.MapID > 0 && cells.Count == map.MapCells.Length && cells.ContainsKey(0), $"{name}: cells have ids of their own, from 0");
        Must(map.MapCells.Select(cell => cell.posxy).Distinct().Count() == map.MapCells.Length, $"{name}: two cells in one place");
        // A cell that names itself as the next one is the end of the path.
        var last = map.MapCells.Where(cell => cell.cellid == cell.nextcellid).ToList();
        // Each random battle of the last cell lists its enemies as ids joined by underscores, such
        // as "12_40". One boss among them is enough, but no battle may lack one, whichever is
        // drawn.
        bool boss =
            last.Count == 1
            && last[0].RandomBattleSelect.Length > 0
            && last[0]
                .RandomBattleSelect.All(battle =>
                    battle.enemyids.Split('_').Any(id => rules.monsters.Any(monster => monster.isboss && monster.id.ToString() == id))
                );
        Must(boss, $"{name}: ends in one cell, with a boss");
        foreach (var cell in map.MapCells)
        {
            var at = cell;
            // Follows the path from this cell to its end. A path without a loop through n cells
            // takes at most n - 1 steps, so whoever has not arrived after n steps is in a loop. An
            // unknown next id gives null and also stops the walk.
            for (int step = 0; step < cells.Count && at != null && at.cellid != at.nextcellid; step++)
                at = cells.GetValueOrDefault(at.nextcellid);
            Must(at != null && at.cellid == at.nextcellid, $"{name}: cell {cell.cellid} leads nowhere");
            // The end cell is its own neighbour at distance 0, which is why the test is <= 1 and
            // not == 1.
            Must(
                cells.TryGetValue(cell.nextcellid, out var next) && Distance(cell, next) <= 1,
                $"{name}: cell {cell.cellid} is not beside the next one"
            );
        }
    }

    /// <summary>
    /// Counts steps along rows and columns, so diagonal neighbours are not beside each other: "3,4"
    /// to "4,4" is 1, but "3,4" to "4,5" is 2. Each posxy must be two whole numbers with a comma
    /// between them.
    /// </summary>
    static int Distance(MapCellData a, MapCellData b)
    {
        var from = a.posxy.Split(',').Select(int.Parse).ToArray();
        var to = b.posxy.Split(',').Select(int.Parse).ToArray();
        return Math.Abs(from[0] - to[0]) + Math.Abs(from[1] - to[1]);
    }

    void Offers()
    {
        Must(ConfigCache.src_SignInRewards.Rewards.Length == SignInRewardsSource.RewardsCount, "SignInRewardsSource: 42 days");
        Must(ConfigCache.MonthRewardsSourceArray.Length == 12, "MonthRewardsSource: 12 months");
        Must(ConfigCache.FirstChargeRewardsSourceArray.Count(row => row.actived) == 1, "FirstChargeRewardsSource: one row is in use");
        Rising(ConfigCache.LevelPurchaseArray, offer => offer.RequireLevel, "LevelPurchaseSource: RequireLevel");
        Must(ConfigCache.VipGuardianConfig.DaysLimit > 0, "VipGuardianConfig: DaysLimit");
        // Adds up the reductions of all guardians that affect this type, as if a player had them
        // together. 0.5 and 0.4 leave a tenth of the time; 0.5 and 0.5 leave nothing and break the
        // rule.
        foreach (var type in Enum.GetValues<EquipmentType>())
            Must(
                ConfigCache.VipGuardianConfig.Guardians.Where(row => row.IsEffect(type)).Sum(row => row.ReduceProductDuration) < 1,
                $"VipGuardianConfig: {type} would take no time"
            );
        // Joins the ids of all five kinds of offers, so that an id used in two different tables is
        // found as well as one repeated within a table.
        IEnumerable<string> products =
        [
            .. ConfigCache.CurrencyBagSourceArray.Select(row => row.PurchaseIdentify),
            .. ConfigCache.VipCardSourceArray.Select(row => row.PurchaseID),
            .. ConfigCache.LevelPurchaseArray.Select(row => row.PurchaseIdentify),
            .. ConfigCache.GoodsBagConfig.GoodsBags.Select(row => row.PurchaseItemID),
            .. ConfigCache.CascadePurchaseArray.SelectMany(row => row.Purchases).Select(step => step.PurchaseIdentifier),
        ];
        Must(products.All(id => id != "") && products.Distinct().Count() == products.Count(), "The offers need product ids of their own");
    }
}
