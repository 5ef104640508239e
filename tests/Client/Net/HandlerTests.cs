using System.Reflection;
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

/// <summary>Every message of the protocol reaches a handler that can take it, whatever ids it names.</summary>
public sealed class HandlerTests : IDisposable, IMessageRoutes
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("handlers").FullName;
    readonly Dictionary<SCMsgID, Action<Message>> routes = [];

    public HandlerTests()
    {
        Platform.Instance.DataFolder = folder;
        LocalPlayer.UserID = 1;
        ConfigCache.Use(Visit.Content.Read("morvex"));
        RouteTable.InitRouteTable(this);
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void IMessageRoutes.RenewRoute(SCMsgID id, Action<Message> handler) => Assert.True(routes.TryAdd(id, handler), $"{id} is heard twice");

    static IEnumerable<PushKind> Kinds =>
        from type in typeof(NetMessages).Assembly.GetTypes()
        where type.Name.EndsWith("Messages")
        from line in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        where line.FieldType.IsSubclassOf(typeof(PushKind))
        select (PushKind)line.GetValue(null)!;

    /// <summary>Returns an argument as empty, or as extreme, as its type allows.</summary>
    static object? Argument(Type type, int number) =>
        type == typeof(string) ? ""
        : type == typeof(int) ? number
        : type == typeof(bool) ? number > 0
        : type == typeof(DateTime) ? new DateTime(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Counted<>)
            ? Activator.CreateInstance(type, Array.CreateInstance(type.GenericTypeArguments[0], 0))
        : type.IsValueType || type.GetConstructor([]) != null ? Activator.CreateInstance(type)
        : null;

    [Theory, InlineData(1), InlineData(-7), InlineData(99_999)]
    public void NoMessageBreaksItsHandler(int number)
    {
        var broken =
            from kind in Kinds
            let failure = routes.ContainsKey(kind.Id) ? Handle(kind, number) : "nobody hears it"
            where failure != null
            select $"{kind.Id}: {failure}";
        Assert.Equal("", string.Join('\n', broken));
    }

    string? Handle(PushKind kind, int number)
    {
        Gamer.NewInstance(PlayerRecords.WellStocked()).UserID = 1;
        stage.Complaints.Clear();
        var message = (Message)
            kind.GetType()
                .GetMethod("Pack")!
                .Invoke(kind, [.. kind.GetType().GenericTypeArguments.Select(type => Argument(type, number))])!;
        try
        {
            routes[kind.Id](SerializationHelper.Deserialize<Message>(message.GetData()));
        }
        catch (Exception failure)
        {
            return failure.ToString().Split('\n') is [var what, .. var way]
                ? what + way.FirstOrDefault(line => line.Contains("/Client/"))
                : "";
        }
        return stage.Complaints.Find(text => text.Contains("Exception"));
    }

    sealed class Ear
    {
        public int Heard;

        [Observer(GameLogType.RefreshUIResource)]
        public void Hear(GameEvent e) => Heard++;
    }

    /// <summary>The counter on screen waits for the icon that flies to it.</summary>
    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void MaterialThatComesQuietlyRaisesNoEvent(bool quiet, int events)
    {
        var (gamer, ear) = (Gamer.NewInstance(PlayerRecords.WellStocked()), new Ear());
        ClientNotifier.Instance.Bind(ear);
        var message = NetMessages.SyncResource.Pack(false, quiet, (int)ResourceType.Tie, new() { CurrentCount = 77 });
        routes[NetMessages.SyncResource.Id](SerializationHelper.Deserialize<Message>(message.GetData()));
        Assert.Equal((77, events), (gamer.getResourceCount(ResourceType.Tie), ear.Heard));
    }

    /// <summary>A skin that was bought is already in use when it arrives.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void OnlyASkinThatWasGivenIsMarkedAsNew(bool bought)
    {
        var gamer = Gamer.NewInstance(PlayerRecords.WellStocked());
        var skin = ConfigCache.ShopAvatarSourceArray.Last();
        if (bought)
            gamer.SetUsingShopAvatar(skin);
        var message = FurnitureMessages.GotShopAvatar.Pack(skin.SourceID, SystemClock.UtcNow);
        routes[FurnitureMessages.GotShopAvatar.Id](SerializationHelper.Deserialize<Message>(message.GetData()));
        Assert.Equal(!bought, gamer.GetShopavatarNewInComeIDs().Contains(skin.SourceID));
    }

    /// <summary>A hidden decoration isn't listed, so nobody would find its mark.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void OnlyADecorationThatIsListedIsMarkedAsNew(bool hidden)
    {
        var gamer = Gamer.NewInstance(PlayerRecords.WellStocked());
        LocalPlayer.LotteryGetIDs = [];
        var piece = gamer.OwnDecorations.Last();
        gamer.getDecorationInfos(piece.DataID).ForEach(copy => copy.dislikeit = hidden);
        var message = FurnitureMessages.CMD_AddFurniture.Pack(piece.DataID, FurnitureType.Decoration, GainSource.FestivalExchange);
        routes[FurnitureMessages.CMD_AddFurniture.Id](SerializationHelper.Deserialize<Message>(message.GetData()));
        Assert.Equal(!hidden, gamer.GetDecorationNewInComeIDs().Contains(piece.DataID));
    }
}
