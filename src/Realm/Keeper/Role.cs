namespace Morvex.Realm;

/// <summary>What the client is told about its player besides GamerBriefData and GamerDetailData.</summary>
[ProtoContract]
public sealed class Role
{
    /// <summary>Empty until the player has chosen one.</summary>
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

/// <summary>
/// Which name belongs to which player, in the player's spelling. Names that look alike count as the same, but older ones from before this rule remain.
/// </summary>
[ProtoContract]
public sealed class RoleNames
{
    [ProtoMember(1)]
    public Dictionary<string, int> Owners { get; } = [];

    /// <summary>Gives the name to that player and releases their former one. False if somebody else has it.</summary>
    public bool Take(int player, string name)
    {
        if (Owners.Any(known => known.Value != player && VisibleText.Same(known.Key, name)))
            return false;
        foreach (var (former, holder) in Owners)
            if (holder == player)
                Owners.Remove(former);
        Owners[name] = player;
        return true;
    }

    /// <summary>Id of the player with this name, or 0 if there is none.</summary>
    public int OwnerOf(string name) =>
        Owners.FirstOrDefault(known => known.Key.Equals(name, StringComparison.OrdinalIgnoreCase)) is { Value: not 0 and var owner }
            ? owner
            : Owners.FirstOrDefault(known => VisibleText.Same(known.Key, name)).Value;
}

public sealed partial class GameServer
{
    internal RoleNames RoleNames => Record<RoleNames>("role names");
}
