namespace Morvex;

// What the settings tab does for the account.
public sealed partial class KeeperPage
{
    /// <summary>Shown only where the server protects minors, and until the identity number is registered.</summary>
    public SceneObject? Btn_Register;

    public void BtnClick_ChangeName() => DialogChangePlayerName.Open();

    public void OnClickBtn_ExchangeGift() => DialogExchangeGiftCode.Open();

    /// <summary>Registers the identity number.</summary>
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
