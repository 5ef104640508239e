using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>Controls how much unused memory the process keeps.</summary>
public static class Memory
{
    /// <summary>
    /// Keeps freed memory until <see cref="Trim"/> is called. Software OpenGL frees its buffers in each frame, and the page
    /// faults would triple the frame's time.
    /// </summary>
    internal static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        mallopt(-1, 1 << 30);
        mallopt(-2, 64 << 20);
        mallopt(-3, 1 << 30);
    }

    /// <summary>Returns freed memory to the system.</summary>
    internal static void Trim()
    {
        if (OperatingSystem.IsLinux())
            malloc_trim(0);
    }

    /// <summary>
    /// Lets the system provide memory before a thread needs it, so that the thread doesn't have to wait. Allocates this many bytes,
    /// touches them on a background thread, and frees them.
    /// </summary>
    internal static void Warm(int bytes)
    {
        if (!OperatingSystem.IsLinux())
            return;
        nint block = malloc(bytes);
        ThreadPool.QueueUserWorkItem(_ =>
        {
            for (int at = 0; block != 0 && at < bytes; at += 4096)
                Marshal.WriteByte(block, at, 0);
            free(block);
        });
    }

    /// <summary>
    /// Decodes an asset on a background thread. Large templates leave so much garbage that it is collected here, instead of in
    /// the frame that builds the template.
    /// </summary>
    public static Bundle.Decoded Cleanly(Func<Bundle.Decoded> decode)
    {
        const int Much = 1 << 18;
        long before = GC.GetAllocatedBytesForCurrentThread();
        var decoded = decode();
        if (decoded.Value is Template && GC.GetAllocatedBytesForCurrentThread() - before > Much)
            GC.Collect(1);
        return decoded;
    }

    /// <summary>
    /// Frees as much memory as possible. That takes as long as several frames, so call it behind a loading screen or while the player is idle.
    /// </summary>
    public static void Tidy()
    {
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Trim();
    }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    static extern nint malloc(nint size);

    [DllImport("libc")]
    static extern void free(nint block);

    [DllImport("libc")]
    static extern int malloc_trim(nuint keep);
}
