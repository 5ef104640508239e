namespace Morvex.Lib;

/// What an order is worth, and what a faction asks for. The pages preview with this, and the realm pays with it.
public static class FactionRules
{
    /// One for each reward of an order.
    public const int Stages = 4;

    /// The part of the goods' price that is always paid, and what comes on top when nothing is missing.
    /// Their sum is one step above 0.7f, and prices depend on it.
    const float BaseShare = 0.6f,
        FullBonus = 0.1f;

    const float ExpShare = 0.2f;

    /// A faction's goods are one level higher for each so much of its strength.
    public const float StrengthPerLevel = 300;

    public static int BasePrice(this LegionOrderPurchaseItem line) => GameFormula.getEquipmentBasePrice(line.EquipmentID, line.eQuality);

    /// The keeper's experience for handing in one piece of that price.
    public static int ExpFor(int price) => (int)MathF.Ceiling(price * ExpShare);

    extension(LegionOrderInfo order)
    {
        public int Needed => order.PuchaseCount * order.PurchaseItems.Count;
        public int Delivered => order.PurchaseItems.Sum(line => line.SubmittedCount);

        /// Whole lines' worth of pieces, whichever lines they went to.
        public int Stage => order.PuchaseCount > 0 ? order.Delivered / order.PuchaseCount : 0;

        public int OfferCoins => (int)(order.PurchaseItems.Sum(line => line.BasePrice() * order.PuchaseCount) * (BaseShare + FullBonus));
        public int OfferExp => order.PurchaseItems.Sum(line => ExpFor(line.BasePrice()) * order.PuchaseCount);

        public int EarnedCoins =>
            (int)(
                order.PurchaseItems.Sum(line => line.BasePrice() * line.SubmittedCount)
                * (order.Delivered >= order.Needed ? BaseShare + FullBonus : BaseShare)
            );

        public int EarnedExp => order.PurchaseItems.Sum(line => ExpFor(line.BasePrice()) * line.SubmittedCount);

        /// When an offer, or the rest after an order, is over.
        public DateTime NextOfferTime =>
            (order.HasEnd ? order.EndTime : order.CreateTime).AddMinutes(ConfigCache.LegionConfig.OrderData.CDTime_Mins);

        public bool Runs => order.HaveAccepted && !order.HasEnd;
    }

    /// The levels, from 0, of the goods that a faction orders from a keeper.
    public static (int Low, int High) GoodsLevels(int strength, int keeperLevel)
    {
        int level = (int)MathF.Floor(strength / StrengthPerLevel);
        return (Math.Max(Math.Min(keeperLevel - 3, level - 3), 0), Math.Max(Math.Min(keeperLevel + 1, level + 5), 0));
    }

    /// The same news again, within moments.
    public static bool Repeats(this LegionEventLog entry, LegionEventLog before) =>
        entry.SelfID == before.SelfID
        && entry._type == before._type
        && (entry.HappendTime - before.HappendTime).TotalSeconds < GlobalVar.TIME_DELAY_MAX;

    public static void AddLog(this LegionInfo legion, LegionEventLog entry) => legion.EventLogs.AddNews(entry);

    public static void AddNews(this List<LegionEventLog> log, LegionEventLog entry)
    {
        if (log is not [.., var last] || !entry.Repeats(last))
            log.Add(entry);
    }

    /// Several logs as one, oldest first.
    public static List<LegionEventLog> Merged(IEnumerable<LegionEventLog> entries)
    {
        var log = new List<LegionEventLog>();
        foreach (var entry in entries.OrderBy(entry => entry.HappendTime))
            log.AddNews(entry);
        return log;
    }
}
