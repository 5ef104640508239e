namespace Morvex.Realm;

/// <summary>Draws a war: who fights whom and when, what is asked for, and what is to be won.</summary>
static class WarPlan
{
    /// <summary>Total number of pieces that players are asked to deliver before a war.</summary>
    const int Supplies = 75;

    /// <summary>The same for the first war. It is lower, because there is less time to prepare.</summary>
    const int FirstSupplies = 30;

    static readonly TimeSpan firstPreparation = TimeSpan.FromMinutes(30);

    static EvilWarConfig Config => ConfigCache.EvilWarConfig;

    /// <summary>Time from the beginning of one war to the beginning of the next.</summary>
    public static TimeSpan Cycle =>
        TimeSpan.FromSeconds(Config.PrepareSec + Config.Prepare2BattleSec + Config.BattleSec)
        + TimeSpan.FromHours(Config.TwoEvilwarDeltaHours);

    /// <summary>
    /// Draws a war. Each of these keepers can make at least one of the goods that it asks for. The enemies take turns in the order of their table.
    /// </summary>
    public static EvilWarInfo Draw(Raid raid, List<LegionInfo> factions, List<Player> keepers, DateTime begin, Random dice)
    {
        bool first = raid.War == null;
        var faction = dice.OneOf(factions.FindAll(one => one.LegionID != raid.War?.LegionID), one =>
            Config.LegionForceWeightFix + one.EvilWarProbability
        ).Source!;
        var supplies = new WarSupplies(keepers, faction, dice);
        var war = new EvilWarInfo
        {
            LegionID = faction.SourceID,
            EvilID = Config.Evils[raid.Count % Config.Evils.Length].SourceID,
            PrepareRequirements = Requirements(supplies.Choose(), first ? FirstSupplies : Supplies),
            PurchaseDiscountPercent = dice.Next(Config.SubmitItemDatas[0].PriceRateL / 5, Config.SubmitItemDatas[0].PriceRateH / 5 + 1) * 5,
            OnePtNeedPrepareACount = Config.PrepareSubmitItemOnceCount,
            OnePtNeedPrepareBCount = Config.PrepareSubmitItemOnceCount,
            PrepareStageRewards = RaidRules.StageRewards(Config.SubmitRewardDesignList, faction.SourceID),
            BattleStageRewards = RaidRules.StageRewards(Config.BattleRewardDesignList, faction.SourceID),
            PrepareFinalReward = new(GamerCommandType.Add_Decoration_Count, dice.OneOf(faction.PeculiarDecorations), 1),
            BattleFinalReward = FactionGoods.Gift(faction, supplies.Best, supplies.Best + 5, Quality.Epic, dice),
            TotalContributionRankList = raid.War?.TotalContributionRankList ?? [],
        };
        int raiders = keepers.Count(keeper => raid.Keepers.Contains(keeper.Id));
        war.RealEnemyForces = war.EnemyForces = GameFormula.EvilWarEnemyForce(7 * (Config.FAKE_DAU + Math.Max(1, raiders) - 1));
        war.BattleEvent = Happening(war, dice);
        Schedule(war, begin, first ? firstPreparation : TimeSpan.FromSeconds(Config.PrepareSec));
        return war;
    }

    static void Schedule(EvilWarInfo war, DateTime begin, TimeSpan preparation)
    {
        (war.BeginTime, war.PrepareEndTime) = (begin, begin + preparation);
        war.BattleStartTime = war.PrepareEndTime.AddSeconds(Config.Prepare2BattleSec);
        war.BattleEndTime = war.BattleStartTime.AddSeconds(Config.BattleSec);
        war.NextWarTime = war.BattleEndTime.AddHours(Config.TwoEvilwarDeltaHours);
    }

    static List<RequireArmsInfo> Requirements(List<EquipmentSource> goods, int pieces)
    {
        int batch = Config.PrepareSubmitItemOnceCount;
        // With few recipes, the second draw may be of a lower level than the first, but the finer goods must bring more points.
        return [.. Config.SubmitItemDatas.Zip(goods.OrderBy(one => one.Level), (row, asked) => new RequireArmsInfo
                {
                    Source = asked,
                    BatchCount = batch,
                    RequireCount = Math.Max(1, (int)MathF.Round(pieces * row.Percent / batch)) * batch,
                    ContributionRate = row.Contribution,
                    EffectStrength = row.StrengthAdd,
                    LowRequire = row.Index == 0,
                })];
    }

    /// <summary>Draws an event that concerns either side, or null if there is none.</summary>
    static EvilWarEventSource? Happening(EvilWarInfo war, Random dice) =>
        Array.FindAll(ConfigCache.EvilWarEventSourceArray, row => row.TargetID == (row.LegionOrEvil ? war.LegionID : war.EvilID))
            is { Length: > 0 } fitting
            ? dice.OneOf(fitting, row => row.Weight)
            : null;
}
