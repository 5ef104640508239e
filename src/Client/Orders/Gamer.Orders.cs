namespace Morvex;

/// <summary>Customers who order goods for later. The client requests an order and picks the customer; the server decides on the goods.</summary>
public sealed partial class Gamer
{
    /// <summary>
    /// Delay before asking again about a customer who is overdue by this clock, but not yet by the server's.
    /// No other order can come until that customer has left.
    /// </summary>
    static readonly TimeSpan askAgain = TimeSpan.FromSeconds(3);

    readonly Dictionary<StoreOrderInfo, TickInfo> _storeOrderTicks = [];
    TickInfo? _assignStoreOrderTick;

    void InitStoreOrder()
    {
        foreach (var order in DetailData.StoreOrderInfos)
            if (order.State != StoreOrderState.NotAssigned || order.NextOrderValidTime > SystemClock.UtcNow)
                UpdateStoreOrderTick(order);
        CheckAndAssignStoreOrder(); // one call covers all customers who are ready to order
    }

    void ReleaseStoreOrder()
    {
        foreach (var tick in _storeOrderTicks.Values)
            Ticks.Instance.Remove(tick);
        _storeOrderTicks.Clear();
        PlanAssignment(null);
    }

    public StoreOrderInfo? GetStoreOrder(int dataID) => DetailData.StoreOrderInfos.Find(order => order.DataID == dataID);

    // ---- time

    void Plan(StoreOrderInfo order, DateTime when, Action what)
    {
        UntickStoreOrder(order);
        if (when <= SystemClock.UtcNow)
            what();
        else
            _storeOrderTicks[order] = Ticks.Instance.Add(when, what);
    }

    public void UntickStoreOrder(StoreOrderInfo order)
    {
        if (_storeOrderTicks.Remove(order, out var tick))
            Ticks.Instance.Remove(tick);
    }

    void UpdateStoreOrderTick(StoreOrderInfo order)
    {
        if (order.State == StoreOrderState.NotAssigned)
            Plan(order, order.NextOrderValidTime, CheckAndAssignStoreOrder);
        else if (order.State == StoreOrderState.WaitAccept)
            Plan(order, order.CurOrderAcceptEndTime, () => TryStoreOrderOT(order));
        else
            UntickStoreOrder(order);
    }

    void PlanAssignment(DateTime? when)
    {
        Ticks.Instance.Remove(_assignStoreOrderTick);
        _assignStoreOrderTick = when is { } time ? Ticks.Instance.Add(time, CheckAndAssignStoreOrder) : null;
    }

    /// <summary>Requests an order for a random customer, weighted by favour, if one is possible. If not, checks again when that can change.</summary>
    public void CheckAndAssignStoreOrder()
    {
        PlanAssignment(null);
        var (orders, now) = (DetailData.StoreOrderInfos, SystemClock.UtcNow);
        if (orders.Exists(order => order.State == StoreOrderState.WaitAccept))
            return;
        if (now < DetailData.NextStoreOrderAssignTime)
        {
            PlanAssignment(DetailData.NextStoreOrderAssignTime);
            return;
        }
        var free = orders.FindAll(order => order.State == StoreOrderState.NotAssigned);
        if (free.Count == 0 || orders.Count - free.Count >= GlobalVar.StoreOrderAssignMaxCount)
            return;
        var ready = free.FindAll(order => order.NextOrderValidTime <= now);
        if (ready.Count == 0)
            PlanAssignment(free.Min(order => order.NextOrderValidTime));
        else
            Netware.Instance.RequestAssignStoreOrder(
                ready[Lib.RandomHelper.RandProbabilityArray(MathHelper.GetGlobalRandom(), [.. ready.Select(order => order.AssignWeight)])]
            );
    }

    // ---- what the player does

    public void AcceptStoreOrder(StoreOrderInfo order)
    {
        if (order.State != StoreOrderState.WaitAccept)
            return;
        UntickStoreOrder(order);
        DelegateOnRemoveStoreOrderInfo.Raise(call => call(order, true));
        Netware.Instance.RequestAcceptStoreOrder(order);
        order.State = StoreOrderState.Dealing;
        order.AcceptCount++;
        order.CurOrderEndTime = SystemClock.UtcNow + order.DealingTime;
        ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderAccept, new(order));
    }

    public void RefuseStoreOrder(StoreOrderInfo order)
    {
        if (order.State != StoreOrderState.WaitAccept)
            return;
        SendAway(order);
        Netware.Instance.RequestRefuseStoreOrder(order);
    }

    /// <summary>Makes the customer leave. The order itself changes only when the server answers.</summary>
    void SendAway(StoreOrderInfo order)
    {
        UntickStoreOrder(order);
        DelegateOnRemoveStoreOrderInfo.Raise(call => call(order, false));
        ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderRefuse, new(order));
    }

    /// <summary>Hands in all pieces of one line of the order. Returns false if there are too few or they were handed in already.</summary>
    public bool SubmitStoreOrder(StoreOrderInfo order, StoreOrderRequireItem item)
    {
        if (item.HaveSubmitted || this.PiecesFor(item).Count < item.Count)
            return false;
        item.HaveSubmitted = true;
        DoLocalDelete(item.DataID, item.eQuality, true, item.Count, GainSource.SubmitStoreOrder);
        Netware.Instance.RequestSubmitStoreOrder(order, order.RequireItems.IndexOf(item));
        return true;
    }

    public void TradeStoreOrder(StoreOrderInfo order)
    {
        if (order.State != StoreOrderState.Dealing)
            return;
        UntickStoreOrder(order);
        ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderTrade, new(order));
        Netware.Instance.RequestTradeStoreOrder(order);
    }

    /// <summary>Asks the server whether a customer has waited too long.</summary>
    public void TryStoreOrderOT(StoreOrderInfo order)
    {
        if (order.State == StoreOrderState.WaitAccept)
            Netware.Instance.RequestTryStoreOrderOT(order);
    }

    // ---- answers from the server

    public void TryStoreOrderOTResult(int dataID, bool over)
    {
        if (GetStoreOrder(dataID) is not { State: StoreOrderState.WaitAccept } order)
            return;
        if (over)
            SendAway(order);
        else if (order.CurOrderAcceptEndTime > SystemClock.UtcNow)
            UpdateStoreOrderTick(order);
        else
        {
            Plan(order, SystemClock.UtcNow + askAgain, () => TryStoreOrderOT(order));
            Log.Warning($"TryStoreOrderOTResult:  localtime [{SystemClock.Now}], server span [{SystemClock.Server_Span}]");
        }
    }

    public void AddStoreOrderInfo(StoreOrderInfo order)
    {
        if (GetStoreOrder(order.DataID) == null)
            DetailData.StoreOrderInfos.Add(order);
        CheckAndAssignStoreOrder();
    }

    public void UpdateWaitAcceptStoreOrder(StoreOrderInfo info) => TakeOver(info, assigned: true);

    public void UpdateStoreOrder(StoreOrderInfo info) => TakeOver(info, assigned: false);

    /// <summary>Copies the new values into the existing order, so that everything that refers to it sees them.</summary>
    void TakeOver(StoreOrderInfo info, bool assigned)
    {
        if (GetStoreOrder(info.DataID) is not { } order)
            return;
        order.State = info.State;
        order.AcceptCount = info.AcceptCount;
        order.RefuseCount = info.RefuseCount;
        order.FavorValue = info.FavorValue;
        (order.RequireItems, order.RewardItems, order.OrderCDHours) = (info.RequireItems, info.RewardItems, info.OrderCDHours);
        (order.NextOrderValidTime, order.CurOrderEndTime, order.CurOrderAcceptEndTime) = (
            info.NextOrderValidTime,
            info.CurOrderEndTime,
            info.CurOrderAcceptEndTime
        );
        if (assigned)
            ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderWaitAccept, new(order));
        ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderFavorChange);
        UpdateStoreOrderTick(order);
    }

    public void UpdateNextStoreOrderAssignTime(DateTime time)
    {
        DetailData.NextStoreOrderAssignTime = time;
        CheckAndAssignStoreOrder();
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateNextStoreOrderAssignTime);
    }
}
