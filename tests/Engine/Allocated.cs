namespace Morvex.Tests.Engine;

static class Allocated
{
    /// <summary>Bytes that `work` allocates on this thread. Takes the lowest of five rounds, because a garbage collection adds some.</summary>
    public static long By(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
