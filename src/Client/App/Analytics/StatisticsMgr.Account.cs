/*
 * Turns login, level, shop and purchase events into reports. Init finds or creates the service,
 * starts it for two authorize types and hooks the reporting methods to Gamer's delegates. OnLogin
 * registers an Account, and from then on OfAccount tags each single fact with its ID; facts that
 * come before a login are dropped. A purchase gives two `charge` reports, request and success,
 * that share the order ID.
 */
using System.Globalization;

namespace Morvex;

/// <summary>Reports about the account, its server and its payments.</summary>
public static partial class StatisticsMgr
{
    /// <summary>The account that reports are about. Not set before the first login.</summary>
    sealed class Account(int id)
    {
        public string Id => $"{id}";
    }

    static Account? _account => Host.Find<Account>();

    /// <summary>
    /// Subscribes to the events that are reported. Call once per program start. Only publishers' builds start the service; others drop all reports.
    /// </summary>
    public static void Init()
    {
        // A service that is already registered is kept. Otherwise the file service is registered
        // even if it isn't started, and then drops the reports itself.
        var service = Service ?? Host.Set<IAnalytics>(new FileAnalytics(Path.Combine(Platform.Instance.DataFolder, "analytics.txt")));
        if (MorvexConfig.GetAuthorizeType() is "norvane" or "vantaro")
            service.Start(MorvexConfig.Active!.analyticsID, GameController.GetChannelName());
        Gamer.DelegateOnLoginAccount.Add(user => OnLogin(user, "unknow", 0));
        Gamer.DelegateOnCreateNewRole.Add((_, _, _, male) => SetGender(male));
        Gamer.DelegateOnLoginGameServer.Add(
            (_, _) =>
            {
                OnChooseServer(LocalPlayer.LastSelectedServerID);
                SetLevel(Me.Level, startWithZero: true);
            }
        );
        Gamer.DelegateOnShopLevelup.Add(SetShopLevel);
        // Going from 100 to 80 is reported as a change of -20 and a final value of 80.
        Gamer.DelegateOnShopValueChange.Add((value, old) => SetShopValue(value - old, value));
        Gamer.DelegateOnTaskBegin.Add(OnTaskBegin);
        Gamer.DelegateOnTaskComplete.Add(OnTaskSucceed);
        Gamer.DelegateOnRequestPlatformPurchase.Add(ChargeRequested);
        Gamer.DelegateOnPurchaseCompleted.Add(order => OnInAppPurchaseCurrencySucceed($"{order.ID}"));
    }

    static void OfAccount(string fact, object value)
    {
        if (_account is { } account)
            Service?.Report("account", account.Id, (fact, value));
    }

    public static void OnLogin(int userID, string username, int age)
    {
        var account = Host.Set(new Account(userID));
        Service?.Report("account", account.Id, ("Name", username), ("Age", age));
    }

    public static void SetGender(bool maleOrFemale) => OfAccount("Gender", maleOrFemale ? "male" : "female");

    public static void OnChooseServer(string serverID) => OfAccount("Server", serverID);

    /// <summary>
    /// With startWithZero the given level counts from 0, so 4 is reported as 5; otherwise it goes
    /// out unchanged.
    /// </summary>
    public static void SetLevel(int level, bool startWithZero) => OfAccount("Level", startWithZero ? level + 1 : level);

    // ---- real money

    static void ChargeRequested(PurchaseInfo order)
    {
        // The invariant culture makes the point the decimal separator whatever the device's
        // language. The cast cuts off the fraction, so "4.99" is sent as 4, and text that isn't a
        // number throws before the request is reported.
        int money = (int)
            float.Parse(
                PurchaseManager.PendingItemPaymentAmount(order.ItemType, order.ItemIdentifier, order.SourceID),
                CultureInfo.InvariantCulture
            );
        // Stays 0 for goods that aren't currency, and for a currency bag that the configuration
        // doesn't list.
        int gems =
            order.ItemType == PurchaseItemType.Currency
                ? ConfigCache.CurrencyBagSourceArray.GetBySourceID(order.SourceID)?.CurrencyCount ?? 0
                : 0;
        OnInAppPurchaseCurrencyRequest(
            $"{order.ID}",
            order.ItemIdentifier,
            money,
            "CNY",
            gems,
            $"{MorvexConfig.GetAuthorizeType()}_{Platform.Instance.Name}"
        );
    }

    public static void OnInAppPurchaseCurrencyRequest(string order, string product, int money, string currency, int gems, string payment) =>
        Service?.Report(
            "charge",
            "request",
            ("Order", order),
            ("Product", product),
            ("Amount", money),
            ("Currency", currency),
            ("Gems", gems),
            ("Payment", payment)
        );

    public static void OnInAppPurchaseCurrencySucceed(string order) => Service?.Report("charge", "success", ("Order", order));
}
