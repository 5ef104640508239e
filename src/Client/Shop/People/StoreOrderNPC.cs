using System.Collections;

namespace Morvex;

/// Comes with an order for another store, and waits for the player's answer.
public sealed class StoreOrderNPC : ShopGuest
{
    public enum Status
    {
        Entering = 0,
        WaitingAccept = 1,
        Leaving = 2,
    }

    /// Who walks in or out hides nobody from the pointer.
    public Status State
    {
        get;
        private set
        {
            field = value;
            Object.GetOrAdd<StoreOrderNPCTrigger>().Enabled = value == Status.WaitingAccept;
        }
    }

    /// The player's own record.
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

    /// To the inn, where the goods are awaited, or back to where people come from.
    public void Leave(bool gotoInn)
    {
        State = Status.Leaving;
        StopRoutines();
        Go(gotoInn ? ShopController.Instance?.InnEnter : null);
    }

    /// One without a figure stays in the list, or he would be called in again and again.
    protected override void OnGone()
    {
        if (State == Status.Leaving)
            NPCController.GetInstance()?.OnStoreOrderNpcLeave(this);
    }
}

/// Takes the player's tap on somebody who brings an order.
public sealed class StoreOrderNPCTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true } && Object.Get<StoreOrderNPC>() is { State: StoreOrderNPC.Status.WaitingAccept } caller)
            PanelStoreOrder.Open(caller.StoreOrderInfo);
    }
}
