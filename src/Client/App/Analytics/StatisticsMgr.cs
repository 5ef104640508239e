/*
 * Gives game code one method per player action and turns the call into a named report with key and
 * value facts. Event sends the `event` kind, Equipment fills in the facts that gaining and losing
 * a piece share, and the gem methods at the end report under the `gems` kind directly. They reach
 * the service through Service, which the account and mission reports use too. Event names and keys
 * end up in the records, so renaming one changes what a reader of them finds.
 */
namespace Morvex;

/// <summary>Reports what players do, under the event names that the analytics service expects. Safe to call when no service is running.</summary>
public static partial class StatisticsMgr
{
    /// <summary>
    /// Looked up on each use, so a service registered later is picked up at once, and null simply
    /// means that nothing is sent.
    /// </summary>
    static IAnalytics? Service => Host.Find<IAnalytics>();

    /// <summary>
    /// The callers build the facts before this null check, so their arguments must be valid even
    /// when no service runs. Values should be integers, booleans or strings: FileAnalytics writes
    /// other types through ToString.
    /// </summary>
    static void Event(string name, params ReadOnlySpan<(string Key, object Value)> parameters) =>
        Service?.Report("event", name, parameters);

    // ---- the shop and its goods

    public static void SetShopLevel(int level) => Event("OnShopLevelChanged", ("Level", level));

    /// <summary>
    /// The change comes first and may be negative; Init passes the difference and then the new
    /// value.
    /// </summary>
    public static void SetShopValue(long change, long final) => Event("OnShopValueChanged", ("ChangeValue", change), ("FinalValue", final));

    /// <summary>
    /// The reason is sent by its enum name rather than as a number, so renaming a GainSource member
    /// alters the records.
    /// </summary>
    public static void OnCoinChanged(int change, long final, GainSource reason) =>
        Event("OnCoinChanged", ("ChangeValue", change), ("FinalValue", final), ("Reason", $"{reason}"));

    public static void OnSpecUpgradeItemChanged(UpgradeToolType type, int change, int final, GainSource reason) =>
        Event("OnSpecUpgradeItemChanged", ("Type", $"{type}"), ("ChangeValue", change), ("FinalValue", final), ("Reason", $"{reason}"));

    public static void OnGetBlueprint(int id, GainSource reason) => Event("OnGetBlueprint", ("ID", id), ("Reason", $"{reason}"));

    public static void OnGetShopAvatar(int id, GainSource reason) => Event("OnGetShopAvatar", ("ID", id), ("Reason", $"{reason}"));

    /// <summary>
    /// Reports the number owned after the gain, not how many were added.
    /// </summary>
    public static void OnGetProductSlot(int finalOwn) => Event("OnGetProductSlot", ("FinalOwn", finalOwn));

    public static void OnGetQuestSlot(int finalOwn) => Event("OnGetQuestSlot", ("FinalOwn", finalOwn));

    public static void OnGetEquipment(EquipmentInfo piece, GainSource reason) => Equipment("OnGetEquipment", piece, reason);

    public static void OnLoseEquipment(EquipmentInfo piece, GainSource reason) => Equipment("OnLoseEquipment", piece, reason);

    public static void OnBuyReceptionDesk(int id) => Event("OnBuyReceptionDesk", ("ReceptionDeskID", id));

    /// <summary>
    /// A piece without a source is still reported, with its DataID and an empty name.
    /// </summary>
    static void Equipment(string name, EquipmentInfo piece, GainSource reason) =>
        Event(name, ("ID", piece.DataID), ("Name", piece.Source?.SourceName ?? ""), ("Reason", $"{reason}"));

    // ---- the town, festivals and the lottery

    public static void OnTownEventBegin(int id, string name) => Event("OnTownEventBegin", ("ID", id), ("Name", name));

    /// <summary>
    /// Uses the keys EventID and EventName where OnTownEventBegin uses ID and Name, so a reader
    /// that pairs the two has to map them.
    /// </summary>
    public static void OnTownEventComplete(int id, string name) => Event("OnTownEventComplete", ("EventID", id), ("EventName", name));

    public static void OnGetFirstChargeReward() => Event("OnGetFirstChargeReward");

    public static void OnBoughtLottery(string name, int times, bool usingGem) =>
        Event("OnBoughtLottery", ("LotteryName", name), ("Times", times), ("UsingGem", usingGem));

    /// <summary>
    /// The records call this event OnStepFestivalTask, unlike the method, so search them for that
    /// name.
    /// </summary>
    public static void OnGetFestivalTask(int festivalID, string name, int step) =>
        Event("OnStepFestivalTask", ("FestivalID", festivalID), ("TaskName", name), ("StepIndex", step));

    public static void OnExchangeFestivalReward(int festivalID, int goodsIndex) =>
        Event("OnExchangeFestivalReward", ("FestivalID", festivalID), ("GoodsIndex", goodsIndex));

    public static void OnPlayFestivalTurnTable(int festivalID, bool free) =>
        Event("OnPlayFestivalTurnTable", ("FestivalID", festivalID), ("IsFree", free));

    // ---- guilds and factions

    public static void OnJoinFirm(int id, string name) => Event("OnJoinFirm", ("FirmID", id), ("FirmName", name));

    /// <summary>
    /// Carries no FirmID, since the caller passes only the name.
    /// </summary>
    public static void OnCreateFirm(string name) => Event("OnCreateFirm", ("FirmName", name));

    public static void OnApplyFirmMember(int id) => Event("OnApplyFirmMember", ("FirmID", id));

    public static void OnPermitJoinFirm(int id, int applicant) => Event("OnPermitJoinFirm", ("FirmID", id), ("ApplicantID", applicant));

    public static void OnRefuseJoinFirm(int id, int applicant) => Event("OnRefuseJoinFirm", ("FirmID", id), ("ApplicantID", applicant));

    public static void OnErrorOperateFirmApplicant(int id, int applicant, string reason) =>
        Event("OnErrorOperateFirmApplicant", ("FirmID", id), ("ApplicantID", applicant), ("Reason", reason));

    public static void OnAutoJoinFirm(int id) => Event("OnAutoJoinFirm", ("FirmID", id));

    public static void OnLeaveFirm(int id) => Event("OnLeaveFirm", ("FirmID", id));

    /// <summary>
    /// The member goes out as TargetUserID, whereas applicants are sent as ApplicantID.
    /// </summary>
    public static void OnKickOffFirmMember(int id, int member) => Event("OnKickOffFirmMember", ("FirmID", id), ("TargetUserID", member));

    public static void OnAssignFirmMissionStartOffHero(int heroID) => Event("OnAssignFirmMissionStartOffHero", ("HeroID", heroID));

    public static void OnAssignFirmMissionReinforceHero(int heroID) => Event("OnAssignFirmMissionReinforceHero", ("HeroID", heroID));

    public static void OnDonateAppealLegionOrder(int item, int count, int receiver) =>
        Event("OnDonateAppealLegionOrder", ("ItemID", item), ("SubmitCount", count), ("TargetUserID", receiver));

    // ---- the raid

    public static void OnSubmitEvilWarMaterial(int contribution) => Event("OnSubmitEvilWarMaterial", ("GainContribution", contribution));

    public static void OnGetEvilWarPrepareStageRewardSucceed(int stage) =>
        Event("OnGetEvilWarPrepareStageRewardSucceed", ("StageIndex", stage));

    public static void OnGetEvilWarBattleStageRewardSucceed(int stage) =>
        Event("OnGetEvilWarBattleStageRewardSucceed", ("StageIndex", stage));

    public static void OnGetEvilWarPrepareFinalRewardSucceed() => Event("OnGetEvilWarPrepareFinalRewardSucceed");

    public static void OnGetEvilWarBattleFinalRewardSucceed() => Event("OnGetEvilWarBattleFinalRewardSucceed");

    /// <summary>
    /// The contribution is sent whether or not the battle succeeded, so it has to be read together
    /// with Succeed. The level goes out by its enum name.
    /// </summary>
    public static void OnJoinEvilBattle(EvilWarBattleLevel level, int heroes, int power, bool succeed, int contribution) =>
        Event(
            "OnJoinEvilBattle",
            ("Level", $"{level}"),
            ("HeroNum", heroes),
            ("TeamPower", power),
            ("Succeed", succeed),
            ("SucceedContribution", contribution)
        );

    // ---- gems

    public static void OnRewardCurrency(int amount, string reason) =>
        Service?.Report("gems", "reward", ("Amount", amount), ("Reason", reason));

    /// <summary>
    /// The argument order isn't that of the record: a call with 60, "Umbrella" and 3 sends Item
    /// "Umbrella", Count 3 and Price 60. Swapping the two integers would still compile.
    /// </summary>
    public static void OnCostCurrency(int currencyCount, string itemName, int itemCount) =>
        Service?.Report("gems", "purchase", ("Item", itemName), ("Count", itemCount), ("Price", currencyCount));
}
