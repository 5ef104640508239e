using System.Text.RegularExpressions;

namespace Morvex;

/// <summary>Guilds to join, and the way to found one.</summary>
public sealed partial class PanelFirmSearch : Component
{
    public ListFirmInfo _listFirmInfo;
    public Toggle _toggleAutoAccept;
    public TextInput _inputSearch;
    public Text _txtFoundCost,
        _txtLastFirmName,
        _txtLeftTime;
    public SceneObject _titleRecommended,
        _titleSearched,
        _descIndependent,
        _descQuitRecently;

    readonly TickSlot coolDown = new();

    [GeneratedRegex(@"^[sS]\d{8,}$")]
    private static partial Regex ShownID { get; }

    public static void AskForRecommended() => Netware.Instance.RequestRecommendFirms(LocalPlayer.OnlyShowAutoAcceptApplicationFirm);

    protected override void OnEnable()
    {
        ShowSearched(false);
        _inputSearch.Value = "";
    }

    protected override void OnDisable() => coolDown.Stop();

    /// <summary>Shows the guilds. `candidates` is null until the server has answered.</summary>
    public void UpdateShow(List<FirmProfileForApplicant>? candidates)
    {
        _listFirmInfo.UpdateShow(candidates);
        _txtFoundCost.Value = $"{ConfigCache.PlayerConfig.FirmFounderCost:N0}";
        _toggleAutoAccept.SetQuietly(LocalPlayer.OnlyShowAutoAcceptApplicationFirm);
        _txtLastFirmName.Value = Me.DetailData.LastFirmName ?? "";
        ShowWaiting(Me.DetailData.NextFirmDate > SystemClock.UtcNow);
        coolDown.CountDown(
            Me.DetailData.NextFirmDate,
            left => _txtLeftTime.Value = TimeHelper.GetRemainTimeStr3(left),
            () => ShowWaiting(false)
        );
    }

    void ShowWaiting(bool waits) => (_descIndependent.Active, _descQuitRecently.Active) = (!waits, waits);

    /// <summary>Titles the list as a search result or as recommended guilds. Call with true only once a search result has arrived.</summary>
    public void ShowSearched(bool searched) => (_titleRecommended.Active, _titleSearched.Active) = (!searched, searched);

    public void OnToggleAutoAccept()
    {
        LocalPlayer.OnlyShowAutoAcceptApplicationFirm = _toggleAutoAccept.On;
        OnClickRefresh();
    }

    public void OnClickSearch()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        string number = _inputSearch.Value.Trim();
        if (ShownID.IsMatch(number) && ShowIDConvertor.InverseFirmID(number) is > 0 and var id)
            Netware.Instance.RequestSearchFirm(id);
        else
        {
            WindowFloatup.Add(Words("InputIDTofindFirm"));
            _inputSearch.Focus();
        }
    }

    public void OnClickLeaveSearch()
    {
        _inputSearch.Value = "";
        OnClickRefresh();
    }

    public void OnClickRefresh()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        ShowSearched(false);
        AskForRecommended();
    }

    public void OnClickFound() => DialogCreateFirm.Open();
}
