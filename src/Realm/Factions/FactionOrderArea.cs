namespace Morvex.Realm;

/// <summary>Handles a faction's order from offer to settlement. Orders end only when the player asks, so that they see the result.</summary>
sealed class FactionOrderArea : Area
{
    /// <summary>Tolerance in seconds, because the client asks for the next offer only once, by its own clock.</summary>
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

    /// <summary>Makes an offer for each faction that has none. That is how players get their first ones.</summary>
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

    /// <summary>Returns the faction's order if it fits the request. Otherwise refuses and sends the client the true state.</summary>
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

    /// <summary>Sends the next offer if it is due. Otherwise gives no answer, because a client may ask several times.</summary>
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
        // Sent first, so that the player sees the settlement before any level-up.
        player.Send(FactionMessages.LegionOrderEnded, relation, order);
        player.Earn(GainSource.LegionOrderComplete, coins: order.EarnedCoins);
        player.Give(order.StageRewards.Take(order.Stage), GainSource.LegionOrderComplete);
        player.AddExp(order.EarnedExp);
        player.Did(new FactionOrderSettled(order.Stage));
    }
}
