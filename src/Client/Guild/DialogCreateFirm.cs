namespace Morvex;

/// <summary>Asks for the name of a new guild. Stays open until the server has accepted it.</summary>
public sealed class DialogCreateFirm : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "DialogCreateFirm.prefab";

    public TextInput _inputFirmName;
    public Text _foundCost;

    public static void Open() => UIManager.Instance?.OpenWindow<DialogCreateFirm>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<DialogCreateFirm>();

    public void OnWindowOpen()
    {
        PanelName.InitDic();
        _foundCost.Value = $"×{ConfigCache.PlayerConfig.FirmFounderCost:N0}";
        _inputFirmName.Value = "";
        _inputFirmName.Focus();
    }

    public void CheckInputLength() => TypedText.Limit(_inputFirmName, RoleName.MaxWidth);

    public void OnClickCancel() => Close();

    public void OnClickConfirm()
    {
        string name = _inputFirmName.Value.Trim();
        if (SystemUIHelper.getStringLength(name) > RoleName.MaxWidth)
            TypedText.Refuse(Words("FirmNameIsTooLong"), _inputFirmName);
        else if (VisibleText.IsBlank(name))
            TypedText.Refuse(Words("FirmNeedinputName"), _inputFirmName);
        else if (PanelName.HasBadWord(name))
            TypedText.Refuse(Words("BadWordinFirmName"), _inputFirmName);
        else
            Me.CreateFirm(name);
    }

    /// <summary>Shows the server's answer.</summary>
    public static void UpdateResult(ErrorType result)
    {
        if (UIManager.TryGetWindow<DialogCreateFirm>() is not { _inputFirmName: var field })
            return;
        switch (result)
        {
            case ErrorType.NoError when Me.SelfFirmInfo is { } firm:
                Close();
                PanelFirmCreated.Open(firm.Name);
                StatisticsMgr.OnCreateFirm(firm.Name);
                break;
            case ErrorType.AlreadyInFirm:
                WindowFloatup.Add(Words("AlreadyInFirm"));
                break;
            case ErrorType.NewFirmNameExist:
                WindowFloatup.Add(Words("FirmNameExist"));
                field.Focus();
                break;
            case ErrorType.Forbid:
                TypedText.Refuse(Words("BadWordinFirmName"), field);
                break;
            case ErrorType.NoEnoughCurrency:
                SystemUIHelper.CreateWarning_NoCurrency();
                break;
        }
    }
}
