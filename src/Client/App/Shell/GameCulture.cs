using System.Globalization;

namespace Morvex;

/// <summary>The number and date formats that the game uses on every machine, because tables, preferences and messages contain them as text.</summary>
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
