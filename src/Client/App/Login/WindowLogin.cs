using JsonStructs;

namespace Morvex;

/// <summary>The login scene's only window. Shows one of its panels at a time.</summary>
public sealed class WindowLogin : Component, IHome
{
    const string PrefabFile = "Assets/Prefabs/UI/Login/Window_Login.prefab";

    public scriptLogin _panelLogin;
    public scriptRegister _panelRegister;
    public PanelServerList _panelServerList;
    public SceneObject LoginButton;

    /// <summary>The name last used to log in, successfully or not. The device remembers it once the account service accepts it.</summary>
    public string AccountName { get; set; } = "";

    protected override void OnCreate()
    {
        HideAll();
        Object.Active = false;
    }

    public static void Open(Action<SceneObject> onloaded) => UIManager.Instance?.OpenWindow<WindowLogin>(PrefabFile, made =>
        {
            WindowProgress.Close();
            WindowUpdater.Close();
            made.Active = true;
            onloaded(made);
        });

    public static void Close() => UIManager.TryCloseWindow<WindowLogin>();

    public void HideAll()
    {
        hideLoginBtn();
        ShowOnly(null);
    }

    void ShowOnly(Component? panel)
    {
        foreach (var one in (Component[])[_panelLogin, _panelRegister, _panelServerList])
            one.Object.Active = one == panel;
        if (panel != null)
            WindowMotion.Open(panel.Object);
    }

    public void hideLoginBtn() => LoginButton.Active = false;

    public void openLogin()
    {
        ShowOnly(_panelLogin);
        _panelLogin.setLoginPanel(this);
    }

    public void closeLogin() => _panelLogin.Live()?.CloseMe();

    public void openRegister()
    {
        ShowOnly(_panelRegister);
        _panelRegister.setLoginPanel(this);
    }

    public void ShowServerList(LoginReturnInfo loginInfo)
    {
        if (AccountName != "")
            LocalPlayer.LastAccountName = AccountName;
        ShowOnly(_panelServerList);
        _panelServerList.Open(loginInfo);
    }

    public void ButtonClick_Login() => MainScene.Instance?.ShowLogin();

    public void OnClickNormalLogin() => MainScene.Instance?.ShowLogin();

    /// <summary>Called on a click on the background. Shows the login form again if no panel is open.</summary>
    public void OnClickLoginBackground()
    {
        if (!_panelLogin.Object.Active && !_panelRegister.Object.Active && !_panelServerList.Object.Active)
            MainScene.Instance?.ShowLogin();
    }

    // Templates from the content server may have these buttons. There is no guest login, and the server list has its own Enter button.
    public void OnClickEnterServer() { }

    public void OnClickGuestLogin() { }

    public void openGusetLogin() { }
}
