namespace Morvex.Tests;

/// <summary>Timeout for background threads, connections and processes, in milliseconds. Only a hang reaches it, even on an overloaded machine.</summary>
static class Patience
{
    public const int Longest = 60_000;
}
