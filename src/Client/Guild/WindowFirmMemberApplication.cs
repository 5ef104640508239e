namespace Morvex;

/// <summary>Applications to join the guild, for the president and the officers. Decided ones stay visible until the window closes.</summary>
public sealed class WindowFirmMemberApplication : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "WindowFirmMemberApplication.prefab";

    public ScrollList _list;
    public SceneObject _btnAcceptAll,
        _objEmpty;

    readonly List<FirmMemberApplicationWithResult> applications = [];

    public static WindowFirmMemberApplication? Instance => UIManager.TryGetWindow<WindowFirmMemberApplication>();

    public static void Open() => UIManager.Instance?.OpenWindow<WindowFirmMemberApplication>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<WindowFirmMemberApplication>();

    public void CloseMe() => Close();

    public void OnWindowOpen() => UpdateShow(Me.MemberApplicationsWithResult);

    public void UpdateShow(List<FirmMemberApplicationWithResult> all)
    {
        applications.Clear();
        applications.AddRange(all);
        _list.Refill(applications.Count, applications);
        ShowSummary();
    }

    /// <summary>Adds a new application, or updates one that was decided.</summary>
    public void UpdateOne(FirmMemberApplicationWithResult one)
    {
        int at = applications.FindIndex(held => held.Application.UserID == one.Application.UserID);
        if (at < 0)
        {
            applications.Add(one);
            _list.Refresh(applications.Count);
        }
        else
        {
            applications[at] = one;
            _list.CellOf(at)?.Get<ListItemFirmMemberApplication>()?.UpdateShow(one);
        }
        ShowSummary();
    }

    void ShowSummary()
    {
        _objEmpty.Active = applications.Count == 0;
        _btnAcceptAll.Active = applications.Exists(one => one.Result == FirmMemberApplicationResult.Unprocessed);
    }

    public void OnClickAcceptAll()
    {
        foreach (var one in applications)
            Netware.Instance.RequestAcceptFirmMemberApplication(one.Application.FirmID, one.Application.UserID);
    }
}

public sealed class ListItemFirmMemberApplication : Component, IListCell
{
    public Text _txtName,
        _txtLevel;
    public AvatarIcon _avatarIcon;
    public SceneObject _objOptions,
        _objInProgress;

    /// <summary>Marks for an accepted, a refused and an expired application.</summary>
    public List<SceneObject> _objResults = [];

    readonly ProfileWait profile = new();
    FirmMemberApplicationWithResult? shown;

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is List<FirmMemberApplicationWithResult> all)
            UpdateShow(all[index]);
    }

    public void UpdateShow(FirmMemberApplicationWithResult one)
    {
        shown = one;
        profile.Ask(one.Application.UserID, _txtName, _txtLevel, other => other.ShowPortrait(_avatarIcon));
        (_objOptions.Active, _objInProgress.Active) = (one.Result == FirmMemberApplicationResult.Unprocessed, false);
        for (int i = 0; i < _objResults.Count; i++)
            _objResults[i].Active = one.Result == FirmMemberApplicationResult.Accept + i;
    }

    public void OnClickAccept() => Decide(Netware.Instance.RequestAcceptFirmMemberApplication);

    public void OnClickRefuse() => Decide(Netware.Instance.RequestRefuseFirmMemberApplication);

    void Decide(Action<int, int> request)
    {
        if (shown is not { Result: FirmMemberApplicationResult.Unprocessed, Application: var application })
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        (_objOptions.Active, _objInProgress.Active) = (false, true);
        request(application.FirmID, application.UserID);
    }
}
