using System.Globalization;

namespace Morvex;

/// <summary>Formats amounts for bars and buttons.</summary>
public static class Digits
{
    /// <summary>Adds thousands separators and shortens large amounts: 65,857 and 2500K.</summary>
    public static string Short(long value)
    {
        string digits = MathHelper.ToDigital(value);
        return char.IsDigit(digits[^1]) ? value.ToString("N0", CultureInfo.InvariantCulture) : digits;
    }
}
