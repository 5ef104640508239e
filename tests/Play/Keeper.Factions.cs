using static Morvex.Lib.FactionMessages;

namespace Morvex.Tests.Play;

// The factions: one order at a time, with the guild's help; gifts to the guild; prestige and chests.
public sealed partial class Keeper
{
    const int FactionOrdersAtOnce = 1;

    /// <summary>How many items of this kind could be handed in, because they are neither worn nor locked.</summary>
    static int Held(Player me, int equipment, Quality least = Quality.Common) =>
        me.GetEquipments(equipment, least, true, false, false, false).Count;

    [Habit(Rank.Chore, every: 30)]
    Act? TakeFactionOrder(Player me)
    {
        if (me.FactionOrders.Count(order => order.Runs) >= FactionOrdersAtOnce)
            return null;
        if (me.FactionOrders.Find(order => !order.Runs && order.NextOfferTime <= Now) is { } stale)
            return new("looks for a faction's offer", Look, RequestNewLegionOrder.Pack(stale.LegionID));
        var offer = me
            .FactionOrders.Where(order =>
                !order.HaveAccepted
                && order.PurchaseItems.TrueForAll(line => repertoire.Exists(known => known.Goods.SourceID == line.EquipmentID))
            )
            .MaxBy(order => me.DetailData.LegionRelationInfos.Find(relation => relation.LegionID == order.LegionID)?.Prestige);
        return offer == null ? null : new("accepts a faction's order", Trip + Look + Press, AcceptLegionOrder.Pack(offer.LegionID));
    }

    /// <summary>Delivers only complete lines, and asks the guild for the last one.</summary>
    [Habit(Rank.Chore, every: 30)]
    Act? DeliverFactionOrder(Player me)
    {
        if (me.FactionOrders.Find(order => order.Runs) is not { } order)
            return null;
        int faction = order.LegionID,
            last = order.PurchaseItems.Count - 1;
        if (order.HasCompleted || !order.CanSubmitItem)
            return new("settles a faction's order", Trip + Story, EndLegionOrder.Pack(faction));
        if (me.Server.AppealsOf(me) is { } appeals && appeals.Find(me.Id, faction) == null && order.PurchaseItems[last].SubmittedCount == 0)
            return new("asks the guild", 2 * Press, AppealLegionOrder.Pack(faction, last));
        foreach (var (index, line) in order.PurchaseItems.Index())
        {
            int missing = order.PuchaseCount - line.SubmittedCount;
            if (missing <= 0)
                continue;
            if (Held(me, line.EquipmentID, line.eQuality) >= missing)
                return new("delivers to a faction", Trip + 2 * Press, SubmitLegionOrderRequire.Pack(faction, index, missing));
            if (index < last || me.Guild == null || order.Stage >= last)
                Needs(line.EquipmentID, missing);
        }
        return null;
    }

    /// <summary>Donates to other members' orders, but only what the keeper can spare.</summary>
    [Habit(Rank.Growth, every: 300)]
    Act? Donate(Player me)
    {
        var detail = me.DetailData;
        bool newDay = detail.utcTimeRecordAppealOrderDonate < Now.AddDays(-1);
        int allowed = GlobalVar.DonateAppealOrderDailyLimit - (newDay ? 0 : detail.AppealOrderDonateCount);
        foreach (var appeal in me.Server.AppealsOf(me)?.Book.Open ?? [])
        {
            var (who, line) = (appeal.OrderAppealInfo, appeal.PurchaseItem);
            int spare = Held(me, line.EquipmentID, line.eQuality) - Wanted.GetValueOrDefault(line.EquipmentID),
                count = Math.Min(Math.Min(spare, allowed), appeal.Missing);
            if (who.UserID != me.Id && appeal.SubmitDeadline > Now && count > 0)
                return new("gives to the guild", Trip + 2 * Press, DonateAppealLegionOrder.Pack(who.UserID, who.LegionID, count));
        }
        return null;
    }

    /// <summary>Takes prestige rewards, then opens the best chest that the badges and keys pay for. Never buys keys.</summary>
    [Habit(Rank.Claim, every: 120)]
    Act? TakeFactionRewards(Player me)
    {
        foreach (var relation in me.DetailData.LegionRelationInfos)
        {
            for (int stage = 0; stage <= relation.PrestigeStage; stage++)
                if (!relation.HasGotPrestigeStageReward(stage))
                    return new(
                        "takes a prestige reward",
                        Trip + Press,
                        GetLegionPrestigeReward.Pack(relation.LegionID, (LegionPrestigeStage)stage)
                    );
            int grade = Array.FindLastIndex(ConfigCache.LegionConfig.AceChests, chest =>
                chest.BadgeCost <= relation.BadgeCount && chest.KeyCost <= me.DetailData.KeyCount
            );
            if (grade >= 0)
                return new("opens a faction's chest", Trip + Look + Press, AceChestOpen.Pack(relation.LegionID, grade));
        }
        return null;
    }
}
