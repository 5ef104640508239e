using System.Collections;

namespace Morvex;

/// <summary>A customer who brings an order for their own store, and waits for the player's answer.</summary>
public sealed class StoreOrderNPC : ShopGuest
{
    public enum Status
    {
        Entering = 0,
        WaitingAccept = 1,
        Leaving = 2,
    }

    /// <summary>Only a customer who stands in the shop can be clicked: those who walk in or out must not block the others.</summary>
    public Status State
    {
        get;
        private set
        {
            field = value;
            Object.GetOrAdd<StoreOrderNPCTrigger>().Enabled = value == Status.WaitingAccept;
        }
    }

    /// <summary>The customer's order, shared with the player's state.</summary>
    public StoreOrderInfo StoreOrderInfo { get; private set; }

    protected override object Visit => StoreOrderInfo;

    protected override string Looks => StoreOrderInfo.Source?.KeeperPrefabPath ?? "";

    protected override void OnCreate()
    {
        base.OnCreate();
        State = Status.Entering;
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        base.OnDestroy();
    }

    public void Init(StoreOrderInfo order, Shop shop)
    {
        StoreOrderInfo = order;
        Come(shop);
    }

    protected override IEnumerator _OnArrivedShop()
    {
        yield return FacePlayer();
        State = Status.WaitingAccept;
        AddFace(icon => icon.UpdateShow(StoreOrderInfo, () => State == Status.WaitingAccept));
        yield return KeepPlace();
    }

    [Observer(GameLogType.StoreOrderAccept)]
    public void OnStoreOrderAccept(GameEvent evt)
    {
        if (evt.Get<StoreOrderInfo>(0) == StoreOrderInfo)
            Leave(gotoInn: true);
    }

    [Observer(GameLogType.StoreOrderRefuse)]
    public void OnStoreOrderRefuse(GameEvent evt)
    {
        if (evt.Get<StoreOrderInfo>(0) == StoreOrderInfo)
            Leave(gotoInn: false);
    }

    /// <summary>Leaves for the inn, to wait there for the goods, or for where people come from.</summary>
    public void Leave(bool gotoInn)
    {
        State = Status.Leaving;
        StopRoutines();
        Go(gotoInn ? ShopController.Instance?.InnEnter : null);
    }

    /// <summary>Takes the customer off the list if they were asked to leave. Any other stays on it, or they would be called in again and again.</summary>
    protected override void OnGone()
    {
        if (State == Status.Leaving)
            NPCController.GetInstance()?.OnStoreOrderNpcLeave(this);
    }
}

/// <summary>Opens the order when the player clicks the customer who brings it.</summary>
public sealed class StoreOrderNPCTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true } && Object.Get<StoreOrderNPC>() is { State: StoreOrderNPC.Status.WaitingAccept } caller)
            PanelStoreOrder.Open(caller.StoreOrderInfo);
    }
}
