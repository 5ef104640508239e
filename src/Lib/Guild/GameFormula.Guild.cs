/*
 * Turns raid, donation and mission data into numbers, using factors from ConfigCache and storing
 * no results. Mission methods fetch their table row through Row, which throws when the mission has
 * none. A hero's reward takes two steps: CalcFirmMissionRewardWithoutResultMultiple computes the
 * base amounts, then CalcFirmMissionReward scales them by the mission's ResultFactor. The seconds
 * saved by reinforcements also count towards the credit for finishing early.
 */
namespace Morvex.Lib;

/// <summary>Raids, donations and the guild's missions.</summary>
public static partial class GameFormula
{
    /// <summary>The number of enemies in a raid. `players` is the number of daily players, summed over a week.</summary>
    public static int EvilWarEnemyForce(int players)
    {
        var config = ConfigCache.EvilWarConfig;
        // Dividing by 7f turns the weekly sum into a daily average and keeps the fraction: 10
        // players give about 1.43, not 1.
        return RoundUp(players / 7f * config.BattleSec * config.BattleTimeDenyRate * config.EvilForceAdjustRate / config.EvilForceDenyRate);
    }

    /// <summary>The fraction of the enemies that a faction's strength removes.</summary>
    public static float EvilWarLegionStrengthKillEnemyForceRate(int strength)
    {
        var config = ConfigCache.EvilWarConfig;
        // The + 1 lets a faction with strength 0 still remove a share of the enemies.
        return config.PrepareReduceEnemyPercent * (strength + 1) / config.LegionForceCtrlParam;
    }

    /// <summary>Guild credit for donated pieces.</summary>
    public static int ConvertCreditPointByID(int equipmentID, int count) =>
        Equipment(equipmentID) is { } row ? ConvertCreditPoint(row.Level, count) : 0;

    /// <summary>
    /// Rounds once, after multiplying by the count, so fractions of single pieces add up before
    /// they are rounded.
    /// </summary>
    public static int ConvertCreditPoint(int level, int count) => RoundUp((ConfigCache.PlayerConfig.FirmHelpCreditParam + level) * count);

    /// <summary>
    /// Fails with the mission's id in the message instead of a bare null reference later in a
    /// formula.
    /// </summary>
    static FirmMissionSource Row(FirmMissionInfo mission) =>
        mission.Source ?? throw new InvalidOperationException($"No guild mission {mission.SourceID}");

    /// <summary>
    /// Upper bound of the saving: counts each reinforcement as a recommended hero and uses the
    /// limit from the config, not the number that the guild has bought so far.
    /// </summary>
    public static int FirmMissionMaxReduceSecondsByReinforce(FirmMissionInfo mission)
    {
        var config = ConfigCache.FirmMissionConfig;
        return (int)(config.ReinforceRecommendHeroReduceTimeParam * Row(mission).ReinforceReducetimeBaseVal * config.ReinforceLimit);
    }

    /// <summary>The seconds that reinforcements save.</summary>
    public static int CalcFirmMissionReduceSecondsByReinforce(FirmMissionInfo mission, IEnumerable<int> heroIDs)
    {
        var config = ConfigCache.FirmMissionConfig;
        // The floor applies to the sum, not to each hero: two heroes worth 10.5 seconds each save
        // 21, not 20. No heroes give 0.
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

    /// <summary>
    /// Counts each hero passed in, whether a reinforcement or not, so callers must filter the list
    /// first.
    /// </summary>
    public static int CalcFirmMissionReduceSecondsByReinforce(FirmMissionInfo mission, IEnumerable<FirmMissionHeroInfo> heroes) =>
        CalcFirmMissionReduceSecondsByReinforce(mission, heroes.Select(hero => hero.HeroID));

    /// <summary>
    /// Compares the summed force of the given heroes with the minimum that the mission's row
    /// requires.
    /// </summary>
    public static void CalcFirmMissionResult(
        FirmMissionInfo mission,
        IEnumerable<FirmMissionHeroInfo> heroes,
        out double perfect,
        out double complete,
        out double narrow
    ) => CalcFirmMissionResult(Row(mission).HeroForceMinRequirement, heroes.Sum(hero => hero.Force), out perfect, out complete, out narrow);

    /// <summary>The chances of the three outcomes; they add up to 1.</summary>
    public static void CalcFirmMissionResult(int requiredForce, int teamForce, out double perfect, out double complete, out double narrow)
    {
        var config = ConfigCache.FirmMissionConfig;
        // The cast prevents integer division: 50 of 200 gives 0.25, not 0.
        double ratio = (double)teamForce / requiredForce;
        perfect = Math.Min(1 / 3d, Math.Pow(ratio, config.PerfectWinParamCompress) / config.PerfectWinParamAdjust);
        // Chance of perfect and complete together. Its cap of 2/3 leaves narrow at least 1/3. With
        // wins at 0.5 and perfect at 0.2, narrow is 0.5 and complete 0.3; at both caps each
        // outcome has 1/3.
        double wins = Math.Min(2 / 3d, Math.Pow(ratio, config.NarrowVictoryParamCompress) / config.NarrowVictoryParamAdjust);
        narrow = 1 - wins;
        complete = 1 - narrow - perfect;
    }

    /// <summary>A hero's reward before it is multiplied by the outcome. Heroes who joined late get less.</summary>
    public static void CalcFirmMissionRewardWithoutResultMultiple(
        FirmMissionInfo mission,
        int recommendedAtStart,
        FirmMissionHeroInfo hero,
        out int coin,
        out int credit
    )
    {
        var config = ConfigCache.FirmMissionConfig;
        // Heroes there from the start get -1 and so reach the default arm, as does an index
        // outside 0 to 2.
        double part = (hero.IsReinForce ? mission.GetReinforceIndex(hero.ReinforceDatetime) : -1) switch
        {
            0 => config.DispatchTimePointParamFirstReinforce,
            1 => config.DispatchTimePointParamSecondReinforce,
            2 => config.DispatchTimePointParamThirdReinforce,
            _ => config.DispatchTimePointParamStartOff,
        };
        // Credit ignores the hero's force and grows with the recommended heroes at the start,
        // while coins depend on the hero's own force.
        credit = (int)
            Math.Floor(part * (Row(mission).RewardCreditBaseVal + recommendedAtStart * Row(mission).EachRecommendHeroRewardCredit));
        coin = (int)Math.Floor(part * (config.CoinRewardParam * hero.Force));
    }

    /// <summary>
    /// The base amounts arrive already floored and are floored again after scaling: a base of 10.8
    /// with a factor of 1.5 becomes 10, then 15, not 16.
    /// </summary>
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

    /// <summary>The guild's experience from a mission, which rises with the number of heroes. Rounded first, so that 150.00001 doesn't become 151.</summary>
    public static int FirmMissionExp(FirmMissionInfo mission, int heroes) =>
        (int)Math.Ceiling(Math.Round((ConfigCache.FirmMissionConfig.Exp_MemberCountParam * heroes + 1) * Row(mission).RewardFirmExp, 3));

    /// <summary>Extra credit for everyone when the mission ends early.</summary>
    public static int CalcFirmMissionEarlyCompleteReward(FirmMissionInfo mission, IEnumerable<FirmMissionHeroInfo> heroes)
    {
        var row = Row(mission);
        double saved =
            mission.PrepareStageSavedTimeSpan.TotalSeconds
            + CalcFirmMissionReduceSecondsByReinforce(mission, heroes.Where(hero => hero.IsReinForce));
        // Tests the first limit before the second, so only the first match pays. With limits of
        // 600 and 300 seconds, 600 saved earns the first credit, 450 the second and 299 nothing.
        return saved >= row.EarlyCompleteFirstRewardLimitSeconds ? row.EarlyCompleteFirstRewardCredit
            : saved >= row.EarlyCompleteSecondRewardLimitSeconds ? row.EarlyCompleteSecondRewardCredit
            : 0;
    }
}
