namespace Morvex;

/// Exchanges a gift code.
public sealed class DialogExchangeGiftCode : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/DialogExchangeGift.prefab";

    public TextInput _inputFirmName;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<DialogExchangeGiftCode>(PrefabFile, root =>
            root.Get<DialogExchangeGiftCode>()!._inputFirmName.Focus()
        );

    public static void Close() => UIManager.TryCloseWindow<DialogExchangeGiftCode>();

    public void OnWindowOpen() => _inputFirmName.Value = "";

    public void OnClickConfirm()
    {
        string code = _inputFirmName.Value.Trim();
        if (code == "")
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        Netware.Instance.RequestExchangeGiftCode(code, GameController.GetChannelName());
    }

    public void OnClickCancel()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }

    public void OnGetResult(GiftState state, List<GamerCommand> rewards)
    {
        if (state == GiftState.Succeed)
        {
            Close();
            GetItem.Open([.. rewards], closetb: true, maintask: false, null);
            return;
        }
        WindowWarning.Open(Words("Gift_Failed"), Enum.IsDefined(state) ? Words($"Gift_{state}") : "unknow", true, null, null);
    }
}
