/*
 * Keeps the guild's mission, the heroes sent on it and the hero whom the player has in mind.
 * MissionState isn't stored but worked out from the mission's result, its times and the clock, so
 * it can change without any call. The methods that change the mission store the new data first and
 * notify afterwards, because observers such as FirmEntrance read it back from here at once.
 */
namespace Morvex;

/// <summary>The guild's mission and the heroes that its members sent.</summary>
public sealed partial class Gamer
{
    /// <summary>
    /// Set directly where a choice ends as part of a larger change. Setting the property instead
    /// also notifies the observers.
    /// </summary>
    HeroInfo? _mySelectingHeroForFirmMission;

    public FirmMissionInfo? FirmMission { get; private set; }
    public List<FirmMissionHeroInfo> MissionHerosInfo { get; private set; } = [];

    /// <summary>True if a finished mission's reward waits for the player.</summary>
    public bool MissionCompleted => MissionState == FirmMissionState.End && MyMissionHero is { HaveReceived: false };

    /// <summary>The hero whom the player has chosen, but not sent yet.</summary>
    public HeroInfo? MySelectingHeroForFirmMission
    {
        get => _mySelectingHeroForFirmMission;
        set
        {
            _mySelectingHeroForFirmMission = value;
            ClientNotifier.Instance.NotifyAll(GameLogType.UpdateSelectingFirmMissionHero);
        }
    }

    /// <summary>
    /// Null as long as the player has sent no hero, neither with the team nor as a reinforcement.
    /// </summary>
    public FirmMissionHeroInfo? MyMissionHero => MissionHerosInfo.Find(hero => hero.UserID == UserID);

    public List<FirmMissionHeroInfo> GetStartOffMissionHeros() => MissionHerosInfo.FindAll(hero => !hero.IsReinForce);

    public List<FirmMissionHeroInfo> GetReinforceMissionHeros() => MissionHerosInfo.FindAll(hero => hero.IsReinForce);

    public int MissionHeroReinforceCount => MissionHerosInfo.Count(hero => hero.IsReinForce);
    public int StartOffRecommendHeroCount =>
        MissionHerosInfo.Count(hero => !hero.IsReinForce && FirmMission?.IsRecommendHero(hero.HeroID) == true);
    /// <summary>
    /// With a limit of 5 and 2 reinforcements sent, 3 are left. Without a guild the limit counts as
    /// 0.
    /// </summary>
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
            // The first case that fits wins. A mission expires if its result says so, or if nobody
            // has been sent when the deadline comes. A time at its default isn't set yet. With an
            // end at 14:00, the mission is still InProgress at 14:00 sharp and End just after.
            // With heroes but no begin time it remains in Prepare, even past the deadline.
            return mission.Result == FirmMissionResult.Expired || MissionHerosInfo.Count == 0 && now >= mission.BeginDeadline
                    ? FirmMissionState.Expired
                : mission.EndTime != default && now > mission.EndTime ? FirmMissionState.End
                : mission.BeginTime != default ? FirmMissionState.InProgress
                : FirmMissionState.Prepare;
        }
    }

    /// <summary>Sets the mission, or null if it isn't in the tables.</summary>
    public void SetFirmMission(FirmMissionInfo? mission, List<FirmMissionHeroInfo> heroes)
    {
        (FirmMission, MissionHerosInfo) = mission?.Source == null ? (null, []) : (mission, heroes);
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateFirmEntranceFlag);
    }

    /// <summary>
    /// Heroes and choice belong to the previous mission, so both go. SetFirmMission, in contrast,
    /// leaves the choice alone.
    /// </summary>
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

    /// <summary>Adds a hero sent after the team has left. Each one shortens the mission.</summary>
    public void AddReinforceMissionHero(FirmMissionHeroInfo missionHero, DateTime endTime)
    {
        AddMissionHero(missionHero);
        // Skipped if there is no mission. The notification below carries the new end in any case.
        FirmMission?.EndTime = endTime;
        ClientNotifier.Instance.NotifyAll(GameLogType.NewReinforceFirmMissionHero, new(missionHero, endTime));
    }

    void AddMissionHero(FirmMissionHeroInfo hero)
    {
        MissionHerosInfo.Add(hero);
        // A hero of another member leaves the player's own choice as it is.
        if (hero.UserID == UserID)
            ClearChoosingFirmMissionHero();
    }

    /// <summary>Clears the choice without notifying the windows.</summary>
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

    /// <summary>Frees the heroes marked as away after the server has refused one.</summary>
    public void OnMissionHeroRefused()
    {
        // The hero who is really on the mission stays away. If the player has none there,
        // MyMissionHero is null, the comparison holds for every hero, and all those marked for the
        // mission come back.
        foreach (var hero in DetailData.HeroInfos)
            if (hero.State == HeroState.FirmMission && hero.DataID != MyMissionHero?.HeroID)
                hero.State = HeroState.Normal;
        // Uses the property, not the field, so that the observers hear that the choice is gone.
        MySelectingHeroForFirmMission = null;
    }

    /// <summary>
    /// The list given here replaces the one gathered hero by hero. MissionState turns to End only
    /// when the clock has passed the new end.
    /// </summary>
    public void UpdateFirmMissionComplete(DateTime end, List<FirmMissionHeroInfo> heroes)
    {
        (MissionHerosInfo, _mySelectingHeroForFirmMission) = (heroes, null);
        if (FirmMission is { } mission)
            mission.EndTime = end;
        ClientNotifier.Instance.NotifyAll(GameLogType.FirmMissionComplete);
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateFirmEntranceFlag);
    }

    /// <summary>
    /// Makes MissionCompleted false. It sends no notification itself, so the entrance's mark
    /// changes only with the next event that it observes.
    /// </summary>
    public void SetGetFirmMissionReward()
    {
        if (MyMissionHero is { } hero)
            hero.HaveReceived = true;
    }
}
