namespace Morvex.Realm;

/// <summary>An order was settled with at least one line delivered.</summary>
public sealed record OrderDelivered(bool Whole) : Deed;

/// <summary>
/// Store orders. The client says when the next order is due and from which store; the realm decides what is ordered and everything after that.
/// </summary>
sealed class StoreOrderArea : Area
{
    const int MostFavour = 100;

    static StoreOrderConfig Config => ConfigCache.StoreOrderConfig;

    public StoreOrderArea(GameServer server)
        : base(server)
    {
        On(ShopMessages.StoreOrderRequestAssign, Assign);
        On(ShopMessages.StoreOrderAccept, Accept);
        On(ShopMessages.StoreOrderRefuse, Refuse);
        On(ShopMessages.StoreOrderTryOT, TryOvertime);
        On(ShopMessages.StoreOrderSubmit, Submit);
        On(ShopMessages.StoreOrderTrade, Settle);
        Gives(GamerCommandType.ResetCD_StoreOrder, (player, _, _) => EndAllRests(player));
        Hears<Acted>((player, _) => WelcomeStores(player));
        Counts<OrderDelivered>(TaskType.DoneStoreOrder);
        Counts<OrderDelivered>(TaskType.FullDoneStoreOrderNTimes, (order, _) => order.Whole);
        Counts<OrderDelivered>(AchieveIDs.DoneStoreOrderCount);
    }

    // ---- who orders

    public override void Advance(Player player)
    {
        if (player.OrderBook.Open || !player.BriefData.HasUnlockFeature(Feature.StoreOrder))
            return;
        (player.OrderBook.Open, player.DetailData.StoreOrderLocked) = (true, false);
        player.Send(ShopMessages.UnlockStoreOrderSystem);
        WelcomeStores(player);
    }

    static void WelcomeStores(Player player)
    {
        int recipes = player.Read(me => me.Blueprints.Count(recipe => recipe.HasUnlock));
        if (player.Read(me => !me.OrderBook.Open || recipes == me.OrderBook.Recipes))
            return;
        player.OrderBook.Recipes = recipes;
        foreach (var store in Config.Orders.Where(store => Find(player, store.SourceID) == null && player.Impresses(store)))
        {
            var order = new StoreOrderInfo
            {
                DataID = store.SourceID,
                FavorValue = Config.FavorOrg,
                OrderCDHours = Config.NextOrderMinitueCD / 60,
            };
            player.DetailData.StoreOrderInfos.Add(order);
            player.Send(ShopMessages.UnlockStoreOrder, order);
        }
    }

    static StoreOrderInfo? Find(Player player, int id) => player.DetailData.StoreOrderInfos.Find(order => order.DataID == id);

    /// <summary>Returns the order if it is in this state. The client has already moved it on, so a refusal sends the true order and stock.</summary>
    static StoreOrderInfo Booking(Player player, int id, StoreOrderState state)
    {
        player.IfRefusedCorrect(() =>
        {
            player.SendEquipments();
            if (Find(player, id) is { } truth)
                player.Send(ShopMessages.UpdateStoreOrder, truth);
        });
        return Find(player, id) is { } order && order.State == state ? order : throw new Refusal(ErrorType.NotExist);
    }

    // ---- the offer

    /// <summary>
    /// Offers an order from this store. The client may ask for several stores before the first answer arrives; only the first one gets an order.
    /// </summary>
    void Assign(Player player, int id)
    {
        var detail = player.DetailData;
        var assigned = detail.StoreOrderInfos.FindAll(order => order.State != StoreOrderState.NotAssigned);
        bool room =
            assigned.Count < GlobalVar.StoreOrderAssignMaxCount && assigned.TrueForAll(order => order.State == StoreOrderState.Dealing);
        if (!room || Find(player, id) is not { State: StoreOrderState.NotAssigned, Source: not null } free)
            return;
        if (!Due(detail.NextStoreOrderAssignTime) || !Due(free.NextOrderValidTime))
        {
            // The client hasn't scheduled another request: this makes it schedule one.
            NextOrderAt(player, new[] { detail.NextStoreOrderAssignTime, Now.AddSeconds(5) }.Max());
            return;
        }
        if (!OrderWriter.Write(player, free, Server.Dice))
        {
            Rest(player, free, favour: 0);
            return;
        }
        (free.State, free.CurOrderAcceptEndTime) = (StoreOrderState.WaitAccept, Now.AddMinutes(Config.WaitingStoreOrderMinitueCD));
        player.Send(ShopMessages.WaitAcceptStoreOrder, free);
    }

    static void Accept(Player player, int id)
    {
        var order = Booking(player, id, StoreOrderState.WaitAccept);
        Refusal.Unless(!Missed(order.CurOrderAcceptEndTime), ErrorType.BadTime);
        (order.State, order.CurOrderEndTime) = (StoreOrderState.Dealing, Now + order.DealingTime);
        order.AcceptCount++;
        NextOrderAt(player, Now.AddMinutes(Config.TimeSafeValue));
        player.Send(ShopMessages.UpdateStoreOrder, order);
    }

    static void Refuse(Player player, int id)
    {
        var order = Booking(player, id, StoreOrderState.WaitAccept);
        order.RefuseCount++;
        NextOrderAt(player, Now.AddMinutes(Config.TimeSafeValue));
        Rest(player, order, -Config.FavorSub);
    }

    /// <summary>
    /// Ends an offer that wasn't accepted in time. The next one is scheduled from the moment when it ran out, and the store's favour doesn't fall: the player
    /// may have been away.
    /// </summary>
    static void TryOvertime(Player player, int id)
    {
        if (Find(player, id) is not { State: StoreOrderState.WaitAccept } order)
            return;
        bool over = Due(order.CurOrderAcceptEndTime);
        player.Send(ShopMessages.StoreOrderOTAccept, id, over);
        if (!over)
            return;
        NextOrderAt(player, order.CurOrderAcceptEndTime.AddMinutes(Config.TimeSafeValue));
        Rest(player, order, favour: 0, since: order.CurOrderAcceptEndTime);
    }

    // ---- the deal

    static void Submit(Player player, int id, int index)
    {
        var order = Booking(player, id, StoreOrderState.Dealing);
        var line = order.RequireItems.ElementAtOrDefault(index) ?? throw new Refusal(ErrorType.InvalidIndex);
        Refusal.Unless(!line.HaveSubmitted, ErrorType.RepeatOperation);
        Refusal.Unless(!Missed(order.CurOrderEndTime), ErrorType.BadTime);
        var pieces = player.PiecesFor(line);
        Refusal.Unless(pieces.Count >= line.Count, ErrorType.NoEnoughEquipment);
        foreach (var piece in pieces.Take(line.Count))
            player.RemoveEquipment(piece, GainSource.SubmitStoreOrder);
        line.HaveSubmitted = true;
    }

    /// <summary>Pays for the delivered lines, also after the deadline. A second request finds nothing to pay.</summary>
    static void Settle(Player player, int id)
    {
        if (Find(player, id) is not { State: StoreOrderState.Dealing } order)
            return;
        if (order.GetSubmitCount == 0)
        {
            Rest(player, order, -Config.FavorSub);
            return;
        }
        player.Earn(GainSource.StoreOrderComplete, player.StoreOrderCoins(order, onlyshow: false));
        player.AddExp(order.GetGainExp(onlyshow: false));
        player.Give(order.GetGainRewardItems(), GainSource.StoreOrderComplete);
        if (order.HaveSubmitAll)
            order.FullDoneCount++;
        else
            order.PartDoneCount++;
        player.Did(new OrderDelivered(order.HaveSubmitAll));
        Rest(player, order, order.HaveSubmitAll ? Config.FavorADD : 0);
    }

    // ---- times

    /// <summary>True if the deadline has passed by more than the client's clock may differ.</summary>
    static bool Missed(DateTime deadline) => Due(deadline, slackSeconds: -2);

    /// <summary>
    /// Ends an order and starts the store's waiting time. The lines stay until the next order, because the client reads the customer's mood from them.
    /// </summary>
    static void Rest(Player player, StoreOrderInfo order, int favour, DateTime? since = null)
    {
        (order.State, order.NextOrderValidTime) = (StoreOrderState.NotAssigned, (since ?? Now).AddMinutes(Config.NextOrderMinitueCD));
        order.FavorValue = Math.Clamp(order.FavorValue + favour, 0, MostFavour);
        player.Send(ShopMessages.UpdateStoreOrder, order);
        NextOrderAt(player, player.DetailData.NextStoreOrderAssignTime);
    }

    /// <summary>Sets when the next order may come. Sent before the order's own change, or the client would ask for the next one at once.</summary>
    static void NextOrderAt(Player player, DateTime time) =>
        player.Send(ShopMessages.UpdateNextStoreOrderAssginTime, player.DetailData.NextStoreOrderAssignTime = time);

    static void EndAllRests(Player player)
    {
        foreach (var order in player.DetailData.StoreOrderInfos.Where(order => order.State == StoreOrderState.NotAssigned))
        {
            order.NextOrderValidTime = Now;
            player.Send(ShopMessages.UpdateStoreOrder, order);
        }
        NextOrderAt(player, Now);
    }
}

/// <summary>
/// A small record, to avoid reading the large ones: whether stores order at all, and how many recipes the player had when new stores were last looked for.
/// </summary>
[ProtoContract]
sealed class OrderBook
{
    [ProtoMember(1)]
    public bool Open { get; set; }

    [ProtoMember(2)]
    public int Recipes { get; set; }
}
