namespace Morvex;

// Sorts the parts and portraits that the player can choose from, and describes how they are earned.
public sealed partial class Gamer
{
    /// <summary>Updates what the player can wear and earn. Call once a new player has chosen a name and a gender.</summary>
    public void RenewLooks()
    {
        ReleaseAvatarConditionChecker();
        ReleaseAvatarIconConditionChecker();
        InitAvatarConditionChecker();
        InitAvatarIconConditionChecker();
        InitEditingAvatarSource();
    }

    public bool NeedSaveEditingAvatar => GetNeedSaveAvatarSource().Count > 0;

    public List<AvatarSource> GetSortAvatarSourceList() => Shelved(GetAvatarSourceListByGender(), HasOwn);

    public List<AvatarIconSource> GetSortAvatarIconSourceList(AvatarIconType type) =>
        Shelved(GetAvatarIconSourceListByGender().Where(icon => icon.Type == type), HasOwn);

    /// <summary>Sorts owned looks first, then those for gems, those for coins, those to be earned, and those from other sources.</summary>
    static List<T> Shelved<T>(IEnumerable<T> rows, Func<T, bool> owned)
        where T : ILook
    {
        var all = rows.ToList();
        var rest = all.FindAll(row => !owned(row) && !row.hideItem);
        return
        [
            .. all.Where(owned),
            .. rest.Where(row => row.CanBuy && row.CostCurrency != 0).OrderBy(row => row.CostCoin),
            .. rest.Where(row => row.CanBuy && row.CostCurrency == 0),
            .. rest.Where(row => !row.GotFromSpecial && row.IsEarned()),
            .. rest.Where(row => row.GotFromSpecial),
        ];
    }

    public string GetConditionDescription(GameCondition condition)
    {
        int wanted = condition.Param1;
        return condition.Type switch
        {
            GameConditionType.ShopKeeper_Level => MultiStringHelper.Format("GameConditionType_ShopKeeperLevel", Level + 1, wanted + 1),
            GameConditionType.HiredHero_ID => MultiStringHelper.Format("GameConditionType_HiredHero", MultiStringHelper.HeroName(wanted)),
            GameConditionType.HiredWorker_ID => MultiStringHelper.Format(
                "GameConditionType_HiredWorker",
                MultiStringHelper.WorkerName(wanted)
            ),
            GameConditionType.ThroughQuestBoss_QuestID_StageID => MultiStringHelper.Format(
                "GameConditionType_ThroughQuestBoss",
                MultiStringHelper.QuestMapName(wanted),
                condition.Param2
            ),
            GameConditionType.BussinessIncome_Count => MultiStringHelper.Format("GameConditionType_IncomeCount", wanted),
            GameConditionType.Blueprint_Count => MultiStringHelper.Format("GameConditionType_BlueprintCount", wanted),
            GameConditionType.HireHero_Count => MultiStringHelper.Format("GameConditionType_HireHeroCount", wanted),
            GameConditionType.QuestSucceed_Count => MultiStringHelper.Format("GameConditionType_QuestSucceedCount", wanted),
            GameConditionType.ExcitedSold_Count => MultiStringHelper.Format("GameConditionType_ExcitedSoldCount", wanted),
            _ => "",
        };
    }
}
