namespace Morvex.Lib;

/// <summary>A reward, a cost or an effect: what it does, to what, and how much.</summary>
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

    /// <summary>Reads "type,target,value". Throws if the type is unknown; any other mistake gives a command of type None.</summary>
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

/// <summary>A reward and its weight in a random draw.</summary>
[ProtoContract]
public class WeightCommand
{
    [ProtoMember(1)]
    public int weight { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public GamerCommand command { get; set; } = new();
}
