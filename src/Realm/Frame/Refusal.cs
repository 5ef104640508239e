using System.Diagnostics.CodeAnalysis;

namespace Morvex.Realm;

/// Ends a request: everything it changed or said is taken back, then the player hears why, and the true totals.
/// He hears it in the form that the handler named with `IfRefused`, unless this one refusal has an answer of its own.
/// The answer is a change of its own, so what must hold in spite of the refusal is done there.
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
