using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// What the process keeps of the memory that it no longer uses.
public static class Memory
{
    /// Software OpenGL hands its buffers back each frame, and the page faults triple the frame's time: keep them until told otherwise.
    internal static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        mallopt(-1, 1 << 30);
        mallopt(-2, 64 << 20);
        mallopt(-3, 1 << 30);
    }

    /// Gives back what drawing has left behind.
    internal static void Trim()
    {
        if (OperatingSystem.IsLinux())
            malloc_trim(0);
    }

    /// Whoever takes memory for the first time waits for its pages. This takes so much, lets a worker touch it, and gives it back:
    /// for the thread that will soon need it.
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

    /// For a worker. Reading a large template leaves so much garbage that the frame which builds it would have to collect it.
    public static Bundle.Decoded Cleanly(Func<Bundle.Decoded> decode)
    {
        const int Much = 1 << 18;
        long before = GC.GetAllocatedBytesForCurrentThread();
        var decoded = decode();
        if (decoded.Value is Template && GC.GetAllocatedBytesForCurrentThread() - before > Much)
            GC.Collect(1);
        return decoded;
    }

    /// Gives back all it can. That takes several frames' time: for behind a curtain.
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
