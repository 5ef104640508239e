namespace Morvex;

/// The shop with its people. Whoever goes is followed by somebody else, as the realm would have it.
public sealed class SampleCrowd : Component
{
    /// Seconds until the first customers stand in the shop.
    public const int Arrival = 24;

    /// Off: they come to look. On: they want something, and wait for it.
    public bool Trades { get; set; }

    [NotCopied]
    public List<(int, HumanType)> Last { get; } = [];

    [Sample(Idle = ["Town"])]
    static void ShopPeople() => Watch(9, trades: false, Arrival);

    [Sample(Idle = ["Town"])]
    static void ShopWishes() => Watch(9, trades: true, Arrival);

    /// A little later, when all have made up their minds.
    [Sample(Idle = ["Town"])]
    static void ShopFull() => Watch(9, trades: true, 50);

    /// Returns after so many seconds of the shop's life.
    public static void Watch(int level, bool trades, int seconds)
    {
        Open(level, trades);
        for (int passed = 0; passed < seconds; passed += 2)
            SampleWorld.Settle(World.Instance, 2, 0.25f);
    }

    /// Two who come with orders for their own stores.
    [Sample]
    static void ShopOrders()
    {
        Open(4, trades: true);
        Me.DetailData.StoreOrderInfos = [Order(1), Order(3)];
        while (NPCController.GetInstance()!.UpdateStoreOrderNpc()) { }
    }

    /// The same crowd in the list beside the shop.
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

    /// With these people at the door, and nobody after them.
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
