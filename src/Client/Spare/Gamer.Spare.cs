/*
 * Answers questions about a player's progress and makes small changes to it: quests, equipment,
 * heroes, avatar parts and crafting needs. The state lives mainly in `DetailData` and
 * `myEquipments`, and the game's rules come from ConfigCache. Several equipment lookups are
 * GetEquipments with fixed flags for better, worn, unsellable and locked pieces.
 * EquipmentBriefList is a stored summary: it doesn't follow later changes to the equipment until
 * one of its two update methods rebuilds it.
 */
namespace Morvex;

// Ready for use, but nothing calls these at present.
public sealed partial class Gamer
{
    /// <summary>
    /// A bin that is owned but not placed doesn't count.
    /// </summary>
    public bool hasPlacedResourceBin(ResourceType type) =>
        DetailData.ResourceBinInfos.Exists(bin => bin.Placed && bin.GetSourceType() == type);

    /// <summary>
    /// Adds the time saved in the prepare stage to the seconds saved by reinforcing. Without a
    /// FirmMission the result is zero.
    /// </summary>
    public TimeSpan MissionEarlyCompleteTotalSaveTime =>
        FirmMission is { } mission ? mission.PrepareStageSavedTimeSpan + TimeSpan.FromSeconds(ReinforceSavedSeconds) : default;

    public bool isMaxBusinessLevel => Pass.IsAtTop;

    public int CurBusinessLevelBadge => Pass.BadgesInStep;

    public int NextBusinessLevelNeedBadge => Pass.StepNeeds;

    /// <summary>
    /// False if there is no current cell, if the cell has no battle task, or if that task is
    /// already passed.
    /// </summary>
    public bool InSecretBattle => CurSecretGameCell?.battletask is { passed: false };

    /// <summary>
    /// Compares the dates only, so the time of day doesn't matter on either side. Returns null if
    /// the month has no entry for that day.
    /// </summary>
    public SignInInfo? GetSignInInfo(DateTime utcDate) => MonthSignInInfos.Find(info => info.UtcDate.Date == utcDate.Date);

    public DateTime LastGotAccumulateLoginRewardDate => DetailData.LastAccumulateLoginUtcTime;

    /// <summary>
    /// Without event info the target is 0, so the result is true even if no reward was ever
    /// collected.
    /// </summary>
    public bool HasGotAllAccumulateLoginRewards => GotAccumulateLoginRewardCount >= (AccumulateLoginEvtInfo?.Rewards.Count ?? 0);

    /// <summary>
    /// The number behind the craft type is the index into the worker's values.
    /// </summary>
    public int getLastAssignedSkillValue(int workerID, CraftType type) => WorkerSkillLastAssigned[workerID][(int)type];

    public void AddSpecUpgradeItem(UpgradeToolType type, int count)
    {
        // Creates the entry when a type is first added, so callers need not prepare it. Both
        // counters then grow by the same amount.
        if (!DetailData.UpgradeToolsInfo.TryGetValue(type, out var info))
            DetailData.UpgradeToolsInfo[type] = info = new();
        info.CurrentCount += count;
        info.IncomeCount += count;
    }

    public int GetHaveAssignedStoreOrderCount() => DetailData.StoreOrderInfos.Count(order => order.State != StoreOrderState.NotAssigned);

    public void ClearQuestSlot(int slotIndex)
    {
        // A slot that GetQuestSlot doesn't find is ignored.
        if (GetQuestSlot(slotIndex) is { } slot)
            ClearQuestSlot(slot);
    }

    public void UnlockQuest(int questID)
    {
        // Skips quests that already have an entry and IDs that the configuration doesn't know, so
        // a repeated call adds no duplicate.
        if (GetQuestInfo(questID) == null && ConfigCache.QuestConfig.Quests.GetBySourceID(questID) != null)
            DetailData.QuestProgressInfos.Add(new() { DataID = questID });
    }

    /// <summary>Returns the first matching piece, or null if there is none or the kind is locked and `includeLocked` is false.</summary>
    public EquipmentInfo? GetEquipment(
        int id,
        Quality quality,
        bool includeBetterQuality,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) =>
        !includeLocked && this.isLockedNotForSale(id, quality)
            ? null
            : this.GetEquipments(id, quality, includeBetterQuality, includeEquiping, includeCanntSale, includeLocked: true)
                .FirstOrDefault();

    /// <summary>
    /// Searches this quality and better. If nothing matches, DefaultIfEmpty supplies the default
    /// Quality, because Max would throw on an empty sequence. A caller can't tell that result from
    /// a real piece of the default quality.
    /// </summary>
    public Quality GetOwnEquipmentBestQuality(int id, Quality quality, bool includeEquiping, bool includeCanntSale, bool includeLocked) =>
        this.GetEquipments(id, quality, true, includeEquiping, includeCanntSale, includeLocked)
            .Select(piece => piece.eQuality)
            .DefaultIfEmpty()
            .Max();

    public List<EquipmentInfo> GetEquipmentsByTypeZone(EquipmentType type1, EquipmentType type2) =>
        this.GetEquipmentsByTypeRange(type1, type2, includeEquiping: false, includeCanntSale: true, includeLocked: true);

    /// <summary>Returns all pieces that nobody wears.</summary>
    public List<EquipmentInfo> GetTotalEquipments() => myEquipments.FindAll(piece => !piece.HaveEquipped);

    /// <summary>Returns the pieces of this quality or better that nobody wears, lowest quality first.</summary>
    public List<EquipmentInfo> GetUnEquipedEquipmentInfos(int id, Quality quality) =>
        [
            .. this.GetEquipments(
                    id,
                    quality,
                    includeBetterQuality: true,
                    includeEquiping: false,
                    includeCanntSale: true,
                    includeLocked: true
                )
                .OrderBy(piece => piece.eQuality),
        ];

    /// <summary>
    /// Counts better pieces too, unlike getSameQualityEquipmentCount, which wants the exact quality
    /// and includes worn pieces.
    /// </summary>
    public int getUnEquipedEquipmentCount(int id, Quality quality) => GetUnEquipedEquipmentInfos(id, quality).Count;

    /// <summary>Number of pieces of exactly this quality, including worn ones.</summary>
    public int getSameQualityEquipmentCount(int id, Quality quality) =>
        myEquipments.Count(piece => piece.DataID == id && piece.eQuality == quality);

    /// <summary>
    /// The result follows the order of `myEquipments`, not that of `uids`. Unknown IDs are ignored,
    /// and an ID listed twice still gives its piece once.
    /// </summary>
    public List<EquipmentInfo> GetEquipListByUID(List<long> uids) => myEquipments.FindAll(piece => uids.Contains(piece.UID));

    public void DeleteEquippingEquipment(int heroID, int slot, GainSource source, bool hold = false) =>
        Delete(this.GetEquippingEquipment(heroID, slot), source, hold);

    /// <summary>Number of pieces of each kind, most expensive first, for lists that show each kind once.</summary>
    public List<KeyValuePair<EquipmentKey, int>> EquipmentBriefList { get; private set; } = [];

    public List<KeyValuePair<EquipmentKey, int>> Get_EquipmentBriefList() => EquipmentBriefList;

    /// <summary>
    /// Groups the pieces by key, so three of one kind and one of another give two entries with
    /// counts 3 and 1. The order follows the price of a single piece, not of the group. The types
    /// must be distinct, or the pieces of a repeated type are counted again; the hero version below
    /// ensures this with Distinct. The result is a new list, so one fetched earlier keeps its old
    /// contents.
    /// </summary>
    public void UpdateEquipmentBriefListByTypeList(IEnumerable<EquipmentType> types) =>
        EquipmentBriefList = [
            .. types
                .SelectMany(type => GetEquipmentsByType(type, includeEquiping: false, includeCanntSale: false, includeLocked: false))
                .GroupBy(piece => piece.Key)
                .OrderByDescending(kind =>
                    GameFormula.getEquipmentPriceInDeatailShow(
                        kind.Key.DataID,
                        kind.Key.eQuality,
                        this.GetUnlockedBlueprintInfo(kind.Key.DataID)
                    )
                )
                .Select(kind => KeyValuePair.Create(kind.Key, kind.Count())),
        ];

    /// <summary>Fills the brief list with what a hero can wear in this slot, or in any slot if it is -1.</summary>
    public void UpdateEquipmentBriefListByHerosEquipmentHobby(HeroSource hero, int slot = -1) =>
        UpdateEquipmentBriefListByTypeList(
            (slot < 0 ? hero.Hobbies : hero.GetSlotHobbyData(slot) ?? []).Select(entry => entry.Equipment).Distinct()
        );

    /// <summary>
    /// Drops the whole entry whatever its count, and changes the list in place, so code that holds
    /// the list sees the removal.
    /// </summary>
    public void RemoveFromEquipmentBriefList(EquipmentKey key) => EquipmentBriefList.RemoveAll(kind => kind.Key == key);

    public List<HeroInfo> HerosInfo => DetailData.HeroInfos;

    public int GetHiredHeroCount() => DetailData.HeroInfos.Count(hero => hero.State != HeroState.UnHired);

    /// <summary>
    /// Takes the first hero in list order that is normal and not excluded by `without`, or null if
    /// there is none.
    /// </summary>
    public HeroInfo? GetFirstReadyHero(IReadOnlyCollection<int> without) =>
        DetailData.HeroInfos.Find(hero => !without.Contains(hero.DataID) && hero.isNormal);

    /// <summary>True if the player hasn't completed the quest yet.</summary>
    public bool IsFirstPass(int questID) => GetQuestProgressInfo(questID) is not { CompletionCount: > 0 };

    /// <summary>Adds the part to the player's wardrobe and puts it on. Payment is up to the caller.</summary>
    public void BuyAvatar(int id)
    {
        // An ID without a row in the avatar table changes nothing. The row also tells which part
        // of the figure the avatar belongs to.
        if (ConfigCache.AvatarSourceArray.GetBySourceID(id) is not { } row)
            return;
        AddNewAvatar(new() { DataID = id });
        UpdateAvatar(row.PartIndex, id, 0);
    }

    public bool NeedPayEditingAvatar => GetNeedPayAvatarSource().Count > 0;

    public bool NeedSaveOrPayEditingAvatar => NeedSaveEditingAvatar || NeedPayEditingAvatar;

    /// <summary>
    /// For callers that only need the yes or no; the three lists are still built and then dropped.
    /// </summary>
    public bool CheckLackRequirementStuff(BlueprintsInfo blueprint) => CheckLackRequirementStuff(blueprint, out _, out _, out _);

    /// <summary>Returns true if material for one piece is missing, and lists what is missing.</summary>
    public bool CheckLackRequirementStuff(
        BlueprintsInfo blueprint,
        out List<ResourceValueSourceEntity> lackResourcesRequirements,
        out List<IDValueSourceEntity> lackSpecialResRequirements,
        out List<RequireEquipmentSourceEntity> lackEquipmentsRequirements
    )
    {
        lackResourcesRequirements = blueprint.RequireResources.FindAll(need => this.getResourceCount(need.Type) < need.Value);
        // An entry with an ID below 1 stands for no requirement and can't be missing. The
        // equipment check below follows the same rule.
        lackSpecialResRequirements = blueprint.RequireSpecialResources.FindAll(need =>
            need.ID >= 1 && this.getSpecResourceCount(need.ID) < need.Value
        );
        lackEquipmentsRequirements = blueprint.RequireEquipments.FindAll(need =>
            need.ID >= 1 && this.SpareOrBetter(need.ID, need.eQuality).Count < need.Count
        );
        // The three counts are added, so a single missing item of any sort is enough for true.
        return lackResourcesRequirements.Count + lackSpecialResRequirements.Count + lackEquipmentsRequirements.Count > 0;
    }

    /// <summary>True if crafting would use up a piece of Epic quality or better.</summary>
    public bool CheckHighLevelEquipStuff(BlueprintsInfo blueprint) =>
        blueprint.RequireEquipments.Exists(need =>
        {
            // Compares the need with the pieces below Epic. If 3 are needed and 2 of 4 fitting
            // pieces are Epic, only 2 ordinary ones remain and the result is true. With 1 Epic
            // piece the 3 ordinary ones suffice and it is false. Without any Epic piece it is
            // false, even if there are too few pieces.
            var parts = this.SpareOrBetter(need.ID, need.eQuality);
            int precious = parts.Count(piece => piece.eQuality >= Quality.Epic);
            return precious > 0 && parts.Count - precious < need.Count;
        });

    /// <summary>
    /// For each required craft, the enhancement and the craft points together must reach the value.
    /// A blueprint without required crafts passes.
    /// </summary>
    public bool IsCraftSatisfy(BlueprintsInfo info) =>
        Array.TrueForAll(info.GetRequireCraftList(), craft =>
            this.GetCraftEnhancePercent(craft.Type) + DetailData.GetCraftPoint(craft.Type) >= craft.Value
        );

    /// <summary>
    /// False for a slot that doesn't exist as well as for one whose equipment ID is 0.
    /// </summary>
    public bool IsProductSlotUsing(int slotIndex) => GetProductSlot(slotIndex) is { EquipmentDataID: > 0 };

    /// <summary>Returns the machine's points in a craft, and the level of the best bench for it.</summary>
    public void CraftValue(CraftType crafttype, out int myvalue, out int benchlevel)
    {
        // Only the bench level is taken from this call; its points are discarded, and
        // Machine_CraftValue supplies them instead.
        GameCalculator.CraftValue(crafttype, DetailData, 0, out _, out benchlevel);
        myvalue = this.Machine_CraftValue(crafttype);
    }

    /// <summary>
    /// Gives the start of the server day that contains the current time, not the start of the next
    /// one.
    /// </summary>
    public DateTime TodayVipDailyRewardRefreshTime => SystemClock.ServerDayStart(SystemClock.UtcNow);

    public VipGuardianInfo? ActivedVipGuardianInfo(int id) => Vip.Guardian(id);

    /// <summary>
    /// Returns null if the configuration has no such bag.
    /// </summary>
    public static string? GetGoodsBagPurchaseID(int bag) => ConfigCache.GoodsBagConfig.GetBagBySourceID(bag)?.PurchaseItemID;

    /// <summary>Does nothing, because an upgrade can't be cancelled.</summary>
    public void UpgradeCancel(Workbench workbench) { }

    /// <summary>
    /// Adds a room on each call, so a second call with the same source gives a second entry.
    /// </summary>
    public WorkspaceInfo Add(WorkspaceSource source)
    {
        var room = new WorkspaceInfo { DataID = source.SourceID };
        DetailData.WorkspaceInfos.Add(room);
        return room;
    }
}
