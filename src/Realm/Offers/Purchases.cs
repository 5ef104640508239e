namespace Morvex.Realm;

/// Numbers that are given only once.
[ProtoContract]
public sealed class Counters
{
    [ProtoMember(1)]
    public int LastOrder { get; set; }
}
