namespace Morvex;

/// <summary>Keeps the sample shop full: whoever leaves is replaced, as the realm would do it.</summary>
public sealed class SampleCrowd : Component
{
    /// <summary>Seconds until the first customers stand in the shop.</summary>
    public const int Arrival = 24;

    /// <summary>True if customers want something and wait for it, false if they only look around.</summary>
    public bool Trades { get; set; }

    [NotCopied]
    public List<(int, HumanType)> Last { get; } = [];

    [Sample(Idle = ["Town"])]
    static void ShopPeople() => Watch(9, trades: false, Arrival);

    [Sample(Idle = ["Town"])]
    static void ShopWishes() => Watch(9, trades: true, Arrival);

    /// <summary>The full shop after all customers have decided what they want.</summary>
    [Sample(Idle = ["Town"])]
    static void ShopFull() => Watch(9, trades: true, 50);

    /// <summary>Opens the shop and lets this many seconds pass in it.</summary>
    public static void Watch(int level, bool trades, int seconds)
    {
        Open(level, trades);
        for (int passed = 0; passed < seconds; passed += 2)
            SampleWorld.Settle(World.Instance, 2, 0.25f);
    }

    /// <summary>Two customers with orders for their own stores.</summary>
    [Sample]
    static void ShopOrders()
    {
        Open(4, trades: true);
        Me.DetailData.StoreOrderInfos = [Order(1), Order(3)];
        while (NPCController.GetInstance()!.UpdateStoreOrderNpc()) { }
    }

    /// <summary>Customers in the list beside the shop instead of inside it.</summary>
    [Sample]
    static void SideList()
    {
        Open(9, trades: true);
        Me.DetailData.StoreOrderInfos = [Order(1)];
        LocalPlayer.CustomerON = false;
        NPCController.GetInstance()!.RemoveAllCustomer();
        WindowShopMain.GetInstance()!.CheckSimpleListAdded_Customer();
    }

    public static StoreOrderInfo Order(int store) =>
        new()
        {
            DataID = store,
            State = StoreOrderState.WaitAccept,
            CurOrderAcceptEndTime = SystemClock.UtcNow.AddHours(2),
            RequireItems = [new() { DataID = 11, Count = 3 }],
            RewardItems = [new() { Type = GamerCommandType.Add_Coin, Value = 100 }],
        };

    public static SampleCrowd Open(int level, bool trades)
    {
        Open(level);
        var crowd = ShopController.Instance!.Object.Add<SampleCrowd>();
        crowd.Trades = trades;
        return crowd;
    }

    /// <summary>Opens the shop with these customers at the door, and nobody after them.</summary>
    public static void Open(int level, params CustomerInfo[] customers) =>
        ShopSamples.Enter(() =>
        {
            var records = Veteran.WithShop(level);
            records.Detail.CustomerInfos = [.. customers];
            return records;
        });

    protected override void OnUpdate(float seconds)
    {
        if (World.FrameNumber % 30 != 0)
            return;
        var gamer = Me;
        var waiting = gamer.DetailData.CustomerInfos;
        int before = waiting.Count;
        while (waiting.Count < gamer.Needed() && gamer.NextVisitor(Last, MathHelper.GetGlobalRandom(), Trades) is { } next)
        {
            waiting.Add(next);
            Last.Add((next.PeopleDataID, next.mHumanType));
            if (Last.Count > 10)
                Last.RemoveAt(0);
        }
        if (waiting.Count > before)
            NPCController.GetInstance()?.UpdateGenerateVisitor();
    }
}
