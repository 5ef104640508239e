using System.Diagnostics;

namespace Morvex;

/// <summary>
/// Ends a wait that takes too long in real time. The limit is so high that only something that hangs reaches it, even on an overloaded machine.
/// </summary>
readonly struct Deadline(string what)
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly long since = Stopwatch.GetTimestamp();

    public void Mind()
    {
        if (Stopwatch.GetElapsedTime(since) > patience)
            throw new TimeoutException($"This did not come: {what}.");
    }

    public void Await(Func<bool> condition, Action work)
    {
        for (var spin = new SpinWait(); !condition(); work())
        {
            Mind();
            spin.SpinOnce();
        }
    }
}
