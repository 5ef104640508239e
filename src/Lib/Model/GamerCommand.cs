namespace Morvex.Lib;

/// A reward, a cost or an effect: what it does, to what, and how much.
[ProtoContract]
public class GamerCommand
{
    public GamerCommand() { }

    public GamerCommand(GamerCommandType type) => Type = type;

    public GamerCommand(GamerCommandType type, int value)
        : this(type) => Value = value;

    public GamerCommand(GamerCommandType type, int target, int value)
        : this(type, value) => Target = target;

    [ProtoMember(1)]
    public GamerCommandType Type { get; set; }

    [ProtoMember(2)]
    public int Target { get; set; }

    [ProtoMember(3)]
    public int Value { get; set; }

    public override string ToString() => $"{Type},{Target},{Value}";

    /// Reads "type,target,value". A text whose first part is no type at all is an error, any other fault gives `None`.
    public static GamerCommand FromString(string text)
    {
        var parts = text.Split(',');
        if (!Enum.TryParse(parts[0], out GamerCommandType type))
            throw new FormatException($"\"{parts[0]}\" is no kind of command");
        return
            type != GamerCommandType.None
            && parts.Length == 3
            && int.TryParse(parts[1], out int target)
            && int.TryParse(parts[2], out int value)
            ? new(type, target, value)
            : new();
    }
}

/// One entry of a random list of rewards.
[ProtoContract]
public class WeightCommand
{
    [ProtoMember(1)]
    public int weight { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public GamerCommand command { get; set; } = new();
}
