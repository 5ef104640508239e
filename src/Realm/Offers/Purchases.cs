using Brevatis.Framework;
using Morvex.Lib;
using ProtoBuf;

namespace Morvex.Realm;

/// The business pass.
[ProtoContract]
public sealed class BusinessPass
{
    [ProtoMember(1)]
    public int Badges { get; set; }

    [ProtoMember(2)]
    public int LevelsBought { get; set; }

    /// When its paid track was bought.
    [ProtoMember(3)]
    public DateTime Invested { get; set; }
}

/// Numbers that are given only once.
[ProtoContract]
public sealed class Counters
{
    [ProtoMember(1)]
    public int LastOrder { get; set; }
}
