namespace Morvex.Lib;

/// Draws that anyone can repeat from the same seed.
public sealed class DecisionRandom(uint seed = 1)
{
    public const int RAND_MAX = 32767;

    ulong next = seed;

    public int Rand()
    {
        next = unchecked(next * 1103515245 + 12345);
        return (int)((uint)(next >> 16) % (RAND_MAX + 1));
    }

    public bool RandBool() => Rand() > RAND_MAX / 2;
}
