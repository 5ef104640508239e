using System.Globalization;

namespace Morvex;

/// <summary>Numbers and dates look the same on every machine: tables, preferences and messages hold them as text.</summary>
static class GameCulture
{
    public static CultureInfo Make()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        // "15%", not "15 %"
        (culture.NumberFormat.PercentPositivePattern, culture.NumberFormat.PercentNegativePattern) = (1, 1);
        culture.NumberFormat.PercentDecimalDigits = 0;
        return CultureInfo.ReadOnly(culture);
    }
}
