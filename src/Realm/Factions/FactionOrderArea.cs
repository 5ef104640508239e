namespace Morvex.Realm;

/// <summary>A faction's order from offer to settlement. Only the player ends an order, so that they are shown what it brought.</summary>
sealed class FactionOrderArea : Area
{
    /// <summary>In seconds: the client asks for the next offer by its own clock, and doesn't ask again later.</summary>
    const int RenewalSlack = 5;

    static LegionOrderDesignData Rules => ConfigCache.LegionConfig.OrderData;

    public FactionOrderArea(GameServer server)
        : base(server)
    {
        On(FactionMessages.RequestNewLegionOrder, Renew);
        On(FactionMessages.RefreshLegionOrder, Refresh);
        On(FactionMessages.AcceptLegionOrder, Accept);
        On(FactionMessages.SubmitLegionOrderRequire, Deliver);
        On(FactionMessages.EndLegionOrder, Settle);
    }

    public override void SendLists(Player player) => player.Send(FactionMessages.LegionOrderList, player.FactionOrders);

    /// <summary>The first offers come with the feature.</summary>
    public override void Advance(Player player)
    {
        if (!player.KnowsFactions)
            return;
        foreach (var faction in ConfigCache.LegionConfig.Legions.Where(row => player.FactionOrder(row.SourceID) == null))
            Offer(player, faction.SourceID);
    }

    void Offer(Player player, int faction)
    {
        var order = FactionOffer.Draw(player, Server.Faction(faction), Server.Dice);
        player.FactionOrders.RemoveAll(old => old.LegionID == faction);
        player.FactionOrders.Add(order);
        player.Send(FactionMessages.NewLegionOrderComing, order);
    }

    /// <summary>Returns the order if it is in the right state for the request. A refusal sends the true one.</summary>
    static LegionOrderInfo Order(Player player, int faction, Predicate<LegionOrderInfo> fits)
    {
        player.IfRefusedCorrect(() =>
        {
            player.SendEquipments();
            if (player.FactionOrder(faction) is { } order)
                player.Send(FactionMessages.NewLegionOrderComing, order);
        });
        return player.FactionOrder(faction) is { } found && fits(found) ? found : throw new Refusal(ErrorType.InvalidLegionOrder);
    }

    /// <summary>Sends the next offer if it is due. Several requests may come when one expires, and those that aren't due get no answer.</summary>
    void Renew(Player player, int faction)
    {
        if (player.FactionOrder(faction) is { Runs: false } order && Due(order.NextOfferTime, RenewalSlack))
            Offer(player, faction);
    }

    void Refresh(Player player, int faction)
    {
        Order(player, faction, order => !order.HaveAccepted);
        player.Pay(GainSource.RefreshLegionOrder, gems: Rules.RefreshNewOrderCost);
        Offer(player, faction);
    }

    static void Accept(Player player, int faction)
    {
        var order = Order(player, faction, offer => !offer.HaveAccepted && Now <= offer.NextOfferTime.AddSeconds(RenewalSlack));
        order.SetAccepted(Now);
        player.AddFavor(faction, Rules.Favor_Accept);
        player.Send(FactionMessages.NewLegionOrderComing, order);
    }

    void Deliver(Player player, int faction, int index, int count)
    {
        var order = Order(player, faction, order => order.CanSubmitItem);
        var line = order.PurchaseItems.ElementAtOrDefault(index) ?? throw new Refusal(ErrorType.InvalidIndex);
        Refusal.Unless(count <= order.PuchaseCount - line.SubmittedCount, ErrorType.CountLimit);
        player.HandOver(line.EquipmentID, line.eQuality, count, GainSource.SubmitLegionOrder);
        line.SubmittedCount += count;
        Server.AppealsOf(player)?.Follow(player, order);
        player.Send(FactionMessages.LegionOrderUpdated, order);
    }

    void Settle(Player player, int faction)
    {
        var order = Order(player, faction, order => order.Runs);
        player.AddFavor(
            faction,
            order.HasCompleted ? Rules.Favor_Done
                : order.CanSubmitItem ? Rules.Favor_Cancel
                : Rules.Favor_OverTime
        );
        order.EndTime = Now;
        Server.AppealsOf(player)?.Withdraw(appeal => appeal.Is(player.Id, faction));
        var relation = player.Relation(faction);
        if (order.HasCompleted)
        {
            relation.CompletionOrderCount++;
            player.AddPrestige(faction, ConfigCache.LegionConfig.OrderCompletedPrestige);
        }
        // First, so that the settlement is seen before a new level is celebrated.
        player.Send(FactionMessages.LegionOrderEnded, relation, order);
        player.Earn(GainSource.LegionOrderComplete, coins: order.EarnedCoins);
        player.Give(order.StageRewards.Take(order.Stage), GainSource.LegionOrderComplete);
        player.AddExp(order.EarnedExp);
        player.Did(new FactionOrderSettled(order.Stage));
    }
}
