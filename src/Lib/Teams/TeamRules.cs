namespace Morvex.Lib;

/// What the next run of a quest asks for and teaches.
public readonly record struct QuestDemand(int Step, QuestStageSourceEntity Stage, bool Boss, int Power, int Exp)
{
    public static QuestDemand Of(QuestProgressInfo progress)
    {
        var (config, stages) = (ConfigCache.QuestConfig, progress.Source!.StageInfos);
        int step = Math.Clamp(progress.QuestStep, 0, stages.Length - 1);
        var stage = stages[step];
        return QuestProgressInfoHelper.IsAtBoss(progress)
            ? new(
                step,
                stage,
                true,
                (int)(config.BossFightValueAdd * stage.RequirePower),
                (int)MathF.Floor(config.BossExpParam * stage.BaseExp)
            )
            : new(step, stage, false, stage.RequirePower, stage.BaseExp);
    }

    /// By how much a boss fight brings more.
    public double Bounty => Boss ? ConfigCache.QuestConfig.BossRewardValueAdd : 1;

    /// What a senior slot adds to the special material, and to the team's skills for it.
    public const double SeniorFinds = 0.5;

    /// How much of its special material it brings, without the team's skills.
    public string Finds(bool senior)
    {
        double rate = Bounty * (senior ? 1 + SeniorFinds : 1);
        return $"{(int)(Stage.MinProductionCount * rate)}-{Math.Ceiling(Stage.MaxProductionCount * rate)}";
    }
}

/// What a team amounts to. The team windows preview with this, and the realm decides with it. The first hero leads.
public static class TeamRules
{
    public const int BestTier = 3;

    /// A hero's power within the team, and the experience that a won run brings.
    public readonly record struct Share(int Power, int Exp);

    public static List<Share> Shares(this IPlayerState player, IReadOnlyList<HeroInfo> team, int baseExp)
    {
        var skills = GameCalculator.HeroSkills(team);
        return
        [
            .. team.Select(hero => new Share(
                GameCalculator.GetHeroPowerInGroup(
                    hero,
                    player.GetHeroEquipped(hero),
                    player.GetHeroPowerEnhance(hero.DataID),
                    skills,
                    baseExp,
                    out int exp
                ),
                exp
            )),
        ];
    }

    public static int TeamPower(this IPlayerState player, IReadOnlyList<HeroInfo> team) =>
        GameCalculator.getTeamPower(
            team,
            [.. team.Select(player.GetHeroEquipped)],
            [.. team.Select(hero => player.GetHeroPowerEnhance(hero.DataID))]
        );

    /// By hero id.
    public static Dictionary<int, int> TeamExp(this IPlayerState player, IReadOnlyList<HeroInfo> team, int baseExp) =>
        team.Zip(player.Shares(team, baseExp)).ToDictionary(pair => pair.First.DataID, pair => pair.Second.Exp);

    /// Of a hero who stands alone, with gear and running bonuses.
    public static int HeroPower(this IPlayerState player, HeroInfo hero) =>
        GameCalculator.GetSingleHeroPower(hero, player.GetHeroEquipped(hero), player.GetHeroPowerEnhance(hero.DataID));

    /// 1 to 3; 0 for a team that is too weak to go.
    public static int Tier(int power, int required)
    {
        var tiers = ConfigCache.QuestConfig.TeamPowerToSuccessList;
        if (tiers[3].power_multiple_low * required <= power)
            return 3;
        if (tiers[2].power_multiple_low * required <= power && tiers[2].power_multiple_high * required > power)
            return 2;
        return power >= required && tiers[1].power_multiple_high * required > power ? 1 : 0;
    }

    /// The power from which a tier holds, as it is shown.
    public static int Threshold(int tier, int required) =>
        (int)(ConfigCache.QuestConfig.TeamPowerToSuccessList[tier].power_multiple_low * required);

    public static float SuccessChance(int power, int required) =>
        ConfigCache.QuestConfig.TeamPowerToSuccessList[Tier(power, required)].success_mutiple;

    public static int SuccessPercent(int tier) =>
        (int)MathF.Round(ConfigCache.QuestConfig.TeamPowerToSuccessList[tier].success_mutiple * 100, MidpointRounding.AwayFromZero);

    public static int QuestSeconds(this IPlayerState player, HeroInfo? leader, QuestStageSourceEntity stage)
    {
        float share = 1 - GameCalculator.DecreaseQuestCostTime_FromTeamLeader(leader) - player.DecreQuestTimeRate();
        return Math.Max(1, (int)MathF.Ceiling(share * stage.ExploreSeconds));
    }

    /// The chance that a piece breaks on a run, worn in this slot, before skills and bonuses.
    public static double BreakChance(HeroInfo hero, int slot, EquipmentInfo piece) =>
        hero.Source is { } row && piece.Source is { } kind
            ? GameCalculator.GetEquipmentBreakRate(
                kind.Level,
                piece.eQuality,
                hero.CurrentLevel,
                GameCalculator.GetEquipmentHobby(row, slot, kind)
            )
            : 0;

    /// Coins.
    public static int RepairPrice(this EquipmentInfo piece) => GameCalculator.GetFixEquipmentCost(piece);

    /// Whole seconds until a hero's state ends.
    public static int SecondsLeft(this HeroInfo hero, DateTime now) =>
        (int)Math.Clamp((hero.StateEndTime - now).TotalSeconds, 0, int.MaxValue);

    /// A team that was back long ago has rested meanwhile.
    public static TimeSpan RestedSince(DateTime back) => back < SystemClock.UtcNow ? SystemClock.UtcNow - back : TimeSpan.Zero;

    /// A rest that is over ends here.
    public static bool IsResting(this HeroInfo hero) => !hero.isNormal && hero.State is HeroState.Rest or HeroState.HurtRest;

    /// Gems for making one more quest slot a senior one.
    public static int SeniorSlotPrice(IEnumerable<QuestOngoingInfo> slots) =>
        ConfigCache.QuestQueueUnlockSourceArray.GetBySourceID(slots.Count(slot => slot.Level > 0) + 1)?.UpgradeCostGem ?? 0;
}
