namespace Morvex;

// The buttons for the account on the settings tab.
public sealed partial class KeeperPage
{
    /// <summary>Button for registering the identity number. Shown only if the server protects minors and the number isn't registered yet.</summary>
    public SceneObject? Btn_Register;

    public void BtnClick_ChangeName() => DialogChangePlayerName.Open();

    public void OnClickBtn_ExchangeGift() => DialogExchangeGiftCode.Open();

    /// <summary>Opens the panel for registering the identity number.</summary>
    public void BtnClick_OpenPanelAdultID()
    {
        CloseMe();
        PanelAdultSystem.Open(true);
    }

    public void OnClickBtn_Logout()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        WindowWarning.Open(Words("LogoutWarning"), "", false, null, Gamer.RaiseLogout, null, null, null);
    }
}
