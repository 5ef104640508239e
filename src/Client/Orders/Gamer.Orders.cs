namespace Morvex;

/// Customers who order goods to be delivered later. The client asks for the next order and for whom; the server decides what it is.
public sealed partial class Gamer
{
    /// When the server finds a customer not yet overdue whom this clock does. Until he has left, no other order can come.
    static readonly TimeSpan askAgain = TimeSpan.FromSeconds(3);

    readonly Dictionary<StoreOrderInfo, TickInfo> _storeOrderTicks = [];
    TickInfo? _assignStoreOrderTick;

    void InitStoreOrder()
    {
        foreach (var order in DetailData.StoreOrderInfos)
            if (order.State != StoreOrderState.NotAssigned || order.NextOrderValidTime > SystemClock.UtcNow)
                UpdateStoreOrderTick(order);
        CheckAndAssignStoreOrder(); // once for all who are ready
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

    /// Asks for an order when there is room for one, for a customer drawn by favour; else looks again when that can change.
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

    /// The customer leaves; the order itself changes by the server's word.
    void SendAway(StoreOrderInfo order)
    {
        UntickStoreOrder(order);
        DelegateOnRemoveStoreOrderInfo.Raise(call => call(order, false));
        ClientNotifier.Instance.NotifyAll(GameLogType.StoreOrderRefuse, new(order));
    }

    /// Hands in one of the wanted goods, all pieces of it. False when there are too few.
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

    /// Asks whether a customer who waits has waited too long.
    public void TryStoreOrderOT(StoreOrderInfo order)
    {
        if (order.State == StoreOrderState.WaitAccept)
            Netware.Instance.RequestTryStoreOrderOT(order);
    }

    // ---- what the server says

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

    /// Those who hold the order see the new values.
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
