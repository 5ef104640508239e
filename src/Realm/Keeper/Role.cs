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
    public DateTime Created { get; set; } = SystemClock.UtcNow;

    [ProtoMember(5)]
    public DateTime LastLogin { get; set; }
}

/// Which name, as it is written, belongs to whom. Names that look the same are one; those that stood before anybody looked stay.
[ProtoContract]
public sealed class RoleNames
{
    [ProtoMember(1)]
    public Dictionary<string, int> Owners { get; } = [];

    /// Gives the name to that player, and the player's former one free. False when somebody else has it.
    public bool Take(int player, string name)
    {
        if (Owners.Any(known => known.Value != player && SeenText.Same(known.Key, name)))
            return false;
        foreach (var (former, holder) in Owners)
            if (holder == player)
                Owners.Remove(former);
        Owners[name] = player;
        return true;
    }

    /// 0 when nobody is called so.
    public int OwnerOf(string name) =>
        Owners.FirstOrDefault(known => known.Key.Equals(name, StringComparison.OrdinalIgnoreCase)) is { Value: not 0 and var owner }
            ? owner
            : Owners.FirstOrDefault(known => SeenText.Same(known.Key, name)).Value;
}

public sealed partial class GameServer
{
    internal RoleNames RoleNames => Record<RoleNames>("role names");
}
