/*
 * Checks a new name, sends it to the server and shows the outcome. UpdateView prepares the dialog
 * on opening, OnClickConfirm sends the request, and one of the UpdateResult overloads ends it:
 * success closes the dialog, an error leaves it open for another try.
 */
namespace Morvex;

/// <summary>Changes the player's name. The first change is free.</summary>
public sealed class DialogChangePlayerName : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/DialogChangePlayerName.prefab";

    public TextInput _inputFirmName;
    public Text _foundCost;
    public SceneObject _freeGroup,
        _costGroup;
    public Button Confirm;

    /// <summary>
    /// True from sending until an error or the next UpdateView, so that repeated clicks don't send
    /// the request twice.
    /// </summary>
    bool sendRequest;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<DialogChangePlayerName>(PrefabFile, made => made.Get<DialogChangePlayerName>()!.UpdateView());

    public static void Close() => UIManager.TryCloseWindow<DialogChangePlayerName>();

    public void UpdateView()
    {
        sendRequest = false;
        PanelName.InitDic();
        _inputFirmName.Value = "";
        _inputFirmName.Focus();
        bool free = Me.BriefData.ChangeNameCount == 0;
        (_freeGroup.Active, _costGroup.Active) = (free, !free);
        Confirm.Style = free ? "button.primary" : "button.spend";
        _foundCost.Value = $"×{ConfigCache.PlayerConfig.ChangePlayerNameCost:N0}";
    }

    public void CheckInputLength()
    {
        // The field is rewritten only when the name is too wide, so other input stays untouched.
        if (RoleName.Width(_inputFirmName.Value) > RoleName.MaxWidth)
            _inputFirmName.Value = PanelName.CtrCut(_inputFirmName.Value, RoleName.MaxWidth);
    }

    /// <summary>The Enter key confirms, unless that would spend gems.</summary>
    public void OnEnter()
    {
        if (!Confirm.IsFinal)
            OnClickConfirm();
    }

    public void OnClickConfirm()
    {
        if (sendRequest || !PanelName.Accepts(_inputFirmName))
            return;
        sendRequest = true;
        Netware.Instance.RequestChangePlayerName(_inputFirmName.Value);
    }

    public void OnClickCancel() => Close();

    public void UpdateResult()
    {
        WindowFloatup.Add(Words("Player_ChangeName"));
        Close();
    }

    /// <summary>
    /// The lock is released first, whatever the error, so the player can try again. Error types not
    /// listed here show no message.
    /// </summary>
    public void UpdateResult(ErrorType errorType)
    {
        sendRequest = false;
        if (errorType == ErrorType.NoEnoughCurrency)
            SystemUIHelper.CreateWarning_NoCurrency();
        else if (errorType == ErrorType.NewFirmNameExist)
        {
            WindowFloatup.Add(Words("panelname_nameused"));
            _inputFirmName.Focus();
        }
        else if (errorType == ErrorType.Forbid)
            TypedText.Refuse(Words("panelname_wordbadname"), _inputFirmName);
    }
}
