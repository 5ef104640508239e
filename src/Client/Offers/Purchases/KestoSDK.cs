namespace Morvex;

/// <summary>The second publisher, who only signs players in.</summary>
public sealed class KestoSDK : NativeBridge
{
    sealed class Payment
    {
        public Action<bool>? Done;
    }

    static Action<bool>? _purchaseCallback
    {
        get => Host.Get<Payment>().Done;
        set => Host.Get<Payment>().Done = value;
    }

    public static void Purchase(PurchaseInfo order, Action<bool> callback)
    {
        _purchaseCallback = callback;
        Gamer.DelegateOnRequestPlatformPurchase.Raise(call => call(order));
    }

    /// <summary>Nothing to do: this publisher opens its own form and asks for no role.</summary>
    public void Login() { }

    public void SetRoleAndServerId(string roleID, string serverID) { }

    // ---- called by the native side

    public void OnLogin(string val)
    {
        Log.Info("OnLogin");
        if (val != "")
            Netware.Instance.LoginByKestonia(KestoSDKUserInfo.CreateFromJSON(val).accessToken ?? "", MorvexConfig.GetServerListTag("", ""));
    }

    public void OnLogout(string val) => GameController.Instance.Logout();

    public void OnPurchaseSucceed(string val) => End(true);

    public void OnPurchaseFailed(string val) => End(false);

    static void End(bool paid)
    {
        Log.Info(paid ? "OnPurchaseSucceed" : "OnPurchaseFailed");
        _purchaseCallback?.Invoke(paid);
    }
}
