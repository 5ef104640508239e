/*
 * Answers questions about a player's progress by reading the player's state and the config tables;
 * nothing here changes either. Conditions, unlock sources and furniture locks are each decided by
 * a switch on their type, which relies on the same small checks, KeeperLevel and HasBuilding.
 * Types that a switch doesn't list count as not met, not owned or, in CheckLocked, as locked, so a
 * new type stays closed until it gets a case. CheckLocked answers the opposite question to
 * CheckUnlockSource: true means that the player can't have the item yet.
 */
namespace Morvex.Lib;

/// <summary>What a player has reached and may use.</summary>
public static class PlayerRules
{
    /// <summary>The shopkeeper's level, counted from 0.</summary>
    public static int KeeperLevel(this IPlayerState player) => GamerLevelHelper.ExpToLevel(player.Exp);

    /// <summary>
    /// Whether the player meets a condition. Amounts and levels are lower limits that count as met
    /// when reached: with Param1 = 5, a player at level 5 passes and one at level 4 doesn't.
    /// </summary>
    public static bool SatifyCondition(this IPlayerState player, GameCondition condition)
    {
        var detail = player.DetailData;
        // Its meaning depends on the type: an id for a certain hero, worker or quest, otherwise
        // the level or amount to reach. Param2 matters only for the quest boss, where it is the
        // stage.
        int wanted = condition.Param1;
        return condition.Type switch
        {
            GameConditionType.ShopKeeper_Level => player.KeeperLevel() >= wanted,
            GameConditionType.HiredHero_ID => detail.HeroInfos.Exists(hero => hero.DataID == wanted && hero.State != HeroState.UnHired),
            GameConditionType.HiredWorker_ID => detail.WorkerInfos.Exists(worker => worker.DataID == wanted && worker.Hired),
            GameConditionType.ThroughQuestBoss_QuestID_StageID => detail.HavePassBossFight(wanted, condition.Param2),
            GameConditionType.BussinessIncome_Count => detail.business_income_count >= wanted,
            GameConditionType.Blueprint_Count => player.OwnBlueprints.Count(blueprint => blueprint.HasUnlock) >= wanted,
            GameConditionType.HireHero_Count => detail.HeroInfos.Count(hero => hero.State != HeroState.UnHired) >= wanted,
            GameConditionType.QuestSucceed_Count => detail.adventure_success_count >= wanted,
            GameConditionType.ExcitedSold_Count => detail.MyHighSaleInfo.CountTimes >= wanted,
            _ => false,
        };
    }

    /// <summary>Whether the player meets the condition for a skin or a reception desk.</summary>
    public static bool CheckUnlockSource(this IPlayerState player, UnlockSource unlock) =>
        unlock.Type switch
        {
            SourceUnlockType.None => true,
            SourceUnlockType.ByBuilding => player.HasBuilding(unlock.TargetID, unlock.TargetRequire),
            SourceUnlockType.ByKeeperLevel => player.KeeperLevel() >= unlock.TargetRequire,
            _ => false,
        };

    /// <summary>Whether a furniture design is still locked for the player.</summary>
    public static bool CheckLocked(this IPlayerState player, IFurnitureSource row) =>
        row.UnlockType switch
        {
            SourceUnlockType.None => false,
            SourceUnlockType.ByBuilding => !player.HasBuilding(row.UnlockByBuildingID, row.UnlockByBuildingLevel),
            SourceUnlockType.ByKeeperLevel => player.KeeperLevel() < row.UnlockByKeeperLevel,
            SourceUnlockType.ByEquipType => row is not RackSource rack
                || !player.OwnBlueprints.Any(blueprint =>
                    blueprint.HasUnlock && blueprint.ProductEquipmentSource is { } equipment && rack.Contains(equipment.Type)
                ),
            _ => true,
        };

    /// <summary>Whether a main task is done: it comes before the current one, or it is the current one and its reward was claimed.</summary>
    public static bool HaveTaskCompleted(this GamerDetailData detail, int taskID)
    {
        // Without a current task there is no position in the chain to compare with, so no task
        // counts as done.
        if (detail.CurrentTask is not { } current)
            return false;
        // Walks the chain from its start until it meets either task. With the chain 1, 2, 3, 4 and
        // task 3 current, asking for 2 gives true, and asking for 4 gives false because 3 is met
        // first.
        foreach (var row in TaskSource.Chain)
        {
            // Has to be tested before the line for earlier tasks. Otherwise the current task would
            // count as done as soon as it is reached, before its reward is claimed.
            if (row.SourceID == current.DataID)
                return row.SourceID == taskID && current.HaveGetRewards;
            if (row.SourceID == taskID)
                return true;
        }
        // Reached when the chain contains neither the current task nor the one asked for.
        return false;
    }

    /// <summary>The highest level of all hired heroes.</summary>
    public static int HighestHeroLevel(this GamerDetailData detail) =>
        detail.HeroInfos.Select(hero => hero.State == HeroState.UnHired ? 0 : hero.CurrentLevel).DefaultIfEmpty().Max();

    /// <summary>Whether a stage of a quest was passed. The last one counts once its boss is beaten.</summary>
    public static bool HavePassBossFight(this GamerDetailData detail, int questID, int stage) =>
        detail.QuestProgressInfos.Find(info => info.DataID == questID) is { } quest
        && QuestProgressInfoHelper.HavePassBossFight(quest, stage);

    /// <summary>
    /// Whether the player has the building at the given level or higher: level 3 satisfies a demand
    /// for 2. A demand for level 0 still requires the building itself, so one that isn't in the
    /// list fails it.
    /// </summary>
    public static bool HasBuilding(this IPlayerState player, int id, int level) =>
        player.DetailData.BuildingInfos.Exists(building => building.DataID == id && building.Level >= level);

    /// <summary>Whether the player already has what the reward would give.</summary>
    public static bool HasOwnContent(this IPlayerState player, GamerCommand command) =>
        command.Type switch
        {
            GamerCommandType.Unlock_Hero => player.DetailData.HeroInfos.Exists(hero => hero.DataID == command.Value),
            GamerCommandType.Unlock_Blueprints => player.GetUnlockedBlueprintInfo(command.Value) != null,
            GamerCommandType.Add_Avatar => player.DetailData.AvatarInfos.Exists(part =>
                part.DataID == command.Value && part.Source != null
            ),
            GamerCommandType.Add_AvatarIcon => player.DetailData.OwnAvatarIcons.Contains(command.Value)
                && ConfigCache.AvatarIconSourceArray.GetBySourceID(command.Value) != null,
            GamerCommandType.Add_Hero_Avatar => player.DetailData.HeroInfos.Exists(hero =>
                hero.DataID == command.Target && hero.UnlockedAvatarIDList.Contains(command.Value)
            ),
            GamerCommandType.Add_ShopAvatar => player.DetailData.OwnShopAvatars.ContainsKey(command.Value),
            _ => false,
        };
}
