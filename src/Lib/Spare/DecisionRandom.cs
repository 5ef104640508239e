/*
 * Runs a linear congruential generator on a 64-bit state fetched from Host, so a Seed call fixes
 * the draws that follow from the same State until the next Seed.
 */
namespace Morvex.Lib;

/// <summary>Random numbers that are the same for the same seed.</summary>
public static class DecisionRandom
{
    public const int RAND_MAX = 32767;

    sealed class State
    {
        public ulong next = 1;
    }

    public static void Seed(uint seed) => Host.Get<State>().next = seed;

    public static int Rand()
    {
        var state = Host.Get<State>();
        state.next = unchecked(state.next * 1103515245 + 12345);
        // Drops the low 16 bits and keeps the next 15, giving 0 to 32767.
        return (int)((uint)(state.next >> 16) % (RAND_MAX + 1));
    }

    public static bool RandBool() => Rand() > RAND_MAX / 2;

    public static bool RandBool(int seed)
    {
        Seed((uint)seed);
        return RandBool();
    }
}
