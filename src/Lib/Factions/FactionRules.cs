namespace Morvex.Lib;

/// <summary>What faction orders pay and ask for, shared by the client's previews and the realm.</summary>
public static class FactionRules
{
    /// <summary>Number of stages of an order. Each has a reward.</summary>
    public const int Stages = 4;

    /// <summary>
    /// `BaseShare` is the fraction of the items' price that is always paid, `FullBonus` the extra fraction for a complete order.
    /// Keep them separate: as floats they add up to slightly more than 0.7f, and prices depend on that.
    /// </summary>
    const float BaseShare = 0.6f,
        FullBonus = 0.1f;

    const float ExpShare = 0.2f;

    /// <summary>Strength that a faction needs for each additional level of its goods.</summary>
    public const float StrengthPerLevel = 300;

    public static int BasePrice(this LegionOrderPurchaseItem line) => GameFormula.getEquipmentBasePrice(line.EquipmentID, line.eQuality);

    /// <summary>Experience that the keeper gains for delivering one item of this price.</summary>
    public static int ExpFor(int price) => (int)MathF.Ceiling(price * ExpShare);

    extension(LegionOrderInfo order)
    {
        public int Needed => order.PuchaseCount * order.PurchaseItems.Count;
        public int Delivered => order.PurchaseItems.Sum(line => line.SubmittedCount);

        /// <summary>The stage reached. It only depends on the number of items delivered, not on their lines.</summary>
        public int Stage => order.PuchaseCount > 0 ? order.Delivered / order.PuchaseCount : 0;

        public int OfferCoins => (int)(order.PurchaseItems.Sum(line => line.BasePrice() * order.PuchaseCount) * (BaseShare + FullBonus));
        public int OfferExp => order.PurchaseItems.Sum(line => ExpFor(line.BasePrice()) * order.PuchaseCount);

        public int EarnedCoins =>
            (int)(
                order.PurchaseItems.Sum(line => line.BasePrice() * line.SubmittedCount)
                * (order.Delivered >= order.Needed ? BaseShare + FullBonus : BaseShare)
            );

        public int EarnedExp => order.PurchaseItems.Sum(line => ExpFor(line.BasePrice()) * line.SubmittedCount);

        /// <summary>When the current offer expires, or when the pause after a finished order ends.</summary>
        public DateTime NextOfferTime =>
            (order.HasEnd ? order.EndTime : order.CreateTime).AddMinutes(ConfigCache.LegionConfig.OrderData.CDTime_Mins);

        public bool Runs => order.HaveAccepted && !order.HasEnd;
    }

    /// <summary>The range of item levels, counted from 0, that a faction orders from a keeper.</summary>
    public static (int Low, int High) GoodsLevels(int strength, int keeperLevel)
    {
        int level = (int)MathF.Floor(strength / StrengthPerLevel);
        return (Math.Max(Math.Min(keeperLevel - 3, level - 3), 0), Math.Max(Math.Min(keeperLevel + 1, level + 5), 0));
    }

    /// <summary>Whether the entry repeats the one before it within a short time.</summary>
    public static bool Repeats(this LegionEventLog entry, LegionEventLog before) =>
        entry.SelfID == before.SelfID
        && entry._type == before._type
        && (entry.HappendTime - before.HappendTime).TotalSeconds < GlobalVar.TIME_DELAY_MAX;

    public static void AddLog(this LegionInfo legion, LegionEventLog entry) => legion.EventLogs.AddUnlessRepeated(entry);

    public static void AddUnlessRepeated(this List<LegionEventLog> log, LegionEventLog entry)
    {
        if (log is not [.., var last] || !entry.Repeats(last))
            log.Add(entry);
    }

    /// <summary>Merges the entries of several logs, oldest first.</summary>
    public static List<LegionEventLog> Merged(IEnumerable<LegionEventLog> entries)
    {
        var log = new List<LegionEventLog>();
        foreach (var entry in entries.OrderBy(entry => entry.HappendTime))
            log.AddUnlessRepeated(entry);
        return log;
    }
}
