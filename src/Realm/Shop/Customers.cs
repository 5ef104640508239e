namespace Morvex.Realm;

/// <summary>Brings customers to the shop. Each one who has been served makes room for the next.</summary>
sealed class Customers(GameServer server) : Area(server)
{
    /// <summary>Lets in new customers. The client has already been sent those from before.</summary>
    public override void SendLists(Player player) => Refill(player);

    public override void Advance(Player player)
    {
        if (player.Online && Door(player).Crowded)
            Refill(player);
    }

    static Doorway Door(Player player) => player.Record<Doorway>("doorway");

    /// <summary>Lets in as many customers as the shop needs. Call it whenever one has left.</summary>
    public static void Refill(Player player)
    {
        player.DetailData.CustomerInfos.RemoveAll(customer => customer.IsInvalidSource);
        var (door, come) = (Door(player), new List<CustomerInfo>());
        door.Crowded = false;
        while (
            player.DetailData.CustomerInfos.Count < player.Needed()
            && player.NextVisitor(player.LastVisitors.People, player.Server.Dice, trades: true, door.MaySell(Now)) is { } next
            && door.Admits(Now, player.DetailData.IsExcitedState())
        )
        {
            next.CreateTime = Now - Visitors.OnTheWay;
            if (!next.isBuyOrSale)
                door.CountSeller(Now);
            player.DetailData.CustomerInfos.Add(next);
            come.Add(next);
        }
        if (come.Count > 0)
            player.Send(ShopMessages.RefillVisitors, come);
    }
}

/// <summary>The latest customers, so that the same person doesn't come back immediately.</summary>
[ProtoContract]
sealed class LastVisitors
{
    const int Most = 10;

    [ProtoMember(1)]
    List<int> Persons { get; } = [];

    [ProtoMember(2)]
    List<HumanType> Kinds { get; } = [];

    public List<(int, HumanType)> People => [.. Persons.Zip(Kinds)];

    public void Add(int person, HumanType kind)
    {
        Persons.Add(person);
        Kinds.Add(kind);
        if (Persons.Count <= Most)
            return;
        Persons.RemoveAt(0);
        Kinds.RemoveAt(0);
    }
}
