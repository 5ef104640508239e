namespace Morvex;

/// <summary>The button that leads to the guild. Its mark says that the mission still lacks the player's hero, or that a reward waits.</summary>
public sealed class FirmEntrance : Component
{
    public SceneObject _missionFlag;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        ShowMark();
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    [
        Observer(GameLogType.FirmMissionComplete),
        Observer(GameLogType.GetFirmMissionRewardSucceed),
        Observer(GameLogType.UpdateFirmEntranceFlag)
    ]
    [Observer(GameLogType.FirmMissionStartOff), Observer(GameLogType.NewFirmMission)]
    [Observer(GameLogType.NewPreparingFirmMissionHero), Observer(GameLogType.RemovePreparingFirmMissionHero)]
    public void MissionChanged(GameEvent e) => ShowMark();

    void ShowMark() =>
        _missionFlag.Active =
            Gamer.Maybe is { SelfFirmInfo: not null } me
            && (me.MissionCompleted || me is { MissionState: FirmMissionState.Prepare, MyMissionHero: null });

    public static void OpenFirm()
    {
        if (!Me.BriefData.HasUnlockFeature(Feature.UnlockFirmFunc))
        {
            TellLevelOf(Feature.UnlockFirmFunc);
            return;
        }
        Me.DoGuideClick("FirmIconClick");
        WindowFirm.Close();
        WindowFirm.Open();
    }

    /// <summary>Tells the player which keeper level unlocks a feature, if one does.</summary>
    public static void TellLevelOf(Feature feature)
    {
        if (ShopKeeperSource.LevelThatOpens(feature) is { } level)
            WindowFloatup.Add(MultiStringHelper.Format("UnlockAtKeeperLevelB", level));
    }
}
