using System.Runtime.CompilerServices;

namespace Morvex;

/// <summary>Events about the player. Subscriptions last across logins, until they are removed.</summary>
public sealed partial class Gamer
{
    sealed class Subscribers : Dictionary<string, object>;

    static Callback<T> Find<T>([CallerMemberName] string name = "")
        where T : Delegate
    {
        var all = Host.Get<Subscribers>();
        if (!all.TryGetValue(name, out var found))
            all[name] = found = new Callback<T>();
        return (Callback<T>)found;
    }

    public static Callback<Action<int>> DelegateOnLoginAccount => Find<Action<int>>(); // user id
    public static Callback<Action<string, int>> DelegateOnNewGamer => Find<Action<string, int>>(); // server id, user id
    public static Callback<Action<string>> DelegateOnChangeRoleName => Find<Action<string>>(); // role name
    public static Callback<Action<string, int>> DelegateOnLoginGameServer => Find<Action<string, int>>(); // server id, user id
    public static Callback<Action> DelegateOnLogout => Find<Action>();
    public static Callback<Action<string, int, string, bool>> DelegateOnCreateNewRole => Find<Action<string, int, string, bool>>(); // server id, user id, role name, male
    public static Callback<Action> DelegateOnEnterGamer => Find<Action>();
    public static Callback<Action<FurnitureType, int, string, GainSource>> DelegateOnGetFurniture =>
        Find<Action<FurnitureType, int, string, GainSource>>(); // table id, table row name
    public static Callback<Action<int>> DelegateOnKeeperLevelup => Find<Action<int>>(); // new shopkeeper level
    public static Callback<Action<int>> DelegateOnShopLevelup => Find<Action<int>>(); // new shop level
    public static Callback<Action<long, long>> DelegateOnShopValueChange => Find<Action<long, long>>(); // new shop value, old shop value
    public static Callback<Action<int, int, GainSource>> DelegateOnOwnEquipmentChanged => Find<Action<int, int, GainSource>>(); // equipment id, count change
    public static Callback<Action<int, int>> DelegateOnWorkerLevelChanged => Find<Action<int, int>>(); // worker id, new level
    public static Callback<Action<int, int>> DelegateOnHeroLevelChanged => Find<Action<int, int>>(); // hero id, new level
    public static Callback<Action<long, GainSource>> DelegateOnCoinChanged => Find<Action<long, GainSource>>(); // new coin balance
    public static Callback<Action<int, GainSource>> DelegateOnCurrencyChanged => Find<Action<int, GainSource>>(); // new gem balance
    public static Callback<Action<PurchaseInfo>> DelegateOnPurchaseCompleted => Find<Action<PurchaseInfo>>();
    public static Callback<Action<int, bool, bool, int, int>> DelegateOnQuestComplete => Find<Action<int, bool, bool, int, int>>(); // quest id, boss fight, success, seconds since the quest started, completion count
    public static Callback<Action<TaskGroup, int, string>> DelegateOnTaskBegin => Find<Action<TaskGroup, int, string>>(); // task id, task row name
    public static Callback<Action<TaskGroup, int, string>> DelegateOnTaskComplete => Find<Action<TaskGroup, int, string>>(); // task id, task row name
    public static Callback<Action<TaskGroup, int, string>> DelegateOnTaskCancel => Find<Action<TaskGroup, int, string>>(); // task id, task row name
    public static Callback<Action<GamerFestival>> DelegateOnUpdateFestivalData => Find<Action<GamerFestival>>();
    public static Callback<Action<int, string>> DelegateOnExpiredFestival => Find<Action<int, string>>(); // festival id, festival name
    public static Callback<Action> DelegateOnAdrionInfoChange => Find<Action>();
    public static Callback<Action<int>> DelegateOnWorkerLevelChange => Find<Action<int>>(); // worker id
    public static Callback<Action<StoreOrderInfo>> DelegateOnAddStoreOrderInfo => Find<Action<StoreOrderInfo>>();
    public static Callback<Action<CustomerInfo>> DelegateOnAddCustomerInfo => Find<Action<CustomerInfo>>();
    public static Callback<Action<StoreOrderInfo, bool>> DelegateOnRemoveStoreOrderInfo => Find<Action<StoreOrderInfo, bool>>(); // accepted
    public static Callback<Action<CustomerInfo, ShoppingResultType>> DelegateOnRemoveCustomerInfo =>
        Find<Action<CustomerInfo, ShoppingResultType>>();
    public static Callback<Action> DelegateOnExciteStatusChange => Find<Action>();
    public static Callback<Action<List<VipGuardianInfo>>> DelegateChangeVipGuardians => Find<Action<List<VipGuardianInfo>>>();
    public static Callback<Action<SplitDecorationInfo>> DelegateUpdateMySplitDecorationInfo => Find<Action<SplitDecorationInfo>>();
    public static Callback<Action<PurchaseInfo>> DelegateOnGetNewPurchase => Find<Action<PurchaseInfo>>();
    public static Callback<Action<PurchaseInfo>> DelegateOnRequestPlatformPurchase => Find<Action<PurchaseInfo>>();
    public static Callback<Action<ItemInfo>> DelegateOnItemChanged => Find<Action<ItemInfo>>();
    public static Callback<Action<BufferType, bool>> DelegateOnBufferChanged => Find<Action<BufferType, bool>>(); // added
    public static Callback<Action<WorkerInfo>> DelegateOnWorkerInfoChanged => Find<Action<WorkerInfo>>();
    public static Callback<Action<HeroInfo>> DelegateOnHeroInfoChanged => Find<Action<HeroInfo>>();
    public static Callback<Action> DelegateOnVipGuardianChange => Find<Action>();
    public static Callback<Action> DelegateOnBusinessChange => Find<Action>();
    public static Callback<Action<TaskInfo>> DelegateOnChallengeInfoChange => Find<Action<TaskInfo>>();
    public static Callback<Action> DelegateOnNewWeekChallenge => Find<Action>();
    public static Callback<Action> DelegateOnWeekChallengeRewardGet => Find<Action>();
    public static Callback<Action<AchieveInfo>> DelegateOnAchieveInfoChange => Find<Action<AchieveInfo>>();
    public static Callback<Action<int, bool>> DelegateOnGetBusinessLvReward => Find<Action<int, bool>>(); // level, free track
    public static Callback<Action<SoulEquipInfo>> DelegateOnSoulEquipChange => Find<Action<SoulEquipInfo>>();
    public static Callback<Action> DelegateOnSecretInfoChange => Find<Action>();
    public static Callback<Action<bool>> DelegateOnSecretShopRenew => Find<Action<bool>>(); // gem shop
    public static Callback<Action<SecretEnvironmentInfo>> DelegateOnSecretMapChanged => Find<Action<SecretEnvironmentInfo>>();
    public static Callback<Action<SecretCellData>> DelegateOnSecretSecretCellDataChanged => Find<Action<SecretCellData>>();

    internal static void RaiseLogout() => DelegateOnLogout.Raise(static call => call());

    /// <summary>Adds the handlers that every build has. Call once, at the start of the program.</summary>
    public static void AddDefaultDelegates()
    {
        DelegateOnLogout.Add(() =>
        {
            if (MorvexConfig.GetAuthorizeType() == "")
                ClientUi.Instance.Logout(); // else the channel's own logout comes first
        });
        DelegateOnNewGamer.Add((server, user) => Log.Info($"OnNewGamer, serverID: {server}, userID: {user}"));
        DelegateOnChangeRoleName.Add(name => Log.Info($"OnChangeRoleName, {name}"));
        DelegateOnLoginGameServer.Add((server, user) => Log.Info($"OnLogin, serverID: {server}, userID: {user}"));
        DelegateOnCreateNewRole.Add(
            (server, user, name, male) => Log.Info($"OnCreateNewRole, serverID:{server}, userID:{user}, name:{name}, male: {male}")
        );
        DelegateOnEnterGamer.Add(() => Log.Info("OnEnterGamer"));
        DelegateOnGetNewPurchase.Add(purchase => Log.Info($"New purchase {purchase.ID}"));
    }
}
