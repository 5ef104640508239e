/*
 * Draws random numbers from a generator that each host keeps for itself, and shortens large
 * numbers for display. GetRandom uses the caller's generator if there is one, else the host's,
 * which SetSeed replaces to make later draws repeatable. Using the shared generator needs a
 * current host on the thread.
 */
using System.Globalization;

namespace Brevatis.Framework;

/// <summary>The host's shared random number generator.</summary>
sealed class GlobalRandom
{
    public static GlobalRandom Instance => Host.Get<GlobalRandom>();

    public int Seed = 1,
        Last;
    public Random Random;

    public GlobalRandom() => Random = new(NewSeed(Guid.NewGuid()));

    /// <summary>
    /// The seed is the first four bytes of the GUID. 0 becomes 1, because SetSeed takes 0 as a
    /// request for a random seed.
    /// </summary>
    public int NewSeed(Guid guid) => Seed = BitConverter.ToInt32(guid.ToByteArray()) is var seed and not 0 ? seed : 1;
}

public static partial class MathHelper
{
    /// <summary>Returns a random number between the bounds, both inclusive.</summary>
    public static int GetRandom(int min, int max, Random? random = null)
    {
        var global = GlobalRandom.Instance;
        // 1L makes the sum a long, so a max of int.MaxValue doesn't overflow. If max is below min,
        // the result is min.
        return global.Last = (int)(random ?? global.Random).NextInt64(min, Math.Max(min, max) + 1L);
    }

    public static float GetRandom(float min, float max, Random? random = null) =>
        min + (float)(random ?? GlobalRandom.Instance.Random).NextDouble() * (Math.Max(min, max) - min);

    public static int GetRandomSeed() => GetRandomSeed(Guid.NewGuid());

    public static int GetRandomSeed(Guid guid) => GlobalRandom.Instance.NewSeed(guid);

    public static void SetSeed(int seed) => GlobalRandom.Instance.Random = new(seed != 0 ? seed : GetRandomSeed());

    public static Random GetGlobalRandom() => GlobalRandom.Instance.Random;

    /// <summary>Shortens large numbers: 1235K, 1500M, 12.35B.</summary>
    public static string ToDigital(long value)
    {
        float number = value;
        var plain = CultureInfo.InvariantCulture;
        if (number / 1e9f >= 10)
            return (number / 1e9f).ToString("#.##", plain) + "B";
        // Millions start at 1,000,000,000 and billions at ten times that, so 9,990,000,000 gives
        // 9990M. Negative numbers fail each test and are written in full.
        if (number / 1e6f >= 1000)
            return (number / 1e6f).ToString("#", plain) + "M";
        if (number / 1e3f >= 1000)
            return (number / 1e3f).ToString("#", plain) + "K";
        return value.ToString(plain);
    }
}
