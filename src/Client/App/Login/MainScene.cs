using System.Collections;
using JsonStructs;

namespace Morvex;

/// <summary>Runs the login scene: the player logs in, chooses a server and enters the game.</summary>
public sealed class MainScene : Component
{
    WindowLogin? _wndLogin;

    public static MainScene? Instance => Host.Find<MainScene>().Live();

    protected override void OnCreate() => Host.Set(this);

    protected override void OnStart()
    {
        Netware.Instance.EnableEcho = false;
        SystemUIHelper.InitScreenScale();
        AudioManager.TryPlayBGM(BGMType.Normal);
        Netware.Instance.AddDisconnectCallback(OnDisconnect);
        UIManager.Instance?.CloseAllWindowExclude(typeof(PanelLoading));
        Run(OpenWindows());
    }

    protected override void OnDestroy()
    {
        _wndLogin = null;
        Netware.Instance.RemoveDisconnectCallback(OnDisconnect);
    }

    IEnumerator OpenWindows()
    {
        var windows = UIManager.Instance!;
        WindowWaiting.Prepare();
        WindowLogin.Open(made =>
        {
            _wndLogin = made.Get<WindowLogin>();
            ShowLogin();
        });
        yield return Wait.Until(() => _wndLogin != null || !windows.OpenedWindows.Any(w => w.Type == typeof(WindowLogin)));
        PanelLoading.Close();
        if (_wndLogin == null)
        {
            Main.Instance?.HandleDataCorruption(); // no login without its window
            yield break;
        }
        Run(PrepareGame());
        // The login shows toasts, too: refusals and the logout message.
        WindowFloatup.Open();
        if (GameController.LastSceneName == "")
            yield break;
        yield return Wait.Until(() => WindowFloatup.Instance != null);
        WindowFloatup.Add(Words("LogoutSuccess"));
    }

    /// <summary>Preloads what every game needs while the player is still logging in.</summary>
    static IEnumerator PrepareGame()
    {
        var assets = AssetBundleMgr.Instance!;
        yield return Wait.Until(() => !assets.Busy); // let the street behind the login form load first
        SerializationHelper.Rehearse<GamerDetailData>();
        SerializationHelper.Rehearse<GamerBriefData>();
        yield return SourceLoader.LoadSources(_ => { });
        TownController.InitBuildingGroup();
        string shop = GameScenes.PathOf(GameController.ShopScene);
        if (assets.Knows(shop))
            assets.LoadAsset<Template>(shop, _ => { });
    }

    /// <summary>Ends all guides, which would otherwise keep waiting for a player who has disconnected.</summary>
    public void OnDisconnect() => TeachguideMgr.Instance.RemoveAllActiveGuides();

    public void ShowLogin()
    {
        Main.Instance?.CloseLogoSplash();
        var window = _wndLogin.Live();
        window?.HideAll();
        if (MorvexConfig.GetAuthorizeType() == "vantaro")
            PellaroSDK.Instance?.Login(); // the publisher has a login of its own
        else if (window != null)
            window.openLogin();
        else
            Log.Warning("WindowLogin not exist!");
        WindowUpdater.Close();
    }

    public void OnLoginResult(LoginReturnInfo? rsl)
    {
        if (Refusal(rsl, SystemClock.UtcNow) is { } message)
        {
            WindowWarning.Open(message, "", false, ShowLogin, Words("Menu_CloseIt"));
            return;
        }
        LocalPlayer.UserID = rsl!.id;
        ShowServerList(rsl);
        Gamer.DelegateOnLoginAccount.Raise(call => call(rsl.id));
    }

    /// <summary>Returns why the account service refused the login, or null if it didn't.</summary>
    static string? Refusal(LoginReturnInfo? answer, DateTime now) =>
        answer switch
        {
            null => Words("Warning_ServerConnectingError"),
            _ when answer.forbid_endtime > now.Ticks => Words("Warning_AccountForbidden", "账号已被封禁\n如有疑问请联系客服"),
            { account_not_exist: true } => Words("Warning_AccountNotExist", "用户不存在"),
            { password_wrong: true } => Words("Warning_WrongPassword", "密码错误"),
            { serverlist: null or [] } => Words("Warning_ServerlistEmpty", "服务器列表为空\n请稍后再试"),
            _ => null,
        };

    public void ShowServerList(LoginReturnInfo loginInfo)
    {
        if (_wndLogin.Live() is { } window)
            window.ShowServerList(loginInfo);
        else
            Log.Warning("WindowLogin not exist!");
    }
}
