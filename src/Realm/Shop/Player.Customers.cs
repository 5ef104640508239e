namespace Morvex.Realm;

public sealed partial class Player
{
    internal LastVisitors LastVisitors => Record("last visitors", () => new LastVisitors());

    /// <summary>Removes a customer who is leaving, and makes sure that the same one isn't the next to come in.</summary>
    public void Served(int person, HumanType kind)
    {
        if (DetailData.CustomerInfos.RemoveAll(customer => customer.PeopleDataID == person && customer.mHumanType == kind) > 0)
            LastVisitors.Add(person, kind);
    }
}
