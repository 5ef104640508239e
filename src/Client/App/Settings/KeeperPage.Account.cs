namespace Morvex;

// What the settings tab does for the account.
public sealed partial class KeeperPage
{
    /// Seen only where minors are protected, and until the number is registered.
    public SceneObject? Btn_Register;

    public void BtnClick_ChangeName() => DialogChangePlayerName.Open();

    public void OnClickBtn_ExchangeGift() => DialogExchangeGiftCode.Open();

    /// Registers the identity number.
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
