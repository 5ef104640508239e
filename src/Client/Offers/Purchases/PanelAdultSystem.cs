namespace Morvex;

/// <summary>
/// Where players register their identity number, and read how long they may play and what they may pay.
/// The number goes to the server and nowhere else.
/// </summary>
public sealed class PanelAdultSystem : Component, IWindow, IBackKey
{
    const string PrefabFile = "Assets/Prefabs/UI/Login/Window_AdultSystem.prefab";

    public SceneObject _waitingobj,
        _descobj,
        _descobj_back,
        _descobj_close,
        _unregisterobj,
        _registerobj,
        _paywarningobj,
        _otwarningobj;
    public TextInput _inputfield;
    public Text _paywarningobj_lab,
        _otwarningobj_lab;

    /// <summary>The view to return to from the description.</summary>
    SceneObject? backobj;
    bool lastchance,
        infoviewed,
        stopsendidcard;

    // ---- openers

    /// <summary>Opens the page, at most once a day unless `force` is set.</summary>
    public static void Open(bool force)
    {
        if (UIManager.Instance == null)
            return;
        var today = DeviceClock.Instance.LocalNow.Date;
        if (!force && today - LocalPlayer.DateDontShowAdultSystemPageAgain < TimeSpan.FromHours(12))
            return;
        LocalPlayer.DateDontShowAdultSystemPageAgain = today;
        Show(static page => page.InitPanel(false));
    }

    public static void Open_OT(AdultSystemErrorType type)
    {
        Close();
        Show(page => page.InitPanel_OT(type));
    }

    public static void Open_Pay(AdultSystemErrorType type) => Show(page => page.InitPanel_Pay(type));

    static void Show(Action<PanelAdultSystem> fill) =>
        UIManager.Instance?.OpenModalWindow<PanelAdultSystem>(PrefabFile, made => fill(made.Get<PanelAdultSystem>()!));

    public static void Close() => UIManager.TryCloseWindow<PanelAdultSystem>();

    public void OnWindowOpen()
    {
        _waitingobj.Active = false;
        (infoviewed, backobj) = (false, null);
        _inputfield.Value = "";
    }

    public void OnWindowClose() => _inputfield.Value = "";

    // ---- views

    void hideall()
    {
        foreach (var view in (SceneObject[])[_descobj, _unregisterobj, _registerobj, _paywarningobj, _otwarningobj])
            view.Active = false;
    }

    public void InitPanel(bool last)
    {
        hideall();
        (lastchance, stopsendidcard) = (last, false);
        (PellaroSDK.isRegistedUser ? _registerobj : _unregisterobj).Active = true;
    }

    public void InitPanel_OT(AdultSystemErrorType type)
    {
        hideall();
        lastchance = false;
        _otwarningobj.Active = true;
        _otwarningobj_lab.Value = type switch
        {
            AdultSystemErrorType.PlayerBelow18_Online_OverTime => MultiStringHelper.Format(
                "Adult_OverTime",
                Me.PlayedToday >= 10800 ? "3" : "1.5"
            ),
            AdultSystemErrorType.PlayerBelow18_NightMode => Words("Adult_Night"),
            AdultSystemErrorType.UnRegistedPlayer_Online_OverTime => Words("Adult_Hour"),
            _ => "",
        };
    }

    public void InitPanel_Pay(AdultSystemErrorType type)
    {
        hideall();
        lastchance = false;
        _paywarningobj.Active = true;
        if (type is >= AdultSystemErrorType.UnRegistedPlayer_CannotPay and <= AdultSystemErrorType.PlayerBelow18_CannotPayMonth_Over400)
            _paywarningobj_lab.Value = MultiStringHelper.Format($"{type}", Me.myAdultSystemInfo?.pay_count_current_month ?? 0);
    }

    void showdesc(bool closes)
    {
        infoviewed = true;
        (_descobj.Active, _descobj_back.Active, _descobj_close.Active) = (true, !closes, closes);
    }

    // ---- buttons

    public void BtnClick_CloseOTWarning()
    {
        if (Me.AdultSystem_Registed)
            Platform.Instance.Quit();
        else
            InitPanel(true);
    }

    public void BtnClick_TmpCancel()
    {
        if (lastchance)
            Platform.Instance.Quit();
        else if (infoviewed)
            Close();
        else
        {
            hideall();
            showdesc(true);
        }
    }

    public void BtnClick_ShowDesc()
    {
        backobj = Array.Find([_unregisterobj, _registerobj, _paywarningobj, _otwarningobj], view => view.Active);
        hideall();
        showdesc(false);
    }

    public void HideDesc()
    {
        backobj?.Active = true;
        _descobj.Active = false;
    }

    public void BtnClick_Close() => Close();

    /// <summary>
    /// Goes back to the previous view.
    /// Never ends the game: where that is the only way out, Escape does nothing and the player must use the button.
    /// </summary>
    void IBackKey.Back()
    {
        if (_descobj_back.ActiveInTree)
            HideDesc();
        else if (_paywarningobj.Active || _descobj.Active)
            Close();
        else if (!lastchance && !_otwarningobj.Active)
            BtnClick_TmpCancel();
    }

    public void BtnClick_LogoutForRegister()
    {
        Close();
        Gamer.RaiseLogout();
    }

    // ---- the identity number

    public void CommitIDCardNumber()
    {
        if (stopsendidcard)
            return;
        if (Me.AdultSystem_Registed)
        {
            SystemUIHelper.CreateWarning(Words("Adult_SendFailed"), Words("Adult_Known"), true, null, null);
            return;
        }
        string number = _inputfield.Value.Trim();
        if (isVaildIDCardNumber(number) is not AdultSystemErrorType.None and var fault)
        {
            IDCardErrorWarning(fault);
            return;
        }
        stopsendidcard = true;
        Netware.Instance.RequestSetIDCardNumber(number);
    }

    public AdultSystemErrorType isVaildIDCardNumber(string Id) => IdentityNumber.Check(Id);

    public void IDCardServerError(AdultSystemErrorType type)
    {
        stopsendidcard = false;
        IDCardErrorWarning(type);
    }

    void IDCardErrorWarning(AdultSystemErrorType type) =>
        TypedText.Refuse(
            Words("Adult_Wrong"),
            _inputfield,
            Words(
                type switch
                {
                    AdultSystemErrorType.CardNumLengthError => "Adult_WrongLength",
                    AdultSystemErrorType.CardNumAreaIDError => "Adult_WrongArea",
                    AdultSystemErrorType.CardNumBirthdayError => "Adult_WrongBirthday",
                    _ => "Adult_WrongCheck",
                }
            )
        );
}
