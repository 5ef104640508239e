namespace Morvex.Lib;

/// <summary>What the next run of a quest requires, and the experience it gives.</summary>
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

    /// <summary>The factor by which a boss fight increases what the team finds; 1 for other runs.</summary>
    public double Bounty => Boss ? ConfigCache.QuestConfig.BossRewardValueAdd : 1;

    /// <summary>The fraction that a senior slot adds to the special material found, and to the team's skills for finding it.</summary>
    public const double SeniorFinds = 0.5;

    /// <summary>The range of special material that the run gives, as text. The team's skills are not included.</summary>
    public string Finds(bool senior)
    {
        double rate = Bounty * (senior ? 1 + SeniorFinds : 1);
        return $"{(int)(Stage.MinProductionCount * rate)}-{Math.Ceiling(Stage.MaxProductionCount * rate)}";
    }
}

/// <summary>Calculates what a team can do, for the client's previews and the realm. The first hero is the leader.</summary>
public static class TeamRules
{
    public const int BestTier = 3;

    /// <summary>A hero's power in the team, and the hero's experience from a successful run.</summary>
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

    /// <summary>Each hero's experience from a successful run, by hero id.</summary>
    public static Dictionary<int, int> TeamExp(this IPlayerState player, IReadOnlyList<HeroInfo> team, int baseExp) =>
        team.Zip(player.Shares(team, baseExp)).ToDictionary(pair => pair.First.DataID, pair => pair.Second.Exp);

    /// <summary>The power of a hero outside a team, with equipment and current bonuses.</summary>
    public static int HeroPower(this IPlayerState player, HeroInfo hero) =>
        GameCalculator.GetSingleHeroPower(hero, player.GetHeroEquipped(hero), player.GetHeroPowerEnhance(hero.DataID));

    /// <summary>The team's tier of success, from 1 to 3, or 0 if it is too weak to go.</summary>
    public static int Tier(int power, int required)
    {
        var tiers = ConfigCache.QuestConfig.TeamPowerToSuccessList;
        if (tiers[3].power_multiple_low * required <= power)
            return 3;
        if (tiers[2].power_multiple_low * required <= power && tiers[2].power_multiple_high * required > power)
            return 2;
        return power >= required && tiers[1].power_multiple_high * required > power ? 1 : 0;
    }

    /// <summary>The lowest power for a tier, as displayed.</summary>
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

    /// <summary>The chance that an item worn in this slot breaks on a run, before skills and bonuses.</summary>
    public static double BreakChance(HeroInfo hero, int slot, EquipmentInfo piece) =>
        hero.Source is { } row && piece.Source is { } kind
            ? GameCalculator.GetEquipmentBreakRate(
                kind.Level,
                piece.eQuality,
                hero.CurrentLevel,
                GameCalculator.GetEquipmentHobby(row, slot, kind)
            )
            : 0;

    /// <summary>The price of repairing the item, in coins.</summary>
    public static int RepairPrice(this EquipmentInfo piece) => GameCalculator.GetFixEquipmentCost(piece);

    /// <summary>Whole seconds until a hero's state ends.</summary>
    public static int SecondsLeft(this HeroInfo hero, DateTime now) =>
        (int)Math.Clamp((hero.StateEndTime - now).TotalSeconds, 0, int.MaxValue);

    /// <summary>How long a team that came back at this time has been resting.</summary>
    public static TimeSpan RestedSince(DateTime back) => back < SystemClock.UtcNow ? SystemClock.UtcNow - back : TimeSpan.Zero;

    /// <summary>Whether the hero is resting. Also ends a rest whose time is over.</summary>
    public static bool IsResting(this HeroInfo hero) => !hero.isNormal && hero.State is HeroState.Rest or HeroState.HurtRest;

    /// <summary>Gems for making one more quest slot a senior one.</summary>
    public static int SeniorSlotPrice(IEnumerable<QuestOngoingInfo> slots) =>
        ConfigCache.QuestQueueUnlockSourceArray.GetBySourceID(slots.Count(slot => slot.Level > 0) + 1)?.UpgradeCostGem ?? 0;
}
