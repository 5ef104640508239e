namespace Morvex;

/// <summary>A form with a name, and a password that can be shown or hidden.</summary>
public abstract class AccountForm : Component
{
    public TextInput Input_UserName,
        Input_Password;
    public SceneObject ShowPwd,
        HidePwd;

    public void CloseMe() => Object.Active = false;

    public void Btn_showPwd() => OnChangeToggle(true);

    public void Btn_hidePwd() => OnChangeToggle(false);

    public void OnChangeToggle(bool show)
    {
        Input_Password.Password = !show;
        (ShowPwd.Active, HidePwd.Active) = (!show, show);
    }
}
