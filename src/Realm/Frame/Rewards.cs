namespace Morvex.Realm;

/// <summary>Holds what each kind of reward does. Areas register their own kinds in their constructors: <c>Gives(GamerCommandType.Add_Key, ...)</c>.</summary>
public sealed class Rewards
{
    public delegate void Giver(Player player, GamerCommand reward, GainSource reason);

    public delegate void User(Player player, ItemSource item, int target, int count);

    readonly Dictionary<GamerCommandType, Giver> givers = [];
    readonly Dictionary<GamerCommandType, User> users = [];

    public bool Knows(GamerCommandType type) => givers.ContainsKey(type);

    /// <summary>Returns why this reward can't be given, or null if it is valid.</summary>
    public string? Fault(GamerCommand reward) =>
        !Knows(reward.Type)
            ? $"the realm cannot give {reward.Type}. Choose one of: {string.Join(", ", givers.Keys.Select(type => $"{type}").Order())}"
        : reward.Value < 1 && !NeedsNoValue(reward.Type) ? $"{reward.Type} needs a Value above 0"
        : CommandRefs.Missing(reward, ConfigCache.Tables);

    /// <summary>True if a Value of 0 is valid: the first material has number 0, and a piece of a picture may be chosen at random.</summary>
    static bool NeedsNoValue(GamerCommandType type) =>
        type is GamerCommandType.Unlock_Resource or GamerCommandType.Add_BlockImg_Part or GamerCommandType.ResetCD_StoreOrder;

    public void Add(GamerCommandType type, User use)
    {
        if (!users.TryAdd(type, use))
            throw new InvalidOperationException($"Items of {type} are used twice");
    }

    public void Use(Player player, ItemSource item, int target, int count)
    {
        Refusal.Unless(users.TryGetValue(item.Command.Type, out var use), ErrorType.Forbid);
        player.ChangeItem(item.SourceID, -count);
        use(player, item, target, count);
    }

    public void Add(GamerCommandType type, Giver give)
    {
        if (!givers.TryAdd(type, give))
            throw new InvalidOperationException($"{type} is given twice");
    }

    /// <summary>Throws if no area gives this type of reward, so that the request is undone and nothing is lost.</summary>
    public void Give(Player player, GamerCommand reward, GainSource reason)
    {
        if (!givers.TryGetValue(reward.Type, out var give))
            throw new NotSupportedException($"nothing gives {reward.Type} yet");
        give(player, reward, reason);
    }
}
