namespace Morvex;

/// The customers who were sent and not served yet.
public sealed partial class Gamer
{
    public CustomerInfo? GetCustomer(int id, HumanType type) =>
        DetailData.CustomerInfos.Find(customer => customer.PeopleDataID == id && customer.mHumanType == type);

    /// Takes in those who are not here yet. False when there is none.
    public bool AddCustomers(IEnumerable<CustomerInfo> customers)
    {
        int before = DetailData.CustomerInfos.Count;
        foreach (var customer in customers)
            if (GetCustomer(customer.PeopleDataID, customer.mHumanType) == null) DetailData.CustomerInfos.Add(customer);
        return DetailData.CustomerInfos.Count > before;
    }

    public void RemoveCustomer(CustomerInfo customer) =>
        DetailData.CustomerInfos.RemoveAll(held => held.PeopleDataID == customer.PeopleDataID && held.mHumanType == customer.mHumanType);
}
