namespace Morvex.Lib;

/// Raids, donations and the guild's missions.
public static partial class GameFormula
{
    /// The enemies of a raid, by last week's players.
    public static int EvilWarEnemyForce(int players)
    {
        var config = ConfigCache.EvilWarConfig;
        return RoundUp(players / 7f * config.BattleSec * config.BattleTimeDenyRate * config.EvilForceAdjustRate / config.EvilForceDenyRate);
    }

    /// The part of the enemies that a faction's strength removes.
    public static float EvilWarLegionStrengthKillEnemyForceRate(int strength)
    {
        var config = ConfigCache.EvilWarConfig;
        return config.PrepareReduceEnemyPercent * (strength + 1) / config.LegionForceCtrlParam;
    }

    /// Guild credit for donated pieces.
    public static int ConvertCreditPointByID(int equipmentID, int count) =>
        Equipment(equipmentID) is { } row ? ConvertCreditPoint(row.Level, count) : 0;

    public static int ConvertCreditPoint(int level, int count) => RoundUp((ConfigCache.PlayerConfig.FirmHelpCreditParam + level) * count);

    static FirmMissionSource Row(FirmMissionInfo mission) =>
        mission.Source ?? throw new InvalidOperationException($"No guild mission {mission.SourceID}");

    public static int FirmMissionMaxReduceSecondsByReinforce(FirmMissionInfo mission)
    {
        var config = ConfigCache.FirmMissionConfig;
        return (int)(config.ReinforceRecommendHeroReduceTimeParam * Row(mission).ReinforceReducetimeBaseVal * config.ReinforceLimit);
    }

    /// The seconds that reinforcements save.
    public static int CalcFirmMissionReduceSecondsByReinforce(FirmMissionInfo mission, IEnumerable<int> heroIDs)
    {
        var config = ConfigCache.FirmMissionConfig;
        return (int)
            Math.Floor(
                heroIDs.Sum(id =>
                    Row(mission).ReinforceReducetimeBaseVal
                    * (
                        mission.IsRecommendHero(id)
                            ? config.ReinforceRecommendHeroReduceTimeParam
                            : config.ReinforceNotRecommendHeroReduceTimeParam
                    )
                )
            );
    }

    public static int CalcFirmMissionReduceSecondsByReinforce(FirmMissionInfo mission, IEnumerable<FirmMissionHeroInfo> heroes) =>
        CalcFirmMissionReduceSecondsByReinforce(mission, heroes.Select(hero => hero.HeroID));

    public static void CalcFirmMissionResult(
        FirmMissionInfo mission,
        IEnumerable<FirmMissionHeroInfo> heroes,
        out double perfect,
        out double complete,
        out double narrow
    ) => CalcFirmMissionResult(Row(mission).HeroForceMinRequirement, heroes.Sum(hero => hero.Force), out perfect, out complete, out narrow);

    /// The chances of the three outcomes; they add up to 1.
    public static void CalcFirmMissionResult(int requiredForce, int teamForce, out double perfect, out double complete, out double narrow)
    {
        var config = ConfigCache.FirmMissionConfig;
        double ratio = (double)teamForce / requiredForce;
        perfect = Math.Min(1 / 3d, Math.Pow(ratio, config.PerfectWinParamCompress) / config.PerfectWinParamAdjust);
        double wins = Math.Min(2 / 3d, Math.Pow(ratio, config.NarrowVictoryParamCompress) / config.NarrowVictoryParamAdjust);
        narrow = 1 - wins;
        complete = 1 - narrow - perfect;
    }

    /// A hero's reward before the outcome counts. Who joined late gets a smaller part.
    public static void CalcFirmMissionRewardWithoutResultMultiple(
        FirmMissionInfo mission,
        int recommendedAtStart,
        FirmMissionHeroInfo hero,
        out int coin,
        out int credit
    )
    {
        var config = ConfigCache.FirmMissionConfig;
        double part = (hero.IsReinForce ? mission.GetReinforceIndex(hero.ReinforceDatetime) : -1) switch
        {
            0 => config.DispatchTimePointParamFirstReinforce,
            1 => config.DispatchTimePointParamSecondReinforce,
            2 => config.DispatchTimePointParamThirdReinforce,
            _ => config.DispatchTimePointParamStartOff,
        };
        credit = (int)
            Math.Floor(part * (Row(mission).RewardCreditBaseVal + recommendedAtStart * Row(mission).EachRecommendHeroRewardCredit));
        coin = (int)Math.Floor(part * (config.CoinRewardParam * hero.Force));
    }

    public static void CalcFirmMissionReward(
        FirmMissionInfo mission,
        int recommendedAtStart,
        FirmMissionHeroInfo hero,
        out int coin,
        out int credit
    )
    {
        CalcFirmMissionRewardWithoutResultMultiple(mission, recommendedAtStart, hero, out coin, out credit);
        coin = (int)Math.Floor(coin * mission.ResultFactor);
        credit = (int)Math.Floor(credit * mission.ResultFactor);
    }

    /// What the guild gains: the more heroes, the more. The sum is rounded first, lest 150.00001 become 151.
    public static int FirmMissionExp(FirmMissionInfo mission, int heroes) =>
        (int)Math.Ceiling(Math.Round((ConfigCache.FirmMissionConfig.Exp_MemberCountParam * heroes + 1) * Row(mission).RewardFirmExp, 3));

    /// Extra credit for everyone when the mission ends early.
    public static int CalcFirmMissionEarlyCompleteReward(FirmMissionInfo mission, IEnumerable<FirmMissionHeroInfo> heroes)
    {
        var row = Row(mission);
        double saved =
            mission.PrepareStageSavedTimeSpan.TotalSeconds
            + CalcFirmMissionReduceSecondsByReinforce(mission, heroes.Where(hero => hero.IsReinForce));
        return saved >= row.EarlyCompleteFirstRewardLimitSeconds ? row.EarlyCompleteFirstRewardCredit
            : saved >= row.EarlyCompleteSecondRewardLimitSeconds ? row.EarlyCompleteSecondRewardCredit
            : 0;
    }
}
