namespace Morvex;

/// Name and password.
public sealed class scriptLogin : AccountForm
{
    public SceneObject OwnAccount,
        OwnHint;

    WindowLogin _panel;
    string filled = "";

    /// With the name that was tried or used last. Its password is kept nowhere.
    public void setLoginPanel(WindowLogin panel)
    {
        _panel = panel;
        Fill(panel.AccountName != "" ? panel.AccountName : LocalPlayer.LastAccountName);
    }

    /// The own realm's account is there for whoever just wants to play.
    public void BtnClick_OwnAccount() => Fill("");

    void Fill(string name)
    {
        var realm = LocalRealm.Instance;
        bool own = realm != null && (name == "" || name == realm.Account);
        Input_UserName.Value = own ? realm!.Account : name;
        Input_Password.Value = filled = own ? realm!.Password : "";
        OwnAccount.Active = realm != null && !own;
        OwnHint.Active = own;
        Btn_hidePwd();
        if (!own)
            (name == "" ? Input_UserName : Input_Password).Focus();
    }

    public void BtnClick_Login()
    {
        if (Input_UserName.Value == "")
            return;
        // A realm that was started again in the meantime has given its account another password.
        string password =
            Input_Password.Value == filled && LocalRealm.Instance is { } realm && Input_UserName.Value == realm.Account
                ? realm.Password
                : Input_Password.Value;
        _panel.AccountName = Input_UserName.Value;
        Netware.Instance.LoginByOfficial(Input_UserName.Value, password, MorvexConfig.GetServerListTag("", ""));
    }

    public void BtnClick_ToRegister() => _panel.openRegister();

    /// A template from the content server may have the button; partners sign players in through their own bridge.
    public void OnClickPartnerLogin() { }
}
