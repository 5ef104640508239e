namespace Morvex;

/// <summary>The main publisher: accounts, payments, and the events for its attribution service.</summary>
public sealed class PellaroSDK : NativeBridge
{
    const string NameOfFuncLogin = "login",
        NameOfFuncLogout = "logout",
        NameOfFuncPay = "pay",
        NameOfUserInfo = "getuserinfo",
        NameOfEventLevelUp = "eventlevelup",
        NameOfEventRegister = "eventregister",
        NameOfEventPaySuccess = "eventpurchase",
        NameOfEventLogin = "eventlogin";

    sealed class Account
    {
        public bool Registered = true;
    }

    public static PellaroSDK? Instance => Host.Find<PellaroSDK>().Live();

    /// <summary>True if the player has registered, false if they use a guest account.</summary>
    public static bool isRegistedUser
    {
        get => Host.Get<Account>().Registered;
        private set => Host.Get<Account>().Registered = value;
    }

    protected override void OnCreate() => Host.Set(this);

    protected override void OnStart()
    {
        Gamer.DelegateOnLogout.Add(static () => Call(NameOfFuncLogout));
        Gamer.DelegateOnGetNewPurchase.Add(Pay);
        Gamer.DelegateOnKeeperLevelup.Add(EventLevelUp);
        Gamer.DelegateOnCreateNewRole.Add((_, _, _, _) => EventRegister());
        Gamer.DelegateOnLoginGameServer.Add((_, _) => EventLogin());
        Gamer.DelegateOnPurchaseCompleted.Add(EventPaySuccess);
    }

    protected override void OnDestroy()
    {
        if (Host.Find<PellaroSDK>() == this)
            Host.Forget<PellaroSDK>();
    }

    public void Login() => Call(NameOfFuncLogin);

    public void GetUserInfo() => Call(NameOfUserInfo);

    public static void Pay(PurchaseInfo order)
    {
        Log.Info($"pay: {order.ItemIdentifier}, tradeID: {order.ID}");
        Call(NameOfFuncPay, order.ItemIdentifier, order.ID, LocalPlayer.LastSelectedServerID);
        Gamer.DelegateOnRequestPlatformPurchase.Raise(call => call(order));
    }

    // ---- for the attribution service

    public void EventLevelUp(int playerLv) => Call(NameOfEventLevelUp, playerLv);

    public void EventRegister() => Call(NameOfEventRegister);

    public void EventLogin() => Call(NameOfEventLogin);

    public void EventPaySuccess(PurchaseInfo order) =>
        Call(NameOfEventPaySuccess, $"{order.ItemType}", order.ItemIdentifier, $"{order.SourceID}", (int)order.Price);

    // ---- called by the native side. Its answers hold tokens and names: none is logged.

    public void OnLoginSucceed(string result)
    {
        Log.Info("OnLoginSucceed");
        var user = PellaroUserInfo.CreateFromJSON(result);
        Netware.Instance.LoginByVantaro(user.openId ?? "", user.token ?? "", user.userName ?? "", MorvexConfig.GetServerListTag("", ""));
        GetUserInfo();
    }

    public void OnGetUserInfo(string userInfo)
    {
        Log.Info("OnGetUserInfo");
        isRegistedUser = !"guest".Equals(CurrentUserInfo.CreateFromJSON(userInfo).type, StringComparison.OrdinalIgnoreCase);
    }

    public void OnLogout(string userInfo)
    {
        Log.Info("OnLogout");
        GameController.Instance.Logout();
    }

    /// <summary>Ignored, because the server says how a payment ended.</summary>
    public void OnPayResult(string payInfo) => Log.Info("OnPayResult");
}
