/*
 * Represents a store order as a guest in the inn: its name, model, board, tap and saved record are
 * all taken from `Order`. Create makes the guest, and the overrides supply what is particular to
 * an order.
 */
namespace Morvex;

/// <summary>The customer of an accepted store order, who waits at the bar for the goods.</summary>
public sealed class InnStoreNPC : InnGuest
{
    public StoreOrderInfo Order { get; private set; }

    protected override string heroPrefab => Order.Source?.KeeperPrefabPath ?? "";

    public static InnStoreNPC Create(StoreOrderInfo order, Transform parent)
    {
        // `Order` is assigned after Add returns, so code that runs during Add can't read it yet.
        var customer = new SceneObject(order.Source?.SourceName ?? "", parent.Object).Add<InnStoreNPC>();
        customer.Order = order;
        return customer;
    }

    protected override void OnBoard(InnNPC board) => board.InitCustomer(this);

    protected override void OnTap() => innpcobj.Live()?.OrderOpen();

    protected override void Remember(Vector3 place) => LocalPlayer.RenewInnStoreNPCData(Order.DataID, Order.DataID);

    protected override void Forget() => LocalPlayer.RemoveInnStoreNPCData(Order.DataID);

    protected override void OnGone() => InnController.Instance.RemoveInnStoreNPC(this);
}
