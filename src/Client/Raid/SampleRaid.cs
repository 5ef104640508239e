/*
 * Builds a war from the wanted state and an enemy number, and stores it as the player's current
 * one together with matching personal info. The state is reached by placing the war's beginning in
 * the past, and the other times follow from that. SendTeam then puts a team in the field, so it
 * has to be called after Play.
 */
namespace Morvex;

/// <summary>A war in any of its states, for samples and tests without a realm.</summary>
public static class SampleRaid
{
    public static EvilWarInfo Play(EvilWarState state, int enemy)
    {
        SampleFactions.Play();
        SampleFactions.Stock((63, 12), (25, 2));
        var config = ConfigCache.EvilWarConfig;
        // The offsets place the clock inside the wanted stage. Preparing has 17.6 of its 24 hours
        // left, and Rest lies 0.15 hours, or 9 minutes, before the battle at 24.2. Battle is 7.5
        // hours in with 16.5 to go, and the last case is 6.8 hours past the end at 48.2.
        var begin = SystemClock.UtcNow.AddHours(
            state switch
            {
                EvilWarState.Preparing => -6.4,
                EvilWarState.Rest => -24.05,
                EvilWarState.Battle => -31.7,
                _ => -55,
            }
        );
        // Compares by the order of the enum, so a finished war counts as fought too.
        bool fought = state >= EvilWarState.Battle;
        // Gives factions 1 to 3 in turn: enemy 5 meets faction 3, enemy 12 faction 1.
        int faction = enemy % 3 + 1;
        var war = new EvilWarInfo
        {
            LegionID = faction,
            EvilID = enemy,
            BeginTime = begin,
            PrepareEndTime = begin.AddHours(24),
            BattleStartTime = begin.AddHours(24.2),
            BattleEndTime = begin.AddHours(48.2),
            NextWarTime = begin.AddHours(72.2),
            PurchaseDiscountPercent = 120,
            PrepareRequirements =
            [
                new()
                {
                    // During preparation 37 of 50 are in. Later it is 55, which shows a supply
                    // filled beyond its requirement.
                    EquipmentID = 63,
                    BatchCount = 5,
                    RequireCount = 50,
                    ContributionRate = 4,
                    GotCount = state > EvilWarState.Preparing ? 55 : 37,
                },
                new()
                {
                    EquipmentID = 25,
                    BatchCount = 5,
                    RequireCount = 25,
                    ContributionRate = 10,
                    GotCount = state > EvilWarState.Preparing ? 25 : 9,
                },
            ],
            PrepareStageRewards = RaidRules.StageRewards(config.SubmitRewardDesignList, faction),
            BattleStageRewards = RaidRules.StageRewards(config.BattleRewardDesignList, faction),
            PrepareFinalReward = new(GamerCommandType.Add_Decoration_Count, 141 + enemy % 3, 1),
            BattleFinalReward = new(GamerCommandType.Add_EpicEquipment_Count, 16, 1),
            EnemyForces = 958,
            RealEnemyForces = 760,
            SupportedForces =
                state == EvilWarState.Finished ? 776
                : fought ? 495
                : 0,
            BattleEvent = Array.Find(ConfigCache.EvilWarEventSourceArray, row => row.LegionOrEvil && row.TargetID == faction),
            PrepareStageRankList = Ranking(90),
            BattleStageRankList = fought ? Ranking(130) : [],
            TotalContributionRankList = Ranking(900),
        };
        // Must come before the personal info is read, as the next line relies on it being there.
        Me.UpdateEvilWar(war);
        var own = Me.GetEvilWarPersonalInfo()!;
        (own.PrepareContribution, own.PrepareSubmittedCounts, own.PrepareStageRewardGotStates[0]) = (70, [1, 1], true);
        (own.BattleContribution, own.FightingTime, own.FightingEnemyCount) = fought ? (65, 1080, 70) : default;
        return war;
    }

    /// <summary>
    /// Points fall by a ninth of `best` per place: 90 gives 90, 80, 70 and so on, down to 20 for
    /// the eighth. The place is the number of entries already added, so the order of the answers
    /// decides it and the list stays sorted.
    /// </summary>
    static List<ContributionPlayer> Ranking(int best)
    {
        var ranking = new List<ContributionPlayer>();
        foreach (int id in (int[])[4, 2, Me.UserID, 6, 3, 8, 5, 7])
            Acquaintance.Ask(id, other => ranking.Add(
                    new()
                    {
                        UserID = id,
                        Name = other.Name,
                        Contribution = best * (9 - ranking.Count) / 9,
                    }
                ));
        return ranking;
    }

    /// <summary>
    /// The end is counted from now, so a `left` of zero or less gives a team that is already back.
    /// </summary>
    public static void SendTeam(TimeSpan left) =>
        Me.GetEvilWarPersonalInfo()!.FightingTeam = new()
        {
            HeroList = [1, 2, 3, 5],
            EndTime = SystemClock.UtcNow + left,
            FightSec = 480,
            SuccessKillEnemy = 35,
            SuccessContribution = 25,
        };
}
