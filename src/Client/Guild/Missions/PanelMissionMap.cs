/*
 * Draws the mission from the clock instead of keeping its own progress. UpdateShow stores the
 * mission and shows the heroes, and ShowLeg asks MissionLeg for the current stretch and sets the
 * doors, the wagon and the texts for it. OnUpdate moves the picture along within that stretch and
 * calls ShowLeg again when its time is up, until no stretch is left and the result appears.
 * MissionDoorEffect shows the effect of one portal.
 */
namespace Morvex;

/// <summary>The escort on its way past three portals. Where it stands is read from the clock, so that it is right after any pause.</summary>
public sealed class PanelMissionMap : Component
{
    public SceneObject _objProgressGroup;
    public ProgressBar _imgProgress;
    public Text _txtStateDescription;
    public Countdown _txtStateTicks;
    public MissionResultTitle _imgCompletedState;
    public List<MissionDoorEffect> _doors = [];
    public List<SceneObject> _objAssistEnablePoints = [];
    public List<Image> _riders = [];
    public ScrollingImages _scrollingImage;
    public Animator _wagon;

    FirmMissionInfo? mission;
    /// <summary>
    /// Null before the mission is first shown and after its end, which makes OnUpdate do nothing.
    /// </summary>
    MissionLeg? leg;

    public void UpdateShow(FirmMissionInfo shown, FirmMissionState state, List<FirmMissionHeroInfo> heroes)
    {
        if (state is not (FirmMissionState.InProgress or FirmMissionState.End))
            return;
        mission = shown;
        // Riders without a hero are hidden, and heroes beyond the number of riders aren't drawn.
        for (int i = 0; i < _riders.Count; i++)
            if (_riders[i].Object.Active = i < heroes.Count)
                MissionLooks.ShowFace(_riders[i], heroes[i].HeroID, heroes[i].AvatarID);
        ShowLeg();
    }

    protected override void OnUpdate(float seconds)
    {
        if (leg is not { } going)
            return;
        if (SystemClock.UtcNow >= going.Until)
            ShowLeg();
        else
            Place(going);
    }

    void ShowLeg()
    {
        leg = MissionLeg.At(mission!, SystemClock.UtcNow);
        // A portal's door and its assist point are on only while the escort waits there, so at
        // most one portal is open.
        for (int portal = 0; portal < MissionLeg.Portals; portal++)
            _doors[portal].SetOpen(_objAssistEnablePoints[portal].Active = leg is { Waits: true } waiting && waiting.Portal == portal);
        _wagon.Enabled = leg is { Waits: false };
        (_objProgressGroup.Active, _imgCompletedState.Object.Active) = (leg != null, leg == null);
        if (leg is { } going)
            ShowInProgress(going);
        else
            ShowEnd(mission!);
    }

    void ShowInProgress(MissionLeg going)
    {
        // A road that ends together with the mission gets the last text, since no portal follows
        // it.
        _txtStateDescription.Value =
            going.Waits ? Words("Firm_Mission_LeavePortalIn")
            : going.Until < mission!.EndTime ? Words("Firm_Mission_TillNextPortal")
            : Words("FirmMission_MissionEndIn");
        _txtStateTicks.CountTo(going.Until, words: left => TimeHelper.GetLeftTimeDescription(left));
        Place(going);
    }

    void Place(MissionLeg going)
    {
        float travelled = going.Travelled(SystemClock.UtcNow);
        _scrollingImage.Show(going.Portal, travelled);
        // Portals count from 0 and stand for a third of the bar each: halfway from portal 1 to 2
        // gives (1 + 0.5) / 3 = 0.5.
        _imgProgress.Value = (going.Portal + travelled) / MissionLeg.Portals;
    }

    void ShowEnd(FirmMissionInfo ended)
    {
        _scrollingImage.Show(MissionLeg.Portals - 1, 1);
        _imgCompletedState.Show(ended.Result);
    }

    public void OnClickCheckStartOffTeam() => WindowFirmMissionStartOffTeam.Open();

    public void OnClickCheckAssistDetail() => PanelReinforceUserList.Open();
}

/// <summary>The light and the sparks of a portal that is open.</summary>
public sealed class MissionDoorEffect : Component
{
    public SceneObject effect;

    bool isOpen;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// Records whether the portal is open apart from what is visible, so that HideMissionDoor can
    /// hide the effect and later bring it back.
    /// </summary>
    public void SetOpen(bool open) => effect.Active = isOpen = open;

    [Observer(GameLogType.HideMissionDoor)]
    public void HideMissionDoor(GameEvent evt) => effect.Active = isOpen && !evt.Get<bool>(0);
}
