using System.Globalization;

namespace Morvex;

/// Amounts as they stand on bars and buttons.
public static class Digits
{
    /// With their thousands apart, and large ones short: 65,857 and 2500K.
    public static string Short(long value)
    {
        string digits = MathHelper.ToDigital(value);
        return char.IsDigit(digits[^1]) ? value.ToString("N0", CultureInfo.InvariantCulture) : digits;
    }
}
