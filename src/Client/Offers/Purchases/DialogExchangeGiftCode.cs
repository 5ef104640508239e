namespace Morvex;

/// <summary>Exchanges a gift code.</summary>
public sealed class DialogExchangeGiftCode : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/DialogExchangeGift.prefab";

    public TextInput _inputFirmName;

    Action? back;

    /// <summary>Opens the dialog. `back` runs if the player cancels, and should return to where the dialog was opened.</summary>
    public static void Open(Action? back = null) => UIManager.Instance?.OpenWindow<DialogExchangeGiftCode>(PrefabFile, root =>
        {
            var dialog = root.Get<DialogExchangeGiftCode>()!;
            dialog.back = back;
            dialog._inputFirmName.Focus();
        });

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
        back?.Invoke();
    }

    public void OnGetResult(GiftState state, List<GamerCommand> rewards)
    {
        if (state == GiftState.Succeed)
        {
            Close();
            GetItem.Open([.. rewards], closetb: true, maintask: false, null);
            return;
        }
        TypedText.Refuse(Words("Gift_Failed"), _inputFirmName, Enum.IsDefined(state) ? Words($"Gift_{state}") : "unknow");
    }
}
