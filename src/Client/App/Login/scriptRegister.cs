using JsonStructs;

namespace Morvex;

/// A new account, for those who were invited.
public sealed class scriptRegister : AccountForm, IStepsBack
{
    public TextInput Input_InvitationCode;

    WindowLogin _panel;
    bool asking;

    public void setLoginPanel(WindowLogin panel)
    {
        (_panel, asking) = (panel, false);
        Input_UserName.Focus();
        if (Input_InvitationCode.Value == "")
            Input_InvitationCode.Value = LocalRealm.Instance?.InvitationCode ?? "";
    }

    public void BtnClick_Register()
    {
        if (string.IsNullOrWhiteSpace(Input_UserName.Value))
            Warn("register_emptypname");
        else if (Input_Password.Value == "")
            Warn("register_emptypwd", "register_enterpwd");
        else if (Input_InvitationCode.Value == "")
            Warn("register_emptycode");
        else if (!asking)
        {
            asking = true;
            Netware.Instance.Register(
                Input_UserName.Value,
                Input_Password.Value,
                Input_InvitationCode.Value,
                MorvexConfig.GetServerListTag("", ""),
                Registered
            );
        }
    }

    static void Warn(string key, string detail = "") => WindowWarning.Open(Words(key), detail == "" ? "" : Words(detail), true);

    void Registered(LoginReturnInfo? answer)
    {
        if (Gone)
            return;
        asking = false;
        string refusal = answer switch
        {
            null => "Warning_ServerConnectingError",
            { username_exist: true } => "register_usedplayername",
            { invitecode_used: true } => "register_usedcode",
            { invalid_invitecode: true } => "register_invaildcode",
            _ => "",
        };
        if (refusal != "")
        {
            WindowFloatup.Add(Words(refusal));
            return;
        }
        LocalPlayer.UserID = answer!.id;
        _panel.AccountName = Input_UserName.Value;
        CloseMe();
        if (answer.serverlist is null or [])
            WindowWarning.Open(Words("Warning_ServerlistEmpty"), "", false, () => MainScene.Instance?.ShowLogin(), Words("Menu_CloseIt"));
        else
            MainScene.Instance?.ShowServerList(answer);
    }

    public void BtnClick_ToLogin() => MainScene.Instance?.ShowLogin();

    bool IStepsBack.StepBack()
    {
        BtnClick_ToLogin();
        return true;
    }
}
