namespace Morvex.Realm;

/// Several players who are told the same.
public sealed class Audience(IEnumerable<Player> players) : MessageReceiver
{
    public override void Send(Message message)
    {
        foreach (var player in players)
            player.Send(message);
    }
}

/// An account's game, online or not. Its state is the records that travel on the wire, each stored under a name.
/// A partial class: an area adds its own, as <c>public List&lt;ItemInfo&gt; Items => Record("items", () => New.Items);</c>,
/// and with them whatever interfaces the rules in Lib ask for. Keep the id, not the player, from one request to the next.
public sealed partial class Player(GameServer server, int id) : MessageReceiver
{
    public int Id => id;
    public GameServer Server => server;

    /// None while offline.
    public Connection? Connection { get; internal set; }

    public bool Online => Connection != null;

    /// The stored record of that name, to read and to change; a new player's is made by the function or empty.
    public T Record<T>(string name, Func<T>? create = null)
        where T : class, new() => server.Records.Get(id, name, create ?? (() => new T()));

    /// He begins with something of everything: the account that the options name, or one that a test makes so before it has records.
    public bool IsStocked
    {
        get => Marks.Contains(StockedMark) || server.Options.Stocked != "" && server.Accounts.Find(id)?.Name == server.Options.Stocked;
        set
        {
            if (value)
                Marks.Add(StockedMark);
        }
    }

    const string StockedMark = "stocked";

    /// Words for what has happened to the account once and for all.
    public HashSet<string> Marks => Record<HashSet<string>>("marks");

    /// What a new account owns.
    PlayerRecords New
    {
        get
        {
            if (!IsStocked)
                return PlayerRecords.New();
            var rich = Veteran.WithShop(ConfigCache.ShopSourceArray.Length / 2);
            // somebody at the door who has a thing to sell
            int thing = ConfigCache.EquipmentConfig.Equipments[0].SourceID;
            var seller = CustomerInfo.NewInfoOfEquip(
                HumanType.Civilian,
                ConfigCache.CivilianSourceArray[0].SourceID,
                ShoppingType.NPC_Sale_Equipment,
                thing,
                Quality.Common
            );
            seller.NpcBaseSellPrice = GameFormula.getEquipmentBasePrice(thing, Quality.Common);
            rich.Detail.CustomerInfos.Add(seller);
            return rich;
        }
    }

    /// Sent once the request is stored, in one frame with all else that it says. Goes nowhere while offline.
    public override void Send(Message message) => Connection?.Send(message);

    public void SendError(ErrorType why) => Send(NetMessages.Error, why, LastRequest);

    internal CSMsgID LastRequest { get; set; }

    /// Why his last request was refused; none when it was not.
    public ErrorType? LastRefusal { get; internal set; }

    /// None for the common error message.
    internal Action<ErrorType>? RefusalAnswer { get; set; }

    /// How the player hears of a refusal in the rest of this request. The answer runs after all was taken back: it reads the records anew.
    public void IfRefused(Action<ErrorType> answer) => RefusalAnswer = answer;

    /// Where the client has changed something by itself: the common error message, and then the truth.
    public void IfRefusedCorrect(Action truth) =>
        IfRefused(why =>
        {
            SendError(why);
            truth();
        });

    /// Asks something of his records that changes none of them, which is much cheaper.
    public T Read<T>(Func<Player, T> question)
    {
        using var reading = server.Records.Read();
        return question(this);
    }

    /// Goes through what he holds and tells of all that moves. Only then is its record among those that may have changed:
    /// after every deed this asks for much and moves little.
    public void Bring<T>(Func<Player, IReadOnlyList<T>> held, Predicate<T> moves, Action<T> tell)
    {
        foreach (var one in Read(held))
            if (moves(one))
            {
                held(this);
                tell(one);
            }
    }

    public void Did(Deed deed) => server.Deeds.Add(this, deed);
}
