using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>Processor time that the calling thread has used. Where the system doesn't provide it, the time that has passed.</summary>
public static class ThreadClock
{
    const int OfThisThread = 3;

    public static TimeSpan Now =>
        OperatingSystem.IsLinux() && clock_gettime(OfThisThread, out var time) == 0
            ? new(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick)
            : Stopwatch.GetElapsedTime(0);

    readonly record struct Reading(nint Seconds, nint Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Reading time);
}
