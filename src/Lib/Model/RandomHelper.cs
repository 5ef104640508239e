using System.Security.Cryptography;

namespace Morvex.Lib;

/// Draws that the game's rules make. (The framework's class of the same name has the general ones.)
public static class RandomHelper
{
    /// The index of one weight, each drawn as often as it weighs. 0 when none weighs anything.
    public static int RandProbabilityArray(Random random, int[] weights)
    {
        int left = random.Next(weights.Sum());
        for (int i = 0; i < weights.Length; i++)
            if ((left -= weights[i]) < 0 && weights[i] > 0)
                return i;
        return 0;
    }

    /// One value of an enumeration, the excluded ones aside.
    public static T RandEnum<T>(Random random, params T[] exclude)
        where T : struct, Enum
    {
        var left = Enum.GetValues<T>().Except(exclude).ToArray();
        return left.Length > 0 ? left[random.Next(left.Length)] : throw new ArgumentException("Every value is excluded");
    }

    /// A text of the chosen characters that does not begin with "0". Fit for secrets.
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
