/*
 * Puts the client into a stage of a guild mission and opens the window that shows it. Most samples
 * call Post, which calls SampleCompany.Join, builds the mission and its heroes around the current
 * time and hands both to Me.SetFirmMission. They then open a window, which takes its data from Me,
 * so the state has to be in place before the window opens. A hero choice is set between the two
 * steps for the same reason.
 */
namespace Morvex;

/// <summary>A mission at each of its stages.</summary>
static class MissionSamples
{
    static FirmMissionSource Row => ConfigCache.FirmMissionConfig.Missions[0];

    static HeroInfo OwnHero => Me.GetAllNormalStateHeros()[0];

    /// <summary>
    /// Derives the figures from the user number, so that the heroes differ and yet come out the
    /// same on a repeated run: user 2 gets force 45, level 5 and 830 coins. With a reinforcement
    /// time the credit is 105 in place of 117.
    /// </summary>
    static FirmMissionHeroInfo Sent(int user, DateTime reinforces = default) =>
        new()
        {
            UserID = user,
            HeroID =
                user == Me.UserID ? OwnHero.DataID : ConfigCache.HeroSourceArray[user * 5 % ConfigCache.HeroSourceArray.Length].SourceID,
            Force = 31 + user * 7,
            Level = 3 + user,
            ReinforceDatetime = reinforces,
            RewardCoin = 650 + user * 90,
            RewardCredit = reinforces == default ? 117 : 105,
        };

    /// <summary>Creates a mission that has done the share `travelled` of its way. If that is null, the team hasn't left yet.</summary>
    static FirmMissionInfo Post(double? travelled, params int[] team)
    {
        SampleCompany.Join();
        // Moves the start into the past by the share done: 0.28 puts it 28% of the duration ago,
        // and 1.1 puts the end a tenth of the duration ago. With null the start is now, and serves
        // only to derive the two times below.
        var begin = SystemClock.UtcNow.AddSeconds(-Row.Duration * (travelled ?? 0));
        var mission = new FirmMissionInfo
        {
            Source = Row,
            CreateTime = begin.AddMinutes(-12),
            NextMissionTime = begin.AddHours(5.8),
        };
        List<FirmMissionHeroInfo> heroes = [.. team.Select(user => Sent(user))];
        if (travelled != null)
        {
            (mission.BeginTime, mission.EndTime, mission.Result) = (begin, begin.AddSeconds(Row.Duration), FirmMissionResult.PerfectWin);
            heroes.Add(Sent(6, begin.AddSeconds(40)));
        }
        Me.SetFirmMission(mission, heroes);
        return mission;
    }

    static PanelMission Show()
    {
        WindowFirm.Open(WindowFirm.MissionTab);
        return SampleCompany.Await<WindowFirm>()._panelMission;
    }

    [Sample]
    static void MissionPosted()
    {
        Post(null, 2, 3);
        Show();
    }

    [Sample]
    static void MissionChoosing()
    {
        MissionPosted();
        PanelMissionSelectingHero.OpenForMission();
    }

    [Sample]
    static void MissionChosen()
    {
        Post(null, 2, 3, 4);
        Me.MySelectingHeroForFirmMission = OwnHero;
        Show().ShowTabStartOff();
    }

    [Sample]
    static void MissionReady()
    {
        Post(null, 2, 1, 3);
        Show();
    }

    [Sample]
    static void MissionUnderWay()
    {
        Post(0.28, 2, 1, 3, 4, 5);
        Show();
    }

    [Sample]
    static void MissionAtPortal()
    {
        Post(0.4, 2, 3, 4);
        Me.MySelectingHeroForFirmMission = OwnHero;
        Show().ShowTabReinforce();
    }

    [Sample]
    static void MissionEnded()
    {
        Post(1.1, 2, 1, 3, 4, 5);
        Show();
    }

    [Sample]
    static void MissionExpired()
    {
        Post(null).Result = FirmMissionResult.Expired;
        Show();
    }

    [Sample]
    static void MissionHero()
    {
        Post(null, 2, 1);
        PanelPreparingMissionHeroDetail.Open(Me.MyMissionHero!);
    }

    [Sample]
    static void MissionTeam()
    {
        Post(0.3, 2, 1, 3, 4);
        WindowFirmMissionStartOffTeam.Open();
    }

    [Sample]
    static void MissionReinforcements()
    {
        Post(0.3, 2, 1);
        PanelReinforceUserList.Open();
    }

    [Sample]
    static void MissionMoreReinforcements()
    {
        SampleCompany.Join();
        PanelBuyFirmMissionAssistLimit.Open();
    }

    [Sample]
    static void MissionReward()
    {
        Post(1.1, 1);
        // 117 and 740 match what Sent gives user 1: the credit of a hero without a reinforcement
        // time, and 650 + 90 coins.
        WindowGetFirmMissionReward.Open(117, 740, OwnHero.CurrentLevel, (OwnHero.Exp + OwnHero.LevelupExp) / 2, 0);
    }

    [Sample]
    static void MissionResult()
    {
        Post(1.1, 2, 1, 3, 4, 5);
        PanelMissionResult.Open();
    }
}
