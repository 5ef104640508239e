using Morvex.Lib;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

// Store orders, the sale fever, and a larger inn.
public sealed partial class Keeper
{
    /// Pieces in the storage that make a fever worth its ticket.
    const int FeverStock = 10;

    /// The game asks by itself, and takes the customer's word that he has waited long enough.
    [Habit(Rank.Chore, every: 30)]
    Act? TakeOrder(Player me)
    {
        var orders = me.DetailData.StoreOrderInfos;
        if (orders.Find(order => order.State == StoreOrderState.WaitAccept) is { } offer)
            return offer.IsWaitingAccept
                ? new("accepts an order", Press + Story, ShopMessages.StoreOrderAccept.Pack(offer.DataID))
                : new("misses an order", 0, ShopMessages.StoreOrderTryOT.Pack(offer.DataID));
        if (
            me.DetailData.NextStoreOrderAssignTime > Now
            || orders.Count(order => order.State == StoreOrderState.Dealing) >= GlobalVar.StoreOrderAssignMaxCount
        )
            return null;
        return
            orders
                .Where(order => order.State == StoreOrderState.NotAssigned && order.NextOrderValidTime <= Now)
                .MinBy(order => order.NextOrderValidTime)
                is { } next
            ? new("is called on", 0, ShopMessages.StoreOrderRequestAssign.Pack(next.DataID))
            : null;
    }

    /// He goes to the inn when an order is whole, or over.
    [Habit(Rank.Chore, every: 20)]
    Act? DeliverOrder(Player me)
    {
        foreach (var order in me.DetailData.StoreOrderInfos.Where(order => order.State == StoreOrderState.Dealing))
        {
            var open = order.RequireItems.FindAll(line => !line.HaveSubmitted);
            var settle = ShopMessages.StoreOrderTrade.Pack(order.DataID);
            if (order.CurOrderEndTime <= Now)
                return new("settles a late order", Trip + Look, settle);
            if (open.TrueForAll(line => me.PiecesFor(line).Count >= line.Count))
                return new(
                    "delivers an order",
                    Trip + Story,
                    [.. open.Select(line => ShopMessages.StoreOrderSubmit.Pack(order.DataID, order.RequireItems.IndexOf(line))), settle]
                );
            open.ForEach(line => Needs(line.DataID, line.Count));
        }
        return null;
    }

    [Habit(Rank.Chore, every: 10)]
    Act? HoldFever(Player me)
    {
        var (detail, record) = (me.DetailData, me.DetailData.MyHighSaleInfo);
        if (!record.isSetActive || detail.IsExcitedState())
            return null;
        if (detail.InExcitMode != 0)
            return new("ends a fever", Look + Press, ShopMessages.AskOverExcitedSell.Pack(), ShopMessages.FeverInfoShown.Pack());
        if (record.NextTicketTime <= Now)
            return new("gets a fever ticket", 0, ShopMessages.GetExcitedTicket.Pack());
        bool worthIt = Stock(me) >= FeverStock || MainTask(me)?.Type == TaskType.EnterShopExciting;
        return worthIt && record.MyTickets > 0 && detail.FeverShare() >= 1
            ? new("starts a fever", 2 * Press, ShopMessages.AskStartExcitedSell.Pack())
            : null;
    }

    [Habit(Rank.Growth, every: 60)]
    Act? EnlargeInn(Player me)
    {
        var zone = me.BriefData.NextInnZone();
        if (
            !me.BriefData.HasUnlockFeature(Feature.UnlockInnUpgradeicon)
            || me.BriefData.InnLevel >= GlobalVar.Inn_LevelMax
            || me.KeeperLevel() < zone.RequireKeeperLevel
        )
            return null;
        bool pays =
            MainTask(me)?.Type == TaskType.UpgradeInn ? Affords(me, zone.UnlockCoin)
            : me.Blueprints.Exists(recipe =>
                recipe.HasUnlock && recipe.Source!.RequireSpecialResources.Any(need => need.ID == zone.SpecialResourceID)
            )
            || MainTask(me) is { Type: TaskType.QuestKillBoss } boss && boss.Param1 >= zone.SourceID
                ? Affords(me, zone.UnlockCoin)
            : Spare(me) >= 2 * zone.UnlockCoin;
        return pays ? new("enlarges the inn", Trip + 2 * Press, HeroMessages.UpgradeInn.Pack()) : null;
    }

    [Habit(Rank.Growth, every: 120)]
    Act? BuyQuestSlot(Player me) =>
        me.BriefData.HasUnlockFeature(Feature.UnlockInn)
        && me.QuestSlots.Count < GlobalVar.MaxQuestQueueSize
        && GameCalculator.GetBuyQuestSlotCost(me.QuestSlots.Count, out int coins, out _, out int level)
        && me.KeeperLevel() >= level
        && Company(me).Count > me.QuestSlots.Count
        && Invests(me, 2L * coins)
            ? new("buys a quest slot", Trip + 2 * Press, QuestMessages.BuyQuestSlot.Pack(true))
            : null;

    /// Only when a task asks for it: he changes into any hair that he owns.
    [Habit(Rank.Task, every: 30)]
    Act? Dress(Player me) =>
        MainTask(me)?.Type == TaskType.DoAvatarOnce
        && me.DetailData.AvatarInfos.Find(part =>
            part is { Selected: false, Source.PartIndex: AvatarPart.Hair } && part.Source.Suits(me.Role.IsMale)
        )
            is { } hair
            ? new("dresses", Trip + Look, HeroMessages.UpdateAvatar.Pack($"{hair.DataID},0"))
            : null;
}
