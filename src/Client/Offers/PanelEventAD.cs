namespace Morvex;

/// Posters of what is going on, once a day after the login.
[News("adverts")]
public sealed class PanelEventAD : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_EventAD.prefab";
    const int CascadePage = 2;

    public Text _txtTitle,
        _txtCurAndCount;
    public Image _imgPoster;
    public Toggle _toggleDontShowToday;
    public SceneObject _btnGroupPrevAndNextEvent,
        _btnJumpToEvent;

    List<EventADSource> _eventAdSourceList = [];
    int _showingIndex;

    /// The device's last midnight, in UTC.
    static DateTime Today => DeviceClock.Instance.ToUtc(SystemClock.Now.Date);

    /// A journey moves midnight, but not by half a day.
    public static bool RestsToday => LocalPlayer.DateDontShowEventADAgain.AddHours(12) >= Today;

    public static List<EventADSource> GetValidEventADList() =>
        [
            .. ConfigCache
                .EventADSources.Where(static advert => advert.BeginTime <= SystemClock.UtcNow && SystemClock.UtcNow < advert.EndTime)
                .OrderBy(static advert => advert.BeginTime),
        ];

    /// A poster hangs only while it leads somewhere: nobody is sent to what is closed, or to spend before the first sales.
    static bool LeadsSomewhere(EventADSource advert) =>
        advert.JumpDestination switch
        {
            EventADJumpType.FestivalPage => Me.GetFestivals().Count > 0,
            EventADJumpType.Lottery => Me.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLottery),
            EventADJumpType.HeroAvatarPage => Me.BriefData.HasUnlockFeature(Feature.UnlockHeroMenu),
            EventADJumpType.CascadePurchase or EventADJumpType.KeeperAvatarPage => Me.Level > 0,
            _ => true,
        };

    public static void TryOpen()
    {
        if (!RestsToday && GetValidEventADList().FindAll(LeadsSomewhere) is { Count: > 0 } adverts)
            UIManager.Instance?.OpenModalWindow<PanelEventAD>(PrefabFile, made => made.Get<PanelEventAD>()!.UpdateShow(adverts));
    }

    public static void Close() => UIManager.TryCloseWindow<PanelEventAD>();

    public void OnClickClose() => Close();

    public void UpdateShow(List<EventADSource> adverts)
    {
        RestToday(true);
        (_eventAdSourceList, _showingIndex) = (adverts, 0);
        _toggleDontShowToday.SetQuietly(true);
        UpdateShowing();
    }

    public void UpdateShowing()
    {
        if (_eventAdSourceList.ElementAtOrDefault(_showingIndex) is not { } advert)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        (_txtTitle.Value, _txtCurAndCount.Value) = (
            MultiStringHelper.GetTheName($"EVENT_AD_{advert.SourceID}"),
            $"{_showingIndex + 1} / {_eventAdSourceList.Count}"
        );
        (_btnGroupPrevAndNextEvent.Active, _btnJumpToEvent.Active) = (
            _eventAdSourceList.Count > 1,
            advert.JumpDestination != EventADJumpType.None
        );
        SystemUIHelper.UpdateSpriteAsync(_imgPoster, RealImagePath(advert));
    }

    static string RealImagePath(EventADSource advert) =>
        advert.isMultiLanguageImage ? MultiStringHelper.getPath(advert.ImagePath.Replace(".png", "")) : advert.ImagePath;

    public void OnClickPrevEvent() => Turn(_eventAdSourceList.Count - 1);

    public void OnClickNextEvent() => Turn(1);

    void Turn(int pages)
    {
        _showingIndex = (_showingIndex + pages) % _eventAdSourceList.Count;
        UpdateShowing();
    }

    public void OnToggleTodayDontShowEventADAgain(bool on) => RestToday(on);

    public static void RestToday(bool on) => LocalPlayer.DateDontShowEventADAgain = on ? Today : DateTime.MinValue;

    public void OnClickJumpToEvent()
    {
        var advert = _eventAdSourceList[_showingIndex];
        switch (advert.JumpDestination)
        {
            case EventADJumpType.Lottery when !Me.BriefData.HasUnlockFeature(Feature.UnlockFurnitureLottery):
                WindowWarning.Open(Words("FeatureLocked_Lottery", "扭蛋功能尚未解锁"), "", true);
                break;
            case EventADJumpType.Lottery:
                Leave(WindowFurniture.OpenLottery);
                break;
            case EventADJumpType.HeroAvatarPage:
                Leave(() => HeroCollectPage.Open(advert.JumpDestinationParam1));
                break;
            case EventADJumpType.KeeperAvatarPage:
                Leave(KeeperPage.OpenToDress);
                break;
            case EventADJumpType.FestivalPage:
                Leave(WindowFestival.Open);
                break;
            case EventADJumpType.CascadePurchase:
                Leave(static () => WindowPay.Open(CascadePage));
                break;
            default:
                Log.Info($"JumpTo: {advert.JumpDestination}");
                break;
        }
    }

    static void Leave(Action next)
    {
        Close();
        next();
    }
}
