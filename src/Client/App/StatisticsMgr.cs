namespace Morvex;

/// A service that collects how the game is played. A build without one reports nothing.
public interface IAnalytics
{
    void Event(string name, params ReadOnlySpan<(string Key, object Value)> parameters);
    void Reward(int gems, string reason);
    void Purchase(string item, int count, int gems);
}

/// Reports what players do, under the names that the service knows.
public static partial class StatisticsMgr
{
    static IAnalytics? Service => Host.Find<IAnalytics>();

    public static void OnCoinChanged(int change, long final, GainSource reason) =>
        Service?.Event("OnCoinChanged", ("ChangeValue", change), ("FinalValue", final), ("Reason", $"{reason}"));

    public static void OnSpecUpgradeItemChanged(UpgradeToolType type, int change, int final, GainSource reason) =>
        Service?.Event("OnSpecUpgradeItemChanged", ("Type", $"{type}"), ("ChangeValue", change), ("FinalValue", final), ("Reason", $"{reason}"));

    public static void OnRewardCurrency(int amount, string reason) => Service?.Reward(amount, reason);
    public static void OnCostCurrency(int currencyCount, string itemName, int itemCount) => Service?.Purchase(itemName, itemCount, currencyCount);

    public static void OnGetBlueprint(int id, GainSource reason) => Service?.Event("OnGetBlueprint", ("ID", id), ("Reason", $"{reason}"));
    public static void OnGetShopAvatar(int id, GainSource reason) => Service?.Event("OnGetShopAvatar", ("ID", id), ("Reason", $"{reason}"));
    public static void OnGetProductSlot(int finalOwn) => Service?.Event("OnGetProductSlot", ("FinalOwn", finalOwn));
    public static void OnGetQuestSlot(int finalOwn) => Service?.Event("OnGetQuestSlot", ("FinalOwn", finalOwn));
    public static void OnGetEquipment(EquipmentInfo piece, GainSource reason) => Equipment("OnGetEquipment", piece, reason);
    public static void OnLoseEquipment(EquipmentInfo piece, GainSource reason) => Equipment("OnLoseEquipment", piece, reason);

    static void Equipment(string name, EquipmentInfo piece, GainSource reason) =>
        Service?.Event(name, ("ID", piece.DataID), ("Name", piece.Source?.SourceName ?? ""), ("Reason", $"{reason}"));

    public static void OnAssignFirmMissionStartOffHero(int heroID) => Service?.Event("OnAssignFirmMissionStartOffHero", ("HeroID", heroID));
    public static void OnAssignFirmMissionReinforceHero(int heroID) => Service?.Event("OnAssignFirmMissionReinforceHero", ("HeroID", heroID));
    public static void OnGetFirstChargeReward() => Service?.Event("OnGetFirstChargeReward");
    public static void OnPlayFestivalTurnTable(int festivalID, bool free) => Service?.Event("OnPlayFestivalTurnTable", ("FestivalID", festivalID), ("IsFree", free));
    public static void OnGetFestivalTask(int festivalID, string name, int step) => Service?.Event("OnStepFestivalTask", ("FestivalID", festivalID), ("TaskName", name), ("StepIndex", step));
    public static void OnExchangeFestivalReward(int festivalID, int goodsIndex) => Service?.Event("OnExchangeFestivalReward", ("FestivalID", festivalID), ("GoodsIndex", goodsIndex));
    public static void OnEvilWar(string name, params ReadOnlySpan<(string, object)> parameters) => Service?.Event(name, parameters);
}
