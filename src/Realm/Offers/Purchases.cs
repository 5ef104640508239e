namespace Morvex.Realm;

/// <summary>Counters for numbers that are used only once.</summary>
[ProtoContract]
public sealed class Counters
{
    [ProtoMember(1)]
    public int LastOrder { get; set; }
}
