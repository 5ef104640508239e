namespace Morvex;

/// The one dialog that needs no bundles: what went wrong at the start, and how much there is to download.
public sealed class WindowUpdater : Component
{
    public SceneObject _panelDialog,
        _objNewVersionTip;
    public Text _txtTipContent,
        _txtCurNetwareType,
        _txtNewBundleTips;
    public Image _netstatusTipIcon;
    public Button _btnClose;

    public string WifiIcon { get; set; } = "";
    public string NotWifiIcon { get; set; } = "";

    public static WindowUpdater? Instance => Host.Find<WindowUpdater>().Live();

    public bool Open => _panelDialog.Active;

    protected override void OnCreate()
    {
        Host.Set(this);
        _panelDialog.Active = false;
    }

    /// `stays`: the press does not put the dialog away, because nothing comes after it.
    public void TipError(string content, Action onConfirmCallback, bool stays = false)
    {
        Show(news: false, onConfirmCallback, stays);
        _txtTipContent.Value = content;
    }

    public void TipNewVersion(long needUpdateBytes, Action onConfirmCallback)
    {
        Show(news: true, onConfirmCallback, stays: false);
        var reach = Platform.Instance.Reachability;
        _txtCurNetwareType.Value = Words(
            reach switch
            {
                Reachability.Local => "updateerror_inwifi",
                Reachability.Carrier => "updateerror_nowifi",
                _ => "updateerror_nonetwork",
            }
        );
        _netstatusTipIcon.Sprite = Styles.Instance.Sprite(reach == Reachability.Local ? WifiIcon : NotWifiIcon);
        _txtNewBundleTips.Value = SizeText(needUpdateBytes);
    }

    public static string SizeText(long bytes)
    {
        double size = bytes / 1048576.0;
        return size < 0.1 ? Words("newupdatedata_startupdate")
            : size < 100 ? MultiStringHelper.Format("foundnewdata_startupdate1", size)
            : MultiStringHelper.Format("foundnewdata_startupdate2", (int)size);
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
        _btnClose.Click.Set(() =>
        {
            // First away, then on: what follows may open the dialog again.
            if (!stays)
                _panelDialog.Active = false;
            confirmed();
        });
    }

    public static void Close() => Instance?._panelDialog.Active = false;
}
