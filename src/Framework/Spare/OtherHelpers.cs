/*
 * Tests and combines flag enums through their integer bits, runs a check passed to it, and sorts
 * strings, keeping no state.
 */
namespace Brevatis.Framework;

public static class EnumerationHelper
{
    /// <summary>
    /// One shared bit is enough: 5 against 6 shares bit 4 and gives true, while a value of 0 gives
    /// false.
    /// </summary>
    public static bool Has<T>(T type, T value)
        where T : struct, Enum => (Bits(type) & Bits(value)) != 0;

    public static T Add<T>(T type, T value)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), Bits(type) | Bits(value));

    public static T Remove<T>(T type, T value)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), Bits(type) & ~Bits(value));

    /// <summary>
    /// Throws an OverflowException for an enum value outside int's range.
    /// </summary>
    static int Bits<T>(T value)
        where T : struct, Enum => Convert.ToInt32(value);
}

public static class ValidateHelper
{
    public static bool Validate(Func<bool> test) => test();
}

public static class AlgorithmHelper
{
    /// <summary>Sorts in place, by character codes.</summary>
    public static string[] BubbleSortASC(string[] r)
    {
        Array.Sort(r, StringComparer.Ordinal);
        return r;
    }
}
