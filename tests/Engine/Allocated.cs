namespace Morvex.Tests.Engine;

static class Allocated
{
    /// Bytes that the work allocates on this thread: the least of some rounds, since a collection in the middle of one counts as bytes too.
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
