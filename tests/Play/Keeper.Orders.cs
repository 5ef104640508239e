namespace Morvex.Tests.Play;

// Store orders and the sale fever.
public sealed partial class Keeper
{
    /// <summary>Items for sale that make a fever worth its ticket.</summary>
    const int FeverStock = 10;

    /// <summary>Seconds that must be left to take an order. With less, it would expire overnight.</summary>
    const double TimeForAnOrder = 900;

    /// <summary>Does what the client does automatically: asks for orders, and reports when a customer has waited too long.</summary>
    [Habit(Rank.Chore, every: 30)]
    Act? TakeOrder(Player me)
    {
        var orders = me.DetailData.StoreOrderInfos;
        if (orders.Find(order => order.State == StoreOrderState.WaitAccept) is { } offer)
            return offer.IsWaitingAccept
                ? new("accepts an order", Press + Story, ShopMessages.StoreOrderAccept.Pack(offer.DataID))
                : new("misses an order", 0, ShopMessages.StoreOrderTryOT.Pack(offer.DataID));
        if (
            SecondsLeft < TimeForAnOrder
            || me.DetailData.NextStoreOrderAssignTime > Now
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

    /// <summary>Delivers an order once everything is there, or settles it when its time is up.</summary>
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

    [Habit(Rank.Chore, every: 3)]
    Act? HoldFever(Player me)
    {
        var (detail, record) = (me.DetailData, me.DetailData.MyHighSaleInfo);
        if (!record.isSetActive || detail.IsExcitedState())
            return null;
        if (detail.InExcitMode != 0)
            return new("ends a fever", Look + Press, ShopMessages.AskOverExcitedSell.Pack(), ShopMessages.FeverInfoShown.Pack());
        if (record.NextTicketTime <= Now)
            return new("gets a fever ticket", 0, ShopMessages.GetExcitedTicket.Pack());
        bool collected = me.IsInventoryFull() || !me.ProductSlots.Exists(slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true });
        // With more than one ticket, less stock is enough, because tickets would go to waste.
        int enough = record.MyTickets > 1 ? FeverStock / 2 : FeverStock;
        bool worthIt =
            me.Equipments.Count(IsForSale) >= enough && collected && !Leaving || MainTask(me)?.Type == TaskType.EnterShopExciting;
        return worthIt && record.MyTickets > 0 && detail.FeverShare() >= 1
            ? new("starts a fever", 2 * Press, ShopMessages.AskStartExcitedSell.Pack())
            : null;
    }

    /// <summary>Changes hair, but only when the main task asks for a new look.</summary>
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
