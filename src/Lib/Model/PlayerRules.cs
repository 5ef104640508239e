namespace Morvex.Lib;

/// What a player has reached and may use.
public static class PlayerRules
{
    /// The shopkeeper's level, counted from 0.
    public static int KeeperLevel(this IPlayerState player) => GamerLevelHelper.ExpToLevel(player.Exp);

    public static bool SatifyCondition(this IPlayerState player, GameCondition condition)
    {
        var detail = player.DetailData;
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

    /// Whether the rule of a skin or a reception desk is met.
    public static bool CheckUnlockSource(this IPlayerState player, UnlockSource unlock) =>
        unlock.Type switch
        {
            SourceUnlockType.None => true,
            SourceUnlockType.ByBuilding => player.HasBuilding(unlock.TargetID, unlock.TargetRequire),
            SourceUnlockType.ByKeeperLevel => player.KeeperLevel() >= unlock.TargetRequire,
            _ => false,
        };

    /// Whether a furniture design is still closed to the player.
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

    /// Whether a main task is done: it stands before the present one, or it is that one and was paid.
    public static bool HaveTaskCompleted(this GamerDetailData detail, int taskID)
    {
        if (detail.CurrentTask is not { } current)
            return false;
        foreach (var row in TaskSource.Chain)
        {
            if (row.SourceID == current.DataID)
                return row.SourceID == taskID && current.HaveGetRewards;
            if (row.SourceID == taskID)
                return true;
        }
        return false;
    }

    /// Of the heroes who are hired.
    public static int HighestHeroLevel(this GamerDetailData detail) =>
        detail.HeroInfos.Select(hero => hero.State == HeroState.UnHired ? 0 : hero.CurrentLevel).DefaultIfEmpty().Max();

    /// Whether a stage of a quest was passed. The last one is passed with its boss.
    public static bool HavePassBossFight(this GamerDetailData detail, int questID, int stage) =>
        detail.QuestProgressInfos.Find(info => info.DataID == questID) is { } quest
        && QuestProgressInfoHelper.HavePassBossFight(quest, stage);

    public static bool HasBuilding(this IPlayerState player, int id, int level) =>
        player.DetailData.BuildingInfos.Exists(building => building.DataID == id && building.Level >= level);

    /// Whether the player has already what the reward would give.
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
