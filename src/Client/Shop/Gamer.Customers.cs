namespace Morvex;

/// The customers who were sent and not served yet.
public sealed partial class Gamer
{
    public CustomerInfo? GetCustomer(int id, HumanType type) =>
        DetailData.CustomerInfos.Find(customer => customer.PeopleDataID == id && customer.mHumanType == type);

    bool customersInDoubt;

    /// The server has put the stock right: what it says next about prices and offers holds also for those who are here.
    public void DoubtCustomers() => customersInDoubt = true;

    /// Takes in those who are not here yet. False when there is none.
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

    /// In place: his figure and his bubble hold the same record.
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

    /// A buyer whose piece has gone takes a better one that the shop can make; who `looksAround` first takes one that it has.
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
