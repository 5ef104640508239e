using System.Diagnostics;

namespace Morvex;

/// Ends a wait on the wall. Only what hangs ever meets it, also on a machine that has far too much to do.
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
