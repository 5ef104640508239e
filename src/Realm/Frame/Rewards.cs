using Morvex.Lib;

namespace Morvex.Realm;

/// What each kind of reward does. An area names its own kinds in its constructor: <c>Gives(GamerCommandType.Add_Key, ...)</c>.
public sealed class Rewards
{
    public delegate void Giver(Player player, GamerCommand reward, GainSource reason);

    readonly Dictionary<GamerCommandType, Giver> givers = [];

    public void Add(GamerCommandType type, Giver give)
    {
        if (!givers.TryAdd(type, give))
            throw new InvalidOperationException($"{type} is given twice");
    }

    /// Fails for a kind that no area gives, so that the request is undone instead of a reward lost.
    public void Give(Player player, GamerCommand reward, GainSource reason)
    {
        if (!givers.TryGetValue(reward.Type, out var give))
            throw new NotSupportedException($"nothing gives {reward.Type} yet");
        give(player, reward, reason);
    }
}
