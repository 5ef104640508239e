using Brevatis.Framework;
using ProtoBuf;

namespace Morvex.Realm;

/// What the client learns of its player beside the two snapshots.
[ProtoContract]
public sealed class Role
{
    /// Empty until the player has chosen one.
    [ProtoMember(1)]
    public string Name { get; set; } = "";

    [ProtoMember(2)]
    public bool IsMale { get; set; }

    [ProtoMember(3)]
    public int Exp { get; set; }

    [ProtoMember(4, IsRequired = true)]
    public DateTime Created { get; set; } = DeviceClock.Instance.UtcNow;

    [ProtoMember(5)]
    public DateTime LastLogin { get; set; }
}

/// Which name belongs to whom; upper and lower case are one.
[ProtoContract]
public sealed class RoleNames
{
    [ProtoMember(1)]
    public Dictionary<string, int> Owners { get; } = [];

    /// Gives the name to that player, and the player's former one free. False when somebody else has it.
    public bool Take(int player, string name)
    {
        string key = name.ToLowerInvariant();
        if (Owners.TryGetValue(key, out int owner) && owner != player)
            return false;
        foreach (var (former, holder) in Owners)
            if (holder == player)
                Owners.Remove(former);
        Owners[key] = player;
        return true;
    }
}
