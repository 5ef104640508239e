namespace Morvex.Realm;

public sealed partial class Player
{
    internal LastVisitors LastVisitors => Record("last visitors", () => new LastVisitors());

    /// The customer is on his way out, and will not be the next one to come in.
    public void Served(int person, HumanType kind)
    {
        if (DetailData.CustomerInfos.RemoveAll(customer => customer.PeopleDataID == person && customer.mHumanType == kind) > 0)
            LastVisitors.Add(person, kind);
    }
}
