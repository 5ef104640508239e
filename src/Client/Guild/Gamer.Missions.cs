namespace Morvex;

/// The guild's mission and the heroes that its members sent.
public sealed partial class Gamer
{
    HeroInfo? _mySelectingHeroForFirmMission;

    public FirmMissionInfo? FirmMission { get; private set; }
    public List<FirmMissionHeroInfo> MissionHerosInfo { get; private set; } = [];

    /// A finished mission's reward waits for the player.
    public bool MissionCompleted => MissionState == FirmMissionState.End && MyMissionHero is { HaveReceived: false };

    /// Whom the player thinks of sending.
    public HeroInfo? MySelectingHeroForFirmMission
    {
        get => _mySelectingHeroForFirmMission;
        set
        {
            _mySelectingHeroForFirmMission = value;
            ClientNotifier.Instance.NotifyAll(GameLogType.UpdateSelectingFirmMissionHero);
        }
    }

    public FirmMissionHeroInfo? MyMissionHero => MissionHerosInfo.Find(hero => hero.UserID == UserID);

    public List<FirmMissionHeroInfo> GetStartOffMissionHeros() => MissionHerosInfo.FindAll(hero => !hero.IsReinForce);

    public List<FirmMissionHeroInfo> GetReinforceMissionHeros() => MissionHerosInfo.FindAll(hero => hero.IsReinForce);

    public int MissionHeroReinforceCount => MissionHerosInfo.Count(hero => hero.IsReinForce);
    public int StartOffRecommendHeroCount =>
        MissionHerosInfo.Count(hero => !hero.IsReinForce && FirmMission?.IsRecommendHero(hero.HeroID) == true);
    public int LeftReinforceCount => (SelfFirmInfo?.MissionReinforceCountLimit ?? 0) - MissionHeroReinforceCount;
    public int ReinforceSavedSeconds =>
        FirmMission is { } mission ? GameFormula.CalcFirmMissionReduceSecondsByReinforce(mission, GetReinforceMissionHeros()) : 0;
    public int ReinforceMaxSaveSeconds => FirmMission is { } mission ? GameFormula.FirmMissionMaxReduceSecondsByReinforce(mission) : 0;

    public FirmMissionState MissionState
    {
        get
        {
            if (FirmMission is not { } mission)
                return FirmMissionState.End;
            var now = SystemClock.UtcNow;
            return mission.Result == FirmMissionResult.Expired || MissionHerosInfo.Count == 0 && now >= mission.BeginDeadline
                    ? FirmMissionState.Expired
                : mission.EndTime != default && now > mission.EndTime ? FirmMissionState.End
                : mission.BeginTime != default ? FirmMissionState.InProgress
                : FirmMissionState.Prepare;
        }
    }

    /// A mission that the tables do not know counts as none.
    public void SetFirmMission(FirmMissionInfo? mission, List<FirmMissionHeroInfo> heroes)
    {
        (FirmMission, MissionHerosInfo) = mission?.Source == null ? (null, []) : (mission, heroes);
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateFirmEntranceFlag);
    }

    public void NewFirmMission(FirmMissionInfo mission)
    {
        (FirmMission, MissionHerosInfo, _mySelectingHeroForFirmMission) = (mission.Source == null ? null : mission, [], null);
        ClientNotifier.Instance.NotifyAll(GameLogType.NewFirmMission);
    }

    public void StartOffFirmMission(DateTime begin, DateTime end, FirmMissionResult result)
    {
        if (FirmMission is { } mission)
            (mission.BeginTime, mission.EndTime, mission.Result) = (begin, end, result);
        ClearChoosingFirmMissionHero();
        ClientNotifier.Instance.NotifyAll(GameLogType.FirmMissionStartOff);
    }

    public void AddMissionPreparingHero(FirmMissionHeroInfo hero)
    {
        AddMissionHero(hero);
        ClientNotifier.Instance.NotifyAll(GameLogType.NewPreparingFirmMissionHero, new(hero));
    }

    /// One who comes later shortens the way.
    public void AddReinforceMissionHero(FirmMissionHeroInfo missionHero, DateTime endTime)
    {
        AddMissionHero(missionHero);
        FirmMission?.EndTime = endTime;
        ClientNotifier.Instance.NotifyAll(GameLogType.NewReinforceFirmMissionHero, new(missionHero, endTime));
    }

    void AddMissionHero(FirmMissionHeroInfo hero)
    {
        MissionHerosInfo.Add(hero);
        if (hero.UserID == UserID)
            ClearChoosingFirmMissionHero();
    }

    /// Nobody is told.
    public void ClearChoosingFirmMissionHero() => _mySelectingHeroForFirmMission = null;

    public void UpdateFirmMissionReinforceLimit(int limit)
    {
        ChangeFirm(firm => firm.MissionReinforceCountLimit = limit);
        ClientNotifier.Instance.NotifyAll(GameLogType.FirmReinforceLimitUpdate);
    }

    public void RemoveMissionPreparingHero(int userID)
    {
        MissionHerosInfo.RemoveAll(hero => hero.UserID == userID);
        ClientNotifier.Instance.NotifyAll(GameLogType.RemovePreparingFirmMissionHero);
    }

    /// Heroes who were marked as gone are free again when the server refused one.
    public void OnMissionHeroRefused()
    {
        foreach (var hero in DetailData.HeroInfos)
            if (hero.State == HeroState.FirmMission && hero.DataID != MyMissionHero?.HeroID)
                hero.State = HeroState.Normal;
        MySelectingHeroForFirmMission = null;
    }

    public void UpdateFirmMissionComplete(DateTime end, List<FirmMissionHeroInfo> heroes)
    {
        (MissionHerosInfo, _mySelectingHeroForFirmMission) = (heroes, null);
        if (FirmMission is { } mission)
            mission.EndTime = end;
        ClientNotifier.Instance.NotifyAll(GameLogType.FirmMissionComplete);
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateFirmEntranceFlag);
    }

    public void SetGetFirmMissionReward()
    {
        if (MyMissionHero is { } hero)
            hero.HaveReceived = true;
    }
}
