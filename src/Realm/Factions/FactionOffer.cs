namespace Morvex.Realm;

/// <summary>Makes an order that the player's recipes can meet.</summary>
static class FactionOffer
{
    const int FewestPieces = 3,
        MostPieces = 5;

    /// <summary>Long enough for players who come once a day to finish the order on their next visit.</summary>
    static readonly TimeSpan duration = TimeSpan.FromHours(36);

    public static LegionOrderInfo Draw(Player player, LegionInfo faction, Random dice)
    {
        var (low, high) = FactionRules.GoodsLevels(faction.Strength, player.KeeperLevel());
        var goods = FactionGoods.Choose(player.Repertoire(), faction.Source, low, high, FactionRules.Stages, dice);
        // Each reward needs a line in the order, even if the player can make too few kinds of goods.
        goods.AddRange(
            FactionGoods.Choose(FactionGoods.All.Except(goods), faction.Source, 0, low, FactionRules.Stages - goods.Count, dice)
        );
        var order = new LegionOrderInfo
        {
            LegionID = faction.LegionID,
            CreateTime = SystemClock.UtcNow,
            DurationInMinutes = (int)duration.TotalMinutes,
            PuchaseCount = dice.Next(FewestPieces, MostPieces + 1),
            PurchaseItems =
            [
                .. goods
                    .OrderBy(row => row.Level)
                    .Select(row => new LegionOrderPurchaseItem { EquipmentID = row.SourceID, eQuality = row.Blueprints.BaseQuality }),
            ],
        };
        order.StageRewards = Rewards(order, faction.Source!, goods.Max(row => row.Level), dice);
        return order;
    }

    /// <summary>Returns one reward for each stage, in order.</summary>
    static List<GamerCommand> Rewards(LegionOrderInfo order, LegionSource faction, int level, Random dice)
    {
        var rules = ConfigCache.LegionConfig.OrderData;
        int[] rates =
        [
            rules.Reward_2_commonRate,
            rules.Reward_2_goodRate,
            rules.Reward_2_greatRate,
            rules.Reward_2_epicRate,
            rules.Reward_2_legendaryRate,
            rules.Reward_2_mythicalRate,
        ];
        var quality = (Quality)Lib.RandomHelper.RandProbabilityArray(dice, rates);
        return
        [
            new(GamerCommandType.Add_Legion_Force, faction.SourceID, rules.Reward_1_ForceValue),
            FactionGoods.Gift(faction, level + rules.Reward_2_EquipLevelL, level + rules.Reward_2_EquipLevelH, quality, dice),
            new(GamerCommandType.Add_Key, Math.Max(1, (int)(order.PuchaseCount * rules.Reward_3_KeyRate))),
            new(GamerCommandType.Add_Legion_Badge, faction.SourceID, (int)MathF.Ceiling(order.Needed * rules.Reward_4_BadgeRate)),
        ];
    }
}
