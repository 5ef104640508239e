using System.Diagnostics;
using System.Globalization;

namespace Morvex.Forge;

/// <summary>Writes the progress of a long task to the file that MORVEX_DOING names, for `patiently` in .ci/patiently.sh to display.</summary>
sealed class Doing(string what, int all)
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.2);

    readonly string? file = Environment.GetEnvironmentVariable("MORVEX_DOING");
    readonly Stopwatch sinceWritten = new();
    readonly Lock turn = new();
    int done;

    public void Step()
    {
        int now = Interlocked.Increment(ref done);
        if (string.IsNullOrEmpty(file))
            return;
        lock (turn)
        {
            if (sinceWritten.IsRunning && sinceWritten.Elapsed < pause)
                return;
            File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"{what}: {now:N0} of {all:N0}\n"));
            sinceWritten.Restart();
        }
    }
}
