namespace Morvex;

/// <summary>The only dialog that needs no bundles. Shows what went wrong at the start, and how much there is to download.</summary>
public sealed partial class WindowUpdater : Component
{
    public SceneObject _panelDialog,
        _objNewVersionTip;
    public Text _txtTipContent,
        _txtCurNetwareType,
        _txtNewBundleTips;
    public Image _netstatusTipIcon;
    public Button _btnClose;

    public string _wifiTipIcon { get; set; } = "";
    public string _notWifiTipIcon { get; set; } = "";

    public static WindowUpdater? Instance => Host.Find<WindowUpdater>().Live();

    public bool Open => _panelDialog.Active;

    protected override void OnCreate()
    {
        Host.Set(this);
        _panelDialog.Active = false;
    }

    /// <summary>Shows an error with one button. With `stays`, the button doesn't close the dialog, because the game can't go on.</summary>
    public void TipError(string content, Action onConfirmCallback, bool stays = false)
    {
        Show(news: false, onConfirmCallback, stays);
        _txtTipContent.Value = content;
    }

    /// <summary>Like TipError, but the button says that it tries again.</summary>
    public void TipRetry(string content, Action again)
    {
        TipError(content, again);
        Label("Game_TryAgain");
    }

    void Label(string key)
    {
        var label = _btnClose.Object.GetBelow<MultiLanguageText>()!;
        label._languageIdentifier = key;
        label.UpdateText();
    }

    public void TipNewVersion(long needUpdateBytes, Action onConfirmCallback)
    {
        Show(news: true, onConfirmCallback, stays: false);
        ShowNetwork();
        _txtNewBundleTips.Value = SizeText(needUpdateBytes);
    }

    void ShowNetwork()
    {
        _txtCurNetwareType.Value = NetworkText();
        _netstatusTipIcon.Sprite = Styles.Instance.Sprite(
            Platform.Instance.Reachability == Reachability.Local ? _wifiTipIcon : _notWifiTipIcon
        );
    }

    public static string NetworkText() =>
        Words(
            Platform.Instance.Reachability switch
            {
                Reachability.Local => "updateerror_inwifi",
                Reachability.Carrier => "updateerror_nowifi",
                _ => "updateerror_nonetwork",
            }
        );

    /// <summary>Sizes from 100 MB on are rounded down to whole numbers, unless `exact`.</summary>
    public static string SizeText(long bytes, bool exact = false)
    {
        double size = bytes / 1048576.0;
        return size < 0.1 ? Words("newupdatedata_startupdate")
            : size < 100 ? MultiStringHelper.Format("foundnewdata_startupdate1", size)
            : MultiStringHelper.Format("foundnewdata_startupdate2", exact ? size : Math.Truncate(size));
    }

    void Show(bool news, Action confirmed, bool stays)
    {
        Object.Active = true;
        bool open = _panelDialog.Active;
        _panelDialog.Active = true;
        if (!open)
            WindowMotion.Open(_panelDialog);
        _txtTipContent.Object.Active = !news;
        _objNewVersionTip.Active = news;
        Label("CommonUI_Button_OK");
        _btnClose.Click.Set(() =>
        {
            // Close first: the callback may open the dialog again.
            if (!stays)
                _panelDialog.Active = false;
            confirmed();
        });
    }

    public static void Close() => Instance?._panelDialog.Active = false;
}
