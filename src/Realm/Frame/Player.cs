namespace Morvex.Realm;

/// <summary>Sends the same messages to several players.</summary>
public sealed class Audience(IEnumerable<Player> players) : MessageReceiver
{
    public override void Send(Message message)
    {
        foreach (var player in players)
            player.Send(message);
    }
}

/// <summary>
/// The game of one account, whether its player is online or not. Its state consists of named records, in the form in which they are also sent.
///
/// Areas extend this partial class with their own records, as in <c>public List&lt;ItemInfo&gt; Items => Record("items", () => New.Items);</c>, and with the
/// interfaces that the rules in Lib ask for. Between requests keep the id, not the player.
/// </summary>
public sealed partial class Player(GameServer server, int id) : MessageReceiver
{
    public int Id => id;
    public GameServer Server => server;

    /// <summary>Null while offline.</summary>
    public Connection? Connection { get; internal set; }

    public bool Online => Connection != null;

    /// <summary>Returns the named record, to read or to change. If there is none yet, makes one with `create`, or else an empty one.</summary>
    public T Record<T>(string name, Func<T>? create = null)
        where T : class, new() => server.Records.Get(id, name, create ?? (() => new T()));

    /// <summary>
    /// True if the player starts with something of everything, like the account named in the options. Tests can set this before the account has records.
    /// </summary>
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

    /// <summary>Flags for things that happen to an account only once.</summary>
    public HashSet<string> Marks => Record<HashSet<string>>("marks");

    /// <summary>What a new account owns.</summary>
    PlayerRecords New
    {
        get
        {
            if (!IsStocked)
                return PlayerRecords.New();
            var rich = Veteran.WithShop(ConfigCache.ShopSourceArray.Length / 2);
            // a customer at the door who wants to sell something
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

    /// <summary>Sends the message after the request is stored, in one frame with all others. Does nothing while the player is offline.</summary>
    public override void Send(Message message) => Connection?.Send(message);

    public void SendError(ErrorType why) => Send(NetMessages.Error, why, LastRequest);

    internal CSMsgID LastRequest { get; set; }

    /// <summary>Why the player's last request was refused, or null if it wasn't.</summary>
    public ErrorType? LastRefusal { get; internal set; }

    /// <summary>How to answer if the current request is refused. Null means the common error message.</summary>
    internal Action<ErrorType>? RefusalAnswer { get; set; }

    /// <summary>
    /// Sets how a refusal in the rest of this request is answered. By then everything has been undone, so the answer must read the records again.
    /// </summary>
    public void IfRefused(Action<ErrorType> answer) => RefusalAnswer = answer;

    /// <summary>For requests that the client has already applied: a refusal sends the common error message and then the true state.</summary>
    public void IfRefusedCorrect(Action truth) =>
        IfRefused(why =>
        {
            SendError(why);
            truth();
        });

    /// <summary>Reads the player's records without changing them, which is much cheaper.</summary>
    public T Read<T>(Func<Player, T> question)
    {
        using var reading = server.Records.Read();
        return question(this);
    }

    /// <summary>
    /// Applies `moves` to each item, and `tell` to those that it has changed. The record counts as changed only then, because this runs after every deed and
    /// rarely changes anything.
    /// </summary>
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
