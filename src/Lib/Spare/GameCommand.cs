namespace Morvex.Lib;

/// <summary>The older form of a reward: a type in the older numbering, and parameters whose meaning depends on it.</summary>
[ProtoContract]
public partial class GameCommand : ISourceEntity
{
    [ProtoMember(1)]
    public GameCommandType Type { get; set; }

    [ProtoMember(2)]
    public int[] Params { get; set; } = [];

    [ProtoMember(4)]
    public GainSource GainSource { get; set; }

    /// <summary>A missing parameter reads as 0 and is added when it is set.</summary>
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

    /// <summary>Does nothing if the text isn't a valid command.</summary>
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

    /// <summary>Index of the parameter with the reward's amount, or -1 for types without one.</summary>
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

    /// <summary>Adds the amount of another command that gives the same thing. Returns false if it gives something else.</summary>
    public bool AddCommand(GameCommand other)
    {
        if (other.Type != Type || AmountAt < 0 || AmountAt >= Params.Length)
            return false;
        // The parameters before the amount say which thing it is. Only festival tokens are added up across festivals.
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
