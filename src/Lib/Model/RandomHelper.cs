using System.Security.Cryptography;

namespace Morvex.Lib;

/// <summary>Random draws for the game's rules. (The framework's class of the same name has the general ones.)</summary>
public static class RandomHelper
{
    /// <summary>Draws an index with a probability proportional to its weight. Returns 0 if all weights are 0.</summary>
    public static int RandProbabilityArray(Random random, int[] weights)
    {
        int left = random.Next(weights.Sum());
        for (int i = 0; i < weights.Length; i++)
            if ((left -= weights[i]) < 0 && weights[i] > 0)
                return i;
        return 0;
    }

    /// <summary>Draws a random value of the enumeration, except the excluded ones.</summary>
    public static T RandEnum<T>(Random random, params T[] exclude)
        where T : struct, Enum
    {
        var left = Enum.GetValues<T>().Except(exclude).ToArray();
        return left.Length > 0 ? left[random.Next(left.Length)] : throw new ArgumentException("Every value is excluded");
    }

    /// <summary>A random text of the chosen characters that doesn't begin with "0". Cryptographically secure.</summary>
    public static string GetRandomString(int length, bool useNum, bool useLow, bool useUpp, bool useSpe, string custom = "")
    {
        string Visible(Func<char, bool> wanted) =>
            string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code).Where(wanted));
        string pool =
            custom
            + (useNum ? Visible(char.IsAsciiDigit) : "")
            + (useLow ? Visible(char.IsAsciiLetterLower) : "")
            + (useUpp ? Visible(char.IsAsciiLetterUpper) : "")
            + (useSpe ? Visible(character => !char.IsAsciiLetterOrDigit(character)) : "");
        if (length <= 0)
            return "";
        string first = pool.Replace("0", "");
        if (first == "")
            throw new ArgumentException("No character can begin the text");
        return RandomNumberGenerator.GetString(first, 1) + (length == 1 ? "" : RandomNumberGenerator.GetString(pool, length - 1));
    }
}
