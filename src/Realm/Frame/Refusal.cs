using System.Diagnostics.CodeAnalysis;

namespace Morvex.Realm;

/// <summary>
/// Throw this to refuse a request: everything that it changed or sent is undone, then the player is told why and gets the true totals. `IfRefused` sets the
/// form of the answer, unless this refusal has its own. The answer runs in a transaction of its own, so it is the place for changes that must be kept despite
/// the refusal.
/// </summary>
public sealed class Refusal(ErrorType why, Action? answer = null) : Exception(why.ToString())
{
    public ErrorType Why => why;

    public static void Unless([DoesNotReturnIf(false)] bool allowed, ErrorType why = ErrorType.NotSatisfied)
    {
        if (!allowed)
            throw new Refusal(why);
    }

    internal void Tell(Player player)
    {
        if (answer != null)
            answer();
        else
            (player.RefusalAnswer ?? player.SendError)(why);
    }
}
