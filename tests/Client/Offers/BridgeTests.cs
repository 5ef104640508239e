namespace Morvex.Tests.Client;

/// <summary>What is sent to the publishers' native code, and what is read from its answers.</summary>
public sealed class BridgeTests : IDisposable
{
    internal sealed class Activity : IAndroid, IJavaObject
    {
        public List<string> Calls { get; } = [];

        /// <summary>Results of methods and fields by name. All others return this object.</summary>
        public Dictionary<string, object> Answers { get; } = [];

        public IJavaObject CurrentActivity => this;

        public IJavaObject Class(string name) => this;

        public object Get(string field) => Answers.GetValueOrDefault(field, this);

        public object Call(string method, params object[] arguments)
        {
            Calls.Add(string.Join(' ', [method, .. arguments]));
            return Get(method);
        }
    }

    readonly Visit visit = new();
    readonly Activity activity = new();

    public BridgeTests() => Host.Set<IAndroid>(activity);

    public void Dispose() => visit.Dispose();

    static SceneObject[] Switch(string type, params string[] types)
    {
        MorvexConfig.Active!.authorizeType = type;
        var bridges = types.Select(name => new SceneObject(name)).ToArray();
        var root = new SceneObject("SDKSwitcher", active: false);
        var switcher = root.Add<SDKSwitcher>();
        (switcher._authorTypes, switcher._authorTypeBindObjects) = (types, bridges);
        root.Active = true;
        return bridges;
    }

    [Theory]
    [InlineData("", "-")]
    [InlineData("vantaro", "vantaro")]
    [InlineData("unheard of", null)]
    public void OneBridgeIsLive(string type, string? live) =>
        Assert.Equal(live, Switch(type, "-", "vantaro", "kestonia").SingleOrDefault(bridge => bridge.Active)?.Name);

    [Fact]
    public void OrdersAndEventsGoToThePublisher()
    {
        MorvexConfig.Active!.authorizeType = "vantaro";
        (LocalPlayer.UserID, LocalPlayer.LastSelectedServerID) = (1, "7");
        var bridge = new SceneObject("PellaroSDK").Add<PellaroSDK>();
        visit.World.Run(0.1f);
        var order = new PurchaseInfo
        {
            ID = 5,
            ItemIdentifier = "morvex.bag.4",
            ItemType = PurchaseItemType.GoodsBag,
            SourceID = 4,
            Price = 6.99f,
        };
        Gamer.DelegateOnGetNewPurchase.Raise(call => call(order));
        Gamer.DelegateOnPurchaseCompleted.Raise(call => call(order));
        Assert.Equal(["pay morvex.bag.4 5 7", "eventpurchase GoodsBag morvex.bag.4 4 6"], activity.Calls);

        foreach (
            var (answer, registered) in new[]
            {
                ("""{ "openId": "x", "type": "Guest" }""", false),
                ("""{ "type": "phone", "more": 1 }""", true),
                ("no answer", true),
            }
        )
        {
            bridge.OnGetUserInfo(answer);
            Assert.Equal(registered, PellaroSDK.isRegistedUser);
        }
    }
}
