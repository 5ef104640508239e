namespace Morvex.Realm;

/// <summary>Draws what a won quest brings.</summary>
sealed class QuestLoot(QuestSource quest, QuestDemand demand, TeamSkills skills, Random dice)
{
    const double EquipmentChance = 0.15;

    /// <summary>Quests of at least this length pay all their coins. Shorter ones pay a share, or the first quest would be too profitable.</summary>
    const double FullPaySeconds = 300;

    /// <summary>Chances are turned into whole numbers by this factor.</summary>
    const int FinestChance = 100_000;

    static QuestRewardData Rules => ConfigCache.QuestConfig.RewardParam;

    public List<GamerCommand> Draw(bool senior)
    {
        List<GamerCommand> rewards =
        [
            new(GamerCommandType.Add_SpecResource_Count, quest.SpecialResourceID, Finds(senior)),
            new(GamerCommandType.Add_Coin, Coins()),
        ];
        if (demand.Boss)
            rewards.Add(new(GamerCommandType.Add_FurnitureCoin, demand.Stage.BossReward));
        if (demand.Boss || dice.NextDouble() < EquipmentChance + skills.OfTeam(SkillEffect.GetExtraBonus))
            rewards.Add(Equipment());
        return rewards;
    }

    /// <summary>Number of special resources that the team finds. A fraction is the chance of one more.</summary>
    int Finds(bool senior)
    {
        int plain = dice.Next(demand.Stage.MinProductionCount, demand.Stage.MaxProductionCount + 1);
        return (int)(
            plain * demand.Bounty * (1 + skills.OfTeam(SkillEffect.GetExtraResource) + (senior ? QuestDemand.SeniorFinds : 0))
            + dice.NextDouble()
        );
    }

    int Coins()
    {
        double full = Rules.CoinParamBase * Math.Pow(1 + Rules.CoinParamZoneEf, quest.InnLevelToUnlock);
        return (int)
            Math.Ceiling(
                full
                    * Math.Min(1, demand.Stage.ExploreSeconds / FullPaySeconds)
                    * demand.Bounty
                    * (1 + skills.OfTeam(SkillEffect.GetExtraCoin))
            );
    }

    /// <summary>Draws a piece of equipment of about the quest's level.</summary>
    GamerCommand Equipment()
    {
        int level = quest.CurrentZoneLevel + dice.Next(Rules.QuestZoneDT_Low, Rules.QuestZoneDT_High + 1);
        var nearest = ConfigCache
            .EquipmentConfig.GetSources(Enum.GetValues<EquipmentType>())
            .GroupBy(row => Math.Abs(row.Level - level))
            .MinBy(rows => rows.Key)!
            .ToList();
        float[] chances =
        [
            Rules.QualityCommonParam,
            Rules.QualityGoodParam,
            Rules.QualityGreatParam,
            Rules.QualityEpicParam,
            Rules.QualityLegendaryParam,
            Rules.QualityMythicalParam,
        ];
        int quality = dice.DrawIndex(chances, chance => (int)(chance * FinestChance));
        return new(GamerCommandType.Add_CommonEquipment_Count + quality, nearest[dice.Next(nearest.Count)].SourceID, 1);
    }
}
