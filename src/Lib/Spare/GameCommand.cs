namespace Morvex.Lib;

/// The older form of a reward: a kind of the older numbering, and parameters whose meaning depends on it.
[ProtoContract]
public partial class GameCommand : ISourceEntity
{
    [ProtoMember(1)]
    public GameCommandType Type { get; set; }

    [ProtoMember(2)]
    public int[] Params { get; set; } = [];

    [ProtoMember(4)]
    public GainSource GainSource { get; set; }

    /// A parameter that is not there reads as 0, and is added when it is set.
    internal int this[int index]
    {
        get => index < Params.Length ? Params[index] : 0;
        set
        {
            if (index >= Params.Length)
                Params = [.. Params, .. new int[index + 1 - Params.Length]];
            Params[index] = value;
        }
    }

    public static string SerializeList(List<GameCommand> commands) => SerializationHelper.SerializeEntity(commands, ";");

    public static List<GameCommand> DeserializeList(string text) => SerializationHelper.DeserializeEntity<GameCommand>(text, ";");

    public override string ToString() => string.Join(',', [(int)Type, (int)GainSource, .. Params]);

    public string Serialize() => ToString();

    /// A text that is no command leaves this one as it was.
    public void Deserialize(string data)
    {
        if (!TryParser(data, out var command))
            return;
        Type = command.Type;
        Params = command.Params;
        GainSource = command.GainSource;
    }

    public static bool TryParser(string text, out GameCommand command)
    {
        command = new();
        var numbers = new List<int>();
        foreach (var part in text.Split(','))
            if (int.TryParse(part, out int number))
                numbers.Add(number);
            else
                return false;
        if (numbers is not [var type, var reason, .. var parameters])
            return false;
        command = new()
        {
            Type = (GameCommandType)type,
            GainSource = GainSourceHelper.Parse(reason),
            Params = parameters.Count > 0 ? [.. parameters] : new int[3],
        };
        return true;
    }

    /// Where the amount of a reward stands; -1 for kinds without one.
    int AmountAt =>
        Type switch
        {
            GameCommandType.AddResource
            or GameCommandType.LegionBadge
            or GameCommandType.AddSpecResource
            or GameCommandType.AddSpecUpgradeItem
            or GameCommandType.FestivalToken => 1,
            GameCommandType.AddFurnitureCoin or GameCommandType.AddCoin or GameCommandType.AddCurrency or GameCommandType.AddKey => 0,
            GameCommandType.AddEquipment => 2,
            _ => -1,
        };

    public int CommonCount =>
        Type == GameCommandType.AddDecoration ? 1
        : AmountAt < 0 ? 0
        : this[AmountAt];

    /// Takes in another command that gives more of the same. False: it gives something else.
    public bool AddCommand(GameCommand other)
    {
        if (other.Type != Type || AmountAt < 0 || AmountAt >= Params.Length)
            return false;
        // What stands before the amount names the thing; only festivals are not told apart.
        if (Type != GameCommandType.FestivalToken)
            for (int i = 0; i < AmountAt; i++)
                if (this[i] != other[i])
                    return false;
        Params[AmountAt] += other[AmountAt];
        return true;
    }

    public static GameCommand ChangeHeroState(int heroID, HeroState state, GainSource source) =>
        new()
        {
            Type = GameCommandType.ChangeHeroState,
            Params = [heroID, (int)state, 0],
            GainSource = source,
        };
}
