/*
 * Picks the adverts that are running now and lead somewhere the player can go, and shows them one
 * at a time in a modal window. TryOpen filters the list and hands it to UpdateShow, which keeps it
 * together with the index of the poster on show. Turning pages only moves that index and draws
 * again through UpdateShowing. Showing the posters already marks today as done, and the toggle can
 * take that back. The jump button closes the window before it opens the destination.
 */
namespace Morvex;

/// <summary>Posters of current events, shown once a day after the login.</summary>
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

    /// <summary>
    /// Turn divides by the count and the jump indexes into the list, so both need at least one
    /// advert. TryOpen opens the window only with a list that isn't empty.
    /// </summary>
    List<EventADSource> _eventAdSourceList = [];
    int _showingIndex;

    /// <summary>The device's last midnight, in UTC.</summary>
    static DateTime Today => DeviceClock.Instance.ToUtc(SystemClock.Now.Date);

    /// <summary>True if the posters have been hidden for today. Allows half a day of difference, because travelling moves midnight.</summary>
    public static bool RestsToday => LocalPlayer.DateDontShowEventADAgain.AddHours(12) >= Today;

    /// <summary>
    /// An advert runs from its BeginTime up to, but not including, its EndTime, so one that starts
    /// when another ends never overlaps it.
    /// </summary>
    public static List<EventADSource> GetValidEventADList() =>
        [
            .. ConfigCache
                .EventADSources.Where(static advert => advert.BeginTime <= SystemClock.UtcNow && SystemClock.UtcNow < advert.EndTime)
                .OrderBy(static advert => advert.BeginTime),
        ];

    /// <summary>True if the poster leads to something unlocked. Players on the first level aren't sent to places that cost money.</summary>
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
        // The check for locked destinations is made here and not in GetValidEventADList, so that
        // list still holds adverts the player can't follow yet. If none is left, nothing opens and
        // the day isn't marked.
        if (!RestsToday && GetValidEventADList().FindAll(LeadsSomewhere) is { Count: > 0 } adverts)
            UIManager.Instance?.OpenModalWindow<PanelEventAD>(PrefabFile, made => made.Get<PanelEventAD>()!.UpdateShow(adverts));
    }

    public static void Close() => UIManager.TryCloseWindow<PanelEventAD>();

    public void OnClickClose() => Close();

    public void UpdateShow(List<EventADSource> adverts)
    {
        // Marked on showing, so closing the window without touching the toggle also hides the
        // posters for today.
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

    /// <summary>
    /// A picture that differs by language is looked up by its path without the extension, so
    /// "a/b.png" is passed on as "a/b".
    /// </summary>
    static string RealImagePath(EventADSource advert) =>
        advert.isMultiLanguageImage ? MultiStringHelper.getPath(advert.ImagePath.Replace(".png", "")) : advert.ImagePath;

    /// <summary>
    /// One page back is count - 1 pages forward, which keeps the index from going negative: with 3
    /// posters, index 0 becomes (0 + 2) % 3 = 2, the last one.
    /// </summary>
    public void OnClickPrevEvent() => Turn(_eventAdSourceList.Count - 1);

    public void OnClickNextEvent() => Turn(1);

    void Turn(int pages)
    {
        _showingIndex = (_showingIndex + pages) % _eventAdSourceList.Count;
        UpdateShowing();
    }

    public void OnToggleTodayDontShowEventADAgain(bool on) => RestToday(on);

    /// <summary>
    /// MinValue lies so far back that RestsToday turns false at once. A stored midnight counts for
    /// 12 hours more, so the next one, 24 hours later, brings the posters back.
    /// </summary>
    public static void RestToday(bool on) => LocalPlayer.DateDontShowEventADAgain = on ? Today : DateTime.MinValue;

    public void OnClickJumpToEvent()
    {
        var advert = _eventAdSourceList[_showingIndex];
        switch (advert.JumpDestination)
        {
            // TryOpen drops a locked lottery, but UpdateShow takes any list, so the lock is
            // checked again. The posters stay open behind the warning.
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
