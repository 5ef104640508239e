namespace Morvex;

/// <summary>Customers whom the server has sent and who haven't been served yet.</summary>
public sealed partial class Gamer
{
    public CustomerInfo? GetCustomer(int id, HumanType type) =>
        DetailData.CustomerInfos.Find(customer => customer.PeopleDataID == id && customer.mHumanType == type);

    bool customersInDoubt;

    /// <summary>
    /// Call when the server has corrected the stock: the next <see cref="AddCustomers"/> then also updates the customers who are already here.
    /// </summary>
    public void DoubtCustomers() => customersInDoubt = true;

    /// <summary>Adds the customers who aren't here yet; returns false if there were none.</summary>
    public bool AddCustomers(IEnumerable<CustomerInfo> customers)
    {
        int before = DetailData.CustomerInfos.Count;
        foreach (var customer in customers)
            if (GetCustomer(customer.PeopleDataID, customer.mHumanType) is not { } held)
                DetailData.CustomerInfos.Add(customer);
            else if (customersInDoubt)
                Correct(held, customer);
        customersInDoubt = false;
        return DetailData.CustomerInfos.Count > before;
    }

    /// <summary>Updates the record in place, because the customer's figure and bubble refer to it.</summary>
    static void Correct(CustomerInfo held, CustomerInfo truth)
    {
        var shown = held.TradedItem;
        held.incrPrice = truth.incrPrice;
        held.decrPrice = truth.decrPrice;
        held.decrPriceTimes_InSell = truth.decrPriceTimes_InSell;
        held.wannaEquipmentQuality = truth.wannaEquipmentQuality;
        (held.recommendEquipmentDataID, held.recommendEquipmentQuality) = (truth.recommendEquipmentDataID, truth.recommendEquipmentQuality);
        if (held.TradedItem != shown)
            ClientNotifier.Instance.NotifyAll(GameLogType.SaleAdvEquipmentChange, new(held));
    }

    /// <summary>
    /// If the buyer's item has sold out, changes the wish to a better quality: from stock if looksAround is set, else one that the shop can make.
    /// </summary>
    public void CheckNeedAgain(CustomerInfo customer, bool looksAround)
    {
        var (id, wanted) = (customer.wannaEquipmentDataID, customer.wannaEquipmentQuality);
        bool settled = !customer.isBuyOrSale || id < 1 || customer.recommendEquipmentDataID > 0;
        if (settled || this.HasEquipmentToSell(id, wanted, true) > 0)
            return;
        var inStock = looksAround ? this.SpareOrBetter(id, wanted).FirstOrDefault() : null;
        if ((inStock?.eQuality ?? this.GetUnlockedBlueprintInfo(id)?.CanBuildQuality) is not { } better || better <= wanted)
            return;
        customer.wannaEquipmentQuality = better;
        Netware.Instance.RequestChangeShoppingWannaQuality(customer, better);
        ClientNotifier.Instance.NotifyAll(GameLogType.SaleAdvEquipmentChange, new(customer));
    }

    public void RemoveCustomer(CustomerInfo customer)
    {
        DetailData.CustomerInfos.RemoveAll(customer.Is);
        WindowSale.GetInstance()?.CustomerLeft(customer);
    }
}
