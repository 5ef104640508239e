using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// The time that the calling thread has worked, whatever else the machine is busy with. Where the system does not tell, the wall's.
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
