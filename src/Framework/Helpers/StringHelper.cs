using System.Globalization;

namespace Brevatis.Framework;

/// The text forms of tables and preferences. Numbers are read and written alike on every machine.
public static partial class StringHelper
{
    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// Texts that are no numbers give 0, or are left out.
    public static int[] ConvertToInt(string[] strs, bool trim = false)
    {
        var result = new List<int>(strs.Length);
        foreach (string text in strs)
            if (int.TryParse(text, NumberStyles.Integer, plain, out int value) || !trim)
                result.Add(value);
        return [.. result];
    }
}
