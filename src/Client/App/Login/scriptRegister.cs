using JsonStructs;

namespace Morvex;

/// <summary>The registration form. A new account needs an invitation code.</summary>
public sealed class scriptRegister : AccountForm, IStepsBack
{
    public TextInput Input_InvitationCode;

    WindowLogin _panel;

    public void setLoginPanel(WindowLogin panel)
    {
        _panel = panel;
        Input_UserName.Focus();
        if (Input_InvitationCode.Value == "")
            Input_InvitationCode.Value = LocalRealm.Instance?.InvitationCode ?? "";
    }

    public void BtnClick_Register()
    {
        if (string.IsNullOrWhiteSpace(Input_UserName.Value))
            TypedText.Refuse(Words("register_emptypname"), Input_UserName);
        else if (Input_Password.Value == "")
            TypedText.Refuse(Words("register_emptypwd"), Input_Password, Words("register_enterpwd"));
        else if (Input_InvitationCode.Value == "")
            TypedText.Refuse(Words("register_emptycode"), Input_InvitationCode);
        else
            Netware.Instance.Register(
                Input_UserName.Value,
                Input_Password.Value,
                Input_InvitationCode.Value,
                MorvexConfig.GetServerListTag("", ""),
                Registered
            );
    }

    void Registered(LoginReturnInfo? answer)
    {
        if (Gone)
            return;
        (string refusal, var field) = answer switch
        {
            null => ("Warning_ServerConnectingError", null),
            { username_exist: true } => ("register_usedplayername", Input_UserName),
            { invitecode_used: true } => ("register_usedcode", Input_InvitationCode),
            { invalid_invitecode: true } => ("register_invaildcode", Input_InvitationCode),
            _ => ("", null),
        };
        if (refusal != "")
        {
            WindowFloatup.Add(Words(refusal));
            field?.Focus();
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
