namespace Morvex.Realm;

/// <summary>
/// Marks a static method that sets an account up for something that would take days to reach: <c>static void AtWar(Player player)</c>. A realm started with
/// `--prepared NAME` calls it before each account's first login, when the player can't get messages yet.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class PreparesAttribute(string name) : Attribute
{
    public string Name => name;
}

static class Preparations
{
    public static void Run(string name, Player player)
    {
        if (name == "" || player.Role.LastLogin != default)
            return;
        var methods =
            from found in MarkedMethods.With<PreparesAttribute>()
            where found.Mark.Name == name
            orderby found.Method.DeclaringType!.FullName, found.Method.Name
            select found.Method.CreateDelegate<Action<Player>>();
        foreach (var prepare in methods)
            prepare(player);
    }
}
