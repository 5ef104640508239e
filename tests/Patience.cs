namespace Morvex.Tests;

/// How long tests wait for workers, lines and processes, in milliseconds. What works takes a few of them;
/// only what hangs ever meets the end, also on a machine that has far too much to do.
static class Patience
{
    public const int Longest = 60_000;
}
