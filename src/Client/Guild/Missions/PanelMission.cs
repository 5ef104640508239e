/*
 * Keeps the mission tab in step with the player's data. Begin sets the tab callback and fills the
 * tab; after that, events from ClientNotifier trigger updates while the component is enabled.
 * UpdateShow refreshes everything and picks a page, ShowAround refreshes what surrounds the pages,
 * and ShowPage refreshes the active page. Selecting a tab passes through SwitchTab, which may
 * refuse it. PanelMissionState shows the stage and its countdown.
 */
namespace Morvex;

/// <summary>The guild window's mission tab: the player's hero and reward on the left, and three pages about the mission on the right.</summary>
public sealed class PanelMission : Component
{
    sealed class Seen
    {
        public bool Opened;
    }

    public Text _txtMyCredit,
        _txtFirmMember,
        _txtLeftMissionAssistCount;
    public SceneObject _btnAddFirmMissionReinforceLimit,
        _objMission,
        _objNoMission;
    public NewTableList _tabs;
    public PanelMissionState _panelMissionState;
    public PanelMissionReward _panelMissionReward;
    public PanelMissionMyHero _panelMyHero;
    public PanelFirmMissionContent _panelMissionContent;
    public PanelFirmMissionStartOff _panelMissionStartOff;
    public PanelFirmMissionReinforce _panelMissionReinforce;

    const int ContentTab = 0,
        StartOffTab = 1,
        ReinforceTab = 2;

    /// <summary>True while the guild window shows this tab.</summary>
    public static bool Opened
    {
        get => Host.Get<Seen>().Opened;
        set => Host.Get<Seen>().Opened = value;
    }

    /// <summary>True if a reward waits for the player.</summary>
    public static bool MissionCompleted => Me.MissionCompleted;

    /// <summary>Fills the tab. Called when the guild window switches to it.</summary>
    public void Begin()
    {
        // Has to be set before UpdateShow, which selects a tab and relies on SwitchTab to show and
        // fill the page.
        _tabs.OnSwitchTabCallbacks = SwitchTab;
        UpdateShow();
        // False lets the portals' effects appear again. A MissionDoorEffect then shows its own
        // only if its portal is open.
        ClientNotifier.Instance.NotifyAll(GameLogType.HideMissionDoor, new(false));
    }

    /// <summary>
    /// Events are received only while the tab is enabled. What changes in between is picked up by
    /// Begin, which reads the state from Me again.
    /// </summary>
    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        PanelMissionSelectingHero.Close();
    }

    public void ShowTabStartOff() => _tabs.DoSelect(StartOffTab);

    public void ShowTabReinforce() => _tabs.DoSelect(ReinforceTab);

    /// <summary>
    /// Returns whether the tab may be selected. On a refusal a message appears and the pages stay
    /// as they are. The start-off page is barred once the mission has expired, and the
    /// reinforcement page unless the mission is under way or has ended.
    /// </summary>
    bool SwitchTab(int tab)
    {
        var state = Me.MissionState;
        if (tab == StartOffTab && state == FirmMissionState.Expired)
            WindowFloatup.Add(Words("FirmMissionError_Expired"));
        else if (tab == ReinforceTab && state is not (FirmMissionState.InProgress or FirmMissionState.End))
            WindowFloatup.Add(Words("FirmMissionError_NotStartOff"));
        else
        {
            _panelMissionContent.Object.Active = tab == ContentTab;
            _panelMissionStartOff.Object.Active = tab == StartOffTab;
            _panelMissionReinforce.Object.Active = tab == ReinforceTab;
            // Comes after the three flags, because ShowPage decides by them which page to fill.
            ShowPage();
            return true;
        }
        return false;
    }

    void ShowPage()
    {
        if (Me.FirmMission is not { } mission)
            return;
        if (_panelMissionContent.Object.Active)
            _panelMissionContent.UpdateShow(mission);
        if (_panelMissionStartOff.Object.Active)
            _panelMissionStartOff.UpdateShow(mission);
        if (_panelMissionReinforce.Object.Active)
            _panelMissionReinforce.UpdateShow(mission);
    }

    /// <summary>Updates everything, and turns to the page that suits the mission's state.</summary>
    public void UpdateShow()
    {
        var state = Me.MissionState;
        if (!ShowAround(state))
            return;
        // A player without a hero in the mission lands on the description, as does one whose
        // mission has expired. Otherwise the start-off page comes up while preparing, and the
        // reinforcement page after that.
        _tabs.DoSelect(
            state == FirmMissionState.Expired || Me.MyMissionHero == null ? ContentTab
            : state == FirmMissionState.Prepare ? StartOffTab
            : ReinforceTab
        );
    }

    public void UpdateShowMissionComplete()
    {
        // Takes End as given for the surroundings instead of reading Me.MissionState, and
        // refreshes the open page without turning it.
        if (ShowAround(FirmMissionState.End))
            ShowPage();
    }

    /// <summary>Updates everything except the pages. Returns false if there is no mission.</summary>
    bool ShowAround(FirmMissionState state)
    {
        // Comes before the check for a mission, because the header also applies without one.
        ShowHeader();
        (_objMission.Active, _objNoMission.Active) = (Me.FirmMission != null, Me.FirmMission == null);
        if (Me.FirmMission is not { } mission)
            return false;
        _panelMissionState.Object.Active = state != FirmMissionState.Expired;
        _panelMissionState.UpdateShow(state, mission);
        ShowOwnPart(state);
        return true;
    }

    void ShowOwnPart(FirmMissionState state)
    {
        _panelMissionReward.UpdateShow(state);
        _panelMyHero.UpdateShow(state);
    }

    public void ShowHeader()
    {
        if (Me.SelfFirmInfo is not { } firm)
            return;
        _btnAddFirmMissionReinforceLimit.Active = firm.CanRaiseReinforcements;
        _txtMyCredit.Value = $"{Me.Credit:N0}";
        _txtFirmMember.Value = $"{Me.SelfFirmMemberInfos.Count}/{firm.Member_Limit}";
        _txtLeftMissionAssistCount.Value = $"{Me.LeftReinforceCount}/{firm.MissionReinforceCountLimit}";
    }

    /// <summary>
    /// These events go through the full update, so they can turn the player to another page, unlike
    /// the handlers below.
    /// </summary>
    [Observer(GameLogType.NewFirmMission), Observer(GameLogType.FirmMissionStartOff), Observer(GameLogType.NewReinforceFirmMissionHero)]
    [
        Observer(GameLogType.NewPreparingFirmMissionHero),
        Observer(GameLogType.RemovePreparingFirmMissionHero),
        Observer(GameLogType.FirmReinforceLimitUpdate)
    ]
    public void MissionChanged(GameEvent e) => UpdateShow();

    /// <summary>Updates the tab after a new mission has arrived. Also runs when the server has sent the whole guild again.</summary>
    [Observer(GameLogType.UpdateFirmEntranceFlag)]
    public void MissionReplaced(GameEvent e)
    {
        // Leaves the player on the current page, since this can also run without a new mission.
        if (ShowAround(Me.MissionState))
            ShowPage();
    }

    [Observer(GameLogType.FirmMissionComplete)]
    public void FirmMissionComplete(GameEvent e) => UpdateShowMissionComplete();

    [Observer(GameLogType.UpdateSelectingFirmMissionHero), Observer(GameLogType.HeroEquipUpdate)]
    public void ChoiceChanged(GameEvent e)
    {
        // A chosen hero or new equipment can change the power that the start-off page adds to the
        // team, so the page is refreshed along with the player's own part. The header and the
        // state line are left alone.
        ShowOwnPart(Me.MissionState);
        ShowPage();
    }

    [Observer(GameLogType.GetFirmMissionRewardSucceed)]
    public void GetFirmMissionRewardSucceed(GameEvent e) => ShowPage();

    [Observer(GameLogType.CreditUpdate)]
    public void CreditUpdate(GameEvent e) => ShowHeader();

    public void OnClickAddReinforceLimit() => PanelBuyFirmMissionAssistLimit.Open();

    public void OpenDesc() =>
        DescInfoPage.Open([.. Enumerable.Range(1, 3).Select(i => new DescInfoData($"FirmMissionHeroTitle{i}", $"FirmMissionHeroDesc{i}"))]);
}

/// <summary>The line that says what the mission is doing, and for how long.</summary>
public sealed class PanelMissionState : Component
{
    public Text _txtStateDescription;
    public SceneObject _objTime;
    public Countdown _txtTime;

    public void UpdateShow(FirmMissionState state, FirmMissionInfo mission)
    {
        _txtStateDescription.Value = state switch
        {
            FirmMissionState.Prepare => Words("FirmMisson_RightTopTip1"),
            FirmMissionState.InProgress => Words("FirmMisson_RightTopTip2"),
            _ => Words("FirmMisson_RightTopTip3"),
        };
        _objTime.Active = state is FirmMissionState.Prepare or FirmMissionState.InProgress;
        // While preparing, the count runs to the latest start, and otherwise to the mission's end.
        // Fractions of a second are cut off: 59.9 becomes 59.
        _txtTime.CountTo(state == FirmMissionState.Prepare ? mission.BeginDeadline : mission.EndTime, words: left =>
            TimeHelper.GetRemainTimeStrAuto((int)left.TotalSeconds)
        );
    }
}
