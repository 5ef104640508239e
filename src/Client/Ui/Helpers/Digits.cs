using System.Globalization;

namespace Morvex;

/// Amounts as they stand on bars and buttons.
public static class Digits
{
    /// Large ones short, all with their thousands apart: 65,857 and 2,500K.
    public static string Short(long value)
    {
        string digits = MathHelper.ToDigital(value);
        int end = digits.AsSpan().IndexOfAnyExcept("-0123456789");
        return end < 0
            ? value.ToString("N0", CultureInfo.InvariantCulture)
            : long.Parse(digits.AsSpan(0, end), CultureInfo.InvariantCulture).ToString("N0", CultureInfo.InvariantCulture) + digits[end..];
    }
}
