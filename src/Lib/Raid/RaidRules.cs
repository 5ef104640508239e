namespace Morvex.Lib;

/// <summary>The two stages of a raid in which a player contributes and earns rewards.</summary>
public enum RaidStage
{
    Prepare,
    Battle,
}

/// <summary>Rules of the raid, shared by the client's previews and the realm.</summary>
public static class RaidRules
{
    /// <summary>Bonuses can't make a fight shorter than this fraction of its time.</summary>
    const float ShortestFight = 0.1f;

    extension(EvilWarInfo war)
    {
        public EvilWarPersonalInfo NewPersonalInfo() =>
            new()
            {
                BeginTime = war.BeginTime,
                LegionID = war.LegionID,
                PrepareSubmittedCounts = [.. new int[war.PrepareRequirements.Count]],
                PrepareStageRewardGotStates = [.. new bool[war.PrepareStageRewards.Count]],
                BattleStageRewardGotStates = [.. new bool[war.BattleStageRewards.Count]],
            };

        /// <summary>When the current state ends.</summary>
        public DateTime StateEndTime =>
            war.State switch
            {
                EvilWarState.NotStarted => war.BeginTime,
                EvilWarState.Preparing => war.PrepareEndTime,
                EvilWarState.Rest => war.BattleStartTime,
                EvilWarState.Battle => war.BattleEndTime,
                _ => war.NextWarTime,
            };

        // ---- preparation

        public int RemovedByStrength(int strength) =>
            (int)MathF.Floor(GameFormula.EvilWarLegionStrengthKillEnemyForceRate(strength) * war.EnemyForces);

        public int RemainingForces(int strength)
        {
            int byGoal = war.AchievePrepareGoal
                ? (int)MathF.Floor(ConfigCache.EvilWarConfig.PrepareSuccessReduceEnemyPercent * war.EnemyForces)
                : 0;
            return Math.Max(0, war.EnemyForces - byGoal - war.RemovedByStrength(strength));
        }

        /// <summary>Coins for one batch. Always the price of common quality.</summary>
        public int HandInCoins(RequireArmsInfo need) =>
            (int)
                Math.Min(
                    int.MaxValue,
                    (long)GameFormula.getEquipmentBasePrice(need.EquipmentID, Quality.Common)
                        * need.BatchCount
                        * war.PurchaseDiscountPercent
                        / 100
                );

        // ---- battle

        public bool Recommends(int heroID) => war.BattleEvent?.RecommendHerosID.Contains(heroID) == true;

        /// <summary>The bonus in percent that the raid's event gives these heroes, or 0 if the event has another type.</summary>
        public int Bonus(EvilWarEventType type, IEnumerable<int> heroIDs) =>
            war.BattleEvent is { } happening && happening.Type == type
                ? happening._Param * heroIDs.Count(happening.RecommendHerosID.Contains)
                : 0;

        public int Kills(EvilWarData level, IEnumerable<int> heroIDs) =>
            Raised(level.EnemyCount, war.Bonus(EvilWarEventType.Killing, heroIDs));

        public int HeroExp(int heroID, int exp) => Raised(exp, war.Bonus(EvilWarEventType.Experience, [heroID]));

        public int FightSeconds(EvilWarData level, HeroInfo? leader, IEnumerable<int> heroIDs)
        {
            float share =
                1 - GameCalculator.DecreaseQuestCostTime_FromTeamLeader(leader) - war.Bonus(EvilWarEventType.Timing, heroIDs) / 100f;
            return Math.Max(1, (int)(Math.Max(share, ShortestFight) * level.CostTime));
        }

        // ---- rewards

        public List<EvilWarStageReward> Rewards(RaidStage stage) =>
            stage == RaidStage.Prepare ? war.PrepareStageRewards : war.BattleStageRewards;

        public GamerCommand? FinalReward(RaidStage stage) => stage == RaidStage.Prepare ? war.PrepareFinalReward : war.BattleFinalReward;

        public bool GoalReached(RaidStage stage) => stage == RaidStage.Prepare ? war.AchievePrepareGoal : war.AchieveBattleGoal;

        /// <summary>Contribution needed for the final reward: the same as for the first stage reward.</summary>
        public int FinalThreshold(RaidStage stage) => war.Rewards(stage).FirstOrDefault()?.UnlockContribution ?? 0;
    }

    extension(EvilWarPersonalInfo own)
    {
        /// <summary>The team that is out, or null. A team without a fight time hasn't set out.</summary>
        public EvilWarFightingTeam? TeamOut => own.FightingTeam is { FightSec: > 0 } team ? team : null;

        public int Contribution(RaidStage stage) => stage == RaidStage.Prepare ? own.PrepareContribution : own.BattleContribution;

        public List<bool> Taken(RaidStage stage) =>
            stage == RaidStage.Prepare ? own.PrepareStageRewardGotStates : own.BattleStageRewardGotStates;

        public bool TookFinal(RaidStage stage) =>
            stage == RaidStage.Prepare ? own.GotPrepareStageFinalReward : own.GotBattleStageFinalReward;

        public bool CanTake(EvilWarInfo war, RaidStage stage, int index) =>
            war.Rewards(stage).ElementAtOrDefault(index) is { } reward
            && own.Contribution(stage) >= reward.UnlockContribution
            && index < own.Taken(stage).Count
            && !own.Taken(stage)[index];

        public bool CanTakeFinal(EvilWarInfo war, RaidStage stage) =>
            war.FinalReward(stage) != null
            && war.GoalReached(stage)
            && !own.TookFinal(stage)
            && own.Contribution(stage) >= war.FinalThreshold(stage);

        /// <summary>Marks a stage reward as taken and returns it. Returns null if it isn't earned or already taken.</summary>
        public GamerCommand? Take(EvilWarInfo war, RaidStage stage, int index)
        {
            if (!own.CanTake(war, stage, index))
                return null;
            own.Taken(stage)[index] = true;
            return war.Rewards(stage)[index].RewardItem;
        }

        public GamerCommand? TakeFinal(EvilWarInfo war, RaidStage stage)
        {
            if (!own.CanTakeFinal(war, stage))
                return null;
            if (stage == RaidStage.Prepare)
                own.GotPrepareStageFinalReward = true;
            else
                own.GotBattleStageFinalReward = true;
            return war.FinalReward(stage);
        }
    }

    /// <summary>Creates the stage rewards. Badges become those of the given faction.</summary>
    public static List<EvilWarStageReward> StageRewards(EvilWarRewardDesign[] designs, int faction) =>
        [
            .. designs.Select(design => new EvilWarStageReward
            {
                UnlockContribution = design.NeedValue,
                RewardItem = design.Reward is { Type: GamerCommandType.Add_Legion_Badge } badges
                    ? new(badges.Type, faction, badges.Value)
                    : design.Reward,
            }),
        ];

    static int Raised(int amount, int percent) => amount + (int)MathF.Ceiling(amount * percent / 100f);
}
