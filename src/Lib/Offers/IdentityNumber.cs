/*
 * Check returns the first error it finds, and its order matters: the length test makes the later
 * indexes and slices valid, and the digit test makes the arithmetic valid. Mask does no checking
 * and needs at least 14 characters. It leaves the birthday at positions 6 to 13, where
 * AdultSystemInfo.GetBrithday reads it, so an age can still be computed from a masked number.
 */
using System.Globalization;

namespace Morvex.Lib;

/// <summary>
/// Checks the number of a resident identity card: area, birthday and check character.
/// Only its birthday is ever kept or sent back.
/// </summary>
public static class IdentityNumber
{
    const int Length = 18;
    /// <summary>
    /// Indexed by the weighted sum modulo 11: remainder 0 expects '1', remainder 2 expects 'x'.
    /// </summary>
    const string Last = "10x98765432";

    static readonly string[] areas =
        "11x22x35x44x53x12x23x36x45x54x13x31x37x46x61x14x32x41x50x62x15x33x42x51x63x21x34x43x52x64x65x71x81x82x91".Split('x');
    static readonly int[] weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

    public static AdultSystemErrorType Check(string id)
    {
        if (id.Length != Length)
            return AdultSystemErrorType.CardNumLengthError;
        // Lets a capital X match the small one in Last.
        char last = char.ToLowerInvariant(id[^1]);
        if (id[0] == '0' || id.AsSpan(0, Length - 1).ContainsAnyExceptInRange('0', '9') || !Last.Contains(last))
            return AdultSystemErrorType.CardNumFormatError;
        if (!areas.Contains(id[..2]))
            return AdultSystemErrorType.CardNumAreaIDError;
        if (!DateTime.TryParseExact(id.AsSpan(6, 8), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _))
            return AdultSystemErrorType.CardNumBirthdayError;
        int sum = 0;
        for (int i = 0; i < weights.Length; i++)
            sum += (id[i] - '0') * weights[i];
        return Last[sum % 11] == last ? AdultSystemErrorType.None : AdultSystemErrorType.CardNumFormatError;
    }

    /// <summary>Masks everything except the birthday.</summary>
    public static string Mask(string id) => $"******{id.AsSpan(6, 8)}****";
}
