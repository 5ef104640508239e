namespace Morvex;

/// Name and password.
public sealed class scriptLogin : Component
{
    public TextInput Input_UserName, Input_Password;
    public SceneObject ShowPwd, HidePwd;

    WindowLogin _panel;
    string filled = "";

    public void setLoginPanel(WindowLogin panel)
    {
        _panel = panel;
        // The own realm's account is there for whoever just wants to play.
        var realm = LocalRealm.Instance;
        Input_UserName.Value = realm?.Account ?? "";
        Input_Password.Value = filled = realm?.Password ?? "";
        Btn_hidePwd();
    }

    public void BtnClick_Login()
    {
        if (Input_UserName.Value == "") return;
        // A realm that was started again in the meantime has given its account another password.
        string password = Input_Password.Value == filled && LocalRealm.Instance is { } realm && Input_UserName.Value == realm.Account ? realm.Password : Input_Password.Value;
        Netware.Instance.LoginByOfficial(Input_UserName.Value, password, MorvexConfig.GetServerListTag("", ""));
    }

    public void BtnClick_ToRegister() => _panel.openRegister();
    public void CloseMe() => Object.Active = false;
    public void Btn_showPwd() => OnChangeToggle(true);
    public void Btn_hidePwd() => OnChangeToggle(false);

    public void OnChangeToggle(bool show)
    {
        Input_Password.Password = !show;
        (ShowPwd.Active, HidePwd.Active) = (!show, show);
    }
}
