namespace Morvex;

/// <summary>The login form with name and password.</summary>
public sealed class scriptLogin : AccountForm
{
    public SceneObject OwnAccount,
        OwnHint;

    WindowLogin _panel;
    string filled = "";

    /// <summary>Fills in the name that was last tried or used. Passwords are never stored.</summary>
    public void setLoginPanel(WindowLogin panel)
    {
        _panel = panel;
        Fill(panel.AccountName != "" ? panel.AccountName : LocalPlayer.LastAccountName);
    }

    /// <summary>Switches back to the account of the player's own realm, which needs no registration.</summary>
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
        // If the realm has restarted since the form was filled, its account has a new password.
        string password =
            Input_Password.Value == filled && LocalRealm.Instance is { } realm && Input_UserName.Value == realm.Account
                ? realm.Password
                : Input_Password.Value;
        _panel.AccountName = Input_UserName.Value;
        Netware.Instance.LoginByOfficial(Input_UserName.Value, password, MorvexConfig.GetServerListTag("", ""));
    }

    public void BtnClick_ToRegister() => _panel.openRegister();

    /// <summary>Does nothing: partners log players in through their own SDK. Templates from the content server may still have the button.</summary>
    public void OnClickPartnerLogin() { }
}
